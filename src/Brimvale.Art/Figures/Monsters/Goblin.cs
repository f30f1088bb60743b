/*
 * Builds the small rusher goblin with his sack of loot, a cleaver, and a second outfit for elites.
 * Body and Head hand one Sculptor to helpers that each add one feature, in order, while Weapon,
 * Hat, EliteHat and Finery stand alone. A helper that attaches to another part of the body chooses
 * its bone first, and the choice outlasts the call. Face details are placed from Skull, so they
 * follow the shape of the head.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>All ears and appetite, with the loot on his back.</summary>
sealed class Goblin() : Monster(
    new(Hips: 34, Neck: 64, Shoulder: (17, 59), Arm: 32, HipWidth: 9.5f, Stoop: 4),
    Roles.Rusher, height: 1.2f, radius: 0.4f)
{
    static readonly Paint Green = Paint.Blend(0x7FB43A, 0xB9E04A), Limbs = 0xA2D044, Sack = Paint.Rough(0xD2A868),
        Bread = 0xE8A850, Sausage = 0xC8503C;

    /// <summary>
    /// Blade and Sack both turn to Gold. The left side must be the very paint used in the shapes,
    /// as the cleaver does with Blade.
    /// </summary>
    protected override (Paint, Paint)[] EliteColors =>
        [(Green, Paint.Blend(0x1C8078, 0x48C8A0)), (Limbs, 0x38B090), (Blade, Gold), (Sack, Gold)];
    protected override Egg Skull { get; } = new((0, 21, 3), (28, 22, 23), 2.3, 0.1);
    protected override float Reach => 48;

    protected override void Body(Sculptor s)
    {
        s.Legs(Limbs, 7, 4.4).Paws(Limbs, Ivory, 7.5, 6.8).Arms(Limbs, 5.6, 4.2, 4.8).Hands(Limbs, 6.6);
        s.OnTrunk().Ball(Green, (0, 8, 1), (17, 18, 15), taper: 0.1);
        Loincloth(s);
        Scarf(s);
        Loot(s);
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        NoseAndEarring(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Shaft(Wood, -9, 12, 2.4).Plate(Blade, [(4, 10), (-16, 11), (-17, 24), (-11, 28), (-18, 32), (-19, 50), (4, 48)], 3.4);
        s.Gem(Ink, (-2, 42, 0), (2.6, 2.6, 3));
    }

    static void Loincloth(Sculptor s) => s.OnSkirt(14).Lathe(Leather, [(19, -11), (15, 6)], 0.92, waves: 5, ripple: 0.14);

    static void Scarf(Sculptor s) =>
        s.On(Bone.Chest).Hoop(Threat, 12.5, 12, 5).At((4, 10, 15), () => s.Leaf(Threat, 21, 6.5), pitch: -12, roll: 190);

    static void Loot(Sculptor s)
    {
        s.On(Bone.Trail).Ball(Sack, (0, -8, -15), (17, 17, 14), taper: 0.2);
        // Names no bone: bread and sausage ride on Trail with the sack because of the On just
        // above.
        s.Tube(Bread, [(4, 0, -16, 4.5), (17, 26, -24, 4.5)], round: true)
            .Tube(Sausage, [(-4, 2, -18, 3.5), (-14, 16, -24, 3.5)], round: true);
    }

    /// <summary>
    /// Not static like its neighbours, since it reads Skull, which belongs to the instance.
    /// </summary>
    void Face(Sculptor s)
    {
        s.Canvas(Green, Skull).Glare(Anatomy.YellowEye, Ink, (11.5, 24), 7.4);
        new Decals(s, Skull).Grin(10, 17, 7, 4.5, 5);
        s.Brows(0x4E8430, Skull, (11.5, 24), 7).Ears(Limbs, (22, 23, 0), 42, 20);
    }

    /// <summary>
    /// The earring hangs at fixed coordinates, so it has to be moved by hand when the ears in Face
    /// change.
    /// </summary>
    static void NoseAndEarring(Sculptor s) =>
        s.Tube(Limbs.To(0xE8A850), [(0, 20, 23, 4), (0, 18, 32, 4.4), (0, 15, 40, 0)])
            .At((42, 21, -1), () => s.Hoop(Gold, 3.6, 0, 1.1), pitch: 90);

    protected override void Hat(Sculptor s)
    {
        // Each step of place takes 4 off the tuft's tip: 19 at 0, 15 at 1.
        s.At((0, 42, 0), () => s.Band(Threat, 5, 1, 5).Fan(3, 30, place =>
            s.Tube(0x5A2C50, [(0, 0, 0, 2.5), (0, 9, -1, 4.5), (0, 19 - 4 * place, -6, 0)])));
    }

    /// <summary>
    /// The hat is tilted as a whole inside At. The eyepatch comes after it, outside the tilt, and
    /// lies on the skull at (-11.5, 24), over one of the eyes that Face puts at 11.5 and 24.
    /// </summary>
    protected override void EliteHat(Sculptor s) => s.At((0, 36, 2), () =>
    {
        Dot[] brim = Outlines.Mirrored((0, 28), (14, 25), (22, 13), (37, 9), (30, -1), (0, 1));
        // The larger gold outline is only 8 thick against 20, so it edges the dark brim without
        // covering its face.
        s.Plate(0x302440, brim.Scaled(0.94), 20).Plate(Gold, brim.Scaled(1.06), 8).Ball(Ivory, (0, 14, 10), (7, 6.5, 3));
        s.At((14, 14, -4), () => s.Fan(2, 26, _ => s.Leaf(Threat, 40, 9, -8)), roll: -35);
    }, pitch: -12, roll: 7).Ball(Ink, Skull.Front(-11.5f, 24), (9, 8.5, 3));

    protected override void Finery(Sculptor s) => s.Pauldrons(10).Cape(Threat, Gold, 22, 46, back: 14);
}
