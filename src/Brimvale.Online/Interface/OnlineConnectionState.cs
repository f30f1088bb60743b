namespace KYR.Online;

public enum ConnectionPanel { None, ConnectionLost, InitFailed, OutdatedClient, Maintenance }

/// <summary>
/// The watchdog. It warns while a registered call is slow, and gives up when one takes too long or the connection ends: then it wants
/// a panel, whose button restarts the game. A view shows its state.
/// </summary>
public sealed class OnlineConnectionState : Singleton<OnlineConnectionState>
{
    public const string onApplicationResumingText = "Resuming application...";

    const float FirstWarningFlashSpeed = 10, SecondWarningFlashSpeed = 20;
    const float AppPauseMaxDurationUntilLoadingScreenIsShown = 40, LoadingScreenShownDuration = 5;

    readonly List<TaskData> runningTasks = [];
    DateTime onPauseStartTime = Time.UtcNow;
    Routine? resuming;
    bool skipUserInput;

    /// <summary>Raised when <see cref="Panel"/> has changed.</summary>
    public event Action? PanelChanged;

    /// <summary>True: a long pause has ended, and the connection may have too, so cover the screen. False: it has held.</summary>
    public event Action<bool>? Resuming;

    /// <summary>Ages of a call in milliseconds, by the monotonic clock.</summary>
    public int delayBeforeFirstWarning { get; set; } = 3500;
    public int delayBeforeSecondWarning { get; set; } = 5000;
    public int delayBeforeRetryLogin { get; set; } = 7000;

    /// <summary>The raid's host, who speaks all the time, has stopped. In a raid no call is under way whose age would tell.</summary>
    public bool RaidIsSilent { get; set; }

    /// <summary>How visible the sign of a slow connection is: it flashes, and faster before the end.</summary>
    public float WarningOpacity { get; private set; }

    public ConnectionPanel Panel { get; private set; }

    /// <summary>A panel is up that leads to a restart: whoever else would bring the player back leaves it to that.</summary>
    public static bool HasLastWord => Instance is { Panel: not ConnectionPanel.None };

    /// <summary>Why <see cref="Panel"/> is up; null while there is none.</summary>
    public Disconnection? Cause { get; private set; }

    /// <param name="cts">Cancelled if this is the call that is given up.</param>
    public void RegisterOnlineTask(Task? task, CancellationTokenSource? cts = null)
    {
        if (task is null) EngineLog.Error("Tried to register a null online task!");
        else if (runningTasks.Exists(watched => watched.Task == task)) EngineLog.Error("Tried to re-register the same online task!");
        // An answer from this very machine can be there before its call has returned.
        else if (!task.IsCompleted) runningTasks.Add(new(task, Time.Clock.GetTimestamp(), cts));
    }

    public void OnDisconnected(Disconnection disconnection)
    {
        this.DestroyCoroutine(ref resuming);
        EngineLog.Warning($"DISCONNECTED.{disconnection.Reason}".InBold());
        RetryLogin(disconnection);
    }

    public void RetryLogin(Disconnection cause)
    {
        EngineLog.Info($"OnlineConnectionState.RetryLogin.reason: {cause.Reason}");
        runningTasks.Clear();
        if (skipUserInput) HardRestart();
        // A call can fail before its connection says why it has ended. Another that fails tells nothing new.
        else if (Panel == ConnectionPanel.None || cause != Cause && Cause == new Disconnection(DisconnectionReason.CallFailed))
            Show(PanelFor(cause.Reason), cause);
    }

    /// <summary>What every panel's button does.</summary>
    public void HardRestart()
    {
        skipUserInput = false;
        Enabled = false;
        Show(ConnectionPanel.None, cause: null);
        ClientProvider.CloseClient();
        OnlineHooks.HardRestartToPreLoad();
    }

    protected override void OnEnable() => Node.Get<OnlineServicesInterface>()!.AddListenerToOnDisconnected(OnDisconnected);
    protected override void OnDisable() => Node.Get<OnlineServicesInterface>()?.RemoveListenerToOnDisconnected(OnDisconnected);

    protected override void Step()
    {
        // Before the ages: after a stall of our own, a call that was answered meanwhile is no lost connection.
        runningTasks.RemoveAll(static watched => watched.Task.IsCompleted);
        var age = runningTasks is [var oldest, ..] ? (float)Time.Clock.GetElapsedTime(oldest.Since).TotalMilliseconds : 0;
        WarningOpacity = Panel != ConnectionPanel.None || age >= delayBeforeRetryLogin ? 0
            : age < delayBeforeFirstWarning ? RaidIsSilent ? 1 : 0
            : age < delayBeforeSecondWarning ? Flash(delayBeforeFirstWarning, delayBeforeSecondWarning, FirstWarningFlashSpeed)
            : Flash(delayBeforeSecondWarning, delayBeforeRetryLogin, SecondWarningFlashSpeed);
        if (age < delayBeforeRetryLogin) return;

        runningTasks[0].Source?.Cancel();
        EngineLog.Info("OnlineConnectionState.Update.RetryLogin");
        RetryLogin(new(DisconnectionReason.CallFailed));

        float Flash(int from, int to, float speed) => MathF.Cos((age - from) * speed / (to - from)) * 0.5f + 0.5f;
    }

    protected override void OnPause(bool paused)
    {
        EngineLog.Info($"Application paused: {paused}");
        if (paused) onPauseStartTime = Time.UtcNow;
        else if (!RunState.CurrentlyInOnBoarding && !Shop.IsWaitingForStore && Panel == ConnectionPanel.None
            && (Time.UtcNow - onPauseStartTime).TotalSeconds > AppPauseMaxDurationUntilLoadingScreenIsShown)
        {
            this.StopAndStartCoroutine(ref resuming, Resume());
        }
    }

    IEnumerator Resume()
    {
        skipUserInput = true;
        Resuming?.Invoke(true);
        yield return Wait.Seconds(LoadingScreenShownDuration);
        skipUserInput = false;
        Resuming?.Invoke(false);
    }

    static ConnectionPanel PanelFor(DisconnectionReason reason) =>
        reason == DisconnectionReason.FailedInit ? ConnectionPanel.InitFailed
        : reason == DisconnectionReason.OutdatedClient ? ConnectionPanel.OutdatedClient
        : reason == DisconnectionReason.Maintenance ? ConnectionPanel.Maintenance
        : ConnectionPanel.ConnectionLost;

    void Show(ConnectionPanel panel, Disconnection? cause)
    {
        Panel = panel;
        Cause = cause;
        WarningOpacity = 0;
        PanelChanged?.Invoke();
    }

    readonly record struct TaskData(Task Task, long Since, CancellationTokenSource? Source);
}
