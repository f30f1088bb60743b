/*
 * Defines the fish-swinging penguin in two forms, commoner and elite. Monster.Sculpt draws Body,
 * Head and Weapon for both, with EliteColors as repaints for the elite, then clears the repaints
 * and adds Hat or else EliteHat with Finery. The helmet must therefore stay out of Head, or the
 * elite would wear it under his crown.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Scowls under a horned helmet and swings a frozen fish.</summary>
sealed class Penguin() : Monster(
    new(Hips: 24, Neck: 60, Shoulder: (25, 56), Arm: 30, HipWidth: 12),
    Waddler, height: 1.1f, radius: 0.4f)
{
    /// <summary>
    /// Changes only part of the Rusher's stance: Twist, Cock, the right arm and both feet are kept,
    /// as are Tempo, Pace and Stride.
    /// </summary>
    static readonly Manner Waddler = Roles.Rusher with
    {
        Ready = Roles.Rusher.Ready with { Rise = -2, Bow = 5, Nod = -10, Left = new(5, 48, 12) },
        Blow = Blows.Swat,
        Waddle = 13,
        Girth = 27,
    };
    static readonly Paint Coat = 0x34406E, Bill = 0xFF9A24, Scales = Paint.Metal(0x4A9AD8, 0.5f).To(0xB8ECFF);
    static readonly Egg Trunk = new((0, 7, 0), (30, 31, 27), 2.2, 0.1);

    /// <summary>
    /// Holds for body, head and weapon but not for what comes after. The elite's scarf turns from
    /// Threat to Snow, while the Threat in his hat and cape stays as written.
    /// </summary>
    protected override (Paint, Paint)[] EliteColors =>
        [(Coat, 0x201C34), (Scales, Gold), (Threat, Snow)];
    protected override Egg Skull { get; } = new((0, 14, 2), (26, 23, 24), 2.2, 0.05);
    protected override float Palm => 1;
    protected override float Reach => 56;

    protected override void Body(Sculptor s)
    {
        s.Webs(Bill, 22, 4.8).Legs(Bill, 4, 3.4).OnTrunk().Canvas(Coat, Trunk).Oval(Snow, (0, 5), (21, 23));
        Tail(s);
        Scarf(s);
        Flippers(s);
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        Beak(s);
        Brows(s);
    }

    protected override void Weapon(Sculptor s)
    {
        var fish = new Egg((0, 36, 0), (13, 29, 6.5), Taper: -0.2);
        // He holds the fish by the tail: the fin lies below the grip, and the shaft reaches up to
        // 12 to run into the body.
        s.Ball(Scales, fish).Shaft(Scales, -4, 12, 3).Plate(Scales, Outlines.Mirrored((0, 2), (11, -15), (0, -10)), 3);
        // The eye is centred on z = 0 and is deeper than the fish, 7 for the white and 9 for the
        // pupil against 6.5, so one eye shows on both sides.
        s.Plate(Scales, [(-10, 24), (-22, 26), (-12, 44)], 2.4).Ball(White, (-3, 53, 0), (4.4, 4.4, 7)).Gem(Ink, (-3, 53, 0), (3, 3, 9));
    }

    static void Tail(Sculptor s) => s.On(Bone.Hips).Tube(Coat, [(0, 0, -18, 11), (0, -6, -31, 8), (0, -3, -43, 0)]);

    static void Scarf(Sculptor s) =>
        s.On(Bone.Chest).Hoop(Threat, 23, 12, 4.2).At((12, 11, 23), () => s.Leaf(Threat, 18, 6), pitch: -14, roll: 200);

    /// <summary>
    /// The flipper ends at -39, which is 9 beyond the wrist for an Arm of 30, and closes to a point
    /// there.
    /// </summary>
    static void Flippers(Sculptor s) =>
        s.Both(
            () => s.OnLimb(Bone.ArmL).Tube(Coat, [(-3, 3, 0, 6), (0, -14, 0, 9.5), (0, -28, 0, 7.5), (0, -39, 0, 0)], 0.7, (1, 0, 0)));

    void Face(Sculptor s)
    {
        var face = s.Canvas(Coat, Skull);
        face.Both(() => face.Oval(Snow, (9, 14), (11.5, 12))).Glare(Anatomy.YellowEye, Ink, (10.5, 17), 6, 0.6);
    }

    static void Beak(Sculptor s) => s.Tube(Bill, [(0, 10, 22, 7.5), (0, 10, 32, 6), (0, 6, 42, 0)], 0.62, (0, 1, 0));

    static void Brows(Sculptor s) => s.Both(() => s.Tube(0xFFD040, [(3, 20, 26, 1.6), (14, 26, 22, 3), (30, 31, 15, 0)]));

    protected override void Hat(Sculptor s) => s.At((0, 27, 0), () =>
    {
        s.Lathe(Steel, [(22, 0), (18, 10), (0, 17)]).Band(Leather, 23.5, 1, 5).Spike(Gold, (0, 15, 0), (0, 25, 0), 3.5);
        s.Both(() => s.Tube(Ivory, [(17, 6, 0, 5.6), (30, 10, 0, 5), (34, 27, 2, 0)]));
    }, pitch: -14);

    /// <summary>
    /// Replaces the helmet altogether, since it doesn't call Hat as the base version does.
    /// </summary>
    protected override void EliteHat(Sculptor s) => s.At((0, 32, 0), () =>
        s.Ball(Threat, (0, 10, 0), (16, 15, 16)).Coronet(18, 26).Hoop(Snow, 19, -2, 4.5).Gem(Ice, (0, 30, 0), (5, 7, 5)), pitch: -12);

    /// <summary>
    /// The star needs On(Bone.Chest) first, so that its place is measured from the chest.
    /// </summary>
    protected override void Finery(Sculptor s) => s.Pauldrons(11).Cape(Threat, Snow, 32, 52, back: 16)
        .On(Bone.Chest).Star(Gold, (0, -4, 28), 9);
}
