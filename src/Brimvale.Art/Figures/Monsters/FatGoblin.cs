/*
 * Builds the tank goblin: a great belly with braces and belt, a cooking pan for a hat and a spiked
 * club. Body, Head and Weapon shape the figure, while EliteColors, EliteHat and Finery hold what
 * sets an elite apart. Body and Head pass one Sculptor through small static helpers, and each
 * helper that needs another bone chooses it itself. The Belly egg is shared by Paunch and Braces,
 * which keeps the straps on the skin.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>The belly is the figure. The cook wants her pot back.</summary>
sealed class FatGoblin() : Monster(
    new(Hips: 42, Neck: 122, Shoulder: (42, 110), Arm: 56, HipWidth: 20, Stoop: 10),
    Roles.Tank, height: 1.8f, radius: 0.6f)
{
    static readonly Paint Green = Paint.Blend(0x5E9850, 0x9ACA5C), Limbs = 0x8FBF5A, Breeches = 0x7B4F94;
    static readonly Egg Belly = new((0, 24, 7), (50, 47, 46), 2.1, 0.14);

    /// <summary>
    /// Each pair names a paint the figure is built with, then its elite replacement. A paint with
    /// no pair here, such as the Threat of the braces, has no replacement listed. The array is
    /// built anew on each read.
    /// </summary>
    protected override (Paint, Paint)[] EliteColors =>
        [(Green, Paint.Blend(0x6A4890, 0xA878C0)), (Limbs, 0x9868B4), (Breeches, 0x38304C), (Wood, Iron), (Ivory, Gold)];
    protected override Egg Skull { get; } = new((0, 17, 8), (31, 25, 26), 2.4, 0.18);
    protected override float Palm => 10;
    protected override float Reach => 90;

    protected override void Body(Sculptor s)
    {
        // The calls after this one can't be shuffled blindly: every helper leaves the Sculptor on
        // the bone it used last.
        s.Legs(Breeches, 19, 12).Paws(Limbs, Ivory, 13, 8.4).Arms(Limbs, 16, 12, 11).Hands(Limbs, 13);
        Paunch(s);
        Braces(s);
        Belt(s);
        SpikedCuffs(s);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Green, Skull).Glare(Anatomy.YellowEye, Ink, (11.5, 22), 5.8, 0.3).Stroke(Maw, (0, 3), 18, 5, 3.5);
        NoseAndEars(s);
        Tusks(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -20, 0, 4.5), (0, 22, 0, 5.5), (0, 62, 0, 13), (0, 88, 0, 16)], round: true).Band(Iron, 9, 38, 7, flare: 1.5);
        // The remainder splits the spikes into two staggered rings: an even i runs from height 66
        // to 69, an odd one from 86 to 92. Keep the count even, or two neighbours around the club
        // land in the same ring.
        s.Around(6, i => s.Spike(Ivory, (0, 66 + 20 * (i % 2), 11), (0, 69 + 23 * (i % 2), 28), 5));
    }

    static void Paunch(Sculptor s) =>
        s.OnTrunk().Canvas(Green, Belly).Oval(Paint.Blend(0xC4D47C, 0xE8EEA4), (0, 22), (30, 26));

    static void Braces(Sculptor s) => s.Both(() =>
    {
        // Turns a place on the belly, given by two angles, into a strap knot of thickness 5.
        // Reshaping Belly therefore carries both straps along.
        static Knot Over(double around, double down) => Belly.Surface(around, down, 0.6).Thick(5);
        s.Tube(Threat, [Over(36, 112), Over(37, 80), Over(40, 52), Over(48, 30)], 0.35);
        // The back half of the strap: it starts at the same 112 as the front half and ends at the
        // same 30, but on the far side of the belly, going from 206 to 134.
        s.Tube(Threat, [Over(206, 112), Over(190, 84), Over(166, 56), Over(134, 30)], 0.35);
    });

    static void Belt(Sculptor s)
    {
        s.On(Bone.Spine).Lathe(Breeches, [(22, -27), (43, -16), (50, 2)], 0.98).At((0, 0, 6), () => s.Band(Leather, 49, 1, 9, 0.96, 3.5));
        // Stands outside the At above, so the buckle is measured from the spine itself and not
        // from the belt's offset of 6.
        s.Box(Gold, (0, 1, 54), (20, 15, 5), 2);
    }

    static void SpikedCuffs(Sculptor s) =>
        s.Both(() => s.On(Bone.ForearmL).Band(Leather, 13, -18, 14, flare: 1).Spike(Ivory, (12, -18, 0), (24, -16, 0), 4));

    static void NoseAndEars(Sculptor s) => s.Ball(0xC8B460, (0, 15, 35), (7.5, 5.5, 6)).Ears(Limbs, (27, 19, 4), 28, -12);

    static void Tusks(Sculptor s) => s.Both(() => s.Tube(Ivory, [(13, 2, 29, 4), (15, 9, 34, 3.4), (15, 17, 35, 0)]));

    protected override void Hat(Sculptor s) => s.At((0, 31, 5), () =>
    {
        s.Lathe(Copper, [(30, -1), (30, 2.5), (26, 3), (26, 20), (21, 25)]);
        // The handle starts at 24, inside the pan's wall of 26, so its open end stays hidden.
        s.Tube(Iron, [(24, 14, 0, 3), (52, 18, 0, 3.6)]);
    }, pitch: -16, roll: 9);

    protected override void EliteHat(Sculptor s) => s.At((0, 32, 5), () =>
    {
        s.Lathe(Iron, [(29, -1), (27, 12), (16, 22), (0, 25)]).Band(Gold, 30, 1, 7);
        // The horns start at 22, within a helmet wall of about 27 at that height, which buries
        // their roots. A last thickness of 0 draws them to a point.
        s.Both(() => s.Tube(Ivory, [(22, 10, 0, 8), (44, 14, 0, 7), (52, 42, 4, 0)]));
    }, pitch: -16);

    /// <summary>He has moved into the cauldron, stew and all.</summary>
    protected override void Finery(Sculptor s) => s.Pauldrons(21).On(Bone.Spine).At((0, 0, 7), () =>
        s.Lathe(Iron, [(30, -30), (56, -14), (61, 8), (54, 28)]).Hoop(Gold, 56, 28, 5)
            .Hoop(Paint.Glow(0xFF9A28, 0.4f), 49, 31, 6, lumps: 7));
}
