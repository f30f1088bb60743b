namespace KYR.Online;

/// <summary>
/// What the game talks to for everything that lives on the server. It owns one sub-service for each subject, which are there once
/// <see cref="AsyncInitialize"/> has begun. A hard restart destroys it. For the main thread.
/// </summary>
public sealed partial class OnlineServicesInterface : Singleton<OnlineServicesInterface>
{
    const string OfflineUserId = "zero";

    readonly OnlineServicesCache onlineServicesCache = new();
    OfflineGameAssetsServices? offlineGameAssetsServices;
    string? userId;

    static OnlineServicesInterface() => FrameLoop.Resetting += () => StaticInit(NetworkModeType.Online);

    public static new OnlineServicesInterface Instance =>
        Singleton<OnlineServicesInterface>.Instance ?? throw new InvalidOperationException("The online layer is not built yet.");

    public static NetworkModeType networkMode { get; private set; } = NetworkModeType.Online;
    public static bool OfflineMode => networkMode == NetworkModeType.Offline;

    public OnlineServices onlineServices => Node.Get<OnlineServices>()!;

    public Generators Generators { get; private set; } = null!;
    public Profiles Profiles { get; private set; } = null!;
    public CharacterCusto CharacterCusto { get; private set; } = null!;
    public KyrSocialMedia KyrSocialMedia { get; private set; } = null!;
    public Benchmark Benchmark { get; private set; } = null!;
    public CharacterOSI Character { get; private set; } = null!;
    public UpgradableEquipment UpgradableEquipment { get; private set; } = null!;
    public UserData UserData { get; private set; } = null!;
    public SpellOSI Spells { get; private set; } = null!;
    public OnlineInitializationOSI OnlineInitialization { get; private set; } = null!;
    public ServerPublicInfos ServerPublicInfos { get; private set; } = null!;
    public RemoteAssetsService RemoteAssetsService { get; private set; } = null!;
    public GameAssetsServiceOSI GameAssetsService { get; private set; } = null!;
    public Shop Shop { get; private set; } = null!;
    public Friends Friends { get; private set; } = null!;
    public RaidGroups RaidGroups { get; private set; } = null!;
    public Matchmaking Matchmaking { get; private set; } = null!;
    public PlayerTransaction PlayerTransaction { get; private set; } = null!;

    /// <summary>Before anything else: the mode holds for the whole run.</summary>
    public static void StaticInit(NetworkModeType mode) => networkMode = mode;

    /// <summary>Builds the online object, which outlives the scenes: the services, this interface and its watchdog.</summary>
    public static OnlineServicesInterface Create()
    {
        var node = OnlineServices.Create().Node;
        var made = node.Attach<OnlineServicesInterface>();
        node.Attach<OnlineConnectionState>();
        node.Attach<UserDataController>();
        return made;
    }

    public static string GetVersionInfoLine() =>
        $"v.P.Pub.{OnlineConstantValues.GameVersionNumber}.+A.-C_{Platform.Id}.{typeof(BaseOSI).Assembly.GetName().Version?.ToString(3)}";

    /// <summary>Null before the login.</summary>
    public string? GetUserId() => OfflineMode ? OfflineUserId : userId ??= OnlineServices.UserId;

    /// <summary>As last downloaded: it can be newer than the context's.</summary>
    public MiscGameDatasDictionary GetMiscGameDatasDictionary() => GameAssetsService.Tables.Misc;

    void CreateSubServices(NetworkMode mode, OnlineServicesCache cache)
    {
        Generators = new(mode, cache);
        Profiles = new(mode, cache);
        CharacterCusto = new(mode, cache);
        KyrSocialMedia = new(mode, cache);
        Benchmark = new(mode, cache);
        Character = new(mode, cache);
        UpgradableEquipment = new(mode, cache);
        UserData = new(mode, cache);
        Spells = new(mode, cache);
        ServerPublicInfos = new(mode, cache);
        OnlineInitialization = new(mode, cache);
        Raid = new(mode, cache);
        RemoteAssetsService = new(mode, cache, offlineGameAssetsServices);
        GameAssetsService = new(mode, cache, offlineGameAssetsServices, onlineServices);
        Shop = new(mode, cache);
        Friends = new(mode, cache);
        RaidGroups = new(mode, cache);
        Matchmaking = new(mode, cache);
        PlayerTransaction = new(mode, cache);
    }

    /// <summary>Those that hold on to something of the connection.</summary>
    void StopSubServices()
    {
        OnlineInitialization?.Stop();
        Shop?.Stop();
        Friends?.Stop();
        RaidGroups?.Stop();
        Matchmaking?.Stop();
    }
}
