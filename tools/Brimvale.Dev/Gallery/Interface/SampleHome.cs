/*
 * Builds a whole home page from fixed values and moves it in Step. The constructor hangs up a
 * pager and two bars, then adds one page for each entry of Pages; BottomBar makes one slot for
 * each of the same entries. That shared order ties everything together: a slot's index is also its
 * page's index, for the click that turns the page and for the glow that follows it. TopBar places
 * the counter that Step keeps writing to.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>
/// A home page between its top bar and the bar of five pages, with made-up contents: the yardstick for a full screen of interface.
/// </summary>
sealed class SampleHome : RectNode
{
    /// <summary>
    /// The order counts: it gives the pages, the slots and the number passed to GoTo in the
    /// constructor. The name "Home" also picks the page that HomePage builds.
    /// </summary>
    static readonly (string Icon, string Name)[] Pages =
        [("shop", "Shop"), ("helmet", "Hero"), ("home", "Home"), ("book", "Career"), ("friends", "Friends")];

    readonly Pager pager = new();
    /// <summary>
    /// BottomBar fills this in the order of Pages, and Step reads it by page index.
    /// </summary>
    readonly List<(Image Light, Image Icon, Label Name)> slots = [];
    readonly Counter nextKey = new(Texts.Small.Colored(Theme.Sun), Align.Left);
    float secondsToKey = 754;

    public SampleHome()
    {
        // TopBar and BottomBar run here, before any page exists. That works because the slots
        // touch the pager only when clicked, and because nextKey and slots are made by field
        // initializers, ahead of the constructor's body.
        this.With(new Image(Backdrops.Valley).FillWindow(), pager, TopBar(), BottomBar());
        foreach (var (icon, name) in Pages)
            pager.AddPage(name == "Home" ? HomePage() : new Column(20).With(Widgets.Icon(icon, 320), new Label(name, Texts.Title)));
        // Index 2 is "Home" in Pages. The jump has to follow the loop, since the page must have
        // been added first.
        pager.GoTo(2, animated: false);
    }

    protected override void Step(float realSeconds)
    {
        // Stops at zero, so the counter rests at 0:00 and shows no negative time.
        secondsToKey = MathF.Max(0, secondsToKey - realSeconds);
        // The cast binds before the division, so both parts are whole numbers: 754 gives 12 and
        // 34, hence 12:34, and 725 gives 12:05 thanks to the two-digit format.
        nextKey.Set($"{(int)secondsToKey / 60}:{(int)secondsToKey % 60:00}");

        // The bar follows the finger: the nearer its page, the more a slot rises.
        for (int i = 0; i < slots.Count; i++)
        {
            // One on the slot's own page, falling to zero a full page away. At position 2.25, slot
            // 2 gets 0.75, slot 3 gets 0.25 and the others get 0, so two neighbours share the
            // highlight during a swipe.
            float near = Math.Clamp(1 - MathF.Abs(pager.PagePosition - i), 0, 1);
            var (light, icon, name) = slots[i];
            // Light and name fade out entirely away from their page, while the icon stays: it goes
            // from height 10 and scale 0.82 to height 44 and scale 1.16.
            light.Opacity = name.Opacity = near;
            (icon.AnchoredPosition, icon.Scale) = (new(0, 10 + 34 * near), new(.82f + .34f * near));
        }
    }

    RectNode TopBar()
    {
        var bar = new RectNode().Strip(Point.Top, 236).With(
            new Image(Frames.TopBar).Fill(-30, -40, -30, 30),
            new Button(Portraits.Get("hero-knight", Theme.Knight)).Centered(Point.TopLeft, 118, -122, 190, 190).With(
                new Image(Mounts.LevelBadge).Centered(Point.Bottom, 0, 10, 74, 78).With(new Label("12", Texts.Number))),
            new Label("Maerwen", Texts.Heading, Align.Left).At(Point.TopLeft, 230, -22, 300, 56),
            new Label("Keeper of the Ford", Texts.Small.Colored(Theme.Muted), Align.Left).At(Point.TopLeft, 230, -74, 300, 34),
            new Image(Frames.Hollow).At(Point.TopRight, -36, -112, 492, 56).With(
                new Image(Icons.Get("key")).Centered(Point.Left, 18, 2, 78, 78),
                new Label("3<size=75%><color=#C9B6DC>/5", Texts.Number, Align.Left).At(Point.Left, 66, 0, 100, 50),
                new Label("next key in", Texts.Small.Colored(Theme.Muted), Align.Right).At(Point.Right, -104, 0, 220, 40),
                nextKey.At(Point.Right, -8, 0, 90, 40)));

        var experience = bar.Add(new Image(Frames.Track).At(Point.TopLeft, 226, -118, 296, 42));
        // The share is written by hand to match the label below: 1,240 of 2,000 is 0.62.
        experience.AddBar(Theme.Experience, .62f);
        experience.Add(new Label("1,240 / 2,000", Texts.Small));
        bar.Add(new RectNode().At(Point.TopRight, -36, -30, 224, 60)).AddAmount("crystal", more: () => { }).Set(385);
        // N0 groups the digits by the current culture, so the separator can differ from the commas
        // typed into the experience label.
        bar.Add(new RectNode().At(Point.TopRight, -304, -30, 224, 60)).AddAmount("coin", more: () => { }).Set($"{12480:N0}");
        return bar;
    }

    /// <summary>
    /// The Play button reads Parent only when clicked, which lets this run in the constructor,
    /// before the home page hangs anywhere. The pop-up then becomes a sibling of the home page, not
    /// a child of it.
    /// </summary>
    RectNode HomePage()
    {
        var daily = Kit.IconButton("calendar", Theme.Plain, caption: "Daily");
        daily.AddPellet("1");
        var chest = new Image(Icons.Get("chest-wood")).Centered(Point.Center, 0, 34, 172, 172);
        // The chest shakes in the first quarter of each three-second round, about 0.75 seconds,
        // and then rests. By t = 0.25 the sine has made three full swings and the factor 1 - 4t
        // has reached zero, so the rotation ends without a jump. Linear easing keeps that quarter
        // true to time.
        Tween.Run(chest, "rattle", 3, t => chest.Rotation = t < .25f ? 7 * MathF.Sin(t * 24 * MathF.PI) * (1 - t * 4) : 0)
            .Eased(Ease.Linear).Looped();

        return new RectNode().With(
            new Image(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = .55f }.Centered(Point.Top, 0, -760, 1000, 1000),
            new Motes(18, Theme.Sun).Fill(0, 260, 0, 460),
            new Image(HeroArch.Frame).At(Point.Top, 0, -264, 736, 975)
                .With(new Image(Icons.Get("hero-knight")).At(Point.Bottom, 0, 120, 515, 515)),
            new Column(44).Fitted(Point.TopLeft, 20, -300).With(daily, Kit.IconButton("gift", Theme.Plain, caption: "Welcome")),
            new Column(44).Fitted(Point.TopRight, -20, -300).With(
                Kit.IconButton("gear", Theme.Plain, caption: "Settings"), Kit.IconButton("mirror", Theme.Plain, caption: "Look")),
            new Image(Frames.Ribbon(Theme.Knight)).At(Point.Bottom, 0, 590, 560, 84).With(
                new Label("Knight <size=72%><color=#FFE39A>Rank 7", Texts.Heading).Fill(70, 0, 70, 4)),
            new Button(Frames.Button(Theme.Play)).At(Point.BottomLeft, 28, 262, 232, 232).With(
                chest, new Label("2<size=75%>/4", Texts.SmallTitle).At(Point.Bottom, 0, 10, 200, 60)),
            new Button(Frames.Button(Theme.Go), () => Parent!.Add(new SamplePopup())).At(Point.Bottom, 24, 262, 500, 232).With(
                new Image(Icons.Get("swords")).Centered(Point.Left, 104, 8, 150, 150),
                new Label("Play", Texts.Headline).Fill(170, 0, 20, 8)),
            new Button(Frames.Button(Theme.Plain)).At(Point.BottomRight, -28, 262, 188, 232).With(
                new Image(Icons.Get("friends")).Centered(Point.Center, 0, 32, 136, 136),
                new Label("Group", Texts.Number).At(Point.Bottom, 0, 18, 180, 50)));
    }

    RectNode BottomBar()
    {
        var row = new Row();
        // Each turn of the loop has its own page variable, so every click handler keeps the index
        // of its own slot.
        foreach (var (page, (icon, name)) in Pages.Index())
        {
            var slot = row.Add(new Button(null, () => pager.GoTo(page)).Stretched());
            slots.Add((
                slot.Add(new Image(Frames.Tab).Fill(4, -14, 4, -20)),
                slot.Add(Widgets.Icon(icon, 112)),
                slot.Add(new Label(name, Texts.Label).At(Point.Bottom, 0, 12, 200, 44))));
        }
        return new RectNode().Strip(Point.Bottom, 206).With(new Image(Frames.BottomBar).Fill(-30, 0, -30, -40), row);
    }
}
