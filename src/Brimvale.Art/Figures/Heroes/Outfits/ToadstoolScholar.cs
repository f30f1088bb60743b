/*
 * Dresses a hero as a toadstool: each override builds one garment or prop by chaining calls on the
 * Sculptor it is handed. The garments come from Tailoring's extensions, the loose shapes from the
 * sculptor itself. LeafCape, Branch and Bud finish parts of Chest and Weapon, and the pieces of
 * the staff join only because their coordinates agree.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>A toadstool on a mossy robe.</summary>
sealed class ToadstoolScholar : Outfit
{
    static readonly Paint Moss = Paint.Blend(0x3E8450, 0x7DB84A), Cream = 0xFFEFCF, Firefly = Paint.Glow(0xE8FF6A);

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        var cap = new Egg((0, 3, 0), (46, 28, 44));
        // A constant edge of 96 ends the cap at the same angle all round, where Helmet varies the
        // angle to leave the face open.
        s.Cap(Paint.Metal(0xF0503C, 0.25f), cap, _ => 96, 3)
            .Lathe(Cream, [(28, -3), (44, 0.5)], Tailoring.HatDepth, waves: 9, ripple: 0.05);
        s.Upon(cap, 0, 4, () => s.Ball(Cream, 0, (9, 2, 9)));
        s.Around(4, _ => s.Upon(cap, 0, 42, () => s.At(0, () => s.Ball(Cream, 0, (8, 2.2, 7.5)), pitch: -12)), 20);
        s.Around(6, _ => s.Upon(cap, 0, 72, () => s.At(0, () => s.Ball(Cream, 0, (5.5, 2, 5)), pitch: -10)));
    }, -6);

    public override void Chest(Sculptor s)
    {
        s.Torso(Moss).Sleeves(Moss).Skirt(Moss, Cream, 30, 27, folds: 7).Belt(Rope, Wood).BellSleeves(Moss, Cream);
        s.On(Bone.Chest).Fringe(Foliage, 9, 11, 22, (7.5, 22), 52);
        LeafCape(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin).Both(() => s.On(Bone.HandL).Hoop(Foliage, 6, 0, 2, lumps: 4));

    public override void Boots(Sculptor s) => s.Trousers(Cream, 8).Boots(Wood, () => s.Band(Moss, 10, 0, 4), 9).CurledToes(Foliage);

    public override void Weapon(Sculptor s)
    {
        Branch(s);
        // (-15, 54) lies just under the twig's tip at (-15, 56) in Branch, so the leaf has to move
        // with it.
        s.At((-15, 54, 0), () => s.Leaf(Foliage, 15, 5), roll: 25).Fringe(Foliage, 5, 2, 70, (6, 18), 125);
        Bud(s);
    }

    public override void Offhand(Sculptor s) => s.At((0, -27, 2), () =>
    {
        s.Lathe(Firefly.To(0x7AE0A0), [(7, 0), (10, 4), (10, 14), (6.5, 19)]).Band(Wood, 7.5, 20, 4);
        // Heights alternate 6, 11, 6, 11 as i runs from 0 to 3.
        s.Around(4, i => s.Gem(Paint.Glow(0xFFFFFF), (0, 6 + 5 * (i % 2), 10), 1.8));
    });

    static void LeafCape(Sculptor s)
    {
        s.Cape(Apprentice.Violet, Apprentice.Violet.Pale, 48, () =>
            s.At((0, -10, 0), () => s.Fan(3, 38, place => s.Leaf(Foliage, 22 - 5 * place, 5))), jags: 5);
    }

    static void Branch(Sculptor s)
    {
        s.Tube(Wood, [(0, -48, 0, 2), (2, 0, 0, 2.6), (-4, 34, 0, 3), (3, 58, 0, 3.4), (0, 72, 0, 4)]);
        s.Tube(Wood, [(-3, 36, 0, 2.4), (-13, 46, 0, 2), (-15, 56, 0, 1)]);
    }

    /// <summary>
    /// Starts at Branch's last knot with the same radius of 4, so the tubes meet without a step;
    /// the final radius of 0 closes the tip.
    /// </summary>
    static void Bud(Sculptor s) =>
        s.Tube(Paint.Glow(0xC060FF).To(0xFFD8F8), [(0, 72, 0, 4), (0, 81, 0, 9.5), (0, 90, 0, 6), (0, 99, 0, 0)]);
}
