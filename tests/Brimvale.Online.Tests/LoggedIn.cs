using Brimvale.Client.Startup;

namespace Brimvale.Online.Tests;

/// <summary>For tests that begin with a loaded hero on the game's own server.</summary>
public abstract class LoggedIn : IDisposable
{
    protected HeadlessRun Run { get; } = new();

    protected static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    protected static CoreEventHolder Events => SingletonBVAPI.Events;

    public void Dispose()
    {
        Run.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Await<T>(Func<Task<T>> work) => Stepping.Await(work, () => Run.Step());

    protected void Until(Func<bool> condition) => Run.RunUntil(() =>
    {
        Stepping.WaitForServer();
        return condition();
    }, atMostSeconds: 600);

    /// <summary>Moves the server's clock, and loads again as after a raid.</summary>
    protected void Skip(TimeSpan time)
    {
        Await(async () =>
        {
            await (await LocalServer.Start()).MoveClock(time);
            return true;
        });
        Assert.Null(Install.Load().failReason);
    }
}
