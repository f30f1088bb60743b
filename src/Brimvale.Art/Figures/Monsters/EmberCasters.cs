/*
 * Shapes two casters, a salamander with a burning staff and a mole who heals with an oil can. Both
 * hand their measures to the base class Monster and override its Body, Head and Weapon, where
 * lengths are in centimetres and Both mirrors what is sculpted for the left side. MonsterShelf
 * creates them by reflection under names made from the class names, so they need constructors
 * without parameters.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A spotted newt who likes his work too much.</summary>
internal sealed class Salamander() : Monster(new(42, 100, (19, 90), 38, 12, 6) { Trail = ((0, 44, -10), Bone.Hips) }, Roles.Caster, 1.6f, 0.4f)
{
    // The casts turn a number into a Paint before To can be called on it. Where no method follows,
    // the number converts by itself.
    static readonly Paint Orange = ((Paint)0xF06420).To(0xFFA030), Limbs = 0xFF8828, Spots = 0x3A2838, Frill = ((Paint)0xD8284C).To(0xFF90A0);
    static readonly Egg Trunk = new((0, 16, 1), (21, 36, 19), 2.2, 0.18);

    protected override Egg Skull { get; } = new((0, 17, 9), (30, 19, 28), 2.3, 0.08);
    protected override float Reach => 80;

    protected override void Body(Sculptor s)
    {
        s.Legs(Limbs, 10, 5).Paws(Limbs, Spots, 8.5, 8.4).Arms(Limbs, 6.6, 5.4, 5.2).Hands(Spots.Pale, 8);
        // The sheet is an apron that widens downwards: half its width is 10 at the top, at y 36,
        // and 19 at the hem, at y -20. The term with x * x bends the edges back round the belly,
        // by 3 at the top and 8 at the hem.
        s.OnTrunk().Ball(Orange, Trunk).Sheet(0x5A3C54, 3, 3, (x, t) => (x * (10 + 9 * t), 36 - 56 * t, 19 + 6 * Math.Sqrt(t) - (3 + 5 * t) * x * x));
        s.Band(Rope, 23, 4, 4.5, 0.95).Box(Brass, (0, -6, 25), (13, 10, 3));
        // The tail hangs on the trail bone, which the constructor fixes to the hips. The flame
        // starts 2 below the tail's tip, so no gap shows between them.
        s.On(Bone.Trail).Tube(Limbs.To(Threat), [(0, 0, 4, 14), (3, -18, -20, 12), (18, -26, -40, 9), (38, -16, -42, 6), (46, 4, -34, 2)]).Flame((46, 2, -34), 22);
        // These spots lie just at the top of the tail, whose bends they follow by their numbers.
        // Reshape the tail and they sink in or float.
        s.Ball(Spots, (3, -8, -22), (6, 3, 6)).Ball(Spots, (18, -18, -39), (5, 2.4, 5));
    }

    protected override void Head(Sculptor s)
    {
        var face = s.Canvas(Orange, Skull).Grin(11, 22, 7, 5, 7);
        face.Both(() => face.Oval(Ink, (4, 19), (1.3, 1.6)).Oval(Spots, (22, 21), (3.4, 2.8)));
        s.Upon(Skull, 180, 30, () => s.Ball(Spots, 0, (8, 2, 7))).Both(() =>
        {
            // Bulges for the eyes, which carry the goggles.
            s.Ball(Orange, (13, 32, 14), 12);
            s.At((23, 20, -3), () => s.Fan(3, 32, _ => s.Leaf(Frill, 28, 6.5)), roll: -68);
        });
        s.Goggles(Brass, Brass.Dark, (13, 33, 23), 10.5, -10);
        // This egg is never sculpted, as Canvas would do. It merely lends the eyes a surface to
        // lie on, which reaches z 20 + 11 = 31, ahead of the goggles at 23, so the eyes show on
        // the lenses and not on the skull.
        new Decals(s, new((0, 33, 20), (46, 60, 11))).Glare(Paint.Glow(0x9CF0D0, 0.3f), Ink, (14, 33.5), 7.2, 0.3);
        s.At((0, 30, -2), () => s.Fan(3, 34, place => s.Leaf(Spots, 26 - 6 * place, 7)), 0, 90);
    }

    // The flame starts at 67, inside an iron cup that ends at 69, so it seems to burn in it.
    protected override void Weapon(Sculptor s)
        => s.Tube(Wood.Dark, [(0, -56, 0, 2), (0, 58, 0, 3.6)]).Lathe(Iron, [(4, 50), (10, 64), (11, 69)], facets: 6).Flame((0, 67, 0), 42);
}

/// <summary>The mine's doctor. He oils what hurts.</summary>
internal sealed class Mole() : Monster(new(28, 76, (27, 68), 32, 14, 6), Roles.Caster with { Waddle = 9, Girth = 30 }, 1.4f, 0.45f)
{
    static readonly Paint Velvet = ((Paint)0x5A5470).To(0x948CA8), Pink = 0xFF9CA8, Coat = 0xF0F0E4;

    protected override Egg Skull { get; } = new((0, 17, 5), (28, 24, 26), 2.2, 0.12);
    protected override float Palm => 7;
    protected override float Reach => 70;

    protected override void Body(Sculptor s)
    {
        s.Legs(Velvet, 10, 6).Paws(Pink, Ivory, 9, 5.6).Arms(Coat, 9, 8, 8).Hands(Pink, 9);
        s.Both(() => s.On(Bone.HandL).At((2, -8, 0), () => s.Fan(3, 26, _ => s.Spike(Ivory, (0, 5, 0), (0, 19, -3), 3.2)), 0, 90, 180));
        // The coat is one closed egg, and the oval of velvet painted on its front makes it look
        // open over the fur.
        var coat = s.OnTrunk().Canvas(Coat, new((0, 10, 0), (33, 34, 30), 2.2, 0.14));
        // The same stroke twice, the second turned by 90 degrees, makes the green cross of a
        // healer.
        coat.Oval(Velvet, (0, 12), (12, 27)).Stroke(0x30B868, (21, 12), 5.6, 4).Stroke(0x30B868, (21, 12), 5.6, 4, turn: 90);
        // The tube ends at z 31, just in front of the coat, which reaches 30, and the steel disc
        // covers its end.
        s.Tube(Ink, [(-14, 36, 18, 1.4), (-9, 22, 28, 1.4), (0, 14, 31, 1.4)]).Ball(Steel, (0, 12, 31), (5, 5, 2));
    }

    protected override void Head(Sculptor s)
    {
        s.Ball(Velvet, Skull).Tube(Velvet.Pale, [(0, 11, 22, 13), (0, 12, 36, 8), (0, 14, 44, 4)]).Ball(Pink, (0, 15, 46), (7, 5.6, 5.6));
        s.Goggles(Brass, Paint.Metal(0x2C2844), (11, 24, 27), 7.4, -8).Both(() =>
        {
            s.Box(White, (2.4, 2, 37), (4.4, 8, 2), 0.6);
            s.At((6, 12, 37), () => s.Fan(2, 24, _ => s.Spike(White, 0, (0, 24, 0), 0.9)), roll: -90);
        });
        // Hat and candle share one frame, so they tilt together. The candle's foot at 17 is sunk
        // below the hat's top at 19, and the flame starts where the candle ends, at 30.
        s.At((0, 32, 2), () =>
        {
            s.Lathe(Paint.Metal(0xFFC428, 0.4f), [(30, -1), (29, 1.5), (24, 2), (20, 13), (0, 19)]);
            s.Lathe(Ivory, [(7, 17), (4, 20), (4, 30)]).Flame((0, 30, 0), 16);
        }, -16);
    }

    protected override void Weapon(Sculptor s) => s.Shaft(Wood, -42, 56, 2.3).At((0, 55, 0), () =>
    {
        // The can's frame is at 55 and the shaft ends at 56, so the two overlap. The glowing band
        // is wider than the copper, 12.2 against at most 12, or it would be hidden.
        s.Lathe(Copper, [(12, 0), (11, 12), (4, 19), (4, 23)]).Band(Anatomy.Healing, 12.2, 6, 4).Tube(Copper, [(-8, 6, 0, 3.4), (-22, 20, 0, 2), (-31, 24, 0, 1.2)]);
        // The handle is opposite the spout. The drop hangs at (-32, 16), below the spout's end at
        // (-31, 24), and glows in the same healers' colour.
        s.At((13, 10, 0), () => s.Hoop(Copper, 5.5, 0, 1.4), 90).Ball(Anatomy.Healing, (-32, 16, 0), (3.6, 5, 3.6), taper: 0.5);
    });
}
