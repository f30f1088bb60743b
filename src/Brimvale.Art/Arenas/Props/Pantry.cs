/*
 * Models food as extension methods on Site, each adding its shapes to the site it is called on.
 * Fruit picks one kind at random from the simpler models, and FruitHeap spreads calls to Fruit
 * over a mound. Callers place, turn and size the results through site.At.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Props;

/// <summary>The food that has been stolen from the valley. Each thing is about a metre long and centred on the origin.</summary>
static class Pantry
{
    static readonly Paint Peel = Paint.Glow(0xF0B020, 0.06f).To(0xFFE458);

    extension(Site site)
    {
        /// <summary>It stands on its stalk and curves towards +x.</summary>
        public void Banana(Paint peel) => site
            .Tube(peel, [(0, 0, 0, 0.04), (-0.05, 0.22, 0, 0.11), (-0.03, 0.55, 0, 0.125), (0.1, 0.85, 0, 0.1), (0.24, 1, 0, 0.03)]);

        public void Bananas() =>
            site.At((0, 0.45, 0.3), () => site.Fan(3, 50, _ => site.At(0, () => site.Banana(Peel), yaw: 90)), pitch: -115);

        public void Pineapple()
        {
            site.Prism(((Paint)0xC87A20).To(0xF8C040), [(0.2, -0.35), (0.33, -0.15), (0.33, 0.15), (0.16, 0.38)], 7);
            site.At((0, 0.34, 0), () => site.Around(5, 0, () => site.Frond(Stuff.Foliage, 0.28, 0.08, 2.6, 0.8)));
        }

        public void Melon() => site.At(0, () => site
            .Ball(((Paint)0x1E7A3C).To(0x58B040), 0, (0.42, 0.42, 0.42), 6), pitch: 30);

        public void Fruit()
        {
            // One draw serves the whole chain, so the bounds share out the range: 0.42 for
            // bananas, 0.13 for a pineapple, 0.10 for a melon and the last 0.35 for a plain round
            // fruit.
            double pick = site.Between(0, 1);
            if (pick < 0.42) site.Bananas();
            else if (pick < 0.55) site.At((0, 0.15, 0), site.Pineapple);
            else if (pick < 0.65) site.Melon();
            else site.Ball(site.OneOf(0xFF8A1E, 0xFF9E2A, 0xE8485A, 0x9A48C8), 0, 0.3, 6);
        }

        /// <summary>A mound of radius 1.</summary>
        public void FruitHeap(int fruits)
        {
            site.Ball(Peel.Dark, 0, (0.85, 0.7, 0.85));
            for (int i = 0; i < fruits; i++)
            {
                // Falls from 1 at the top towards 0.12; with 14 fruits the last one has 0.18. The
                // scale shrinks with the square root of the count, 0.72 for 14, so that more
                // fruits still cover about the same mound. With no fruits only the ball is left.
                double high = 1 - 0.88 * i / fruits;
                site.At(Plan.Polar(i * Plan.GoldenAngle, 0.9 * Arch(high), 0.75 * high),
                    site.Fruit, i * Plan.GoldenAngle + 180 + site.Jitter(40), 2.7 / Math.Sqrt(fruits));
            }
        }

        public void Fish()
        {
            var scales = ((Paint)0xFFF0E0).To(site.OneOf(0xFF7A3C, 0xFF6A88, 0xFFC030)) with { Shine = -0.2f };
            site.Ball(scales, 0, (0.42, 0.24, 0.12)).Plate(scales, [(0.3, 0), (0.66, 0.24), (0.56, 0), (0.66, -0.24)], 0.05);
            // One ball makes both eyes: it reaches 0.12 to either side of the middle, where the
            // body is only about 0.095 thick.
            site.Plate(scales, [(-0.15, 0.2), (0.12, 0.36), (0.2, 0.16)], 0.04).Ball(Stuff.Ink, (-0.24, 0.05, 0), (0.05, 0.05, 0.12), 4);
        }

        public void Ham() => site.At(0, () => site
            .Lathe(Paint.Glow(0xD85A40, 0.2f).To(0xF09060), [(0.2, -0.42), (0.33, -0.28), (0.3, 0), (0.1, 0.3)], 7)
            .Rod(Stuff.Ivory, (0, 0.25, 0), (0, 0.52, 0), 0.06).Both(() => site.Ball(Stuff.Ivory, (0.06, 0.55, 0), 0.085, 4)), roll: -50);
    }
}
