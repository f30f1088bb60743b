/*
 * Builds the imp: a winged rusher with a pointed tail, a fork with a marshmallow on it, and elite
 * variants of his colours and headgear. Body, Head and Weapon do the basic figure, with Tail,
 * Wings, Face and Marshmallow as their helpers. Flame and horns are in Hat and not in Head, so the
 * hard hat of EliteHat can bring horns of its own. Shapes go on the bone last chosen, which is why
 * Tail and Wings each begin with On.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Horns, wings, a flame for hair and a marshmallow on his fork.</summary>
sealed class Imp() : Monster(
    new(Hips: 34, Neck: 62, Shoulder: (15, 57), Arm: 30, HipWidth: 8.5f, Stoop: 3),
    Roles.Rusher with { Blow = Blows.Stab, Flaps = 4 }, height: 1.15f, radius: 0.4f)
{
    static readonly Paint Red = Paint.Blend(0xD02C3C, 0xFF6448), Limbs = 0xF04840, Soot = 0x4A2440, Wing = Paint.Blend(0x6A2458, 0xC04070);

    // Wing turns to Lava, so for an elite the membranes take the paint of molten rock. Soot has no
    // pair, and neither do the claws and legs made with it.
    protected override (Paint, Paint)[] EliteColors =>
        [(Red, Paint.Blend(0x5838B0, 0x9870F0)), (Limbs, 0x8860E0), (Wing, Lava), (Brass, Gold)];
    // Face fits canvas, grin and brows to this egg; the headgear is placed by fixed heights of 32
    // and 33 and has to follow by hand.
    protected override Egg Skull { get; } = new((0, 20, 3), (24, 21, 21), 2.2, -0.08);
    protected override float Reach => 66;

    protected override void Body(Sculptor s)
    {
        s.Legs(Soot, 8.5, 4).Both(() => s.On(Bone.FootL).Ball(Ink, (0, -2, 2), (6, 5, 8), 3)).Arms(Limbs, 5, 3.8, 4.4).Hands(Limbs, 6);
        s.OnTrunk().Canvas(Red, new((0, 8, 1), (15, 17, 13), Taper: 0.12)).Oval(0xFFB070, (0, 6), (9, 10));
        Tail(s);
        Wings(s);
    }

    protected override void Head(Sculptor s) => Face(s);

    protected override void Weapon(Sculptor s)
    {
        s.Shaft(Brass, -22, 46, 1.9).Both(() => s.Tube(Brass, [(0, 44, 0, 2.2), (10, 50, 0, 2.2), (11, 72, 0, 0)]));
        // The middle prong starts at 44 like the outer two, below the shaft's end at 46, so all
        // three grow out of the metal. At 80 it is the longest, with the others stopping at 72.
        s.Spike(Brass, (0, 44, 0), (0, 80, 0), 2.4);
        Marshmallow(s);
    }

    static void Tail(Sculptor s)
    {
        s.On(Bone.Hips).Tube(Limbs, [(0, 0, -9, 3), (6, -8, -24, 2.4), (18, 0, -32, 2), (24, 14, -30, 1.6)]);
        // The barb starts 2 below the tail's last knot, at 12 against 14, so it swallows the blunt
        // end.
        s.Spike(Soot, (24, 12, -30), (28, 26, -28), 5.5);
    }

    static void Wings(Sculptor s) => s.On(Bone.Trail).Both(() => s.At((3, -4, -3), () =>
    {
        s.Plate(Wing, [(0, 0), (22, 24), (48, 14), (38, 6), (38, -6), (27, -3), (20, -13), (12, -5)], 2.2);
        // The wing bone runs along the membrane's top edge through (0, 0) and (22, 24), then 1
        // past its tip at 48. Reshape the two together.
        s.Tube(Soot, [(0, 0, 0, 2.4), (22, 24, 0, 2.4), (49, 14, 0, 0)]);
    }, yaw: 20));

    void Face(Sculptor s)
    {
        s.Canvas(Red, Skull).Glare(Anatomy.YellowEye, Ink, (10, 23), 6.8, 0.6);
        new Decals(s, Skull).Grin(10.5, 13, 7, 4.5, 4);
        s.Brows(Soot, Skull, (10, 23), 6.4, 0.6).Ears(Limbs, (20, 20, 1), 19, 24);
    }

    protected override void Hat(Sculptor s) =>
        s.Flame((0, 32, 0), 33).Both(() => s.Tube(Soot.To(Ivory), [(13, 33, 8, 5), (22, 41, 10, 4), (21, 54, 9, 0)]));

    // Centred on the middle prong and at most 6 wide, it fits between the outer prongs, which
    // stand 10 to 11 out.
    static void Marshmallow(Sculptor s) => s.Lathe(Snow.To(0xE8A050), [(5, 58), (6, 63), (5, 68)]);

    /// <summary>A hard hat with a lamp, and holes for the horns.</summary>
    protected override void EliteHat(Sculptor s) => s.At((0, 33, 2), () =>
    {
        s.Lathe(0xFFCC20, [(28, -1), (27, 2), (21, 3), (18, 14), (0, 21)]).Ball(Anatomy.Glint, (0, 10, 20), (6, 6, 4));
        s.Both(() => s.Tube(Ivory, [(14, 8, 0, 6), (30, 16, 2, 5.5), (28, 42, 4, 0)]));
    }, pitch: -14);

    protected override void Finery(Sculptor s) => s.Pauldrons(9).On(Bone.Chest).Hoop(Snow, 11, 11, 4)
        .At((0, 10, 15), () => s.Plate(Threat, Outlines.Mirrored((3, 0), (2, -5), (6, -20), (0, -27)), 3), pitch: -8);
}
