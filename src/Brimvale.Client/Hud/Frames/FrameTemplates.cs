/*
 * Builds the node trees of the hero, ally, monster and boss frames and returns each as a behaviour
 * whose fields already point at its parts. The public methods share one path: Holder makes a
 * button with a face inside it, the method fills that face, and Wire connects the click and
 * attaches the behaviour. Portrait, LevelBadge, Alarm and EffectsAbove supply the pieces that
 * several frames have in common. The class keeps no state, so a caller has to hold on to the
 * behaviour it gets back.
 */
using System.Numerics;
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;
using BV.Gameplay;
using KYR.Core;

namespace HUD;

/// <summary>How the frames of the hero, the allies, monsters and bosses look.</summary>
static class FrameTemplates
{
    /// <summary>
    /// Height serves the hero and the allies, EnemyHeight both monsters and bosses. UI_PlayerPanel
    /// computes its rows from several of these, so a change here moves more than the frame itself.
    /// </summary>
    public const float PlayerWidth = 450, AllyWidth = 286, Height = 116, EnemyWidth = 124, BossWidth = 440, EnemyHeight = 140;

    /// <param name="screen">Takes what lights up the edges of the window.</param>
    public static UI_PlayerFrame Player(RectNode parent, RectNode screen, UI_DisableEffect stun)
    {
        var (frame, face) = Holder(parent, PlayerWidth, Height);
        // The glow's insets are each 6 less than the plate's (56 against 62, -6 against 0), so it
        // stands out by 6 on every side. The vignette hangs from the screen instead, yet the life
        // bar drives both as low-life indicators.
        var (lowGlow, lowVignette) = (face.Add(Alarm().Fill(56, -6, -6, -6)), Vignette(Theme.Wound.Shade.WithAlpha(.7f)));
        face.Add(new Image(Frames.Plate).Fill(62, 0, 0, 0));
        var life = face.Add(new RectNode("Life").At(Point.TopRight, -12, -10, 306, 54)).Attach(new UI_FrameLifeBar
        {
            HealthText = new Counter(Texts.Number.Sized(38)),
            LowLifeIndicators = [lowGlow, lowVignette],
            EffectRows = EffectsAbove(face, left: 140, side: 52),
        });
        // Nobody but the node holds this bar; the ally's mana bar, by contrast, is handed to its
        // behaviour.
        face.Add(new RectNode("Mana").At(Point.BottomRight, -12, 11, 306, 38)).Attach<UI_PlayerManaBar>();
        var (portrait, glow) = Portrait(face, Point.Left, 66, 4, 140);
        var (badge, level) = LevelBadge(portrait);
        return Wire(frame, new UI_PlayerFrame
        {
            characterIcon = portrait, selectorGlow = glow, lifeBar = life, levelGroup = badge, levelText = level, stunGroup = stun,
            hitVignet = Vignette(Theme.Wound.Base), strongHealVignet = Vignette(Theme.Good.WithAlpha(.6f)),
        });

        // Starts at opacity 0, so nothing tints the window until the opacity is raised.
        Image Vignette(Color tint) => screen.Add(new Image(HudPictures.Vignette) { Tint = tint, Opacity = 0 });
    }

    public static UI_EntityFrame Ally(RectNode parent)
    {
        var (frame, face) = Holder(parent, AllyWidth, Height);
        var lowGlow = face.Add(Alarm().Fill(42, 0, -6, 0));
        face.Add(new Image(Frames.Plate).Fill(48, 6, 0, 6));
        var name = face.Add(new Label("", Texts.Small.Sized(27), Align.Left).At(Point.TopRight, -14, -10, 164, 34));
        var life = face.Add(new RectNode("Life").At(Point.Right, -10, -2, 174, 36))
            .Attach(new UI_FrameLifeBar { LowLifeIndicators = [lowGlow], EffectRows = EffectsAbove(face, left: 100, side: 44) });
        var mana = face.Add(new RectNode("Mana").At(Point.BottomRight, -14, 17, 170, 21)).Attach<UI_FrameManaBar>();
        var (portrait, glow) = Portrait(face, Point.Left, 52, 0, 106);
        var (badge, level) = LevelBadge(portrait);
        return Wire(frame, new UI_EntityFrame
        {
            characterIcon = portrait, selectorGlow = glow, lifeBar = life, manaBar = mana, nameText = name, levelGroup = badge, levelText = level,
        });
    }

