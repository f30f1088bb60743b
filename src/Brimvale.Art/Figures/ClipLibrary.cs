using Brimvale.Engine.Animation;
using static Brimvale.Engine.Animation.Bone;
using Turn = (Brimvale.Engine.Animation.Bone Bone, float X, float Y, float Z);

namespace Brimvale.Art.Figures;

/// <summary>
/// All clips. A style is a stance and the three blows that belong to its weapon; running, being hit,
/// dying and cheering are shared. Degrees as in <see cref="Pose.Turn"/>.
/// </summary>
public static class ClipLibrary
{
    static readonly Turn[] SwordStance =
    [
        (Spine, 6, -8, 0), (Chest, 4, -14, 0), (Head, -6, 20, 0),
        (ArmR, -18, 0, -30), (ForearmR, -68, 0, 0), (HandR, 6, -44, 0),
        (ArmL, -40, 0, 24), (ForearmL, -55, 0, 0),
        (LegL, -20, 0, 8), (ShinL, 22, 0, 0), (LegR, 14, 0, -10), (ShinR, 16, 0, 0), (FootR, -10, 0, 0),
    ];
    static readonly Turn[] StaffStance =
    [
        (Spine, 2, 6, 0), (Chest, 2, 8, 0), (Head, -4, -12, 0),
        (ArmR, -12, 0, -38), (ForearmR, -78, 0, 0), (HandR, 0, -46, 0),
        (ArmL, -18, 0, 30), (ForearmL, -70, 0, 0), (LegL, 4, 0, 6), (LegR, -8, 0, -8),
    ];
    static readonly Turn[] PanStance =
    [
        (Spine, 4, -6, 0), (Chest, 2, -12, 0), (Head, -4, 16, 0),
        (ArmR, -16, 0, -40), (ForearmR, -84, 0, 0), (HandR, -4, -56, 0),
        (ArmL, 8, 0, 44), (ForearmL, -84, 0, -20), (LegL, -12, 0, 8), (ShinL, 14, 0, 0), (LegR, 8, 0, -10), (ShinR, 10, 0, 0),
    ];
    static readonly Turn[] GoblinStance =
    [
        (Spine, 16, -8, 0), (Chest, 8, -8, 0), (Head, -22, 14, 4),
        (ArmR, -6, 0, -48), (ForearmR, -84, 0, 0), (HandR, 0, -62, 0), (ArmL, -20, 0, 46), (ForearmL, -62, 0, 0),
        (LegL, -34, 0, 12), (ShinL, 44, 0, 0), (FootL, -10, 0, 0), (LegR, -6, 0, -14), (ShinR, 34, 0, 0), (FootR, -26, 0, 0),
    ];
    static readonly Turn[] ClubStance =
    [
        (Spine, 2, 0, 0), (Head, -2, 6, 0), (ArmR, -12, 0, -40), (ForearmR, -92, 0, 0), (HandR, -4, -58, 0),
        (ArmL, -6, 0, 36), (ForearmL, -46, 0, 0), (LegL, -8, 0, 8), (LegR, 4, 0, -8),
    ];
    static readonly Turn[] ApeStance =
    [
        (Spine, 12, 0, 0), (Chest, 8, 0, 0), (Head, -22, 0, 0),
        (ArmR, -28, 0, -24), (ForearmR, -26, 0, 16), (ArmL, -28, 0, 24), (ForearmL, -26, 0, -16),
        (LegL, -24, 0, 12), (ShinL, 30, 0, 0), (FootL, -6, 0, 0), (LegR, -24, 0, -12), (ShinR, 30, 0, 0), (FootR, -6, 0, 0),
    ];


