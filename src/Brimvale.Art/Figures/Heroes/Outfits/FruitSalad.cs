/*
 * Builds a beach cook: a pineapple for a hat, a flowered shirt, a wooden spoon and a drink. It
 * shares its cut with KitchenHand by taking that class's waist and orange. The hat and the shirt's
 * flowers repeat small shapes over a larger one, so their positions depend on the shape beneath.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>A pineapple over a flowered shirt.</summary>
sealed class FruitSalad : Outfit
{
    static readonly Paint Shirt = 0x22B8B0, Pineapple = Paint.Blend(0xE8901E, 0xFFD84A), Blossom = 0xFF6FA0;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // One egg serves both the cap and the knobs on it, so resizing the fruit carries the knobs
        // along.
        var fruit = new Egg((0, 9, 0), (32, 28, 30), 2.4);
        s.Cap(Pineapple, fruit, _ => 108, 3);
        // Nine knobs stand 40 degrees apart, and each row turns 20 further, so neighbouring rows
        // interlock. Rows 0, 1 and 2 lie at 96, 72 and 48 degrees from the top, with knobs 8.5,
        // 7.5 and 6.5 wide to suit the narrowing fruit.
        for (int row = 0; row < 3; row++)
            s.Around(9, _ => s.Upon(fruit, 0, 96 - 24 * row, () => s.Gem(Pineapple.Dark, 0, (8.5 - row, 3.5, 7))), 20 * row);
        s.Fringe(Foliage, 6, 5, 34, (6, 26), 128).Fringe(Foliage, 3, 2, 35, (6, 33), 166, 30);
    }, 6);

    public override void Chest(Sculptor s)
    {
        s.Torso(Shirt, KitchenHand.Waist).Skirt(Shirt, Shirt.Pale, Tailoring.SmockLength, 25, KitchenHand.Waist)
            .ShortSleeves(Shirt, Shirt.Pale);
        s.Apron(Foliage, KitchenHand.Orange, KitchenHand.Waist).On(Bone.Chest).Hoop(Blossom, 15, 17, 4.6, lumps: 8);
        // Relies on the chest bone chosen by the line above; called earlier, the flowers would
        // land on another joint.
        ShirtFlowers(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin, 1.05).Both(() => s.On(Bone.ForearmL).Hoop(Blossom, 6, -15, 2.4, lumps: 5));

    public override void Boots(Sculptor s) => s.Trousers(0xE8D8A8, 10.5).Boots(Rope, () => s.Hoop(Foliage, 8.5, 0, 2.6, lumps: 5), 8);

    public override void Weapon(Sculptor s)
    {
        Paint beech = Paint.Rough(0xD89A58);
        s.Tube(beech, [(0, -16, 0, 3.4), (0, 10, 0, 2.6), (0, 42, 0, 3.6)]).Band(KitchenHand.Orange, 4.2, 30, 5);
        // The bowl is turned facing up, then tipped back by 90 degrees to face its holder. The
        // stretch of 1.35 ends up along the handle: the rim reaches 21.6 down from 58, well past
        // the handle's end at 42, so the two join.
        s.At((0, 58, 0), () => s.Lathe(beech, [(0, -6), (10, -4), (16, 3), (13, 3), (0, -2)], 1.35)
            .Ball(Blossom, (0, 2, 0), 6), pitch: -90);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 10), () =>
    {
        s.Lathe(Paint.Rough(0x7A4A2A), [(0, -11), (11, -7), (15, 3)]);
        s.Band(White, 13, 3, 1.5).Tube(Blossom, [(3, 2, 3, 1.3), (8, 16, 8, 1.3), (15, 18, 10, 1.3)]);
    }, pitch: 35);

    static void ShirtFlowers(Sculptor s)
    {
        s.Both(() => s.Star(White, (18, -3, 11), 5, yaw: 58).Star(White, (17, 0, -12), 5, yaw: 125));
        // Shoulders moves to the shoulder joints itself, so this star is placed from there and not
        // from the chest.
        s.Shoulders(() => s.Star(White, (10, -3, 0), 5, yaw: 90));
    }
}
