using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>Small things that heroes and monsters have in common. Unless they take a place, they stand upright in the origin.</summary>
static class Ornaments
{
    extension(Sculptor s)
    {
        /// <summary>Also a feather or a tuft of fur. Its tip curls forward by <paramref name="curl"/>.</summary>
        public Sculptor Leaf(Paint paint, double length, double width, double curl = 0) =>
            s.Tube(paint, [(0, 0, 0, width * 0.45), (0, length * 0.5, curl * 0.2, width), (0, length, curl, 0)], flat: 0.3);

        /// <summary>Leaves all round, hanging from a ring and standing off by <paramref name="flare"/> degrees.</summary>
        public Sculptor Fringe(Paint paint, int count, double radius, double y, Dot leaf, double flare, double start = 0) =>
            s.Around(count, _ => s.At((0, y, radius), () => s.Leaf(paint, leaf.Y, leaf.X, leaf.Y * 0.15), pitch: 180 - flare), start);

        public Sculptor Flame(Spot at, double height) => s.At(at, () =>
        {
            s.Tube(Fire, [(0, 0, 0, 12), (0, 20, 0, 28), (5, 52, -3, 19), (-4, 78, -6, 8), (3, 100, -10, 0)]);
            s.Both(() => s.Tube(Fire, [(8, 8, 0, 12), (28, 34, -3, 12), (29, 64, -6, 0)]));
        }, scale: height / 100);

        /// <summary>A left hand, hanging from the wrist.</summary>
        public Sculptor Fist(Paint paint, double size)
        {
            s.Ball(paint, (0, -0.8 * size, 0.1 * size), (0.95 * size, 1.08 * size, 1.05 * size), 2.4);
            void Thumb() => s.Ball(paint, (-0.55 * size, -0.55 * size, 0.9 * size), (0.42 * size, 0.55 * size, 0.42 * size));
            return size < 10 ? s.Finely(Thumb) : s.At(0, Thumb);
        }

        public Sculptor Crystal(Paint paint, double height, double radius) =>
            s.Lathe(paint, [(radius * 0.55, 0), (radius, height * 0.55), (0, height)], facets: 5);

        /// <summary>A handle or pole between two heights.</summary>
        public Sculptor Shaft(Paint paint, double bottom, double top, double radius = 2.6) =>
            s.Tube(paint, [(0, bottom, 0, radius), (0, top, 0, radius)]);

        /// <summary>Hair plaited through the given places, with a tie before its tassel.</summary>
        public Sculptor Braid(Paint hair, Paint tie, Spot from, Spot to, double radius, int links = 4)
        {
            var step = (to.Cm - from.Cm) / links;
            for (int i = 0; i < links; i++)
            {
                double size = radius * (1 - 0.07 * i);
                s.At(from.Cm + step * i, () => s.Ball(hair, 0, (size, size * 1.15, size * 0.9)), roll: i % 2 == 0 ? 28 : -28);
            }
            s.At(to.Cm - step * 0.35f, () => s.Band(tie, radius * 0.6, 0, radius * 0.5));
            Knot Tassel(float along, double thickness) => new(to.Cm + step * along, (float)(radius * thickness));
            return s.Tube(hair, [Tassel(-0.4f, 0.3), Tassel(0.3f, 0.75), Tassel(1.2f, 0)]);
        }

        /// <summary>Two round glasses on a face, <paramref name="at"/> being the middle of the left one.</summary>
        public Sculptor Goggles(Paint rim, Paint glass, Spot at, double radius, double pitch = 0) => s.Both(() => s.At(at, () =>
        {
            s.Band(rim, radius, 0, radius * 0.9);
            s.Ball(glass, (0, radius * 0.42, 0), (radius * 0.76, radius * 0.25, radius * 0.76));
        }, pitch: 90 + pitch, yaw: 14));
    }
}
