/*
 * Builds trees, crystals, crags and a snowman out of snow, ice and slate, as extension methods on
 * Site. Pine stacks pairs of cones from Skirt, and FestiveTree dresses a Pine with baubles, halos
 * and a Star. Crystals groups several calls to Crystal, and Snowman borrows Mitten for its hands.
 * The public paints are shared with other scenery, so a change to one of them shows beyond these
 * models.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas.Props;

/// <summary>Things of snow and ice.</summary>
static class Winter
{
    public static readonly Paint Snow = ((Paint)0xC4D8F4).To(0xF0F6FF), Ice = Paint.Glow(0x2890C8, 0.14f).To(0xA8ECF4);
    public static readonly Stone Slate = new(Paint.Rough(0x98A0BC) with { Brush = 1 }, 0x7884A8);

    static readonly Paint Needles = ((Paint)0x124850).To(0x2A7A6A);

    extension(Site site)
    {
        /// <summary>Skirts of needles, each under a smaller one of snow.</summary>
        public void Pine(int tiers, int boughs)
        {
            // Height is the tip of the needles only with five tiers: 0.55 + 2.75 + 1.3 = 4.6.
            // Three tiers are each taller and end at about 5.0.
            const double Height = 4.6, Reach = 1.5, Foot = 0.55;
            site.Rod(Camp.Timber.Dark, (0, -0.5, 0), (0, 1, 0), 0.2);
            for (int tier = 0; tier < tiers; tier++)
            {
                // The cast keeps the division from giving 0 for every tier. Each skirt is 1.6 tier
                // heights tall but the next starts only 0.85 higher, so they overlap and hide the
                // stem.
                double share = tier / (double)tiers, radius = Reach * (1 - 0.8 * share), tall = (Height - Foot) / tiers * 1.6;
                site.At((0, Foot + (Height - Foot) * share * 0.85, 0), () =>
                {
                    site.Skirt(Needles, boughs, radius, 0, tall);
                    // Where the snow's hem lies, at 0.24 of the height, the needles have narrowed
                    // to 0.76 of the radius. At 0.84 the snow stays just outside them and leaves a
                    // green fringe below.
                    site.Skirt(Snow, boughs, radius * 0.84, tall * 0.24, tall * 1.05);
                }, site.Between(0, 360), roll: site.Jitter(3));
            }
        }

        public void Drift() => site.Ball(Snow, 0, (1, 0.42, 0.7)).Ball(Snow, (site.Jitter(0.9), 0, 0.3), (0.7, 0.55, 0.6), 6);

        /// <summary>A pointed crystal, 1 tall.</summary>
        public void Crystal(Paint paint, double girth = 0.17) =>
            site.At(0, () => site.Prism(paint, [(girth * 0.75, -0.1), (girth, 0.72), (0, 1)], 5), site.Between(0, 72));

        public void Crystals(Paint paint)
        {
            site.At(0, () => site.Crystal(paint), roll: site.Jitter(8));
            // Four small crystals lean around the upright one; the ring's random start covers the
            // 90 degrees between two of them.
            site.Around(4, 0.13, () => site.At(0, () => site.Crystal(paint), scale: site.Between(0.4, 0.7), pitch: site.Between(18, 42)),
                site.Between(0, 90));
        }

        /// <summary>They hang in a row along x.</summary>
        public void Icicles(Paint paint, double width, double longest)
        {
            // The step is twice the radius at the root, so neighbours just touch. A width of 1.34
            // with a longest of 0.26 gives 20 icicles. The longest must be above 0, or x would
            // never reach the end.
            for (double x = -width / 2; x <= width / 2; x += longest * 0.26)
                site.At((x, 0, site.Jitter(0.1)),
                    () => site.Prism(paint, [(0, -site.Between(0.35, 1) * longest), (longest * 0.13, 0.1)], 4));
        }

        /// <summary>A crag of radius 1 under a cap of snow.</summary>
        public void Crag(double height) => site
            .Rock(site.Tone(Slate), 0, (1, height, 0.9), 7).Ball(Snow.Pale, (0, height * 0.84, 0), (0.82, 0.1 + height * 0.17, 0.75));

        /// <summary>A mountain of radius 1.</summary>
        public void Peak(Paint rock) => site.Add(rock.To(Snow.Pale.Pale), mesh => mesh.Grid(9, 3, (u, v) =>
            Plan.Polar(u * 360 + site.Jitter(12), (1 - v) * site.Between(0.7, 1.15), v * 0.9 - 0.1 + (1 - v) * site.Jitter(0.08)),
                10, closed: false));

        public void Snowman(Paint scarf)
        {
            // The balls overlap, and the lowest reaches 0.13 below the ground so that it does not
            // seem to hover.
            site.Ball(Snow, (0, 0.45, 0), (0.66, 0.58, 0.66), 9).Ball(Snow, (0, 1.2, 0), 0.46, 8).Ball(Snow, (0, 1.82, 0), 0.35, 8);
            // The scarf's ring, from 1.48 to 1.64, covers the seam between chest and head; the bar
            // is its loose end in front.
            site.Lathe(scarf, [(0.38, 1.48), (0.32, 1.64)]).Bar(scarf, (0.2, 1.28, -0.43), (0.18, 0.5, 0.06));
            site.Lathe(Stuff.Ink.Pale.Dark, [(0.42, 2.06), (0.42, 2.1), (0.24, 2.11), (0.27, 2.5)])
                .Tube(0xFF7A1F, [(0, 1.82, -0.3, 0.07), (0, 1.8, -0.72, 0.01)]);
            // Mirrored for the other eye, arm and hand. A mitten hangs down from its cuff, so the
            // roll of 130 raises its fingers.
            site.Both(() => site.Ball(Stuff.Ink, (0.13, 1.93, -0.3), 0.05, 4).Rod(Camp.Timber, (0.4, 1.3, 0), (1.05, 1.7, 0), 0.03)
                .At((1, 1.62, 0), () => site.Mitten(scarf), roll: 130));
        }

        /// <summary>A pine full of lights, under a star.</summary>
        public void FestiveTree(params Paint[] lights) => site.At((0, -0.8, -1), () =>
        {
            const int Baubles = 26;
            site.At(0, () => site.Pine(5, 7), scale: 1.15).At((0, 5, -0.2), () => site.Star(Paint.Glow(0xFFD040), 5), scale: 0.6)
                .Halo(0xFFC040, (0, 5, -0.4), 1.5).Lamp(0xFFB060, (0, 2, -3), 6, 2);
            for (int i = 0; i < Baubles; i++)
            {
                // The power crowds the baubles towards the foot, where the tree is wider. The half
                // step keeps them off both ends: high runs from 0.006 to 0.975.
                double high = Math.Pow((i + 0.5) / Baubles, 1.3);
                // The remainder is taken before 80 is added, so the angles stay from 80 to 279 and
                // leave the far side bare. They go 80, 157, 234, 111, and since 77 and 200 share
                // no factor, no angle comes twice.
                var at = Plan.Polar(80 + i * 77 % 200, 1.75 - 1.3 * high, 0.9 + 3.4 * high);
                // The lights repeat in order. There must be at least one, as a remainder by zero
                // throws.
                var light = lights[i % lights.Length];
                // Only the colour comes from the light; the glow of 0.6 is the same for all
                // baubles.
                site.Ball(Paint.Glow(0xFFFFFF, 0.6f) with { Color = light.Color }, at, 0.19, 5);
                if (i % 3 == 0) site.Halo(light, at, 0.7, 0.4);
            }
        }, scale: 0.95);

        /// <summary>Of radius 1; it faces the front.</summary>
        public void Star(Paint paint, int points) => site.Add(paint, mesh => mesh.Plate(Curves.Star(points, 1, 0.43f), 0.25f));

        /// <summary>Hangs by its cuff.</summary>
        public void Mitten(Paint wool) => site
            .Plate(wool, [(0.11, -0.08), (0.15, -0.36), (0.08, -0.47), (-0.06, -0.47), (-0.12, -0.32), (-0.24, -0.32),
                (-0.25, -0.22), (-0.11, -0.08)], 0.07)
            .Bar(Stuff.White, (0, -0.05, 0), (0.28, 0.12, 0.1));

        /// <summary>Something put on ice, in a block of size 1.</summary>
        public void Frozen(Action food) => site
            .At((0, 0.52, 0), food, scale: 0.78, roll: site.Jitter(20))
            .MadeOf(Material.Backdrop,
                () => site.Box(Paint.Glow(0x48B0F0, 0.3f).To(0xC8F8FF), (0, 0.5, 0), (1.2, 1, 0.75), 0.08), opacity: 0.3f)
            .Ball(Snow, (0, 1, 0), (0.55, 0.1, 0.36), 6);

        void Skirt(Paint paint, int boughs, double radius, double hem, double top) =>
            site.Add(paint, mesh => mesh.Grid(boughs * 2, 1, (u, v) =>
            {
                // Odd columns are drawn in and lifted, which cuts the hem into boughs. Rounding
                // absorbs the error in u, and the doubled count is even, so the last column
                // matches the first and the seam closes.
                bool notch = (int)Math.Round(u * boughs * 2) % 2 == 1;
                return v > 0 ? (Xyz)(0, top, 0) : Plan.Polar(u * 360, radius * (notch ? 0.74 : 1), hem + (notch ? radius * 0.14 : 0));
            }, 100, closed: false));
    }
}
