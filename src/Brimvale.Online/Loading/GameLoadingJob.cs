using System.Diagnostics;
using Brimvale.Net.Peers;
using LoadingContext = KYR.Online.JobContextWithResult<BV.GameLoadingJobResult>;

namespace BV;

/// <param name="sceneName">What to load next, after a success.</param>
/// <param name="failReason">Set by a failure alone, and by each.</param>
/// <param name="message">What the player was told of it.</param>
public sealed record GameLoadingJobResult(
    string? sceneName = null, DisconnectionReason? failReason = null, string? message = null);

/// <summary>
/// The one way from an online layer that has not started to a game whose menu can open. It runs at the launch and after each restart.
/// It always ends, and it reports each failure as a disconnection, for which the watchdog has a panel.
/// </summary>
public static partial class GameLoadingJob
{
    public const float MinDurationBetweenInits = 30;

    /// <summary>The game's own server is late only where the whole machine is slow.</summary>
    const int PatiencesWithOwnServer = 5;

    /// <summary>One that speaks to us is only far away. If it falls silent, the connection ends long before.</summary>
    const int PatiencesWhileConnected = 3;

    /// <summary>Enough to fall back from IPv6 to IPv4.</summary>
    static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(12);

    static GameLoadingJob() =>
        FrameLoop.Resetting += () =>
        {
            Patience = UsualPatience;
            ForceNextInit = true;
            LastInitTime = 0;
            IsRunning = false;
        };

    /// <summary>How long one step may take with another machine's server, in real time.</summary>
    public static TimeSpan Patience { get; set; } = UsualPatience;

    public static bool IsRunning { get; private set; }

    /// <summary>False only while the last run stands: it reached the menu, and there was no restart since.</summary>
    public static bool ForceNextInit { get; set; } = true;

    /// <summary>When the last run reached the menu.</summary>
    public static float LastInitTime { get; private set; }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    static GameParametersScriptable Names => GameParametersScriptable.Instance!;

    /// <param name="mb">Runs the steps.</param>
    public static IEnumerator InitializeOnlineServicesInterfaceJob(Component mb, LoadingContext jobCtx)
    {
        RunState.GameLoadCpt++;
        // The start scene asks again the moment that the launch has loaded everything.
        if (ForceNextInit || Time.RealNow - LastInitTime > MinDurationBetweenInits)
        {
            yield return RunSteps(mb, jobCtx);
            if (!jobCtx.IsRunning) yield break;
            LastInitTime = Time.RealNow;
        }

        EngineLog.Info($"InitializeOnlineServicesInterfaceJob finished with success.Time: {Time.RealNow}".InGreen());
        OnlineHooks.ShowLoadingProgress(0.9f, "GameLoading job end");
        ForceNextInit = false;
        jobCtx.SuccessWithResult(new(Names.metaGameStartSceneName));
    }

    static IEnumerator RunSteps(Component mb, LoadingContext job)
    {
        var online = Online;
        IsRunning = true;
        ForceNextInit = true;
        online.AddListenerToOnDisconnected(Lose);
        try
        {
            foreach (var step in Steps)
                if (job.IsRunning) yield return Run(step, mb, job);
        }
        finally
        {
            IsRunning = false;
            online.RemoveListenerToOnDisconnected(Lose);
        }

        void Lose(Disconnection cause)
        {
            if (job.IsRunning) job.FailWithResult(new(failReason: cause.Reason, message: cause.Message));
        }
    }

    static IEnumerator Run(Step step, Component mb, LoadingContext job)
    {
        using var timing = step.Scope is null ? null : new LoadingTiming(step.Scope);
        if (step.Progress > 0) OnlineHooks.ShowLoadingProgress(step.Progress, step.Label);
        var patience = Patience * step.Patiences * (OnlineConstantValues.ServerEndpoints.Count == 0 ? PatiencesWithOwnServer : 1);
        var began = Stopwatch.GetTimestamp();
        var reachedItsEnd = false;
        var routine = mb.StartRoutine(ToItsEnd());
        while (!routine.IsDone && job.IsRunning
            && Stopwatch.GetElapsedTime(began) < patience * (ClientProvider.IsConnected ? PatiencesWhileConnected : 1)) yield return null;

        var threw = routine.IsDone && !reachedItsEnd;
        routine.Stop();
        if (!reachedItsEnd && job.IsRunning)
            Fail(threw ? DisconnectionMessage.NoHero
                : ClientProvider.LastEnd == CloseReasons.Unheard ? DisconnectionMessage.Unheard
                : DisconnectionMessage.Unreachable);

        IEnumerator ToItsEnd()
        {
            yield return step.Work(job);
            reachedItsEnd = true;
        }
    }

    static void Fail(string? message) => Fail(DisconnectionReason.FailedInit, message);

    /// <summary>Ends the run, which listens.</summary>
    static void Fail(DisconnectionReason reason, string? message = null)
    {
        CoreDebug.LogWarning($"The game cannot be loaded: {message ?? reason.Code}");
        // Or an attempt that is still under way could log in behind the panel.
        Online.Stop();
        Online.InvokeOnDisconnected(reason, message);
    }

    /// <param name="Scope">The name under which its time is measured.</param>
    /// <param name="Patiences">How many times the usual patience it gets.</param>
    sealed record Step(float Progress, string Label, Func<LoadingContext, IEnumerator> Work, string? Scope = null, int Patiences = 1);
}
