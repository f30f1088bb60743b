namespace HUD;

/// <summary>
/// Name, life, effects and coming spell of the monster that is aimed at. Every monster has a plate of its own, all in one place,
/// so that each keeps track of its effects while another is shown.
/// </summary>
public sealed class TargetPlate : Image
{
    public const float Width = 820, Height = 124;
    const float Margin = 20, PointerWidth = 52, FadeDuration = 0.12f;

    readonly Image pointer = new Image(Mounts.Pointer).Centered(Point.Top, 0, 9, PointerWidth, PointerWidth / 2);
    readonly RectNode frame;

    /// <param name="frame">What the plate points at.</param>
    public TargetPlate(Character monster, RectNode frame) : base(Frames.Plate)
    {
        this.frame = frame;
        Opacity = 0;
        var nameStyle = monster.isBoss || monster.isElite ? Texts.SmallTitle : Texts.Heading;
        var spellName = new Label("", Texts.Number.Colored(Theme.Danger.Light), Align.Right);
        this.With(pointer, new Label(RichText.Neutralise(monster.DisplayName), nameStyle, Align.Left)
            .At(Point.TopLeft, Margin + 4, 2, 440, 56));

        var life = new UI_FrameLifeBar
        {
            HealthText = new Counter(Texts.LargeNumber),
            EffectRows = FrameTemplates.EffectsAlong(this, Point.Bottom, left: 0, side: 80),
        };
        Add(new RectNode("Life").Strip(Point.Bottom, 50, y: 10, Margin)).Attach(life).Initialize(monster);

        var warning = Add(new RectNode("Warning").Centered(Point.TopRight, -40, -18, 84, 84));
        warning.Attach(new CastWarning(monster) { SpellName = warning.Add(spellName.At(Point.Left, -276, -12, 270, 46)) });
    }

    /// <summary>The last one goes at once, or two names would be mixed.</summary>
    public void Show(bool shown)
    {
        this.FadeTo(shown ? 1 : 0, shown ? FadeDuration : 0);
        if (shown) this.PunchScale(0.03f, 0.2f, elasticity: 0);
    }

    protected override void Step(float realSeconds)
    {
        const float Reach = Width / 2 - PointerWidth;
        if (Opacity == 0) return;
        float x = ToLocal(frame.ScreenRect.Center).X;
        pointer.AnchoredPosition = pointer.AnchoredPosition with { X = Math.Clamp(x, -Reach, Reach) };
    }
}
