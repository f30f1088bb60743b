/*
 * Builds a barbecue cook in sooty leather, on the waist and smock length that KitchenHand also
 * uses. Head ties the bandana first and then puts strap and goggles over it. The weapon is a
 * skewer whose food comes from a separate helper, so the two share one axis and must agree on
 * heights.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Bandana, goggles and scorched leather.</summary>
sealed class GrillMaster : Outfit
{
    static readonly Paint Soot = Paint.Metal(0x3E3648, 0.25f), Shirt = 0xC83A34, Steak = Paint.Blend(0x7A3420, 0xC0683A);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        Bandana(s);
        // Only the strap is built inside the hat's frame. The goggles are chained after it, so
        // their position counts from the head's joint.
        s.Hat(() => s.Band(Soot, 34.5, 3, 5, Tailoring.HatDepth, -2.5)).Goggles(Brass, Paint.Glow(0xFFB040, 0.4f), (11, 52, 25), 9.5, -32);
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Shirt, KitchenHand.Waist).Skirt(Soot, Soot, Tailoring.SmockLength, 25, KitchenHand.Waist).ShortSleeves(Shirt, Soot);
        s.Apron(Soot, KitchenHand.Orange, KitchenHand.Waist).Neckerchief(Soot);
        ApronBadge(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Shirt, 1.3).Cuffs(KitchenHand.Whites, 7.6, 2.6, 8);

    public override void Boots(Sculptor s) => s.Trousers(0x3A5488, 10.5).Boots(Soot, () => s.Band(Brass, 10.2, 0, 3));

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Soot, -13, 12, 3).Band(Brass, 7, 13, 2.4).Tube(Steel, [(0, 12, 0, 1.7), (0, 70, 0, 1.7), (0, 84, 0, 0)]);
        // The pieces are centred on the skewer, which runs from 12 to 84; food moved off x = 0 or
        // z = 0 would leave it.
        Kebab(s);
    }

    /// <summary>
    /// The yellow cap begins at height 12, where the red bottle ends, and is slightly wider there,
    /// 5.5 against 5, so it covers the neck.
    /// </summary>
    public override void Offhand(Sculptor s) => s.At((0, -2, 8), () =>
        s.Lathe(Paint.Metal(0xE03428, 0.3f), [(8, -15), (9, 6), (5, 12)])
            .Band(KitchenHand.Whites, 9.4, -4, 10).Lathe(0xFFD84A, [(5.5, 12), (5, 16), (1, 25)]), pitch: 12, roll: 32);

    static void Bandana(Sculptor s)
    {
        var orange = KitchenHand.Orange;
        // The cloth reaches 58 degrees down from the top at the brow and slopes to 102 at the
        // nape. Taking the absolute angle keeps left and right alike. The skull is grown by 7.4 so
        // that the cloth lies clear of it.
        s.Cap(orange, HeroBody.Skull.Grown(7.4), around => 58 + 44 * Trig.Ramp(Math.Abs(around), 20, 170), 4);
        // The two tails start inside the knot, so no gap shows where they leave it.
        s.Ball(orange, (0, 24, -35), 6).Both(() => s.At((2, 24, -36), () => s.Leaf(orange, 26, 7, 4), pitch: -25, roll: -135));
    }

    static void ApronBadge(Sculptor s) =>
        s.On(Bone.Chest).At((0, -3, 23), () => s.Plate(Fire, Mirrored((0, -7), (5, -4), (7, 5), (3, 2), (0, 10)), 2), pitch: -8);

    static void Kebab(Sculptor s)
    {
        // Heights are stacked by hand: this box ends at 34.5, the ball fills 35 to 45, the band
        // starts at 45.25 and the next box at 50. Resizing one piece means shifting those above.
        s.Box(Steak, (0, 28, 0), (17, 13, 15), 4).Ball(0x58B83A, (0, 40, 0), (9, 5, 9));
        s.Band(0xFFE9C8, 9, 47, 3.5).Box(Steak, (0, 57, 0), (18, 14, 16), 4);
        // Starts at 62, inside the top box that ends at 64, so the flame does not float.
        s.Flame((0, 62, 0), 32);
    }
}
