namespace HUD;

/// <summary>How the frames of the hero, the allies, monsters and bosses look.</summary>
static class FrameTemplates
{
    public const float PlayerWidth = 780, PlayerHeight = 124, AllyWidth = 410, AllyHeight = 108;
    public const float EnemyWidth = 150, BossWidth = 200, EnemyHeight = 176;

    /// <param name="screen">Takes what lights up the edges of the window.</param>
    public static UI_PlayerFrame Player(RectNode parent, RectNode screen, UI_DisableEffect stun)
    {
        const float EffectSide = 72, BarWidth = 590;
        var (frame, face) = Holder(parent, PlayerWidth, PlayerHeight);
        var (glow, lowGlow) = HeroPlate(face, left: 80);
        var lowVignette = Vignette(Theme.Wound.Shade.WithAlpha(0.7f));
        var life = face.Add(new RectNode("Life").At(Point.TopRight, -14, -10, BarWidth, 60)).Attach(new UI_FrameLifeBar
        {
            HealthText = new Counter(Texts.LargeNumber),
            ShowsMaximum = true,
            LowLifeIndicators = [lowGlow, lowVignette],
            EffectRows = new(Beside(Point.Left, -1), Beside(Point.Right, 1), EffectSide),
        });
        face.Add(new RectNode("Mana").At(Point.BottomRight, -14, 10, BarWidth, 44)).Attach<UI_PlayerManaBar>();
        var portrait = face.Add(new Portrait().Centered(Point.Left, 82, 2, 156, 156));
        var (badge, level) = LevelBadge(portrait);
        return Wire(frame, new UI_PlayerFrame
        {
            characterIcon = portrait, selectorGlow = glow, lifeBar = life, levelGroup = badge, levelText = level, stunGroup = stun,
            hitVignet = Vignette(Theme.Wound.Base), strongHealVignet = Vignette(Theme.Good.WithAlpha(0.6f)),
        });

        Image Vignette(Color tint) => screen.Add(new Image(HudPictures.Vignette) { Tint = tint, Opacity = 0 });

        Grid Beside(Vector2 edge, int side) => face.Add(new Grid(new(EffectSide), new(2)) { Columns = 2, Alignment = Point.Center }
            .Centered(edge, side * (EffectSide + 2), 0, 2 * EffectSide + 2, PlayerHeight));
    }

    public static UI_EntityFrame Ally(RectNode parent)
    {
        const float BarWidth = 272;
        var (frame, face) = Holder(parent, AllyWidth, AllyHeight);
        var (glow, lowGlow) = HeroPlate(face, left: 58);
        var name = face.Add(new Label("", Texts.Number, Align.Left).At(Point.TopRight, -14, -3, BarWidth - 6, 40));
        var life = face.Add(new RectNode("Life").At(Point.BottomRight, -12, 27, BarWidth, 42)).Attach(new UI_FrameLifeBar
        {
            HealthText = new Counter(Texts.Label),
            LowLifeIndicators = [lowGlow],
            EffectRows = EffectsAlong(face, Point.Top, left: 120, side: 68),
        });
        var mana = face.Add(new RectNode("Mana").At(Point.BottomRight, -12, 8, BarWidth, 22)).Attach<UI_FrameManaBar>();
        var portrait = face.Add(new Portrait().Centered(Point.Left, 60, 4, 124, 124));
        var (badge, level) = LevelBadge(portrait);
        return Wire(frame, new UI_EntityFrame
        {
            characterIcon = portrait, selectorGlow = glow, lifeBar = life, manaBar = mana, nameText = name,
            levelGroup = badge, levelText = level,
        });
    }

    /// <param name="plates">Takes the plate that tells about the monster while it is aimed at.</param>
    public static UI_EntityFrame Monster(RectNode parent, RectNode plates, Character monster)
    {
        float width = monster.isBoss ? BossWidth : EnemyWidth, side = width - 12;
        var (frame, face) = Holder(parent, width, EnemyHeight);
        var mount = face.Add(new RectNode().Centered(Point.Bottom, 0, 94, side, side));
        var glow = mount.Add(new Image(HudPictures.Halo) { Tint = Theme.Sun.WithAlpha(0.6f), Opacity = 0 }.Fill(-24));
        var portrait = mount.Add(new Portrait());
        var life = face.Add(new RectNode("Life").At(Point.Bottom, 0, 0, side, 36)).Attach(new UI_FrameLifeBar());
        mount.Add(new RectNode("Warning").Centered(Point.TopRight, -16, -24, 72, 72)).Attach(new CastWarning(monster));
        return Wire(frame, new UI_EntityFrame
        {
            characterIcon = portrait, selectorGlow = glow, lifeBar = life, targetPlate = plates.Add(new TargetPlate(monster, frame)),
        });
    }

    /// <summary>Along the upper or lower edge, outside: what helps gathers at the left, what harms at the right.</summary>
    public static EffectRows EffectsAlong(RectNode plate, Vector2 edge, float left, float side)
    {
        return new(Add(Point.Left), Add(Point.Right), side);

        Row Add(Vector2 end)
        {
            var row = plate.Add(new Row(2) { Alignment = end }.Strip(edge, side, y: edge == Point.Top ? side - 4 : 4 - side));
            row.OffsetMin += new Vector2(left, 0);
            row.Attach<EffectsRoom>();
            return row;
        }
    }

    /// <summary>The face sinks under a finger, while the frame as a whole shakes and shrinks.</summary>
    static (Button Frame, RectNode Face) Holder(RectNode parent, float width, float height)
    {
        var frame = parent.Add(new Button { PressedScale = 0.95f }.Sized(width, height));
        return (frame, frame.Moving = frame.Add(new RectNode("Face")));
    }

    static T Wire<T>(Button frame, T behaviour) where T : UI_EntityFrame
    {
        frame.Clicked += behaviour.OnButtonClicked;
        return frame.Attach(behaviour);
    }

    /// <summary>The plate has a golden seam while its hero is aimed at, and turns red while life is low.</summary>
    static (Image Aimed, Image Low) HeroPlate(RectNode face, float left)
    {
        var aimed = face.Add(new Image(HudPictures.Alarm) { Tint = Theme.Sun, Opacity = 0 }.Fill(left, -7, -7, -7));
        face.Add(new Image(Frames.Plate).Fill(left, 0, 0, 0));
        return (aimed, face.Add(new Image(HudPictures.Alarm) { Tint = Theme.Wound.Base.WithAlpha(0.8f) }.Fill(left, 4, 4, 4)));
    }

    static (Image Badge, Counter Level) LevelBadge(Image portrait)
    {
        var badge = portrait.Add(new Image().Centered(Point.BottomLeft, 20, 20, 48, 48));
        return (badge, badge.Add(new Counter(Texts.Label).Fill(3)));
    }
}
