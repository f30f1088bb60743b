using System.Collections;
using Brimvale.Client.Developer;
using SkiaSharp;

namespace Brimvale.Client.Tests.Ui;

/// <summary>Tools that no screen uses.</summary>
public sealed class SpareToolTests : WindowTest
{
    [Fact]
    public void A_scene_brings_its_own_texts_and_a_missing_one_is_its_key()
    {
        const string File = """
            <localizationData>
              <localization><id>go</id><English>Go</English><French>Allez</French></localization>
              <localization><id>stay</id><English></English><French>Restez</French></localization>
            </localizationData>
            """;
        Platform.Locale = "de_DE";
        var first = new Node().Attach<SimpleLocalization>();
        var texts = new Node().Attach(new SimpleLocalization { supportedLanguages = [Language.French] });
        Assert.False(first.Exists());

        SimpleLocalization.OnLanguageChanged += () => Heard.Add(SimpleLocalization.Localize("go") + SimpleLocalization.Localize("stay"));
        SimpleLocalization.UpdateLocalizationFile(File);
        texts.CurrentLanguage = Language.French;
        Assert.Equal(["Gostay", "AllezRestez"], Heard);
    }

    [Fact]
    public void A_pop_up_that_a_scene_holds_outlives_that_scene()
    {
        Scenes.Define("Shelf", () =>
        {
            var dialog = new BasePopupDialog();
            dialog.myCanvas.Attach(dialog);
        });
        PopupManager.PopWindowFromScenePath<BasePopupDialog>(new("Shelf"));
        Run.RunUntil(() => PopupManager.Top is BasePopupDialog { IsOpened: true });
        Settle();
        Assert.Equal((false, true), (Scenes.IsLoaded("Shelf"), PopupManager.Top.Exists()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_series_of_splashes_ends_once_by_itself_or_at_a_tap(bool taps)
    {
        var video = $"{Install.NewHome()}.webp";
        using (var file = File.Create(video))
            SKWebpEncoder.EncodeAnimated(file, [Frame(SKColors.Red), Frame(SKColors.Blue)], SKWebpEncoderOptions.Default);
        SplashScreenParameters.Instance.splashs = [new(Picture.Solid, duration: 1), new(null, video), new(null, "absent.webp")];
        Canvas.Attach(new Series(Heard)).StartDisplayingSplashes();

        if (taps) Run.Tap(Screen.Size / 2);
        Run.RunUntil(() =>
        {
            // The video is read in real time.
            FrameLoop.WaitForWorkers(TimeSpan.FromSeconds(5));
            return Heard.Count > 0;
        });
        Assert.Equal(taps, Time.Now < 1.9f); // a second of picture, one of video
        Run.Tap(Screen.Size / 2);
        Assert.Single(Heard);
        Assert.Equal(taps ? 0 : 1, Run.Errors.Count());

        static SKWebpEncoderFrame Frame(SKColor color)
        {
            var pixels = new SKBitmap(8, 8);
            pixels.Erase(color);
            return new(pixels, TimeSpan.FromSeconds(0.5));
        }
    }

    [Fact]
    public void Sharing_waits_for_the_photograph_gives_up_and_may_be_tried_again()
    {
        Platform.DataFolder = Install.NewHome();
        Platform.PicturesFolder = Install.NewHome();
        var manager = Canvas.Attach<TakeScreenshotManager>();
        manager.ShareScreenshot();
        Run.Run(3);
        Assert.Equal("screen shot file not created. abort.", Assert.Single(Run.Errors));

        manager.ShareScreenshot();
        Run.Run(1);
        File.WriteAllText(Path.Combine(Directory.CreateDirectory($"{Platform.DataFolder}/cache").FullName, "screenshot.png"), "");
        Run.Run(1);
        Assert.Single(Directory.GetFiles(Platform.PicturesFolder));
    }

    [Fact]
    public void A_spare_screen_opens_by_its_name()
    {
        SpareScreens.OpenScreen();
        Run.Step(2);
        Tap("Generic dialog");
        Settle();
        Assert.IsAssignableFrom<BasePopupDialog>(PopupManager.Top);
    }

    [Fact]
    public void Of_the_editors_scene_lists_the_first_is_the_one()
    {
        var first = new SceneShortcutsLoader();
        _ = new SceneShortcutsLoader();
        Assert.Same(first, SceneShortcutsLoader.Instance);
    }

    sealed class Series(List<string> heard) : SplashscreenManager
    {
        protected override IEnumerator LoadFirstScene()
        {
            heard.Add("the end");
            yield break;
        }
    }
}
