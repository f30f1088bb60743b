/*
 * Gives the base class Monster what it needs for the druid: measures in centimetres, a way of
 * moving, and the shapes of body, head and staff. MonsterShelf finds the class by reflection and
 * creates it without arguments, so the constructor must stay free of parameters, and renaming the
 * class renames the monster "druid". Body, Head and Weapon put the figure together from the small
 * methods below them, and Face and Hood both build on Skull.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Tall and half a tree, with a beard of green bananas.</summary>
sealed class Druid() : Monster(
    new(Hips: 64, Neck: 124, Shoulder: (23, 114), Arm: 48, HipWidth: 11, Stoop: 7),
    Roles.Caster with { Tempo = 0.9f, Stride = 0.75f, Waddle = 3 }, height: 2.1f, radius: 0.45f)
{
    static readonly Paint Bark = Paint.Rough(0xB0845A), Moss = Paint.Blend(0x1C4A48, 0x3A8060), Autumn = Paint.Blend(0xE8742E, 0xFFC040);
    static readonly Paint Banana = Paint.Blend(0x7CB83A, 0xE4EC62), Russet = Paint.Blend(0x8A2C24, 0xE0602A);

    protected override Egg Skull { get; } = new((0, 23, 3), (23, 25, 21), 2.3);
    // The same number as the height of the gem in Weapon.
    protected override float Reach => 98;

    protected override void Body(Sculptor s)
    {
        s.Legs(Bark.Dark, 7, 6).Paws(Bark, Bark.Dark, 9, 12.8).Arms(Bark, 7.5, 6, 5.6).Hands(Bark, 8.5);
        Robe(s);
        LeafCloak(s);
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        Hood(s);
        Beard(s);
        Antlers(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(1, -72, 0, 2.2), (-2, -10, 0, 2.8), (0, 78, 0, 4)]);
        // The gem in the healers' colour marks him as one. It is 9 wide to either side, and the
        // prongs keep more than 10 from the middle, so they hold it without cutting into it.
        s.Gem(Anatomy.Healing, (0, 98, 0), (9, 13, 9)).Fringe(Foliage, 3, 2, 76, (5, 17), 70);
        s.Both(() => s.Tube(Wood, [(0, 74, 0, 3.4), (14, 90, 0, 3.4), (13, 108, 0, 2.6), (2, 121, 0, 0)]));
    }

    static void Robe(Sculptor s)
    {
        // The skirt ends at radius 17 and the trunk below begins with 17, so the robe looks like
        // one piece although its halves follow different bones.
        s.OnSkirt(48).Lathe(Moss, [(34, -48), (25, -18), (17, 14)], 0.92, waves: 6, ripple: 0.12).Hoop(Rope, 19, 6, 2.4, 0.92);
        s.OnTrunk().Lathe(Moss, [(17, 0), (21, 32), (10, 48)], 0.9);
    }

    static void LeafCloak(Sculptor s) =>
        s.On(Bone.Chest).Fringe(Russet, 9, 18, 14, (13, 52), 22, 20).Fringe(Autumn, 9, 11, 28, (12, 42), 54);

    void Face(Sculptor s)
    {
        // A negative frown drops the lids at the outer corners: the limit is 0.6 * 5.6 + 0.84 =
        // 4.2 at the nose and 2.52 outside. The brows slope the same way, for a mild look.
        s.Canvas(Bark, Skull).Glare(Paint.Glow(0xFFB02E), Anatomy.Glint, (9.5, 27), 5.6, -0.15);
        s.Brows(Banana, Skull, (10, 28), 7.5, -0.2).Tube(Bark, [(0, 27, 22, 3), (0, 19, 28, 5), (0, 14, 28, 3)]);
    }

    // Grown by 4.5 so that the skull stays under the cloth. The cap comes down to 50 degrees
    // within 40 of the front, leaving the face open, and to 50 + 84 = 134 beyond 80.
    void Hood(Sculptor s) => s.Cap(Moss, Skull.Grown(4.5), around => 50 + 84 * Trig.Ramp(Math.Abs(around), 40, 80), columns: 14);

    // With a larger place a banana is shorter and curls out less: the tip moves from (-46, 17) to
    // (-42, 15) in y and z as place goes from 0 to 1.
    static void Beard(Sculptor s) => s.At((0, 22, 19), () => s.Fan(5, 15, place =>
        s.Tube(Banana, [(0, -8, 0, 3), (0, -20, 8 - 2 * place, 5.6), (0, -34 + 2 * place, 10 - 2 * place, 5),
            (0, -46 + 4 * place, 17 - 2 * place, 1)])));

    static void Antlers(Sculptor s) => s.Both(() =>
    {
        s.Tube(Bark.To(Ivory), [(13, 44, 0, 4.6), (29, 56, -2, 4), (34, 73, 0, 3), (27, 90, 2, 0)]);
        // The branch starts at (27, 55), by the second point of the main stem, so that it grows
        // out of it. The leaf hangs from the branch's own bend.
        s.Tube(Bark.To(Ivory), [(27, 55, -2, 3.4), (43, 58, 3, 3), (52, 72, 5, 0)]).Spike(Ivory, (33, 70, 0), (45, 86, -3), 2.8);
        s.At((43, 57, 4), () => s.Leaf(Autumn, 17, 5.5), roll: 190);
    });
}
