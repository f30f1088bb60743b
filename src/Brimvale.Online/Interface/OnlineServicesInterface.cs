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
    SubServices? subServices;
    string? userId;

    static OnlineServicesInterface() => FrameLoop.Resetting += () => StaticInit(NetworkModeType.Online);

    public static new OnlineServicesInterface Instance =>
        Singleton<OnlineServicesInterface>.Instance ?? throw new InvalidOperationException("The online layer is not built yet.");

    public static NetworkModeType networkMode { get; private set; } = NetworkModeType.Online;
    public static bool OfflineMode => networkMode == NetworkModeType.Offline;

    public OnlineServices onlineServices => Node.Get<OnlineServices>()!;

    public Generators Generators => Subjects.Generators;
    public Profiles Profiles => Subjects.Profiles;
    public CharacterCusto CharacterCusto => Subjects.CharacterCusto;
    public KyrSocialMedia KyrSocialMedia => Subjects.KyrSocialMedia;
    public CharacterOSI Character => Subjects.Character;
    public UpgradableEquipment UpgradableEquipment => Subjects.UpgradableEquipment;
    public UserData UserData => Subjects.UserData;
    public SpellOSI Spells => Subjects.Spells;
    public OnlineInitializationOSI OnlineInitialization => Subjects.OnlineInitialization;
    public ServerPublicInfos ServerPublicInfos => Subjects.ServerPublicInfos;
    public RemoteAssetsService RemoteAssetsService => Subjects.RemoteAssetsService;
    public GameAssetsServiceOSI GameAssetsService => Subjects.GameAssetsService;
    public Shop Shop => Subjects.Shop;
    public Friends Friends => Subjects.Friends;
    public RaidGroups RaidGroups => Subjects.RaidGroups;
    public Matchmaking Matchmaking => Subjects.Matchmaking;
    public PlayerTransaction PlayerTransaction => Subjects.PlayerTransaction;
    public RaidOSI Raid => Subjects.Raid;

    SubServices Subjects => subServices ?? throw new InvalidOperationException("The online layer has not been started yet.");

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
        $"v.P.Pub.{OnlineConstantValues.GameVersionNumber}.+A.-C_{Platform.Id}.{typeof(BaseOSI).Assembly.GetName().Version?.ToString(3)}"
        + (OnlineConstantValues.Subversion is "" ? "" : $"({OnlineConstantValues.Subversion})");

    /// <summary>Null before the login.</summary>
    public string? GetUserId() => OfflineMode ? OfflineUserId : userId ??= OnlineServices.UserId;

    /// <summary>As last downloaded: it can be newer than the context's.</summary>
    public MiscGameDatasDictionary GetMiscGameDatasDictionary() => GameAssetsService.Tables.Misc;
}
