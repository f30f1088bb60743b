/*
 * Covers the start of the game with a logo while the next scenes are added behind it. Build puts
 * the component on a canvas of its own, and Init then loads the scenes one by one, fades the logo
 * and hands over to the loading screen. Its own scene is unloaded last, once something else covers
 * the window.
 */
namespace BV.UI;

/// <summary>The first picture. The scenes that follow load behind it, so it costs the start no time.</summary>
public sealed class SplashScreen(RectNode logo, IReadOnlyList<string> nextScenes) : KYRMono
{
    const float SplashScreenDuration = 0.7f, FadeToBlackDuration = 0.2f;

    static GameParametersScriptable Names => GameParametersScriptable.Instance!;

    public static SplashScreen Build(IReadOnlyList<string> nextScenes)
    {
        var logo = new Logo().Centered(Point.Center, 0, 60, Logo.Width, Logo.Height);
        var ground = new Image(Picture.Solid) { Tint = Theme.Night.Deep, BlocksTouches = true }.FillWindow();
        return new Canvas { SortingLayer = CanvasLayer.Loading, Order = -1 }.With(ground, logo).Attach(new SplashScreen(logo, nextScenes));
    }

    public override IEnumerator Init()
    {
        var began = Time.RealNow;
        // Made before the loads and awaited after them, so that the two times overlap: if loading
        // takes 0.5 s, about 0.2 s are left to wait.
        var shown = Wait.RealSeconds(SplashScreenDuration);
        foreach (var scene in nextScenes) yield return Scenes.Load(scene, SceneMode.Added);
        yield return shown;
        Tell("before fade to black.");
        yield return logo.FadeTo(0, FadeToBlackDuration);
        Tell("before loading screen fade in.");

        // Whoever is there already has lifted the curtain, and will not do it again.
        var covered = GameStart.MetaGameLoaded || RunState.CurrentlyInOnBoarding || Scenes.IsLoaded(Names.FTUESceneName);
        // The callback sets the local that the loop below polls, so the unloading waits until the
        // loading screen has faded in.
        if (!covered) LoadingScreen.SafeFadeIn(() => covered = true);
        while (!covered) yield return null;
        Tell("total before loading screen took over.");
        EngineLog.Info("SplashScreen Unloading...".InGreen().InBold());
        Scenes.Unload(Names.splashScreenSceneName);

        void Tell(string moment) => EngineLog.Info($"Spent {Time.RealNow - began}s in SplashScreen {moment}");
    }
}
