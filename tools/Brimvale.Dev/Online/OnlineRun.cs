using Brimvale.Client.Online;
using Brimvale.Engine;
using KYR.Core;
using KYR.Online;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>The game's online layer without a window, as a fresh install in the given folder.</summary>
public sealed class OnlineRun : IDisposable
{
    readonly string? homeBefore = Environment.GetEnvironmentVariable(Folders.HomeVariable);

    /// <param name="server">Null: the one inside this process.</param>
    public OnlineRun(string home, Uri? server)
    {
        Environment.SetEnvironmentVariable(Folders.HomeVariable, home);
        OnlineConstantValues.ServerEndpoints = server is null ? [] : [server.AbsoluteUri];
        Services = OnlineServices.Create();
    }

    public HeadlessRun Engine { get; } = new();
    public OnlineServices Services { get; }

    public OnlineStartResult Start() => Await(new OnlineStart(Services).Run);

    /// <summary>Begins the work on the main thread, and steps frames until it has ended.</summary>
    public T Await<T>(Func<Task<T>> work)
    {
        Task<T> task;
        using (MainThreadAwaits.Enter()) task = work();
        do Engine.Step();
        while (Task.WaitAny([task], millisecondsTimeout: 2) < 0);
        return task.GetAwaiter().GetResult();
    }

    public void Await(Func<Task> work) => Await(async () =>
    {
        await work();
        return true;
    });

    public void Dispose()
    {
        ClientProvider.Clean();
        Await(LocalServer.Stop);
        Engine.Dispose();
        Environment.SetEnvironmentVariable(Folders.HomeVariable, homeBefore);
    }
}
