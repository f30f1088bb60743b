using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

// A thing looks the same wherever it is shown.
public static partial class Kit
{
    public const float SpellHeight = 216;

    /// <summary>Anything that is won or held, on the tile of its rarity, with its amount below.</summary>
    public static Image RewardTile(string icon, Ramp rarity, string amount = "", float side = Side.Usual) =>
        new Image(Mounts.Tile(rarity)).Sized(side, side).With(
            Widgets.Icon(icon, side * 0.72f),
            new Label(amount, side < Side.Usual ? Texts.Number : side < Side.Large ? Texts.LargeNumber : Texts.Display)
                .At(Point.Bottom, 0, -18, side, side * 0.3f));

    /// <summary>A field of tiles on parchment. It scrolls sideways when they are too many.</summary>
    public static Image LootStrip(params ReadOnlySpan<RectNode> tiles)
    {
        var row = new Row(Gap.Usual) { Padding = new(Gap.Usual, 0, Gap.Usual, Gap.Tight) }.With(tiles);
        float height = row.Measure(Axis.Vertical).Preferred + 2 * Gap.Usual;
        return new Image(Frames.Field).Sized(0, height).With(new CenteredStrip(row) { RestsWhileAllFits = true }.Fill(8, 0, 8, 0));
    }

    public static Row Stars(int count, float side) =>
        new Row(-side * 0.14f).With([.. Enumerable.Range(0, count).Select(_ => Widgets.Icon("star", side))]);

    /// <summary>A level on its shield.</summary>
    public static Image Level(int level, float side = 64) => new Image(Mounts.LevelBadge).Sized(side, side * 1.05f)
        .With(new Label($"{level}", Texts.Number.Sized(side * 0.54f)).Fill(0, 0, 0, side * 0.06f));

    /// <summary>The hero's own level, whatever his career, on its star.</summary>
    public static Image HeroLevel(int level, float side) => HeroLevel(new Label($"{level}", Texts.Number.Sized(side * 0.36f)), side);

    public static Image HeroLevel(Label level, float side) => Widgets.Icon("star", side).With(level.Fill(0, side * 0.1f, 0, 0));

    /// <summary>Darkens a card that cannot be had, keeps the taps from it, and says why on a ribbon. Null frees it again.</summary>
    public static T Barred<T>(this T card, string? reason) where T : RectNode
    {
        card.Child(nameof(Barred))?.Destroy();
        if (reason is null) return card;
        var ribbon = new Image(Frames.Ribbon(Theme.Danger)) { Rotation = 10 }.Centered(Point.Center, 0, 60, 330, 72);
        return card.With(new RectNode(nameof(Barred)) { BlocksTouches = true, IgnoresLayout = true }.With(
            new Image(Fittings.Chip) { Tint = Theme.Ink.WithAlpha(0.62f) }.Fill(4),
            ribbon.With(new Label(reason, Texts.Heading).Fill(50, 0, 50, 4))));
    }

    /// <summary>The head of a pop-up: the thing itself, large and in the light, and to its right the facts, one below the other.</summary>
    /// <param name="stars">Under the thing.</param>
    public static Row Showcase(string icon, Ramp color, int stars = 0, params ReadOnlySpan<RectNode> facts)
    {
        const float Stage = 392;
        var light = new RectNode { Clips = true, IgnoresLayout = true }.Fill(14);
        light.Add(Halo(Theme.Sun, 720, 0.55f).Centered(facts.IsEmpty ? Point.Center : Point.Left, facts.IsEmpty ? 0 : 206, 20, 720, 720));
        var thing = new RectNode().Sized(Stage, Stage).With(
            Widgets.Icon(icon, 350).Centered(Point.Center, 0, stars > 0 ? 18 : 0, 350, 350).Bob(5, 3),
            Stars(stars, 92).Strip(Point.Bottom, 92, -40));
        var plate = new Column(6) { Padding = new(Gap.Usual, Gap.Tight), Active = !facts.IsEmpty }.Stretched().With(facts);
        return new Row { Padding = new(Gap.Usual) }.On(Fittings.Card(color))
            .With(light, thing, plate.On(Fittings.Chip, Theme.Ink.WithAlpha(0.72f)));
    }

    /// <summary>
    /// A board in a list: a picture, two lines, and buttons or marks at the right. It can be pressed if it is given a deed.
    /// </summary>
    public static Row ListRow(RectNode picture, string title, string detail, Action? clicked = null, params ReadOnlySpan<RectNode> right)
    {
        var row = Caption(picture, title, detail).With(right);
        var board = Fittings.Board(Theme.Paper);
        row.Padding = new(Gap.Group, 16, Gap.Group, 22);
        if (clicked is null) return row.On(board);
        row.Add(new Button(board, clicked) { Name = title, IgnoresLayout = true, Moving = row, PressedScale = 0.98f }).SiblingIndex = 0;
        return row;
    }

    /// <summary>A picture, and beside it a title over a detail that breaks into lines. For parchment.</summary>
    public static Row Caption(RectNode picture, string title, string detail) => new Row(Gap.Usual).With(
        new RectNode().Sized(Side.Small, Side.Small).With(picture),
        new Column { MinSize = new(220, 0) }.Stretched().With(
            new Label(title, Texts.PaperHeading, Align.Left),
            new Label(detail, Texts.PaperSmall, Align.Left) { Wrap = true, Active = detail != "" }));

    /// <summary>What does not fill it stands in its middle, and what goes on beyond an end fades there.</summary>
    sealed class CenteredStrip : ScrollView
    {
        const float EndWidth = 96, Rim = 10;

        readonly Row row;
        readonly Image left = End(0, towardsMiddle: 1), right = End(1, towardsMiddle: -1);

        public CenteredStrip(Row row) : base(Axis.Horizontal, row)
        {
            this.row = row;
            this.With(left, right);
        }

        protected override void PlaceChildren(Axis axis)
        {
            row.Spacing = Gap.Usual;
            if (row.Measure(Axis.Horizontal).Preferred > ViewLength) row.Spacing = Gap.Tight;
            row.MinSize = new(ViewLength, 0);
        }

        protected override void Step(float realSeconds)
        {
            base.Step(realSeconds);
            left.Opacity = Math.Clamp(Offset / EndWidth, 0, 1);
            right.Opacity = Math.Clamp((MaxOffset - Offset) / EndWidth, 0, 1);
        }

        static Image End(float side, float towardsMiddle) => new(Frames.FieldEnd)
        {
            AnchorMin = new(side, 0),
            AnchorMax = new(side, 1),
            AnchoredPosition = new(towardsMiddle * EndWidth / 2, 0),
            SizeDelta = new(EndWidth, -2 * Rim),
            Scale = new(-towardsMiddle, 1),
        };
    }
}
