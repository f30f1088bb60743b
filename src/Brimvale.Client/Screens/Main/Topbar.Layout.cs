namespace BV.UI;

public sealed partial class Topbar
{
    const float PurseWidth = 500, GaugeWidth = 276, GaugeHeight = 38;

    readonly Button avatar = new(null, Popup_SwitchJob.Show) { Name = "Switch career" };
    readonly Label playerNameText = new("", Texts.Heading, Align.Left),
        playerTitleText = new("", Texts.Small.Colored(Theme.Muted), Align.Left);
    readonly Label characterLevel = new("", Texts.Small), careerLevelText = new("", Texts.Small);
    readonly Counter keyCount = new(Texts.Number, Align.Left), keyNextIn = new(Texts.Label.Colored(Theme.Sun));
    GaugeBar xpGlobal = null!, xpCareer = null!;
    Counter softCurrency = null!, hardCurrency = null!;
    Row nextKey = null!;

    void Build()
    {
        var purse = new RectNode().At(Point.TopRight, -Gap.Margin, -28, PurseWidth, 60);
        var more = ShopUtils.RedirectToHardCurrencySection;
        softCurrency = purse.Add(new RectNode("Gold").At(Point.Left, 0, 0, 264, 60)).AddAmount("coin", more);
        hardCurrency = purse.Add(new RectNode("Crystal").At(Point.Right, 0, 0, 204, 60)).AddAmount("crystal", more);
        xpGlobal = Gauge(Theme.Experience, Kit.HeroLevel(characterLevel, 60), -98);
        xpCareer = Gauge(Theme.Knight, new Image(Mounts.LevelBadge).Sized(48, 50).With(careerLevelText.Fill(0, 0, 0, 3)), -148);
        nextKey = new Row(Gap.Tight).With(new Label("Next in", Texts.Small.Colored(Theme.Muted)), Kit.Tag("clock", keyNextIn, Texts.Label));

        BlocksTouches = true;
        this.Strip(Point.Top, Kit.TopBar).With(
            new Image(Frames.TopBar) { AnchorsToSides = true }.Fill(-30, -40, -30, 0),
            avatar.Centered(Point.TopLeft, 104, -100, Side.Usual, Side.Usual).With(
                new Image(Mounts.Medallion(Theme.Plain)).Centered(Point.BottomLeft, 22, 26, 64, 64).With(Widgets.Icon("swap", 38))),
            playerNameText.At(Point.TopLeft, 202, -10, 320, 50),
            playerTitleText.At(Point.TopLeft, 204, -56, 320, 32),
            xpGlobal,
            xpCareer,
            purse,
            new Image(Frames.Hollow).At(Point.TopRight, -Gap.Margin, -118, PurseWidth, 60).With(
                new Image(Icons.Get("key")).Centered(Point.Left, 18, 2, 78, 78),
                keyCount.At(Point.Left, 66, 0, 150, 50),
                nextKey.Fitted(Point.Right, -Gap.Usual),
                KeyLesson()));
    }

    /// <summary>Nothing else tells a newcomer what they are, so a tap does.</summary>
    static Button KeyLesson()
    {
        var lesson = new Button { Name = "Keys" };
        var words = lesson.Attach(new UI_TextHelper { duration = 4 });
        lesson.Clicked += () => words.SetText("Most gates take a key.\nSpent ones come back by themselves.");
        return lesson;
    }

    static GaugeBar Gauge(Ramp color, RectNode badge, float y) =>
        new GaugeBar(color, badge: badge, style: Texts.Small).At(Point.TopLeft, 240, y, GaugeWidth, GaugeHeight);
}
