/*
 * Models the masked imp and his skull staff, as commoner and as elite. Mask is the shared surface:
 * Skull returns it, and PaintedMask paints brow, eyes, grin and cheeks on it. Monster.Sculpt draws
 * Body, Head and Weapon under EliteColors, then clears them, so the feathers and cape that follow
 * name their final colours themselves.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A blue imp behind a mask as big as himself.</summary>
sealed class Shaman() : Monster(
    new(Hips: 38, Neck: 74, Shoulder: (19, 69), Arm: 36, HipWidth: 10, Stoop: 4),
    Roles.Caster, height: 1.6f, radius: 0.4f)
{
    static readonly Paint Blue = 0x5C86E0, Straw = Paint.Blend(0xC08A34, 0xF8DC78), Teal = 0x1FC5B4, Hex = Paint.Glow(0xFF5AD8);
    static readonly Paint MaskWood = Paint.Rough(0xA85C30).To(0xDC9048);
    static readonly Egg Mask = new((0, 26, 17), (32, 38, 11), 2.6, -0.16);

    /// <summary>
    /// Teal becomes the glowing Hex, so the stripes on the cheeks light up while the mask turns to
    /// Gold.
    /// </summary>
    protected override (Paint, Paint)[] EliteColors =>
        [(Blue, 0x483868), (Straw, Paint.Blend(0x281C38, 0x60488C)), (MaskWood, Gold), (Teal, Hex)];
    /// <summary>
    /// The eyes socket is taken from Skull, so this puts it on the mask and not on the blue head
    /// behind.
    /// </summary>
    protected override Egg Skull => Mask;
    protected override float Reach => 82;

    protected override void Body(Sculptor s)
    {
        s.Legs(Blue, 7, 4.6).Paws(Blue, Ivory, 7.5, 7.6).Arms(Blue, 5.8, 4.4, 4.8).Hands(Blue, 6.6);
        s.OnTrunk().Ball(Blue, (0, 11, 0), (18, 20, 15));
        StrawSkirt(s);
        // The forearm is 36 / 2 = 18 long, so a band at -13 sits 5 above the wrist.
        s.Both(() => s.On(Bone.ForearmL).Band(Gold, 6.6, -13, 6));
    }

    protected override void Head(Sculptor s)
    {
        s.Ball(Blue, (0, 22, -3), (21, 21, 20)).Ears(Blue, (19, 22, -4), 26, 5);
        PaintedMask(s);
        NoseAndTusks(s);
    }

    protected override void Weapon(Sculptor s)
    {
        var skull = new Egg((0, 80, 1), (11.5, 10.5, 11), 2.2, -0.1);
        s.Shaft(Wood, -44, 72, 2.4).Box(Ivory, (0, 70, 4), (12, 8, 11), 2).Fringe(Threat, 3, 2, 66, (4, 18), 24, 60);
        var face = s.Canvas(Ivory, skull);
        // Order counts: the smaller glow goes over the ink at the same centre and leaves a dark
        // rim.
        face.Both(() => face.Oval(Ink, (4.6, 79), (3.6, 4)).Oval(Hex, (4.6, 79), (2, 2.4)));
        s.Both(() => s.Tube(Ivory, [(8, 85, 0, 3.4), (19, 89, 0, 2.8), (21, 103, 0, 0)]));
    }

    static void StrawSkirt(Sculptor s) => s.OnSkirt(22).Fringe(Straw, 11, 13, 8, (7, 30), 24).Hoop(Threat, 16, 7, 3.4);

    static void PaintedMask(Sculptor s)
    {
        var mask = s.Canvas(MaskWood, Mask);
        // The two curves are the edges of the brow. At t = 0 they are 6 and -8, a height of 14; at
        // t = 1 they are 4 and -1, a height of 5, so it dips to a point between the eyes.
        mask.Strip(Ivory, (0, 50), 21, t => 6 - 2 * t * t, t => 7 * Math.Abs(t) - 8).Oval(Threat, (0, 51), (4.4, 4.4));
        // Canvas has already drawn the mask. Further Decals on the same egg add marks without
        // drawing it again.
        new Decals(s, Mask).Glare(Hex, Anatomy.Glint, (13, 34), 8.4).Grin(11, 18, 14, 5, 5);
        var cheeks = new Decals(s, Mask);
        cheeks.Both(() => cheeks.Stroke(Teal, (19, 21), 6, 3.4, turn: 14));
    }

    static void NoseAndTusks(Sculptor s)
    {
        s.Tube(Threat, [(0, 36, 27, 2), (0, 22, 30, 6), (0, 18, 28, 4)]);
        s.Both(() => s.Tube(Ivory, [(22, 8, 18, 4.4), (36, 8, 21, 3.6), (43, 22, 22, 0)]));
    }

    /// <summary>
    /// Colours repeat every three places while the feathers shorten by 2: Threat at 54, Straw at
    /// 52, Teal at 50.
    /// </summary>
    protected override void Hat(Sculptor s) =>
        s.At((0, 40, 9),
            () => s.Fan(7, 21, place => s.Leaf((place % 3) switch { 0 => Threat, 1 => Straw, _ => Teal }, 54 - 2 * place, 10, -6)));

    protected override void EliteHat(Sculptor s) => s.At((0, 36, 6), () =>
    {
        // Even places are dark and odd ones glow, at lengths of 66, 63, 60 and so on.
        s.Fan(9, 22, place => s.Leaf(place % 2 == 0 ? 0x38284C : Hex, 66 - 3 * place, 10, -6));
        s.At((0, 0, 8), () => s.Both(() => s.Tube(Ivory, [(18, 12, 0, 5), (38, 24, 2, 4.5), (34, 52, 4, 0)])));
    });

    protected override void Finery(Sculptor s) => s.Pauldrons(11).Cape(0x58287C, Gold, 24, 58, back: 6);
}
