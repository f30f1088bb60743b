using BV.UI;
using KYR;
using Veltrane;

namespace Brimvale.Harness;

/// <summary>Frames by hand and unseen, in a run with or without a window.</summary>
public static class Stepping
{
    public const float FrameSeconds = 1 / 30f;

    /// <summary>In milliseconds for each frame.</summary>
    const int LoadingPace = 3;

    /// <summary>Stepped time must not run away from the threads that sculpt and load.</summary>
    public static void WaitForWorkers()
    {
        FrameLoop.WaitForWorkers(TimeSpan.FromMinutes(1));
        WaitForServer();
    }

    /// <summary>While a call is under way, a frame takes at most its real time: the game's limits must not run out early.</summary>
    public static void WaitForServer()
    {
        if (GameLoadingJob.IsRunning) Thread.Sleep(LoadingPace);
        if (PopupManager.GetFromStack<Popup_Matchmaking>() is not null || OnlineGameplayClient.Instance is { IsConnected: true })
            FrameLoop.Use<SteppedRaids>().WaitForHost();
        if (ClientProvider.GetConnectedScene(Protocol.ServicesScene)?.DependencyResolver.Resolve<RpcService>() is { } calls)
            SpinWait.SpinUntil(() => calls.PendingRequests == 0, TimeSpan.FromSeconds(FrameSeconds));
        // An answer that has arrived still has to cross the thread pool, and empty frames are very fast.
        if (JobScheduler.Exists && JobScheduler.Instance.SequentialJobIsRunning()) Thread.Sleep(1);
    }

    /// <summary>One frame, after whatever is being loaded has arrived.</summary>
    public static void Skip(float seconds = FrameSeconds)
    {
        WaitForWorkers();
        FrameLoop.Step(seconds);
    }

    public static void Pass(float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;) Skip();
    }

    /// <summary>Begins the work on the main thread, and steps frames until it has ended.</summary>
    /// <param name="step">Null: frames in which no time passes, so that the server's pace does not show in what follows.</param>
    public static T Await<T>(Func<Task<T>> work, Action? step = null)
    {
        Task<T> task;
        using (MainThreadAwaits.Enter()) task = work();
        do (step ?? StandStill)();
        while (Task.WaitAny([task], millisecondsTimeout: 2) < 0);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>No answer is reported until the job that this returns has ended.</summary>
    public static JobContext HoldAnswers()
    {
        var hold = new JobContext();
        JobScheduler.Instance.PushSequentialJob(new(hold, hold.WaitUntilFinished()));
        return hold;
    }

    static void StandStill() => FrameLoop.Step(0);
}
