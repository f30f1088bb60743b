/*
 * Builds the cook's set in an apron, trim and metal paint passed to the constructor. Its waist and
 * colours are also the common ground of the other cooking outfits, which read them from here. The
 * starred flag adds stars to the hat, whitens boots and pan band, and makes the offhand cover
 * follow the metal paint instead of plain steel.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Whites, a puffy hat and an apron.</summary>
sealed class KitchenHand(Paint apron, Paint trim, Paint metal, bool starred = false) : Outfit
{
    /// <summary>
    /// Torso, skirt and apron must get the same value to meet. FruitSalad, GrillMaster and
    /// JustDesserts pass it too, so a change here reshapes four outfits.
    /// </summary>
    public const double Waist = 22;
    public static readonly Paint Orange = new(Colors.Palette.Cook), Whites = 0xFFF8EA;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        s.Band(trim, Tailoring.HatRadius, 2, 6, Tailoring.HatDepth).Lathe(Whites, [(30, 4), (27, 13), (27, 22)], Tailoring.HatDepth);
        // Odd puffs sit 1 higher than even ones, at 28 against 27. An even count keeps that
        // alternation unbroken round the ring; with five, two neighbours would be level.
        s.Ball(Whites, (0, 33, 0), (22, 13, 22)).Around(6, i => s.Ball(Whites, (0, 27 + i % 2, 21), (15, 12, 14)));
        if (starred) s.Around(5, _ => s.Star(trim, (0, 9, 30), 9));
    }, -5);

    public override void Chest(Sculptor s)
    {
        s.Torso(Whites, Waist).Skirt(Whites, Whites, Tailoring.SmockLength, 25, Waist);
        s.ShortSleeves(Whites, trim).Apron(apron, Orange, Waist).Neckerchief(trim);
        Pocket(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin, 1.05).Cuffs(trim, 6.4, 0.4, 4);

    public override void Boots(Sculptor s) =>
        s.Trousers(0x2F6A78, 10.5).Boots(starred ? Whites : Leather, () => s.Band(trim, 10.2, 0, 4), 11);

    public override void Weapon(Sculptor s)
    {
        // The metal part ends at 34, while the pan's rim of 24 reaches down from 54 to 30, so the
        // handle runs into the pan.
        s.Shaft(Wood, -14, 18, 3).Shaft(metal, 18, 34, 2.2);
        // The breakfast faces the cook, and so the camera behind her.
        s.At((0, 54, 0), () =>
        {
            // The profile goes out along the underside, over the rim and back along the inside to
            // the axis, which gives the pan a floor 3 thick.
            s.Lathe(metal, [(0, -3.5), (19, -3.5), (24, 4), (22, 4.5), (18, -0.5), (0, -0.5)]).Band(starred ? Whites : Copper, 13, -4, 1.5);
            s.Lathe(White, [(12, 0), (10, 2)], waves: 5, ripple: 0.06).Ball(Paint.Metal(0xFFB41F, 0.3f), (1, 2, 1), (5, 3.6, 5));
        }, pitch: -90);
    }

    /// <summary>
    /// Modelled as a dome with its knob on top, then pitched by 90 so that the knob points to the
    /// front.
    /// </summary>
    public override void Offhand(Sculptor s) =>
        s.At(0, () => s.Lathe(starred ? metal : Steel, [(17, 0), (17, 2), (14, 2.5), (9, 6), (0, 7)])
            .Ball(Orange, (0, 9, 0), (4.5, 3, 4.5)), pitch: 90);

    /// <summary>
    /// Chooses the chest bone itself, so it does not depend on what the calls before it left
    /// chosen.
    /// </summary>
    static void Pocket(Sculptor s) => s.On(Bone.Chest).Box(Whites, (0, -3, 22), (12, 8, 3));
}
