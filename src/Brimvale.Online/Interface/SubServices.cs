namespace KYR.Online;

/// <summary>One object for each subject of <see cref="OnlineServicesInterface"/>. Each start of the online layer makes them anew.</summary>
sealed class SubServices(NetworkMode mode, OnlineServicesCache cache, OfflineGameAssetsServices? offlineData, OnlineServices online)
{
    public Generators Generators { get; } = new(mode, cache);
    public Profiles Profiles { get; } = new(mode, cache);
    public CharacterCusto CharacterCusto { get; } = new(mode, cache);
    public KyrSocialMedia KyrSocialMedia { get; } = new(mode, cache);
    public CharacterOSI Character { get; } = new(mode, cache);
    public UpgradableEquipment UpgradableEquipment { get; } = new(mode, cache);
    public UserData UserData { get; } = new(mode, cache);
    public SpellOSI Spells { get; } = new(mode, cache);
    public ServerPublicInfos ServerPublicInfos { get; } = new(mode, cache);
    public OnlineInitializationOSI OnlineInitialization { get; } = new(mode, cache);
    public RaidOSI Raid { get; } = new(mode, cache);
    public RemoteAssetsService RemoteAssetsService { get; } = new(mode, cache, offlineData);
    public GameAssetsServiceOSI GameAssetsService { get; } = new(mode, cache, offlineData, online);
    public Shop Shop { get; } = new(mode, cache);
    public Friends Friends { get; } = new(mode, cache);
    public RaidGroups RaidGroups { get; } = new(mode, cache);
    public Matchmaking Matchmaking { get; } = new(mode, cache);
    public PlayerTransaction PlayerTransaction { get; } = new(mode, cache);

    /// <summary>Those that hold on to something of the connection.</summary>
    public void Stop()
    {
        OnlineInitialization.Stop();
        Shop.Stop();
        Friends.Stop();
        RaidGroups.Stop();
        Matchmaking.Stop();
    }
}
