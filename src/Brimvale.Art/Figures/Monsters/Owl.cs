/*
 * Models the owl who nurses, with wings for arms and a lantern on a crook. Monster.Sculpt calls
 * Body, Head and Weapon, having put the Sculptor on the head bone before Head and in the right
 * hand before Weapon. Paired parts are written once, at positive x or on a left bone, and Both
 * repeats them on the other side. Having no EliteColors, she has no elite, and her cap is drawn by
 * Head instead of Hat.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A snowy owl on her rounds.</summary>
sealed class Owl() : Monster(
    new(Hips: 32, Neck: 88, Shoulder: (29, 80), Arm: 40, HipWidth: 13),
    Roles.Caster with { Waddle = 8, Girth = 30 }, height: 1.6f, radius: 0.45f)
{
    static readonly Paint Down = Paint.Blend(0xC4CCE8, White), Speckle = 0x7C86B0, Shawl = 0x20A89C, Horn = 0xF0B040;
    static readonly Egg Trunk = new((0, 10, 0), (34, 40, 30), 2.2, 0.12);

    protected override Egg Skull { get; } = new((0, 24, 2), (35, 28, 28), 2.4);
    protected override float Palm => 2;
    // The tip socket lies 0.72 m up the staff, level with the lantern's glass, which spans 62 to
    // 80.
    protected override float Reach => 72;

    protected override void Body(Sculptor s)
    {
        SpeckledTrunk(s);
        Tail(s);
        Wrap(s);
        Wings(s);
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        BeakGlassesAndTufts(s);
        NursesCap(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -56, 0, 2.2), (0, 84, 0, 2.8), (-7, 100, 0, 2.8), (-20, 101, 0, 2.6), (-25, 90, 0, 1.6)]);
        Lantern(s);
    }

    static void SpeckledTrunk(Sculptor s)
    {
        var breast = s.Webs(Horn, 19, 6.4).Legs(Horn, 4.5, 3.4).OnTrunk().Canvas(Down, Trunk);
        // Two mirrored pairs and a single mark make five. The single one lies at x = 0 and stays
        // outside Both, which would paint it twice in one place.
        breast.Both(() => breast.Stroke(Speckle, (8, 8), 4.6, 3, -3).Stroke(Speckle, (16, -2), 4.6, 3, -3))
            .Stroke(Speckle, (0, -3), 4.6, 3, -3);
        s.OnBackOf(Trunk, back => back.Both(() => back.Stroke(Speckle, (7, 10), 5, 4, -3).Stroke(Speckle, (15, 0), 5, 4, -3)));
    }

    static void Tail(Sculptor s) => s.On(Bone.Hips).At((0, 0, -20), () => s.Fan(3, 24, _ => s.Leaf(Down.To(Speckle), 32, 9)), pitch: -112);

    static void Wrap(Sculptor s) =>
        s.On(Bone.Chest).Lathe(Shawl, [(37, 6), (30, 19), (18, 28)], 0.9, waves: 7).Gem(Anatomy.Healing, (0, 15, 30), 5);

    static void Wings(Sculptor s) => s.Both(() =>
    {
        // Arm is 40, so the tube, ending at -42, covers the whole limb and passes the wrist by 2.
        s.OnLimb(Bone.ArmL).Tube(Down, [(-3, 3, 0, 7), (0, -18, 0, 13), (0, -42, 0, 8)], 0.62);
        // Leaves grow along +Y. The roll of 175 turns the feathers down along the hanging forearm.
        s.On(Bone.ForearmL).At((0, -6, -3), () => s.Fan(3, 24, _ => s.Leaf(Down.To(Speckle), 32, 8)), roll: 175);
    });

    void Face(Sculptor s)
    {
        var face = s.Canvas(Down, Skull);
        // The pale discs go on before the eyes so that the eyes lie over them. Both share the
        // centre (14, 24) with the hoops of the glasses, so all three must move together.
        face.Both(() => face.Oval(0x9CA8DC, (14, 24), (15, 16))).Glare(Paint.Glow(0xFFC030, 0.3f), Ink, (14, 24), 9.6, 0.08);
        s.OnBackOf(Skull, back => back.Both(() => back.Stroke(Speckle, (8, 32), 5, 4, -3).Stroke(Speckle, (15, 20), 5, 4, -3)));
    }

    static void BeakGlassesAndTufts(Sculptor s) => s.Tube(Horn, [(0, 21, 28, 4.6), (0, 17, 35, 4), (0, 8, 34, 0)]).Both(() =>
    {
        s.At((14, 24, 30), () => s.Hoop(Threat, 12.4, 0, 1.3), pitch: 90, yaw: 14);
        s.At((22, 40, 6), () => s.Fan(2, 26, _ => s.Leaf(Down.To(Speckle), 27, 7)), roll: -42);
    });

    static void NursesCap(Sculptor s) => s.At((0, 49, 8), () =>
    {
        s.Plate(White, Outlines.Mirrored((13, 0), (18, 15), (0, 19)), 14, bend: 40);
        // One box is the other with width and height exchanged around the same centre, which makes
        // the cross.
        s.Box(Shawl, (0, 10, 7), (11, 3.6, 2), 0.3).Box(Shawl, (0, 10, 7), (3.6, 11, 2), 0.3);
    }, pitch: -8);

    static void Lantern(Sculptor s)
    {
        // The roof ends at 62 + 29 = 91, level with the crook's end at (-25, 90, 0), so the
        // lantern seems to hang from it. A change to either must keep them together.
        s.At((-24, 62, 0), () => s.Lathe(Anatomy.Healing, [(6.5, 0), (9, 18)], facets: 6).Lathe(Iron,
            [(12, 18), (0, 29)], facets: 6).Band(Iron, 8, -1, 3));
    }
}
