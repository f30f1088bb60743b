using Microsoft.Extensions.Time.Testing;

namespace Brimvale.Harness;

/// <summary>Lets the raids of the game's own server run by this game's frames, however fast those are stepped.</summary>
sealed class SteppedRaids : FrameSystem
{
    /// <summary>A frame waits a millisecond longer for so many that have stood still before it.</summary>
    const int FramesForEachMillisecond = 3;

    /// <summary>There are more frames than ticks.</summary>
    const int UsualFramesStill = 1;

    int tick, framesStill;

    public FakeTimeProvider Clock { get; } = new();

    /// <summary>
    /// The wire takes real time. While no tick comes, frames slow down to their real length, so that no limit runs out early.
    /// </summary>
    public void WaitForHost()
    {
        var world = RunningGame.World;
        framesStill = world.CurrentTick == tick && !world.RaidFinished ? framesStill + 1 : 0;
        tick = world.CurrentTick;
        if (framesStill > UsualFramesStill)
            Thread.Sleep(Math.Min(1 + framesStill / FramesForEachMillisecond, (int)(Stepping.FrameSeconds * 1000)));
    }

    protected override void HandleInput() => Clock.Advance(TimeSpan.FromSeconds(Time.RealDelta));
}
