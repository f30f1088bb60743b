/*
 * Builds a fire mage in crimson and char, with lava and gold for the edges. Head and weapon both
 * end in a flame that starts inside the shape below it. Chest dresses the body first, then adds
 * shoulders, collar and cape, the collar being a surface computed from a formula.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Crimson, with a high collar and a hat on fire.</summary>
sealed class PlayingWithFire : Outfit
{
    static readonly Paint Crimson = Paint.Blend(0x7A1638, 0xC82A48), Char = 0x3A2C48;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // Seven facets give the brim its corners. Its hole of 28 is covered by the cone, which
        // starts 30 wide.
        s.Lathe(Char, [(28, -2), (46, 3), (45, 5), (28, 3)], Tailoring.HatDepth, facets: 7);
        // The cone stops at height 44 with size 5 instead of tapering to nothing; the flame starts
        // at 41 and swallows the blunt end.
        s.Tube(Crimson.To(0xFF7A2A), [(0, 1, 0, 30), (0, 15, -1, 24), (-3, 30, -3, 13), (2, 44, -5, 5)]).Flame((2, 41, -5), 34);
        s.Band(Gold, 31.5, 7, 7, flare: -2.4).Gem(Lava, (0, 8, 30), (6, 8, 4));
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Crimson).Sleeves(Crimson).Skirt(Crimson, Lava, 31, 28, folds: 6).Belt(Char, Lava).BellSleeves(Crimson, Gold);
        PointedShoulders(s);
        HighCollar(s);
        s.Cape(Char.To(Apprentice.Violet), Lava, 60, () => s.Star(Lava, 0, 10, 8), jags: 6);
    }

    public override void Gloves(Sculptor s) => s.Hands(Char).Cuffs(Lava, 6.4, 0, 3);

    public override void Boots(Sculptor s) => s.Trousers(Char, 8).Boots(Char, () => s.Band(Gold, 10, 0, 3), 10).CurledToes(Fire);

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Iron, -48, 60, 2.4).Lathe(Gold, [(3, 54), (5, 61), (12, 66), (13, 72)]).Flame((0, 69, 0), 36);
        // Each prong starts 9 out at height 64, where the gold cup is about 9.2 wide, so its foot
        // rests in the cup's wall.
        s.Around(4, _ => s.Tube(Iron, [(0, 64, 9, 2), (0, 74, 15, 2.2), (0, 84, 12, 0)]), 45);
    }

    /// <summary>
    /// The tilted hoop of 13 leaves a gap round the ball of 9, so they never touch.
    /// </summary>
    public override void Offhand(Sculptor s) =>
        s.Ball(Fire, (0, 19, 3), 9).At((0, 19, 3), () => s.Hoop(Gold, 13, 0, 1.3), pitch: 24, roll: 20).Flame((0, 22, 3), 20);

    static void PointedShoulders(Sculptor s) => s.Shoulders(() => s.Tube(Char.To(Gold), [(-5, 0, 0, 9), (7, 4, 0, 8), (16, 14, 0, 0)]));

    static void HighCollar(Sculptor s)
    {
        // The bone stays chosen on the sculptor, so the sheet below is built on the chest.
        s.On(Bone.Chest);
        // Bends cloth round the neck, with t going from the outer upper edge to the inner lower
        // one. At x = 0 it runs from (0, 40, -36) behind the head to (0, 16, -14). At x = 1 or -1
        // it has turned 100 degrees, just past the shoulder line, and stands 4 higher.
        s.Sheet(Crimson.To(Gold), 6, 2, (x, t) =>
            (Trig.Sin(x * 100) * (40 - 25 * t), 40 + 4 * x * x - 24 * t, -Trig.Cos(x * 100) * (36 - 22 * t)), 2);
    }
}
