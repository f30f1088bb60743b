namespace Brimvale.Client.QuickPlay;

/// <summary>How the raid went, above the heroes; below them its figures and the ways on.</summary>
public sealed class ResultScreen : Canvas
{
    const float RibbonY = -300, Width = 1000, CardHeight = 190, CardDelay = 0.25f, CountingSeconds = 0.9f;

    /// <param name="onward">The raid to offer, if any.</param>
    /// <param name="choose">Gets that raid, or null for the start screen.</param>
    public ResultScreen(RaidEnd end, RaidTally tally, Outing played, Outing? onward, Action<Outing?> choose) : base(nameof(ResultScreen))
    {
        (SortingLayer, Opacity) = (CanvasLayer.AboveScreen, 0);
        var foot = new Column(30) { Alignment = Point.Bottom }.Strip(Point.Bottom, 700, 50);
        if (end.Defeat && played.Gate.raidGateInfos is { Length: > 0 } hint)
            foot.Add(new Image(Frames.Plate).Sized(Width, 170)
                .With(new Label(hint, Texts.Body) { Wrap = true }.Fill(40, 16, 40, 16)));
        foot.Add(Figures(tally, played.Career));

        var ways = foot.Add(new Row(28).Sized(Width, 170));
        ways.Add(Way("Back", Theme.Plain, null).Sized(onward == null ? 620 : 300, 140));
        if (onward != null) ways.Add(Way(onward == played ? "Try again" : "Next gate", Theme.Go, onward).Sized(620, 170));

        this.With(
            new Image(Picture.Solid) { Tint = end.Defeat ? Theme.Ink.WithAlpha(0.55f) : Color.Clear, BlocksTouches = true }.FillWindow(),
            new RectNode().FillWindow().With(new Image(HudPictures.Shade).Strip(Point.Bottom, 620, y: -4, margin: -8)),
            new Motes(end.Defeat ? 0 : 26, Theme.Sun),
            Banner(end, played),
            foot);
        this.FadeTo(1, 0.3f);

        Button Way(string caption, Ramp ramp, Outing? goal)
        {
            var label = new Label(caption, goal == null ? Texts.Title : Texts.Display).Fill(28, 0, 28, 14);
            return new Button(Frames.Button(ramp), () =>
            {
                ways.Touchable = false;
                choose(goal);
            })
            { Name = caption }.With(label);
        }
    }

    static RectNode Banner(RaidEnd end, Outing played)
    {
        var (title, color, icon) = end switch
        {
            { Defeat: true } => ("Defeat", Theme.Night, "skull"),
            { EndlessScore: { } waves } => (waves == 1 ? "1 wave!" : $"{waves} waves!", Theme.Plain, played.Destination.Counter.iconPath),
            _ => ("Victory!", Theme.Danger, played.Destination.Counter.iconPath),
        };
        var rays = new Image(HudPictures.Sunburst) { Additive = true, Tint = Theme.Sun, Active = !end.Defeat };
        var emblem = new Image(Mounts.Medallion(end.Defeat ? Theme.Off : Theme.Plain)) { Grey = end.Defeat, Scale = default };
        var place = new Label($"{played.Destination.Counter.counterName}: {played.Gate.raidGateFullName}", Texts.Heading);
        var banner = new RectNode { Scale = new(0.4f) }.Centered(Point.Top, 0, RibbonY, 940, 180).With(
            rays.Centered(Point.Top, 0, 40, 1100, 1100),
            emblem.Centered(Point.Top, 0, 88, 220, 220).With(new Image(Icons.Get(icon)).Fill(34)),
            new Image(Frames.Plate).Centered(Point.Bottom, 0, -38, 700, 104).With(place.Fill(26, 24, 26, 6)),
            new Image(Frames.Ribbon(color))
                .With(new Label(title, end.Defeat ? Texts.Headline.Colored(Theme.Cream) : Texts.Headline).Fill(140, 0, 140, 14)));
        banner.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
        emblem.ScaleTo(1, 0.45f).Eased(Ease.OutBack).After(0.25f);
        rays.TurnTo(360, 40).Eased(Ease.Linear).Looped();
        return banner;
    }

    /// <summary>The third card shows what the player's career is there for.</summary>
    static Row Figures(RaidTally tally, CareerType career)
    {
        var (icon, caption, amount) = career switch
        {
            CareerType.Knight => ("shield", "Damage taken", tally.DamageTaken),
            CareerType.Cook => ("heart", "Healing done", tally.HealingDone),
            _ => ("sword", "Damage dealt", tally.DamageDealt),
        };
        var row = new Row(20) { Alignment = Point.Bottom }.Sized(Width, CardHeight);
        AddCard(row, "clock", "Time", Find.First<HUD.UI_RaidTimer>()?.Seconds ?? 0,
            (counter, seconds) => counter.Set($"{seconds / 60}:{seconds % 60:00}"));
        AddCard(row, "skull", "Foes felled", tally.MonstersFelled, (counter, count) => counter.Set(count));
        AddCard(row, icon, caption, amount, (counter, points) => counter.Set($"{points:N0}"));
        return row;
    }

    /// <summary>The cards pop up one after the other, and each counts up to its figure.</summary>
    static void AddCard(Row row, string icon, string caption, int figure, Action<Counter, int> write)
    {
        var counter = new Counter(Texts.SmallHit) { Tint = Theme.Sun };
        var card = row.Add(new Image(Frames.Plate) { Scale = default }.Sized(320, CardHeight - 30)).With(
            new Image(Icons.Get(icon)).Centered(Point.Top, 0, 8, 76, 76),
            counter.Fill(16, 30, 16, 46),
            new Label(caption, Texts.Number.Colored(Theme.Muted)).Strip(Point.Bottom, 44, y: 10));
        var delay = CardDelay * row.Children.Count;
        card.ScaleTo(1, 0.35f).Eased(Ease.OutBack).After(delay);
        Tween.Run(counter, nameof(figure), CountingSeconds, share => write(counter, (int)MathF.Round(figure * share))).After(delay);
    }
}
