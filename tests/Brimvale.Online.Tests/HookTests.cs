using System.Collections;

namespace Brimvale.Online.Tests;

public sealed class HookTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly OnlineRun run;

    public HookTests() => run = new OnlineRun(scratch["home"], server: null);

    public void Dispose()
    {
        run.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void Without_a_listener_nothing_waits_and_nothing_is_said_to_have_worked()
    {
        OnlineHooks.OwnServerWanted = null;
        var signIn = new JobContext();

        Assert.True(Start(OnlineHooks.SignIn(signIn, silently: true)).IsDone);
        Assert.True(signIn.IsFailed);
        Assert.True(Start(OnlineHooks.WaitForChestScreen()).IsDone);
        Assert.Equal(DisconnectionReason.FailedInit, run.Start().failReason);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Loot_waits_for_the_chest_screen_until_that_is_displayed_or_its_listener_has_left(bool displayed)
    {
        OnlineHooks.ChestScreenIsDisplayed = () => false;
        var waiting = Start(OnlineHooks.WaitForChestScreen());
        run.Engine.Step(3);
        Assert.False(waiting.IsDone);

        OnlineHooks.ChestScreenIsDisplayed = displayed ? () => true : null;
        run.Engine.Step();
        Assert.True(waiting.IsDone);
    }

    Routine Start(IEnumerator routine) => run.Online.StartRoutine(routine);
}
