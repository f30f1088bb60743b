/*
 * Builds the boss golem as a glowing body with stone laid over it. Body first adds the molten
 * limbs and trunk in MoltenCore, then covers them in Boulders, leaving lava to show in the gaps.
 * Head, EliteHat and Finery add the face, an anvil and shoulder plates. No Weapon is overridden:
 * the iron fists are part of Boulders, in keeping with Blows.Punch.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Boulders held together by lava.</summary>
sealed class Golem() : Monster(
    new(Hips: 58, Neck: 158, Shoulder: (60, 146), Arm: 78, HipWidth: 25, Stoop: 20),
    Lumbering, height: 2.1f, radius: 0.7f)
{
    /// <summary>
    /// Must be static, as it is passed to Monster's constructor before the instance can be read.
    /// Settings not listed come from Roles.Boss.
    /// </summary>
    static readonly Manner Lumbering = Roles.Boss with { Blow = Blows.Punch, Tempo = 0.72f, Girth = 42 };
    static readonly Paint Basalt = Paint.Rough(0x585070).To(0xA89CB8);

    /// <summary>
    /// Lava and Fire both turn to the same blue, so core, crystals and mouth change colour
    /// together.
    /// </summary>
    protected override (Paint, Paint)[] EliteColors =>
        [(Basalt, Paint.Rough(0x201C30).To(0x58506C)), (Lava, Anatomy.BlueFire), (Fire, Anatomy.BlueFire), (Iron, Gold)];
    protected override Egg Skull { get; } = new((0, 17, 16), (23, 19, 20), 3.2);
    protected override float Palm => 18;

    protected override void Body(Sculptor s)
    {
        MoltenCore(s);
        Boulders(s);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Basalt, Skull).Glare(Paint.Glow(0xFFD040, 0.9f), Anatomy.Glint, (10, 20), 6).Stroke(Lava, (0, 7), 12, 4.6, 2);
        Brows(s);
    }

    static void MoltenCore(Sculptor s) => s.Legs(Lava, 11, 9).Arms(Lava, 17, 12, 12).OnTrunk().Ball(Fire, (0, 30, 8), (45, 48, 38));

    /// <summary>
    /// The final number of each Rock differs, 1 to 8 from hips to feet; give a new rock one that
    /// isn't taken.
    /// </summary>
    static void Boulders(Sculptor s)
    {
        s.On(Bone.Hips).Rock(Basalt, (0, 2, 2), (40, 19, 32), 1);
        // Everything in the lambda is mirrored, so each line starts by choosing its own bone and
        // only left-hand bones are named.
        s.On(Bone.Chest).Rock(Basalt, (0, 10, -16), (50, 46, 32), 2).Both(() =>
        {
            s.On(Bone.Chest).Rock(Basalt, (29, 16, 22), (25, 20, 22), 3)
                .At((22, 42, -18), () => s.Crystal(Fire, 44, 10), pitch: -14, roll: -20);
            s.On(Bone.Spine).Rock(Basalt, (37, 12, 12), (15, 17, 27), 4);
            s.On(Bone.ArmL).Rock(Basalt, (10, 4, 0), (26, 24, 26), 5).On(Bone.ForearmL).Rock(Basalt, (0, -19, 0), (20, 15, 20), 6);
            // The fist's spike starts at depth 20, inside a box that reaches 23, and ends at 48.
            s.On(Bone.HandL).Box(Iron, (0, -18, 2), (38, 32, 42), 6).Spike(Iron, (0, -22, 20), (0, -26, 48), 13);
            s.On(Bone.ShinL).Rock(Basalt, (0, 5, 0), (17, 12, 17), 7).On(Bone.FootL).Rock(Basalt, (0, -1, 6), (20, 12, 26), 8);
        });
    }

    static void Brows(Sculptor s) => s.Both(() => s.At((11, 29, 32), () => s.Box(Basalt.Dark, 0, (22, 7, 11), 2), roll: 16));

    /// <summary>An anvil.</summary>
    protected override void EliteHat(Sculptor s) => s.At((0, 34, 16), () =>
        s.Plate(Steel, [(-20, 0), (-10, 12), (-14, 20), (-32, 22), (-32, 34), (48, 34), (16, 19), (10, 12), (20, 0)], 24), pitch: -8);

    protected override void Finery(Sculptor s) => s.Pauldrons(32);
}
