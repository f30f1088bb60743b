/*
 * Builds a confectioner's set in pink and mint on KitchenHand's waist and orange. The hat is the
 * involved part: a local function computes a spiral of knots, which one tube then follows round a
 * plain cone. The other pieces are stacks of simple shapes placed by hand, with the scoop tipped
 * to face its holder.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Pink and mint, with a swirl on top.</summary>
sealed class JustDesserts : Outfit
{
    static readonly Paint Pink = 0xFF9CC4, Mint = 0x8CF0CC, Wafer = Paint.Rough(0xE8AE62),
        Cherry = Paint.Metal(0xE82848, 0.5f), Cream = 0xFFF6E8;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        const int Turns = 3, KnotsInTurn = 8;
        // Share runs from 0 at the base to 1 at the tip, while the radius shrinks to nothing and
        // the height grows from 12 to 45. Halfway, the angle is 540 degrees, which gives the knot
        // (0, 28.5, -11) with size 8.
        static Knot Swirl(double share) =>
            (Trig.Sin(share * 360 * Turns) * 23 * (1 - share), 12 + 33 * share, Trig.Cos(share * 360 * Turns) * 22 * (1 - share),
                11 - 6 * share);
        // The pink cone fills the inside of the swirl, so no hole shows between its turns.
        s.Lathe(Wafer, [(31, -1), (33, 9)], Tailoring.HatDepth, waves: 10, ripple: 0.03).Lathe(Pink, [(27, 8), (25, 14), (3, 42)]);
        // Three turns of eight steps need 25 knots, since the one extra brings share to exactly 1.
        // Without the cast, integer division would leave share at 0 until the last knot.
        s.Tube(Pink.To(Cream), [.. Enumerable.Range(0, Turns * KnotsInTurn + 1).Select(i => Swirl((double)i / (Turns * KnotsInTurn)))]);
        s.Ball(Cherry, (0, 53, 0), 6.5).Tube(Mint, [(16, 22, -6, 3), (30, 46, -10, 3)]);
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Pink, KitchenHand.Waist).Skirt(Pink, Cream, Tailoring.SmockLength, 25, KitchenHand.Waist, 8).ShortSleeves(Cream, Mint);
        // The chest bone is chosen before mirroring, so the two cherries sit at x = 4 and -4 on
        // the chest.
        s.Apron(Mint, KitchenHand.Orange, KitchenHand.Waist).Neckerchief(Cherry).On(Bone.Chest)
            .Both(() => s.Ball(Cherry, (4, -3, 23), 3.6));
    }

    public override void Gloves(Sculptor s) => s.Hands(Cream, 1.05).Cuffs(Mint, 6.2, 2.4, 7);

    public override void Boots(Sculptor s) => s.Trousers(Cream, 10).Boots(Pink, () => s.Hoop(Mint, 8.6, 0, 2.8, lumps: 5));

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Pink, -14, 20, 3.4).Shaft(Steel, 20, 42, 2.2);
        // Once tipped, the bowl's rim of 17 reaches down from 56 to 39 and so overlaps the shaft,
        // which ends at 42.
        s.At((0, 56, 0), () => s.Lathe(Steel, [(0, -14), (11, -11), (17, 0)]).Ball(Mint, (0, 3, 0), 14)
            .Hoop(Mint, 14, 1, 3, lumps: 7), pitch: -90);
    }

    public override void Offhand(Sculptor s) => s.At((0, -14, 11), () =>
    {
        // The two scoops are written out instead of mirrored because their paints differ.
        s.Lathe(Ice, [(7, 0), (2, 3), (10, 12), (13, 20)]).Ball(Pink, (-6, 23, 0), 8).Ball(0x8A5238, (6, 23, 0), 8)
            .Ball(Cherry, (0, 30, 6), 4);
    }, pitch: 22);
}
