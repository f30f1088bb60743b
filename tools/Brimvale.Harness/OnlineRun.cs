namespace Brimvale.Harness;

/// <summary>The game's online layer alone, without a window and not yet started, as an install in the given folder.</summary>
public sealed class OnlineRun : IDisposable
{
    /// <param name="server">Null: the one inside this process.</param>
    public OnlineRun(string home, Uri? server) => Services = Install.In(home, server);

    public HeadlessRun Engine { get; } = new();
    public OnlineServices Services { get; }

    public OnlineStartResult Start() => Await(new OnlineStart(Services).Run);

    /// <summary>Begins the work on the main thread, and steps frames until it has ended.</summary>
    public T Await<T>(Func<Task<T>> work) => Stepping.Await(work, () => Engine.Step());

    public void Await(Func<Task> work) => Await(async () =>
    {
        await work();
        return true;
    });

    public void Dispose() => Engine.Dispose();
}
