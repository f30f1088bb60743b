using Microsoft.Extensions.Time.Testing;

namespace Brimvale.Online.Tests;

public sealed class WatchdogTests : IDisposable
{
    readonly HeadlessRun run = new();
    readonly FakeTimeProvider clock = new();
    readonly OnlineConnectionState watchdog;
    int restarts;

    public WatchdogTests()
    {
        Time.Clock = clock;
        OnlineHooks.HardRestartWanted = () => restarts++;
        watchdog = OnlineServicesInterface.Create().Node.Get<OnlineConnectionState>()!;
    }

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(3499, false, 0, ConnectionPanel.None)]
    [InlineData(3500, false, 1, ConnectionPanel.None)]
    [InlineData(5000, false, 1, ConnectionPanel.None)]
    [InlineData(7000, false, 0, ConnectionPanel.ConnectionLost)]
    [InlineData(9000, true, 0, ConnectionPanel.None)]
    public void A_slow_call_is_warned_of_and_then_given_up_unless_it_has_ended(int age, bool ended, float warning, ConnectionPanel panel)
    {
        using var source = new CancellationTokenSource();
        var call = new TaskCompletionSource();
        watchdog.RegisterOnlineTask(call.Task, source);
        clock.Advance(TimeSpan.FromMilliseconds(age));
        if (ended) call.SetResult();
        run.Step();

        Assert.Equal((warning, panel, panel != ConnectionPanel.None),
            (watchdog.WarningOpacity, watchdog.Panel, source.IsCancellationRequested));
    }

    [Theory]
    [InlineData(40_000, 1, false)]
    [InlineData(40_001, 1, true)]
    [InlineData(40_001, 6, false)]
    public void A_loss_just_after_a_long_pause_restarts_without_asking(int pause, float secondsLater, bool restarted)
    {
        FrameLoop.NotifyPause(true);
        clock.Advance(TimeSpan.FromMilliseconds(pause));
        FrameLoop.NotifyPause(false);
        run.Run(secondsLater);
        OnlineServicesInterface.Instance.InvokeOnDisconnected(new("gone"));
        OnlineServicesInterface.Instance.InvokeOnDisconnected(DisconnectionReason.FailedInit);

        Assert.Equal(restarted ? (1, ConnectionPanel.None) : (0, ConnectionPanel.ConnectionLost), (restarts, watchdog.Panel));
    }
}
