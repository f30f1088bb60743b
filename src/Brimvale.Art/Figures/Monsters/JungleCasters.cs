/*
 * Builds two casters, a small shaman behind a huge mask and a tall druid who is half tree. Each
 * passes proportions and a Caster manner to Monster, then adds shapes in Body, Head and Weapon.
 * Faces are drawn on an egg: Canvas and Decals place eyes, mouths and paint on its surface, so the
 * egg passed in must be the one on show. Rows of feathers and bananas come from Fan, whose lambda
 * varies each piece by its place.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A blue imp behind a mask as big as himself.</summary>
internal sealed class Shaman() : Monster(new(38, 74, (19, 69), 36, 10, 4), Roles.Caster, 1.6f, 0.4f)
{
    static readonly Paint Blue = 0x5C86E0, Straw = ((Paint)0xC08A34).To(0xF8DC78), Teal = 0x1FC5B4, Hex = Paint.Glow(0xFF5AD8);
    static readonly Egg Mask = new((0, 26, 17), (32, 38, 11), 2.6, -0.16);

    /// <summary>
    /// The mask counts as the skull, so code that asks for the head's shape gets the large egg. The
    /// blue head behind it is a plain Ball in Head.
    /// </summary>
    protected override Egg Skull => Mask;
    protected override float Reach => 82;

    protected override void Body(Sculptor s)
    {
        s.Legs(Blue, 7, 4.6).Paws(Blue, Ivory, 7.5, 7.6).Arms(Blue, 5.8, 4.4, 4.8).Hands(Blue, 6.6);
        s.OnTrunk().Ball(Blue, (0, 11, 0), (18, 20, 15));
        s.OnSkirt(22).Fringe(Straw, 11, 13, 8, (7, 30), 24).Hoop(Threat, 16, 7, 3.4);
        s.Both(() => s.On(Bone.ForearmL).Band(Gold, 6.6, -13, 6));
    }

    protected override void Head(Sculptor s)
    {
        s.Ball(Blue, (0, 22, -3), (21, 21, 20)).Ears(Blue, (19, 22, -4), 26, 5);
        var mask = s.Canvas(Paint.Rough(0xA85C30).To(0xDC9048), Mask);
        // Both curves depend only on the size of t, so the stripe is the same left and right. At t
        // = 0 they give 6 and -8, at 1 or -1 they give 4 and -1.
        mask.Strip(Ivory, (0, 50), 21, t => 6 - 2 * t * t, t => 7 * Math.Abs(t) - 8).Oval(Threat, (0, 51), (4.4, 4.4));
        new Decals(s, Mask).Glare(Hex, Anatomy.Glint, (13, 34), 8.4).Grin(11, 18, 14, 5, 5);
        // Held in a variable because the lambda must draw on the same Decals that does the
        // mirroring.
        var cheeks = new Decals(s, Mask);
        cheeks.Both(() => cheeks.Stroke(Teal, (19, 21), 6, 3.4, turn: 14));
        s.Tube(Threat, [(0, 36, 27, 2), (0, 22, 30, 6), (0, 18, 28, 4)]).Both(() => s.Tube(Ivory, [(22, 8, 18, 4.4), (36, 8, 21, 3.6), (43, 22, 22, 0)]));
        // Colours repeat in threes, and each step of place shortens the feather by 2: place 0 is
        // Threat at 54, place 4 is Straw at 46.
        s.At((0, 40, 9), () => s.Fan(7, 21, place => s.Leaf((place % 3) switch { 0 => Threat, 1 => Straw, _ => Teal }, 54 - 2 * place, 10, -6)));
    }

    protected override void Weapon(Sculptor s)
    {
        // A separate little egg for the staff, not the Skull property. Face and eye sockets are
        // drawn on it, but the jaw and horns have fixed positions.
        var skull = new Egg((0, 80, 1), (11.5, 10.5, 11), 2.2, -0.1);
        s.Shaft(Wood, -44, 72, 2.4).Box(Ivory, (0, 70, 4), (12, 8, 11), 2).Fringe(Threat, 3, 2, 66, (4, 18), 24, 60);
        var face = s.Canvas(Ivory, skull);
        // The glow goes on second and smaller, on the same centre, which leaves a ring of Ink
        // around it.
        face.Both(() => face.Oval(Ink, (4.6, 79), (3.6, 4)).Oval(Hex, (4.6, 79), (2, 2.4)));
        s.Both(() => s.Tube(Ivory, [(8, 85, 0, 3.4), (19, 89, 0, 2.8), (21, 103, 0, 0)]));
    }
}

/// <summary>Tall and half a tree, with a beard of green bananas.</summary>
internal sealed class Druid() : Monster(new(64, 124, (23, 114), 48, 11, 7), Roles.Caster with { Tempo = 0.9f, Stride = 0.75f, Waddle = 3 }, 2.1f, 0.45f)
{
    static readonly Paint Bark = Paint.Rough(0xB0845A), Moss = ((Paint)0x1C4A48).To(0x3A8060), Autumn = ((Paint)0xE8742E).To(0xFFC040);
    static readonly Paint Banana = ((Paint)0x7CB83A).To(0xE4EC62), Russet = ((Paint)0x8A2C24).To(0xE0602A);

    protected override Egg Skull { get; } = new((0, 23, 3), (23, 25, 21), 2.3);
    protected override float Reach => 98;

    protected override void Body(Sculptor s)
    {
        s.Legs(Bark.Dark, 7, 6).Paws(Bark, Bark.Dark, 9, 12.8).Arms(Bark, 7.5, 6, 5.6).Hands(Bark, 8.5);
        s.OnSkirt(48).Lathe(Moss, [(34, -48), (25, -18), (17, 14)], 0.92, waves: 6, ripple: 0.12).Hoop(Rope, 19, 6, 2.4, 0.92);
        s.OnTrunk().Lathe(Moss, [(17, 0), (21, 32), (10, 48)], 0.9);
        s.On(Bone.Chest).Fringe(Russet, 9, 18, 14, (13, 52), 22, 20).Fringe(Autumn, 9, 11, 28, (12, 42), 54);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Bark, Skull).Glare(Paint.Glow(0xFFB02E), Anatomy.Glint, (9.5, 27), 5.6, -0.15);
        s.Brows(Banana, Skull, (10, 28), 7.5, -0.2).Tube(Bark, [(0, 27, 22, 3), (0, 19, 28, 5), (0, 14, 28, 3)]);
        // The moss lies 4.5 outside the skull so the bark can't poke through. Its edge is at 50
        // where Ramp gives 0 and at 134 where it gives 1, so it stays high over the face and hangs
        // low at sides and back. Abs makes both sides alike.
        s.Cap(Moss, Skull.Grown(4.5), around => 50 + 84 * Trig.Ramp(Math.Abs(around), 40, 80), columns: 14);
        s.At((0, 22, 19), () => s.Fan(5, 15, place =>
            s.Tube(Banana, [(0, -8, 0, 3), (0, -20, 8 - 2 * place, 5.6), (0, -34 + 2 * place, 10 - 2 * place, 5), (0, -46 + 4 * place, 17 - 2 * place, 1)])));
        s.Both(() =>
        {
            s.Tube(Bark.To(Ivory), [(13, 44, 0, 4.6), (29, 56, -2, 4), (34, 73, 0, 3), (27, 90, 2, 0)]);
            // The side branch starts at (27, 55), within the main antler near its knot at (29,
            // 56), so no gap shows at the fork.
            s.Tube(Bark.To(Ivory), [(27, 55, -2, 3.4), (43, 58, 3, 3), (52, 72, 5, 0)]).Spike(Ivory, (33, 70, 0), (45, 86, -3), 2.8);
            s.At((43, 57, 4), () => s.Leaf(Autumn, 17, 5.5), roll: 190);
        });
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(1, -72, 0, 2.2), (-2, -10, 0, 2.8), (0, 78, 0, 4)]).Gem(Anatomy.Healing, (0, 98, 0), (9, 13, 9)).Fringe(Foliage, 3, 2, 76, (5, 17), 70);
        // The two mirrored boughs leave the staff at 74, below its end at 78, bow out to 14 and
        // nearly meet at 121. That cages the gem, which is 9 wide each way and spans 85 to 111.
        s.Both(() => s.Tube(Wood, [(0, 74, 0, 3.4), (14, 90, 0, 3.4), (13, 108, 0, 2.6), (2, 121, 0, 0)]));
    }
}
