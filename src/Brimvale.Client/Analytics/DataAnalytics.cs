namespace KYR.Online.DAT;

/// <summary>
/// Hears the game's events and makes records of them. It exists only where the player has agreed and this install names a store.
/// </summary>
public sealed partial class DataAnalytics : Singleton<DataAnalytics>
{
    const string HomePage = "Page_Home";
    const int LongestErrorMessage = 4000;

    readonly FPSComputing fPSComputing = new();
    readonly LoadingTimes loadingTimes = new();
    Routine? setUp;

    public bool Initialized { get; private set; }

    /// <summary>The player has no hero yet: he is in the tutorial.</summary>
    public bool NoCharacterMode { get; private set; }

    public string LastScreen { get; private set; } = HomePage;

    public string CurrentScreen
    {
        get;
        set
        {
            LastScreen = field;
            field = value;
        }
    } = HomePage;

    static EventSender Sender => FrameLoop.Use<EventSender>();
    static bool HasHero => BVCharacterController.Exists && BVCharacterController.Instance.CharacterLoaded;
    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    /// <summary>Call it after the consent, and again after each loading, which may have brought the hero.</summary>
    public static void StartIfAllowed()
    {
        if (Platform.AnalyticsStore is null || !GameLoader.gdprSigned) return;
        if (!Exists) new Node(nameof(DataAnalytics)).Attach<DataAnalytics>().Node.MakePersistent();
        Instance!.DoStart();
    }

    public void DoStart()
    {
        if (Initialized && !NoCharacterMode) return;
        SingletonBVAPI.UnregisterFromAllEvents(this);
        this.StopAndStartCoroutine(ref setUp, SetUp());
    }

    public static DTEvent? PushErrorEvent(ErrorType errorType, string message)
    {
        var made = Sender.PushNewEvent(DAT_EventType.error);
        if (made is not null)
        {
            made.error_type = $"{errorType}";
            made.error_message = message[..Math.Min(message.Length, LongestErrorMessage)];
        }
        return made;
    }

    protected override void Step()
    {
        if (!Initialized || !(NoCharacterMode || HasHero)) return;
        fPSComputing.Update();
        loadingTimes.GenerateEvents(Sender);
    }

    IEnumerator SetUp()
    {
        while (!SingletonBVAPI.IsReady) yield return null;
        // Who has finished the tutorial has a hero, or is about to.
        while (!HasHero && !OnBoardingPhases.ShouldStartOnBoarding()) yield return null;
        NoCharacterMode = !HasHero;
        Sender.Factory = new(NoCharacterMode);
        Sender.Init(fPSComputing, DTEventFactory.GetPlayerID());
        EngineLog.Info("DataAnalytics -> StartInitializing".InGreen());
        Initialized = true;
        yield return null;

        EngineLog.Info("-- DataAnalytics-- ");
        HearTheMenu(SingletonBVAPI.Events);
        HearPurchases(SingletonBVAPI.Events);
        HearRaids(SingletonBVAPI.Events);
        if (!Sender.SessionStartSent) RecordSessionStart();
    }

    static void RecordSessionStart()
    {
        if (Sender.PushNewEvent(DAT_EventType.session_start) is not { } made) return;
        Sender.SessionStartSent = true;
        made.ip_address_IPV4 = Online.ServerPublicInfos.ClientPublicIp;
        made.client_country = Online.ServerPublicInfos.ClientCountry;
        if (!OnlineServicesInterface.OfflineMode) made.ping = $"{ServerPings.GetAvgPing()}";
    }

    void Hear<T>(CoreEvent<T> heard, Action<T> record) => this.Listen(heard, payload => Quietly(() => record(payload)));
    void Hear(CoreEvent heard, Action record) => this.Listen(heard, () => Quietly(record));

    /// <summary>Errors in here go past the game's own log, where each would become a record and perhaps the next error.</summary>
    static void Quietly(Action record)
    {
        using var errors = CoreDebug.Divert(EngineLog.Error);
        try
        {
            record();
        }
        catch (Exception failure)
        {
            EngineLog.Error($"DataAnalytics: {failure}");
        }
    }
}

public enum ErrorType { Undef, SOLVING_IP_ADDRESS }
