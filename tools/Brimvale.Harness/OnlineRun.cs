namespace Brimvale.Harness;

/// <summary>The game's online layer alone, without a window and not yet started, as an install in the given folder.</summary>
public sealed class OnlineRun : IDisposable
{
    /// <param name="server">Null: the one inside this process.</param>
    public OnlineRun(string home, Uri? server) => Online = Install.In(home, server);

    public HeadlessRun Engine { get; } = new();
    public OnlineServicesInterface Online { get; }

    /// <summary>The game's loading. Again: as after a soft restart.</summary>
    public GameLoadingJobResult Start() => Install.Load(() => Engine.Step());

    /// <summary>Steps frames, no faster than the server answers.</summary>
    public void Until(Func<bool> condition, float atMostSeconds = 60) => Engine.RunUntil(
        () =>
        {
            Stepping.WaitForServer();
            return condition();
        },
        atMostSeconds);

    /// <summary>Until every request has reached the model and every sequential job has ended.</summary>
    public void Settle() => Until(() =>
        !BVCharacterController.Instance.IsBusy && JobScheduler.Instance is { SequentialJobsStacked: 0 } jobs
            && !jobs.SequentialJobIsRunning());

    /// <summary>Acts as a screen would, so that what is awaited goes on in a frame.</summary>
    public static void Do(Action act)
    {
        using (MainThreadAwaits.Enter()) act();
    }

    /// <inheritdoc cref="Do(Action)"/>
    public static T Do<T>(Func<T> act)
    {
        using (MainThreadAwaits.Enter()) return act();
    }

    /// <summary>Begins the work on the main thread, and steps frames until it has ended.</summary>
    public T Await<T>(Func<Task<T>> work) => Stepping.Await(work, () => Engine.Step());

    public void Await(Func<Task> work) => Await(async () =>
    {
        await work();
        return true;
    });

    public void Dispose() => Engine.Dispose();
}
