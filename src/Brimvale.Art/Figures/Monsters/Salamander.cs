/*
 * Models the spotted newt with his torch and burning tail, as commoner and as elite fire chief.
 * The Build moves Trail from the chest to the hips, and Tail draws on that bone. Monster.Sculpt
 * applies EliteColors to Body, Head and Weapon, then clears them before it adds the crest of Hat,
 * or the helmet and Finery.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A spotted newt who likes his work too much.</summary>
sealed class Salamander() : Monster(
    new(Hips: 42, Neck: 100, Shoulder: (19, 90), Arm: 38, HipWidth: 12, Stoop: 6) { Trail = ((0, 44, -10), Bone.Hips) },
    Roles.Caster, height: 1.6f, radius: 0.4f)
{
    static readonly Paint Orange = Paint.Blend(0xF06420, 0xFFA030), Limbs = 0xFF8828, Spots = 0x3A2838,
        Frill = Paint.Blend(0xD8284C, 0xFF90A0);
    static readonly Egg Trunk = new((0, 16, 1), (21, 36, 19), 2.2, 0.18);

    // Fire is exchanged too, so paint taken from Fire turns blue for the elite along with his
    // skin.
    protected override (Paint, Paint)[] EliteColors =>
        [(Orange, Paint.Blend(0x302840, 0x585070)), (Limbs, 0x484060), (Spots, 0xFFD020), (Fire, Anatomy.BlueFire)];
    protected override Egg Skull { get; } = new((0, 17, 9), (30, 19, 28), 2.3, 0.08);
    protected override float Reach => 80;

    protected override void Body(Sculptor s)
    {
        s.Legs(Limbs, 10, 5).Paws(Limbs, Spots, 8.5, 8.4).Arms(Limbs, 6.6, 5.4, 5.2).Hands(Spots.Pale, 8);
        TrunkAndApron(s);
        // Trunk counts from the OnTrunk frame, which TrunkAndApron leaves selected. Tail moves to
        // another bone, so this must come before it.
        s.OnBackOf(Trunk, Speckle);
        Tail(s);
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        EyeballsAndGills(s);
        GoggledEyes(s);
    }

    // The bowl starts at 50 and the stick ends at 58, so they overlap. The flame starts at 67,
    // just inside the rim at 69, and Reach puts the tip socket at 80, above it.
    protected override void Weapon(Sculptor s) =>
        s.Tube(Wood.Dark, [(0, -56, 0, 2), (0, 58, 0, 3.6)]).Lathe(Iron, [(4, 50), (10, 64), (11, 69)], facets: 6).Flame((0, 67, 0), 42);

    static void TrunkAndApron(Sculptor s)
    {
        // The apron widens and falls with t: at t = 0 it is 10 to a side at height 36, at t = 1 it
        // is 19 at -20. The term in x * x bends the edges back around the belly: at t = 1, z is 25
        // in the middle and 17 at x = 1.
        s.OnTrunk().Ball(Orange, Trunk)
            .Sheet(0x5A3C54, 3, 3, (x, t) => (x * (10 + 9 * t), 36 - 56 * t, 19 + 6 * Math.Sqrt(t) - (3 + 5 * t) * x * x));
        s.Band(Rope, 23, 4, 4.5, 0.95).Box(Brass, (0, -6, 25), (13, 10, 3));
    }

    static void Tail(Sculptor s)
    {
        s.On(Bone.Trail).Tube(Limbs.To(Threat), [(0, 0, 4, 14), (3, -18, -20, 12), (18, -26, -40, 9), (38, -16, -42, 6), (46, 4, -34, 2)]);
        // The flame sits on the tail's last point, (46, 4, -34), and must follow it.
        s.Flame((46, 2, -34), 22);
        s.Ball(Spots, (3, -8, -22), (6, 3, 6)).Ball(Spots, (18, -18, -39), (5, 2.4, 5));
    }

    void Face(Sculptor s)
    {
        var face = s.Canvas(Orange, Skull).Grin(11, 22, 7, 5, 7);
        face.Both(() => face.Oval(Ink, (4, 19), (1.3, 1.6)).Oval(Spots, (22, 21), (3.4, 2.8)));
    }

    void EyeballsAndGills(Sculptor s) => s.Upon(Skull, 180, 30, () => s.Ball(Spots, 0, (8, 2, 7))).Both(() =>
    {
        s.Ball(Orange, (13, 32, 14), 12);
        s.At((23, 20, -3), () => s.Fan(3, 32, _ => s.Leaf(Frill, 28, 6.5)), roll: -68);
    });

    static void GoggledEyes(Sculptor s)
    {
        s.Goggles(Brass, Brass.Dark, (13, 33, 23), 10.5, -10);
        // This egg takes no paint and is not drawn. It only gives the eyes a surface to lie on, at
        // the depth of the goggles.
        new Decals(s, new((0, 33, 20), (46, 60, 11))).Glare(Paint.Glow(0x9CF0D0, 0.3f), Ink, (14, 33.5), 7.2, 0.3);
    }

    // The yaw of 90 turns the fan to run from front to back as a crest. Leaves shorten by 6 a
    // place: 26, then 20.
    protected override void Hat(Sculptor s) => s.At((0, 30, -2), () => s.Fan(3, 34, place => s.Leaf(Spots, 26 - 6 * place, 7)), yaw: 90);

    // Painted without Both, so that the three spots stay uneven.
    static void Speckle(Decals back) => back.Oval(Spots, (5, 30), (5, 6)).Oval(Spots, (-7, 19), (6, 5)).Oval(Spots, (9, 13), (3.6, 3.6));

    /// <summary>A fire chief's helmet.</summary>
    protected override void EliteHat(Sculptor s) => s.At((0, 40, 2), () =>
    {
        s.Lathe(Threat, [(33, -4), (31, 0), (22, 2), (19, 15), (0, 23)], 1.15);
        s.At((0, 4, 24), () => s.Plate(Gold, Outlines.Mirrored((8, 0), (11, 17), (0, 28)), 4), pitch: -8);
    }, pitch: -14);

    protected override void Finery(Sculptor s) => s.Pauldrons(12);
}