    /// <summary>Anticipation takes a third of a blow, the strike itself a tenth, then it rings out.</summary>
    static readonly Key[] Slash =
    [
        new(0, Ease.Smooth),
        new(0.30f, Ease.Out, new(0, -0.04f, -0.05f), 0.97f, [(Spine, 2, -26, 0), (Chest, 0, -34, 0), (Head, 0, 50, 0), (ArmR, -132, -58, 0), (ForearmR, -24, 0, 0), (HandR, 56, 0, 0), (ArmL, -62, 0, 30), (LegL, -30, 0, 8), (ShinL, 40, 0, 0)]),
        new(0.37f, Ease.In, new(0, -0.08f, 0.10f), 1.02f, [(Spine, 14, 0, 0), (Chest, 8, 4, 0), (Head, -14, 0, 0), (ArmR, -100, -6, 0), (ForearmR, -8, 0, 0), (HandR, 72, 0, 0), (ArmL, -20, 0, 40), (ForearmL, -60, 0, 0), (LegL, -56, 0, 8), (ShinL, 52, 0, 0), (LegR, 30, 0, -10), (ShinR, 18, 0, 0), (FootR, 18, 0, 0)]),
        new(0.45f, Ease.Linear, new(0, -0.10f, 0.22f), 1.02f, [(Spine, 18, 18, 0), (Chest, 10, 26, 0), (Head, -14, -34, 0), (ArmR, -62, 50, 0), (ForearmR, -10, 0, 0), (HandR, 76, 0, 0), (ArmL, 26, 0, 46), (ForearmL, -70, 0, 0), (LegL, -62, 0, 8), (ShinL, 56, 0, 0), (LegR, 38, 0, -10), (ShinR, 18, 0, 0), (FootR, 24, 0, 0)]),
        new(0.64f, Ease.Out, new(0, -0.10f, 0.22f), 1, [(Spine, 18, 24, 0), (Chest, 10, 32, 0), (Head, -14, -44, 0), (ArmR, -46, 66, 0), (ForearmR, -20, 0, 0), (HandR, 76, 0, 0), (ArmL, 30, 0, 50), (ForearmL, -70, 0, 0), (LegL, -62, 0, 8), (ShinL, 58, 0, 0), (LegR, 38, 0, -10), (ShinR, 20, 0, 0), (FootR, 24, 0, 0)]),
        new(1, Ease.Smooth),
    ];
    static readonly Key[] Swat =
    [
        new(0, Ease.Smooth),
        new(0.32f, Ease.Out, new(0, -0.02f, -0.05f), 0.97f, [(Spine, 0, -38, 0), (Chest, -4, -46, 0), (Head, 0, 66, 0), (ArmR, -70, -60, -60), (ForearmR, -40, 0, 0), (HandR, 40, 0, 0), (ArmL, -60, 0, 30)]),
        new(0.44f, Ease.In, new(0, -0.07f, 0.16f), 1.03f, [(Spine, 14, 34, 0), (Chest, 8, 46, 0), (Head, -8, -60, 0), (ArmR, -86, 30, -10), (ForearmR, -6, 0, 0), (HandR, 74, 0, 0), (ArmL, 30, 0, 60), (LegL, -50, 0, 8), (ShinL, 46, 0, 0), (LegR, 32, 0, -10)]),
        new(0.64f, Ease.Out, new(0, -0.07f, 0.16f), 1, [(Spine, 16, 44, 0), (Chest, 8, 54, 0), (Head, -8, -70, 0), (ArmR, -80, 56, 0), (ForearmR, -10, 0, 0), (HandR, 74, 0, 0), (ArmL, 34, 0, 60), (LegL, -50, 0, 8), (ShinL, 46, 0, 0), (LegR, 32, 0, -10)]),
        new(1, Ease.Smooth),
    ];
    static readonly Key[] Thrust =
    [
        new(0, Ease.Smooth),
        new(0.34f, Ease.Out, new(0, -0.02f, -0.08f), 0.97f, [(Spine, -14, -18, 0), (Chest, -12, -24, 0), (Head, 10, 36, 0), (ArmR, 24, 0, -40), (ForearmR, -100, 0, 0), (HandR, 30, 0, 0), (ArmL, -80, 0, 20), (ForearmL, -30, 0, 0)]),
        new(0.46f, Ease.In, new(0, -0.05f, 0.16f), 1.04f, [(Spine, 16, 14, 0), (Chest, 12, 26, 0), (Head, -16, -30, 0), (ArmR, -96, 0, -6), (ForearmR, -8, 0, 0), (HandR, 46, 0, 0), (ArmL, 34, 0, 40), (ForearmL, -40, 0, 0), (LegL, -40, 0, 6), (ShinL, 36, 0, 0), (LegR, 24, 0, -8)]),
        new(0.70f, Ease.Out, new(0, -0.05f, 0.14f), 1, [(Spine, 14, 12, 0), (Chest, 10, 24, 0), (Head, -14, -28, 0), (ArmR, -104, 0, -8), (ForearmR, -10, 0, 0), (HandR, 40, 0, 0), (ArmL, 30, 0, 44), (ForearmL, -44, 0, 0), (LegL, -40, 0, 6), (ShinL, 36, 0, 0), (LegR, 24, 0, -8)]),
        new(1, Ease.Smooth),
    ];
    static readonly Key[] Smash =
    [
        new(0, Ease.Smooth),
        new(0.40f, Ease.Out, new(0, 0.02f, -0.05f), 1.04f, [(Spine, -16, 0, 0), (Chest, -14, -10, 0), (Head, 14, 8, 0), (ArmR, -176, 0, -16), (ForearmR, -48, 0, 0), (HandR, 20, 0, 0), (ArmL, -150, 0, 24), (ForearmL, -60, 0, 0)]),
        new(0.50f, Ease.In, new(0, -0.10f, 0.12f), 0.94f, [(Spine, 26, 0, 0), (Chest, 22, 8, 0), (Head, -24, 0, 0), (ArmR, -62, 0, 6), (ForearmR, -8, 0, 0), (HandR, 62, 0, 0), (ArmL, -56, 0, 10), (ForearmL, -30, 0, 0), (LegL, -36, 0, 10), (ShinL, 50, 0, 0), (LegR, -20, 0, -10), (ShinR, 44, 0, 0)]),
        new(0.72f, Ease.Back, new(0, -0.08f, 0.12f), 0.97f, [(Spine, 24, 0, 0), (Chest, 20, 8, 0), (Head, -24, 0, 0), (ArmR, -60, 0, 6), (ForearmR, -10, 0, 0), (HandR, 62, 0, 0), (ArmL, -52, 0, 12), (ForearmL, -30, 0, 0), (LegL, -36, 0, 10), (ShinL, 46, 0, 0), (LegR, -20, 0, -10), (ShinR, 40, 0, 0)]),
        new(1, Ease.Smooth),
    ];
    static readonly Key[] Pound =
    [
        new(0, Ease.Smooth),
        new(0.42f, Ease.Out, new(0, 0.06f, -0.05f), 1.05f, [(Spine, -18, 0, 0), (Chest, -16, 0, 0), (Head, 16, 0, 0), (ArmR, -168, 0, -18), (ForearmR, -44, 0, 0), (ArmL, -168, 0, 18), (ForearmL, -44, 0, 0), (LegL, -6, 0, 12), (ShinL, 8, 0, 0), (LegR, -6, 0, -12), (ShinR, 8, 0, 0)]),
        new(0.51f, Ease.In, new(0, -0.12f, 0.10f), 0.93f, [(Spine, 38, 0, 0), (Chest, 30, 0, 0), (Head, -50, 0, 0), (ArmR, -66, 0, -6), (ForearmR, -10, 0, 0), (ArmL, -66, 0, 6), (ForearmL, -10, 0, 0), (LegL, -52, 0, 14), (ShinL, 62, 0, 0), (LegR, -52, 0, -14), (ShinR, 62, 0, 0)]),
        new(0.74f, Ease.Back, new(0, -0.10f, 0.10f), 0.97f, [(Spine, 36, 0, 0), (Chest, 28, 0, 0), (Head, -46, 0, 0), (ArmR, -64, 0, -8), (ForearmR, -12, 0, 0), (ArmL, -64, 0, 8), (ForearmL, -12, 0, 0), (LegL, -50, 0, 14), (ShinL, 60, 0, 0), (LegR, -50, 0, -14), (ShinR, 60, 0, 0)]),
        new(1, Ease.Smooth),
    ];
    /// <summary>Weapon to the sky, power comes down.</summary>
    static readonly Key[] Raise =
    [
        new(0, Ease.Smooth),
        new(0.22f, Ease.Out, new(0, -0.07f, 0), 0.95f, [(Spine, 16, 0, 0), (Chest, 10, 0, 0), (Head, 6, 0, 0), (ArmR, -30, 0, -14), (ForearmR, -92, 0, 0), (ArmL, -30, 0, 14), (ForearmL, -92, 0, 0), (LegL, -36, 0, 8), (ShinL, 54, 0, 0), (LegR, -30, 0, -8), (ShinR, 54, 0, 0), (FootL, -18, 0, 0), (FootR, -22, 0, 0)]),
        new(0.42f, Ease.Back, new(0, 0.03f, 0), 1.05f, [(Spine, -8, 0, 0), (Chest, -12, 0, 0), (Head, -12, 0, 0), (ArmR, -166, 0, -14), (ForearmR, -14, 0, 0), (HandR, 74, 0, 0), (ArmL, -120, 0, 58), (ForearmL, -20, 0, 0), (LegL, 0, 0, 10), (LegR, 0, 0, -10)]),
        new(0.80f, Ease.Smooth, new(0, 0.01f, 0), 1.02f, [(Spine, -6, 0, 0), (Chest, -10, 0, 0), (Head, -12, 0, 0), (ArmR, -164, 0, -16), (ForearmR, -14, 0, 0), (HandR, 74, 0, 0), (ArmL, -116, 0, 62), (ForearmL, -22, 0, 0), (LegL, 0, 0, 10), (LegR, 0, 0, -10)]),
        new(1, Ease.Smooth),
    ];
    static readonly Key[] Roar =
    [
        new(0, Ease.Smooth),
        new(0.25f, Ease.Out, new(0, -0.06f, 0), 0.96f, [(Spine, 26, 0, 0), (Chest, 16, 0, 0), (Head, 10, 0, 0), (ArmR, -40, 0, -10), (ForearmR, -60, 0, 0), (ArmL, -40, 0, 10), (ForearmL, -60, 0, 0)]),
        new(0.42f, Ease.Back, new(0, 0.02f, 0.03f), 1.04f, [(Spine, -10, 0, 0), (Chest, -12, 0, 0), (Head, 8, 0, 0), (ArmR, -14, 0, -64), (ForearmR, -16, 0, -74), (ArmL, -14, 0, 64), (ForearmL, -16, 0, 74)]),
        new(0.85f, Ease.Smooth, new(0, 0.01f, 0.03f), 1.02f, [(Spine, -8, 0, 0), (Chest, -12, 0, 0), (Head, 4, 0, 0), (ArmR, -18, 0, -68), (ForearmR, -18, 0, -78), (ArmL, -18, 0, 68), (ForearmL, -18, 0, 78)]),
        new(1, Ease.Smooth),
    ];

