using BV.UI;

namespace Brimvale.Client.Tests.Session;

public sealed class LoadingScreenTests : IDisposable
{
    readonly HeadlessRun run = new();
    readonly List<string> calls = [];

    public void Dispose() => run.Dispose();

    [Fact]
    public void Every_callback_runs_once_and_an_interrupted_fade_goes_back_only_the_way_it_came()
    {
        LoadingScreen.SafeFadeIn(Noting("none"));
        var screen = LoadingScreen.Build(fadeInSeconds: 1, fadeOutSeconds: 1);
        screen.FadeIn(Noting("in"));
        run.Run(0.75f);
        screen.FadeIn(Noting("too"));
        screen.FadeOut(Noting("out"));
        run.Run(0.1f);
        Assert.NotNull(UiSystem.Current.NodeAt(Screen.Size / 2));
        run.Run(0.3f);
        Assert.Null(UiSystem.Current.NodeAt(Screen.Size / 2));
        run.Run(1);
        Assert.Equal(["none 0.0", "in 0.8", "too 0.8", "out 1.5"], calls);
    }

    [Fact]
    public void A_fade_begun_by_the_callback_of_another_is_not_lost()
    {
        var screen = LoadingScreen.Build();
        screen.FadeIn(() => screen.FadeOut(Noting("out")));
        run.Run(2);
        Assert.True(screen.IsHidden);
        Assert.Single(calls);
    }

    [Fact]
    public void Several_scenes_load_behind_the_curtain_and_all_survive_the_first()
    {
        var screen = LoadingScreen.Build();
        string[] names = ["a", "b", "c"];
        foreach (var name in names) Scenes.Define(name, () => calls.Add($"{name}{screen.state}"));
        BVSceneManager.Instance.LoadMultipleScenesAsyncWithSafeFadeIn(
            names, SceneMode.Alone, null, () => calls.Add("all"), index => calls.Add($"{index}"));
        run.Run(1);
        Assert.Equal("aShown 0 bShown 1 cShown 2 all", string.Join(' ', calls));
        Assert.Equal(names, Scenes.Loaded.Select(scene => scene.Name));
    }

    Action Noting(string name) => () => calls.Add($"{name} {Time.Now + 0.001f:0.0}");
}
