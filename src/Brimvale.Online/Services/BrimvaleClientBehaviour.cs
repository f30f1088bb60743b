namespace KYR.Online;

/// <summary>Gives every new client the game's records and the plug-ins of its services.</summary>
public static class BrimvaleClientBehaviour
{
    static bool initialised;

    static BrimvaleClientBehaviour() => FrameLoop.Resetting += () =>
    {
        initialised = false;
        Adjust = null;
    };

    /// <summary>Has the last word on each configuration. Trials put a bad line in the client's way with it.</summary>
    public static Action<ClientConfiguration>? Adjust { get; set; }

    /// <summary>Needed again after each <see cref="ClientProvider.Clean"/>.</summary>
    public static void Initialize() => ClientProvider.OnClientConfiguration = config =>
    {
        if (initialised) EngineLog.Warning("Already initialised !");
        ConfigureClient(config);
        Adjust?.Invoke(config);
        initialised = true;
    };

    /// <summary>A new service is one more line here, and a file in Remote.</summary>
    public static void ConfigureClient(ClientConfiguration config)
    {
        config.UseCodecs(Protocol.Codecs);
        config.AddPlugin(new MatchmakingPlugin());
        config.AddPlugin(new FriendsPlugin());
        config.AddPlugin(new ProfilesPlugin());
        config.AddPlugin(new CareerPlugin());
        config.AddPlugin(new InventoryPlugin());
        config.AddPlugin(new GameAssetsPlugin());
        config.AddPlugin(new GameSessionPlugin());
        config.AddPlugin(new RaidSessionPlugin());
        config.AddPlugin(new RewardPlugin());
        config.AddPlugin(new GeneratorsPlugin());
        config.AddPlugin(new UpgradableEquipmentPlugin());
        config.AddPlugin(new UserDataPlugin());
        config.AddPlugin(new RaidGroupsPlugin());
        config.AddPlugin(new ShopPlugin());
        config.AddPlugin(new PlayerTransactionPluggin());
        config.AddPlugin(new RaidPlugin());
        config.AddPlugin(new DevPlugin());
    }
}