    // static fields are filled in the order of the text: these must stand below the keys
    public static readonly Dictionary<string, Clip> Swordfighter = Style(SwordStance, 0.62f, Slash, Raise);
    public static readonly Dictionary<string, Clip> Caster = Style(StaffStance, 0.70f, Thrust, Raise, stride: 0.45f);
    public static readonly Dictionary<string, Clip> Brawler = Style(PanStance, 0.66f, Swat, Raise);
    public static readonly Dictionary<string, Clip> Goblin = Style(GoblinStance, 0.55f, Slash, Raise, 1.35f);
    public static readonly Dictionary<string, Clip> Brute = Style(ClubStance, 0.95f, Smash, Raise, 0.7f);
    public static readonly Dictionary<string, Clip> Ape = Style(ApeStance, 1.25f, Pound, Roar, 0.6f);

    /// <param name="stride">Robes want short steps, or the boots come through the cloth.</param>
    static Dictionary<string, Clip> Style(Turn[] stance, float blow, Key[] attack, Key[] cast, float tempo = 1, float stride = 1)
    {
        Turn Of(Bone bone) => stance.FirstOrDefault(t => t.Bone == bone, (bone, 0, 0, 0));
        Key Step(Key key) => key with { Turns = [.. key.Turns.Select(t => t.Bone >= LegL && t.Bone <= FootR ? t with { X = t.X * stride } : t)] };
        Turn Shift(Bone bone, float x, float y = 0, float z = 0) { var t = Of(bone); return (bone, t.X + x, t.Y + y, t.Z + z); }
        return new()
        {
            ["idle"] = new("idle", 1.9f / tempo, true, stance,
                new Key(0, Ease.Smooth),
                new Key(0.5f, Ease.Smooth, new(0, -0.016f, 0), 0.985f, [Shift(Chest, 4), Shift(ArmR, 3, 0, -5), Shift(ArmL, 3, 0, 5), Shift(Head, -3, 0, 2), Shift(ShinL, 4), Shift(ShinR, 4)])),
            ["run"] = Clip.Stride("run", 0.58f / tempo, [],
                Step(new Key(0, Ease.Smooth, new(0, -0.045f, 0), 0.98f, [(Hips, 6, -10, 0), (Spine, 10, 10, 0), (Chest, 6, 16, 0), (Head, -18, -16, 0), (ArmR, -62, 0, -12), (ForearmR, -86, 0, 0), (ArmL, 44, 0, 14), (ForearmL, -70, 0, 0), (LegL, -58, 0, 2), (ShinL, 22, 0, 0), (FootL, -8, 0, 0), (LegR, 42, 0, -2), (ShinR, 40, 0, 0), (FootR, 30, 0, 0)])),
                Step(new Key(0.15f, Ease.Smooth, new(0, -0.06f, 0), 0.97f, [(Hips, 8, -4, 0), (Spine, 10, 4, 0), (Chest, 6, 6, 0), (Head, -18, -8, 0), (ArmR, -24, 0, -14), (ForearmR, -88, 0, 0), (ArmL, 8, 0, 16), (ForearmL, -80, 0, 0), (LegL, -22, 0, 2), (ShinL, 44, 0, 0), (LegR, 8, 0, -2), (ShinR, 104, 0, 0), (FootR, 24, 0, 0)])),
                Step(new Key(0.34f, Ease.Smooth, new(0, 0.055f, 0), 1.03f, [(Hips, 6, 6, 0), (Spine, 10, -6, 0), (Chest, 6, -10, 0), (Head, -18, 10, 0), (ArmR, 22, 0, -14), (ForearmR, -78, 0, 0), (ArmL, -38, 0, 14), (ForearmL, -88, 0, 0), (LegL, 30, 0, 2), (ShinL, 18, 0, 0), (FootL, 34, 0, 0), (LegR, -62, 0, -2), (ShinR, 74, 0, 0)]))),
            ["attack"] = new("attack", blow, false, stance, attack),
            ["cast"] = new("cast", blow * 1.7f, false, stance, cast),
            ["hit"] = new("hit", 0.38f / tempo, false, stance,
                new Key(0, Ease.Smooth),
                new Key(0.22f, Ease.Out, new(0, -0.04f, -0.14f), 0.93f, [(Spine, -20, 10, 0), (Chest, -18, 16, 0), (Head, -14, 10, 12), (ArmR, -46, 0, -62), (ForearmR, -40, 0, 0), (ArmL, -46, 0, 62), (ForearmL, -40, 0, 0), (LegL, -36, 0, 8), (ShinL, 20, 0, 0), (LegR, 22, 0, -10), (ShinR, 30, 0, 0)]),
                new Key(1, Ease.Back)),
            ["death"] = new("death", 0.95f / tempo, false, stance,
                new Key(0, Ease.Smooth),
                new Key(0.20f, Ease.Out, new(0, 0.08f, -0.12f), 1.04f, [(Hips, -18, 0, 0), (Spine, -18, 0, 0), (Head, -22, 0, 0), (ArmR, -90, 0, -60), (ArmL, -90, 0, 60), (LegL, -30, 0, 8), (LegR, -16, 0, -8)]),
                new Key(0.58f, Ease.In, new(0, -0.355f, -0.42f), 0.97f, [(Hips, -88, 0, 0), (Spine, -2, 0, 0), (Head, 6, 0, 14), (ArmR, -18, 0, -78), (ForearmR, -10, 0, 0), (ArmL, -18, 0, 78), (ForearmL, -10, 0, 0), (LegL, -34, 0, 16), (ShinL, 30, 0, 0), (LegR, -26, 0, -16), (ShinR, 20, 0, 0)]),
                new Key(0.72f, Ease.Out, new(0, -0.325f, -0.44f), 1.02f, [(Hips, -84, 0, 0), (Spine, 4, 0, 0), (Head, 16, 0, 16), (ArmR, -30, 0, -74), (ArmL, -30, 0, 74), (LegL, -20, 0, 16), (ShinL, 20, 0, 0), (LegR, -14, 0, -16), (ShinR, 14, 0, 0)]),
                new Key(1, Ease.In, new(0, -0.365f, -0.44f), 1, [(Hips, -90, 0, 0), (Head, 0, 0, 20), (ArmR, -2, 0, -80), (ArmL, -2, 0, 80), (LegL, -4, 0, 16), (ShinL, 6, 0, 0), (LegR, -2, 0, -16), (ShinR, 4, 0, 0)])),
            ["victory"] = new("victory", 0.9f / tempo, true, stance,
                new Key(0, Ease.In, new(0, -0.10f, 0), 0.90f, [(Spine, 10, 0, 0), (Chest, 6, 0, 0), (Head, -10, 0, 0), (ArmR, -40, 0, -40), (ForearmR, -80, 0, 0), (ArmL, -40, 0, 40), (ForearmL, -80, 0, 0), (LegL, -46, 0, 10), (ShinL, 74, 0, 0), (FootL, -26, 0, 0), (LegR, -46, 0, -10), (ShinR, 74, 0, 0), (FootR, -26, 0, 0)]),
                new Key(0.42f, Ease.Out, new(0, 0.26f, 0), 1.06f, [(Spine, -6, 0, 0), (Chest, -8, 0, 0), (Head, -12, 0, -6), (ArmR, -160, 0, -30), (ForearmR, -16, 0, 0), (HandR, 66, 0, 0), (ArmL, -150, 0, 36), (ForearmL, -20, 0, 0), (LegL, -16, 0, 16), (ShinL, 46, 0, 0), (FootL, 30, 0, 0), (LegR, 10, 0, -16), (ShinR, 56, 0, 0), (FootR, 30, 0, 0)])),
        };
    }
}