    public static UI_EntityFrame Enemy(RectNode parent, Character monster)
    {
        var (frame, face) = Holder(parent, EnemyWidth, EnemyHeight);
        // The portrait reaches from 2 to 114 below the top (58 ± 56) and the life bar fills the
        // last 28 of 140, from 112 on, so the two overlap by 2.
        var (portrait, glow) = Portrait(face, Point.Top, 0, -58, 112);
        var life = face.Add(new RectNode("Life").At(Point.Bottom, 0, 0, 112, 28)).Attach(new UI_FrameLifeBar());
        face.Add(new RectNode("Warning").Centered(Point.TopRight, -14, -20, 60, 60)).Attach(new CastWarning(monster));
        // A monster's frame sets no name, mana bar, badge or level, and a boss's adds only the
        // name, so UI_EntityFrame can't count on those fields.
        return Wire(frame, new UI_EntityFrame { characterIcon = portrait, selectorGlow = glow, lifeBar = life });
    }

    public static UI_EntityFrame Boss(RectNode parent, Character boss)
    {
        var (frame, face) = Holder(parent, BossWidth, EnemyHeight);
        face.Add(new Image(Frames.Plate).Fill(66, 12, 0, 12));
        var name = face.Add(new Label("", Texts.Heading.Sized(38), Align.Left).At(Point.TopRight, -18, -18, 272, 48));
        var life = face.Add(new RectNode("Life").At(Point.BottomRight, -12, 24, 284, 48)).Attach(new UI_FrameLifeBar { HealthText = new Counter(Texts.Number.Sized(34)) });
        var (portrait, glow) = Portrait(face, Point.Left, 72, 0, 144);
        face.Add(new RectNode("Warning").Centered(Point.BottomLeft, 122, 18, 72, 72)).Attach(new CastWarning(boss));
        return Wire(frame, new UI_EntityFrame { characterIcon = portrait, selectorGlow = glow, lifeBar = life, nameText = name });
    }

    /// <summary>The face sinks under a finger, while the frame as a whole shakes and shrinks.</summary>
    static (Button Frame, RectNode Face) Holder(RectNode parent, float width, float height)
    {
        var frame = parent.Add(new Button { PressedScale = .95f }.Sized(width, height));
        // The assignment's value is the new node, so the returned face is also the button's moving
        // part: what is added to it sinks with a press, what is added to the frame directly does
        // not.
        return (frame, frame.Moving = frame.Add(new RectNode("Face")));
    }

    /// <summary>
    /// The caller's initialiser has filled the fields before Attach runs, so the behaviour never
    /// starts without its parts. The type parameter lets Player get its UI_PlayerFrame back without
    /// a cast.
    /// </summary>
    static T Wire<T>(Button frame, T behaviour) where T : UI_EntityFrame
    {
        frame.Clicked += behaviour.OnButtonClicked;
        return frame.Attach(behaviour);
    }

    static (Image Portrait, Image Glow) Portrait(RectNode face, Vector2 point, float x, float y, float side)
    {
        // The halo is 16 larger than the portrait, which leaves a rim of 8 on each side, and stays
        // invisible at opacity 0.
        var glow = face.Add(new Image(HudPictures.Halo) { Additive = true, Tint = Theme.Sun, Opacity = 0 }.Centered(point, x, y, side + 16, side + 16));
        return (face.Add(new Image().Centered(point, x, y, side, side)), glow);
    }

    static (Image Badge, Counter Level) LevelBadge(Image portrait)
    {
        // As a child of the portrait, the badge follows whatever moves or scales it.
        var badge = portrait.Add(new Image().Centered(Point.BottomLeft, 18, 14, 42, 42));
        return (badge, badge.Add(new Counter(Texts.Small).Fill(3)));
    }

    static Image Alarm() => new(HudPictures.Alarm) { Tint = Theme.Wound.Base };

    /// <summary>What helps gathers at the left, what harms at the right.</summary>
    static EffectRows EffectsAbove(RectNode face, float left, float side) =>
        new(face.Add(new Row(2) { Alignment = Point.Left }.Above(left, side)), face.Add(new Row(2) { Alignment = Point.Right }.Above(left, side)), side);

    static Row Above(this Row row, float left, float height)
    {
        // With a height of 52 the strip is lifted by 50, so it overlaps the face's top edge by 2.
        // Moving OffsetMin pushes only the left end inwards, past the portrait. Both effect rows
        // cover this same strip and are kept apart by their alignment alone.
        row.Strip(Point.Top, height, y: height - 2).OffsetMin += new Vector2(left, 0);
        return row;
    }
}
