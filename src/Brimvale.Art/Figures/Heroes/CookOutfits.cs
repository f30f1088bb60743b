/*
 * Models the cook's gear as four outfits, each of which overrides Head, Chest, Gloves, Boots,
 * Weapon and Offhand to add shapes to the Sculptor it is given. KitchenHand takes its paints from
 * the constructor and lends its Waist, Orange and Whites to the others, whose paints are fixed.
 * The chest methods chain torso, skirt, short sleeves and apron, with sleeves and neckerchief
 * coming from the extension methods at the end. The Sculptor carries the current bone and
 * placement from call to call, so shapes in a nested lambda land where the enclosing call has put
 * s.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>Whites, a puffy hat and an apron.</summary>
internal sealed class KitchenHand(Paint apron, Paint trim, Paint metal, bool starred = false) : Outfit
{
    /// <summary>
    /// Torso, skirt and apron of the four outfits take this same figure so that the pieces meet.
    /// Change it here, not in a single call.
    /// </summary>
    public const double Waist = 22;
    public static readonly Paint Orange = new(Colors.Palette.Cook), Whites = 0xFFF8EA;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        s.Band(trim, Tailoring.HatRadius, 2, 6, Tailoring.HatDepth).Lathe(Whites, [(30, 4), (27, 13), (27, 22)], Tailoring.HatDepth);
        // Adding i % 2 sets the six puffs at heights 27 and 28 in turn. The count is even, so
        // neighbours also differ where the ring closes.
        s.Ball(Whites, (0, 33, 0), (22, 13, 22)).Around(6, i => s.Ball(Whites, (0, 27 + i % 2, 21), (15, 12, 14)));
        if (starred) s.Around(5, _ => s.Star(trim, (0, 9, 30), 9));
    }, -5);

    public override void Chest(Sculptor s)
    {
        s.Torso(Whites, Waist).Skirt(Whites, Whites, Tailoring.SmockLength, 25, Waist).ShortSleeves(Whites, trim).Apron(apron, Orange, Waist).Neckerchief(trim);
        s.On(Bone.Chest).Box(Whites, (0, -3, 22), (12, 8, 3));
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin, 1.05).Cuffs(trim, 6.4, 0.4, 4);

    public override void Boots(Sculptor s) => s.Trousers(0x2F6A78, 10.5).Boots(starred ? Whites : Leather, () => s.Band(trim, 10.2, 0, 4), 11);

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Wood, -14, 18, 3).Shaft(metal, 18, 34, 2.2);
        // The breakfast faces the cook, and so the camera behind her.
        s.At((0, 54, 0), () =>
        {
            // The profile runs out along the underside and back along the inside, which gives the
            // pan a body: at the middle it goes from -3.5 up to -0.5, so it is 3 thick there.
            s.Lathe(metal, [(0, -3.5), (19, -3.5), (24, 4), (22, 4.5), (18, -0.5), (0, -0.5)]).Band(starred ? Whites : Copper, 13, -4, 1.5);
            s.Lathe(White, [(12, 0), (10, 2)], waves: 5, ripple: 0.06).Ball(Paint.Metal(0xFFB41F, 0.3f), (1, 2, 1), (5, 3.6, 5));
        }, -90);
    }

    public override void Offhand(Sculptor s)
        => s.At(0, () => s.Lathe(starred ? metal : Copper, [(17, 0), (17, 2), (14, 2.5), (9, 6), (0, 7)]).Ball(Ink, (0, 9, 0), (4, 3, 4)), 90);
}

/// <summary>A pineapple over a flowered shirt.</summary>
internal sealed class FruitSalad : Outfit
{
    static readonly Paint Shirt = 0x22B8B0, Pineapple = ((Paint)0xE8901E).To(0xFFD84A), Blossom = 0xFF6FA0;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // Cap and scales share this egg, so the scales stay on the surface when its size changes.
        var fruit = new Egg((0, 9, 0), (32, 28, 30), 2.4);
        s.Cap(Pineapple, fruit, _ => 108, 3);
        // Nine gems stand 40 degrees apart and each row is turned 20 further, half a gap, so row 1
        // fills the gaps of row 0 and row 2 lines up with row 0 again. The rows lie 96, 72 and 48
        // degrees down, with widths of 8.5, 7.5 and 6.5 as the fruit narrows. The lambda reads the
        // loop's own variable, so it has to run before Around returns.
        for (int row = 0; row < 3; row++) s.Around(9, _ => s.Upon(fruit, 0, 96 - 24 * row, () => s.Gem(Pineapple.Dark, 0, (8.5 - row, 3.5, 7))), 20 * row);
        s.Fringe(Foliage, 6, 5, 34, (6, 26), 128).Fringe(Foliage, 3, 2, 35, (6, 33), 166, 30);
    }, 6);

    public override void Chest(Sculptor s)
    {
        s.Torso(Shirt, KitchenHand.Waist).Skirt(Shirt, Shirt.Pale, Tailoring.SmockLength, 25, KitchenHand.Waist).ShortSleeves(Shirt, Shirt.Pale);
        s.Apron(Foliage, KitchenHand.Orange, KitchenHand.Waist).On(Bone.Chest).Hoop(Blossom, 15, 17, 4.6, lumps: 8);
        // No bone is named here: the stars go on the chest because the line above left s there.
        s.Both(() => s.Star(White, (18, -3, 11), 5, yaw: 58).Star(White, (17, 0, -12), 5, yaw: 125));
        s.Shoulders(() => s.Star(White, (10, -3, 0), 5, yaw: 90));
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin, 1.05).Both(() => s.On(Bone.ForearmL).Hoop(Blossom, 6, -15, 2.4, lumps: 5));

    public override void Boots(Sculptor s) => s.Trousers(0xE8D8A8, 10.5).Boots(Rope, () => s.Hoop(Foliage, 8.5, 0, 2.6, lumps: 5), 8);

    public override void Weapon(Sculptor s)
    {
        Paint beech = Paint.Rough(0xD89A58);
        s.Tube(beech, [(0, -16, 0, 3.4), (0, 10, 0, 2.6), (0, 42, 0, 3.6)]).Band(KitchenHand.Orange, 4.2, 30, 5);
        s.At((0, 58, 0), () => s.Lathe(beech, [(0, -6), (10, -4), (16, 3), (13, 3), (0, -2)], 1.35).Ball(Threat, (0, 2, 0), 6), -90);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 10), () =>
    {
        s.Lathe(Paint.Rough(0x7A4A2A), [(0, -11), (11, -7), (15, 3)]).Band(White, 13, 3, 1.5).Tube(Blossom, [(3, 2, 3, 1.3), (8, 16, 8, 1.3), (15, 18, 10, 1.3)]);
    }, 35);
}

/// <summary>Pink and mint, with a swirl on top.</summary>
internal sealed class JustDesserts : Outfit
{
    static readonly Paint Pink = 0xFF9CC4, Mint = 0x8CF0CC, Wafer = Paint.Rough(0xE8AE62), Cherry = Paint.Metal(0xE82848, 0.5f), Cream = 0xFFF6E8;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        const int Turns = 3, KnotsInTurn = 8;
        // A spiral that shrinks as it climbs: share 0 gives (0, 12, 22) with thickness 11, share 1
        // gives (0, 45, 0) with thickness 5. At share 1/6 the angle is 180, so the knot lies at
        // the back, at height 17.5 and z -18.3.
        static Knot Swirl(double share)
            => (Trig.Sin(share * 360 * Turns) * 23 * (1 - share), 12 + 33 * share, Trig.Cos(share * 360 * Turns) * 22 * (1 - share), 11 - 6 * share);
        s.Lathe(Wafer, [(31, -1), (33, 9)], Tailoring.HatDepth, waves: 10, ripple: 0.03).Lathe(Pink, [(26, 8), (3, 42)]);
        // Three turns of eight knots take 25 points, because both ends count. Without the cast to
        // double, integer division would give 0 for every point but the last.
        s.Tube(Pink.To(Cream), [.. Enumerable.Range(0, Turns * KnotsInTurn + 1).Select(i => Swirl((double)i / (Turns * KnotsInTurn)))]);
        s.Ball(Cherry, (0, 53, 0), 6.5).Tube(Mint, [(16, 22, -6, 3), (30, 46, -10, 3)]);
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Pink, KitchenHand.Waist).Skirt(Pink, Cream, Tailoring.SmockLength, 25, KitchenHand.Waist, 8).ShortSleeves(Cream, Mint);
        s.Apron(Mint, KitchenHand.Orange, KitchenHand.Waist).Neckerchief(Cherry).On(Bone.Chest).Both(() => s.Ball(Cherry, (4, -3, 23), 3.6));
    }

    public override void Gloves(Sculptor s) => s.Hands(Cream, 1.05).Cuffs(Mint, 6.2, 2.4, 7);

    public override void Boots(Sculptor s) => s.Trousers(Cream, 10).Boots(Pink, () => s.Hoop(Mint, 8.6, 0, 2.8, lumps: 5));

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Pink, -14, 20, 3.4).Shaft(Steel, 20, 42, 2.2);
        s.At((0, 56, 0), () => s.Lathe(Steel, [(0, -14), (11, -11), (17, 0)]).Ball(Mint, (0, 3, 0), 14).Hoop(Mint, 14, 1, 3, lumps: 7), -90);
    }

    public override void Offhand(Sculptor s) => s.At((0, -14, 11), () =>
    {
        s.Lathe(Ice, [(7, 0), (2, 3), (10, 12), (13, 20)]).Ball(Pink, (-6, 23, 0), 8).Ball(0x8A5238, (6, 23, 0), 8).Ball(Cherry, (0, 30, 6), 4);
    }, 22);
}

/// <summary>Bandana, goggles and scorched leather.</summary>
internal sealed class GrillMaster : Outfit
{
    static readonly Paint Soot = Paint.Metal(0x3E3648, 0.25f), Shirt = 0xC83A34, Steak = ((Paint)0x7A3420).To(0xC0683A);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        var orange = KitchenHand.Orange;
        // The edge runs from 58 degrees down at the forehead to 102 at the back, which keeps the
        // face open. Grown by 5.6, the cloth clears hair that keeps within the 4.5 allowed under
        // hats.
        s.Cap(orange, HeroBody.Skull.Grown(5.6), around => 58 + 44 * Trig.Ramp(Math.Abs(around), 20, 170), 4);
        s.Ball(orange, (0, 24, -33), 6).Both(() => s.At((2, 24, -34), () => s.Leaf(orange, 26, 7, 4), -25, roll: -135));
        s.Hat(() => s.Band(Soot, 32.5, 3, 5, Tailoring.HatDepth, -2.5)).Goggles(Brass, Paint.Glow(0xFFB040, 0.4f), (11, 51, 24), 9.5, -32);
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Shirt, KitchenHand.Waist).Skirt(Soot, Soot, Tailoring.SmockLength, 25, KitchenHand.Waist).ShortSleeves(Shirt, Soot);
        s.Apron(Soot, KitchenHand.Orange, KitchenHand.Waist).Neckerchief(Soot);
        // Mirrored takes one half of the outline. The first and last points have x 0 and so lie on
        // the axis where the halves join.
        s.On(Bone.Chest).At((0, -3, 23), () => s.Plate(Fire, Mirrored((0, -7), (5, -4), (7, 5), (3, 2), (0, 10)), 2), -8);
    }

    public override void Gloves(Sculptor s) => s.Hands(Shirt, 1.3).Cuffs(KitchenHand.Whites, 7.6, 2.6, 8);

    public override void Boots(Sculptor s) => s.Trousers(0x3A5488, 10.5).Boots(Soot, () => s.Band(Brass, 10.2, 0, 3));

    public override void Weapon(Sculptor s)
    {
        // The spit runs from 12 to 84, through the food that is centred between 28 and 57 below,
        // and its last knot has thickness 0 to make a point.
        s.Shaft(Soot, -13, 12, 3).Band(Brass, 7, 13, 2.4).Tube(Steel, [(0, 12, 0, 1.7), (0, 70, 0, 1.7), (0, 84, 0, 0)]);
        s.Box(Steak, (0, 28, 0), (17, 13, 15), 4).Ball(0x58B83A, (0, 40, 0), (9, 5, 9)).Band(0xFFE9C8, 9, 47, 3.5).Box(Steak, (0, 57, 0), (18, 14, 16), 4);
        s.Flame((0, 62, 0), 32);
    }

    public override void Offhand(Sculptor s) => s.At((0, -2, 8), () =>
        s.Lathe(Paint.Metal(0xE03428, 0.3f), [(8, -15), (9, 6), (5, 12)]).Band(KitchenHand.Whites, 9.4, -4, 10).Lathe(0xFFD84A, [(5.5, 12), (5, 16), (1, 25)]), 12, roll: 32);
}

/// <summary>
/// Both methods return the Sculptor so that calls chain, but they choose bones of their own. An
/// outfit that adds chest shapes afterwards therefore names the chest again with On.
/// </summary>
static file class KitchenTrimmings
{
    /// <summary>
    /// The arm itself is bare skin. The sleeve is only a ball of cloth over the upper arm, closed
    /// by the hem at -12.5.
    /// </summary>
    public static Sculptor ShortSleeves(this Sculptor s, Paint cloth, Paint hem)
        => s.Sleeves(Skin, 0.95).Both(() => s.On(Bone.ArmL).Ball(cloth, (0, -3, 0), (10, 11, 10)).Band(hem, 8.6, -12.5, 4));

    public static Sculptor Neckerchief(this Sculptor s, Paint cloth)
        => s.On(Bone.Chest).Hoop(cloth, 13, 18, 4.4).Both(() => s.At((0, 17, 18), () => s.Leaf(cloth, 13, 4.2), -25, roll: -150));
}
