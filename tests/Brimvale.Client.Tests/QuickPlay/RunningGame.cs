using Brimvale.Client.QuickPlay;
using Brimvale.Client.Startup;
using Brimvale.Engine;
using Brimvale.Engine.Ui;
using BV;
using BV.Gameplay;
using BV.UI;
using BVModels;

namespace Brimvale.Client.Tests.QuickPlay;

/// <summary>The whole game without its window.</summary>
sealed class RunningGame : IDisposable
{
    public RunningGame() => Flow = GameSetup.Build(GameSetup.ReadGameData());

    public HeadlessRun Run { get; } = new(720, 1280) { FrameSeconds = 1 / 30f };
    public QuickPlayFlow Flow { get; }

    public static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    public static bool IsFighting => World.phase == GameScheduler.Phase.Combat;

    public void LaunchFirstGate() => Flow.Launch(new Outing(CareerType.Knight, Flow.Destinations[0], 0) { Seed = 1, PlayedByAI = true });

    public void Until(Func<bool> condition, float atMostSeconds = 300) => Run.RunUntil(
        () =>
        {
            FrameLoop.WaitForWorkers(TimeSpan.FromMinutes(1));
            return condition();
        },
        atMostSeconds);

    public void UntilStartScreen(float atMostSeconds = 300) =>
        Until(() => LoadingScreen.Instance!.IsHidden && Find.First<StartScreen>() != null, atMostSeconds);

    /// <summary>With the pointer, so that whatever lies on top of the node gets the tap.</summary>
    public void Tap(RectNode node) => Run.Tap(node.ScreenRect.Center);

    public void Tap(string name) => Tap(Assert.IsAssignableFrom<RectNode>(Find.Named(name)));

    public void Dispose() => Run.Dispose();
}
