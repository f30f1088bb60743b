namespace BV.UI;

public sealed partial class LoadingScreen
{
    public const string CanvasName = "LoadingScreenCanvas";

    const float BarWidth = 760, GlintWidth = 260;

    readonly Canvas canvas = new(CanvasName) { SortingLayer = CanvasLayer.Loading };
    readonly Label progressText = new("", Texts.Heading) { Wrap = true, VerticalAlign = 1 };
    readonly Label versionText = new("", Texts.Small);
    readonly Image bar;

    LoadingScreen()
    {
        var track = new Image(Frames.Track).At(Point.Bottom, 0, 330, BarWidth, 60);
        bar = track.AddBar(Theme.Experience, amount: 0);
        var glint = track.Add(new RectNode { Clips = true }.Fill(8))
            .Add(new Image(Mounts.Glow) { Additive = true, Opacity = 0.5f }.Sized(GlintWidth, 120));
        glint.Attach(new LoadingBarAnimation { minLocalX = -BarWidth, maxLocalX = BarWidth, speed = 1300 });

        var tipText = Kit.Paragraph("", Texts.Body);
        var tip = new Column(Gap.Tight) { Padding = new(Gap.Group), Fit = Fit.Height }.Centered(Point.Center, 0, -70, 860, 0)
            .On(Frames.Plate).With(Kit.Tag("info", "Tip", Texts.Heading.Colored(Theme.Sun)), tipText).Hidden();
        Tips = canvas.Attach(new TipScreen(tip, tipText));

        canvas.With(
            new Image(Picture.Solid) { Tint = Theme.Night.Deep, BlocksTouches = true }.FillWindow(),
            new Image(Backdrops.Valley).FillWindow(),
            new Motes(18, Theme.Sun).Fill(),
            new Logo().Centered(Point.Center, 0, 430, Logo.Width, Logo.Height),
            Kit.Marchers(Side.Usual).At(Point.Bottom, 0, 420, 640, 190),
            tip,
            track,
            progressText.At(Point.Bottom, 0, 150, 940, 160),
            versionText.Strip(Point.Bottom, 50, 40).Hidden());
    }

    public TipScreen Tips { get; }

    public static LoadingScreen Build(float fadeInSeconds = 0.35f, float fadeOutSeconds = 0.5f) => Templates.Instantiate(() =>
    {
        var screen = new LoadingScreen { fadeInDuration = fadeInSeconds, fadeOutDuration = fadeOutSeconds };
        return screen.canvas.Attach(screen);
    });
}

/// <summary>Sweeps its rectangle from left to right, over and over, by so many units a second.</summary>
public sealed class LoadingBarAnimation : Component
{
    public AnimationCurve? speedCurve { get; init; }
    public float speed { get; init; } = 100;
    public float minLocalX { get; init; }
    public float maxLocalX { get; init; }

    RectNode Moving => (RectNode)Node;

    protected override void OnStart() => Moving.LocalPosition = Moving.LocalPosition with { X = minLocalX };

    protected override void Step()
    {
        var x = Moving.LocalPosition.X;
        x += speed * Time.RealDelta * (speedCurve?.Evaluate(Math.Clamp((x - minLocalX) / (maxLocalX - minLocalX), 0, 1)) ?? 1);
        Moving.LocalPosition = Moving.LocalPosition with { X = x > maxLocalX ? minLocalX : x };
    }
}
