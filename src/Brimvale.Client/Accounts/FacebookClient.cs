/*
 * Starts the platform's social network, tells it of two milestones and activates the app whenever
 * the game comes to the front. Initialize waits for the network's callback within a time limit and
 * then starts the routine that attaches the game's listeners, whether or not the network came up.
 * OnPause activates a running network and otherwise goes through Initialize again. Before the
 * first call of Initialize a return to the front does nothing.
 */
namespace Brimvale.Client.Accounts;

/// <summary>Tells the social network of two milestones, and when the game is in front. Nobody signs in to it.</summary>
public sealed partial class FacebookClient : Singleton<FacebookClient>
{
    const float LongestInitialization = 7;

    /// <summary>Counted from 0, so the player has just read "5".</summary>
    const int ToldLevel = 4;

    /// <summary>
    /// initCompleted only says that the callback came; whether the network works is told by its own
    /// IsInitialized. isAllowed is set by Initialize and is not cleared again.
    /// </summary>
    bool initCompleted, isAllowed, subscribed;

    public override IEnumerator Init()
    {
        EngineLog.Info("FacebookClient client started");
        yield break;
    }

    /// <summary>Only after the player's consent.</summary>
    public IEnumerator Initialize()
    {
        isAllowed = true;
        EngineLog.Info("Facebook init ...");
        if (Platform.SocialNetwork.IsInitialized)
        {
            // A restart of the game: the network has stayed, its listeners have not.
            EngineLog.Info("Facebook was alreay initialised.");
            StartRoutine(RegisterEventsWhenAvailable());
            yield break;
        }

        // Cleared before the network is asked: a true left from an earlier attempt would end the
        // wait at once, and clearing it later could wipe out a callback that came during the call.
        initCompleted = false;
        var began = Time.Now;
        Platform.SocialNetwork.Initialize(OnInitComplete, OnGameShown);
        while (!initCompleted)
        {
            // Past the limit the wait is given up but not the start itself: a late callback still
            // runs OnInitComplete and activates the app.
            if (Time.Now - began > LongestInitialization)
            {
                EngineLog.Error("Facebook init Timeout");
                break;
            }
            EngineLog.Info("Facebook initializing...".InYellow());
            yield return null;
        }
        // Reached after a timeout too, so a network that comes up late finds the milestones
        // already listened for.
        StartRoutine(RegisterEventsWhenAvailable());
        EngineLog.Info(Platform.SocialNetwork.IsInitialized ? "Facebook initialised " : "Facebook initialization failure !! ".InRed());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.MakePersistent();
    }

    protected override void OnPause(bool paused)
    {
        // paused is false when the game returns to the front. Until Initialize has set isAllowed,
        // that return must not start the network.
        if (paused || !isAllowed) return;
        if (Platform.SocialNetwork.IsInitialized) ActivateApp("Reactivating Facebook App");
        else
        {
            EngineLog.Info("Initializing Facebook App");
            StartRoutine(Initialize());
        }
    }

    static void ActivateApp(string line)
    {
        EngineLog.Info(line);
        Platform.SocialNetwork.ActivateApp();
    }

    static void OnTutorialCompleted() => Report("CompletedTutorial", "fb_mobile_tutorial_completion");

    static void OnPlayerGlobalLevelChanged()
    {
        if (BVCharacterController.Level == ToldLevel) Report("ReachedLevel5", "ReachedLevel5");
    }

    static void Report(string milestone, string eventName)
    {
        EngineLog.Info($"Sending Facebook App Event: {milestone}");
        Platform.SocialNetwork.Report(eventName);
    }

    /// <summary>
    /// The compiler drops calls to such a method, arguments included, where it has no body, so no
    /// argument may do needed work.
    /// </summary>
    partial void Note(string response);

    void OnGameShown(bool isGameShown)
    {
        Note($"Success Response: OnGameShown Called {isGameShown}\n");
        EngineLog.Info($"Is game shown: {isGameShown}");
    }

    void OnInitComplete()
    {
        initCompleted = true;
        Note("Success Response: OnInitComplete Called\n");
        var network = Platform.SocialNetwork;
        EngineLog.Info($"OnInitCompleteCalled IsLoggedIn='{network.IsLoggedIn}' IsInitialized='{network.IsInitialized}'");
        if (network.AccessDescription is { } access) EngineLog.Info(access);
        // A network that failed to start is left alone here; the next return to the front tries
        // again through OnPause.
        if (network.IsInitialized) ActivateApp("Activating Facebook App");
    }

    /// <summary>Once, however often the game comes back to the front meanwhile.</summary>
    IEnumerator RegisterEventsWhenAvailable()
    {
        if (subscribed) yield break;
        // Set before the wait, not after it: a second routine started while the API is not ready
        // must find it true, or both would attach listeners and a milestone would be reported
        // twice.
        subscribed = true;
        while (!SingletonBVAPI.IsReady) yield return null;
        this.Listen(SingletonBVAPI.Events.onOnBoardingCompleted, OnTutorialCompleted);
        this.Listen(SingletonBVAPI.Events.playerGlobalLevelChanged, OnPlayerGlobalLevelChanged);
    }
}
