/*
 * Grows plants out of leaves, tubes and balls that are added to a Site. Leaf and Frond are the two
 * building blocks: Bush and Ivy scatter leaves, while Fern and Palm set fronds in rings. Tree adds
 * roots and extra bushes to Trunk, which already carries a crown of its own, and Flower stands in
 * a Tuft. Sizes, angles and colours are drawn from the site as the shapes are made, so two calls
 * seldom give the same plant.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Props;

/// <summary>Everything that grows in the jungle.</summary>
static class Plants
{
    static readonly Paint Deep = 0x175A48, Mid = 0x348E48, Fresh = 0x86C244, Sunny = 0xC4DA52;
    static readonly Paint Bark = Paint.Rough(0x56603A).To(0x8A5E40) with { Brush = 0.9f };

    extension(Site site)
    {
        /// <summary>A ball of radius 1, shingled with leaves and shaded like one round body.</summary>
        public void Bush(int leaves)
        {
            // The dark core fills the gaps between the leaves. Their roots start 0.04 outside it,
            // at 0.92 and 0.8 against its radii of 0.88 and 0.76.
            site.MadeOf(Material.Foliage, () => site.Ball(Deep.Dark.To(Deep), (0, 0.3, 0), (0.88, 0.76, 0.88), 6));
            var count = site.Count(leaves);
            var green = site.Blend(Fresh, site.OneOf(Sunny, 0x48B070)).Color;
            // Leaf area goes with the square of the length, so the total cover stays about the
            // same for any count. 30 leaves are 0.71 long.
            float length = 3.9f / MathF.Sqrt(count);
            for (int i = 0; i < count; i++)
            {
                // Goes down the ball in a spiral: with 30 leaves from 0.99 to -0.32, so the
                // underside stays bare. Light follows the height, and the clamp keeps the jitter
                // from pushing the colour mixes past their ends.
                float high = 1 - 1.35f * (i + 0.3f) / count, light = Math.Clamp(0.35f + 0.6f * high + (float)site.Jitter(0.2), 0, 1);
                var outward = Plan.Polar(i * Plan.GoldenAngle, Arch(high), high);
                var across = Plan.Polar(i * Plan.GoldenAngle + 90 + site.Jitter(25), 1);
                var along = Vector3.Normalize(Vector3.Cross(across, outward) + outward * 0.3f) * length;
                // Pulls the root back by 0.3 of the leaf, so that it overlaps its neighbours like
                // a shingle.
                var root = outward * new Vector3(0.92f, 0.8f, 0.92f) + Vector3.UnitY * 0.3f - along * 0.3f;
                site.Leaf(root, along, across * length * 0.33f, outward + Vector3.UnitY * 0.4f,
                    Deep.Color.Mix(Mid.Color, light * 0.7f), Mid.Color.Mix(green, light));
            }
        }

        public void Leaf(Vector3 root, Vector3 along, Vector3 across, Vector3 facing, Vector3 dark, Vector3 light)
        {
            // Widest at 35% of the length, and 0.7 of that width at 72%. The two corners on the
            // far side are 8% darker, which sets the halves apart although both share one facing.
            var shoulder = root + along * 0.35f;
            var neck = root + along * 0.72f;
            var between = dark.Mix(light, 0.5f);
            site.Flake(facing, 0.025, (root, dark), (shoulder + across, between), (neck + across * 0.7f, light),
                (root + along, light), (neck - across * 0.7f, light * 0.92f), (shoulder - across, between * 0.92f));
        }

        /// <summary>A long leaf that arches away from the origin towards +z.</summary>
        public void Frond(Paint paint, double length, double width, double rise, double droop) => site.Sheet(paint, 2, 4, (x, t) =>
        {
            // In degrees: 0.19 of the width at the root, full width at about 40% of the length,
            // and nothing at the tip. The height below peaks at t = rise / (2 * droop) and ends at
            // rise - droop, both in lengths, and the edges hang lower than the midrib.
            double half = width * Sin(180 * Math.Pow(t * 0.97 + 0.03, 0.8));
            return (x * half, length * (rise * t - droop * t * t) - Math.Abs(x) * half * 0.4, length * t);
        }, sway: 0.04 * length);

        public void Fern(Paint? tips = null)
        {
            var paint = Deep.To(tips ?? site.Blend(Fresh, Mid));
            // The outer five arch over and end at 0.25 of their length. The inner three, at 2.8
            // and 1.4, are still rising when they reach the tip and fill the middle.
            site.Around(5, 0, () => site.Frond(paint, site.Between(0.9, 1.2), 0.2, 1.2, 0.95), site.Between(0, 72));
            site.Around(3, 0, () => site.Frond(paint, site.Between(0.5, 0.7), 0.17, 2.8, 1.4));
        }

        public void Palm() => site.Tall(() =>
        {
            var height = site.Between(4, 5);
            // Drawn once, because the trunk's last point and the crown must meet at the same
            // place.
            var lean = site.Jitter(1);
            site.Tube(Paint.Rough(0x7A5636).To(0xC09A5A),
                [(0, -0.3, 0, 0.3), (lean * 0.2, height * 0.4, -0.1, 0.2), (lean, height, -0.6, 0.15)]);
            site.At((lean, height, -0.6), () =>
            {
                site.Around(3, 0.2, () => site.Ball(0x6A4228, (0, -0.2, 0), 0.17, 5));
                site.Around(6, 0, () => site.Frond(Deep.To(Fresh), site.Between(1.9, 2.4), 0.42, 0.5, 0.95));
                site.Around(4, 0, () => site.Frond(Mid.To(Sunny), site.Between(1.5, 1.9), 0.36, 1.3, 1.05), 20);
            });
        });

        /// <summary>A giant on buttress roots.</summary>
        public void Tree() => site.Tall(() =>
        {
            site.Around(5, 0, () => site.Tube(
                Bark, [(0, 2.2, 0.35, 0.25), (0, 0.7, 0.85, 0.34), (site.Jitter(0.4), -0.2, site.Between(1.8, 2.4), 0.14)], 4));
            site.Trunk(leaves: 40);
            site.Around(3, 2.3, () => site.At((0, site.Between(7, 8.2), 0), () => site.Bush(30), scale: 2.2), site.Between(0, 120));
        });

        /// <summary>A tree as far as the haze lets it show.</summary>
        public void Trunk(int leaves)
        {
            // The trunk bends out by lean and comes back to 0.6 of it. The crown uses the same 0.6
            // and starts 0.4 below the trunk's end, which hides the cut top.
            double lean = site.Jitter(0.7);
            site.Tube(Bark, [(0, -0.5, 0, 0.95), (lean * 0.3, 2.5, 0, 0.68), (lean, 6, 0, 0.58), (lean * 0.6, 9, 0, 0.6)], 7);
            site.At((lean * 0.6, 8.6, 0), () => site.Bush(leaves), scale: 3.3);
        }

        /// <summary>A tree's crown from far above or far away.</summary>
        public void Treetop() => site.MadeOf(Material.Foliage, () =>
        {
            var paint = Deep.To(site.Blend(Mid, Fresh));
            site.Ball(paint, (0, 0.25, 0), (0.8, 0.65, 0.8), 6)
                .Around(2, 0.65, () => site.Ball(paint, 0, (0.6, 0.5, 0.6), 5), site.Between(0, 180));
        });

        /// <summary>Blades that are lit like the ground, so that they melt into it.</summary>
        public void Tuft() => site.Around(4, 0.1, () => site.Flake((0, 1, 0), 0.02,
            ((-0.16, -0.1, 0), Palette.GrassDark), ((0.16, -0.1, 0), Palette.GrassDark),
            ((site.Jitter(0.3), site.Between(0.7, 1.2), 0.5), Fresh.Color)));

        public void Flower()
        {
            // Picked outside the ring, so that the five petals match.
            var petals = site.OneOf(0xFF6FA0, 0xFFF2D8, 0xFFA63A, 0xC890FF).Color;
            site.Tuft();
            site.At((0, 0.9, 0), () => site.Around(5, 0, () => site.Flake((0, 1, 0), 0.02,
                (0, Palette.Gold), ((0.26, 0.12, 0.42), petals), ((0, 0.14, 0.62), petals), ((-0.26, 0.12, 0.42), petals))),
                    pitch: site.Jitter(25));
        }

        public void Toadstool()
        {
            site.Lathe(0xF1E6C8, [(0.2, -0.1), (0.13, 0.6)], 5)
                .Lathe(((Paint)0xE8562E).To(0xFF9A48), [(0.52, 0.52), (0.44, 0.76), (0.2, 0.92), (0, 0.94)]);
            // At 0.33 from the axis the cap's slope is 0.83 high, so the spots sit half sunk in
            // it. A change to the profile above must move them too.
            site.Around(4, 0.33, () => site.Ball(0xFFF6E0, (0, 0.83, 0), (0.09, 0.05, 0.09), 4));
        }

        /// <summary>Leaves that trail down a wall from the origin.</summary>
        public void Ivy(double width, double fall)
        {
            // Seven leaves to a square unit before the site has its say: 2 by 1.5 asks for 21.
            for (int i = site.Count(width * fall * 7); i > 0; i--)
            {
                double x = site.Jitter(0.5);
                // The power gathers leaves near the top: a draw of 0.5 falls only 0.35 of the way.
                // The last factor shortens the fall towards the sides, to half at x = 0.5.
                Xyz root = (x * width, -Math.Pow(site.Between(0, 1), 1.5) * fall * (1 - Math.Abs(x)), -0.03);
                site.Leaf(root, (Xyz)(site.Jitter(0.15), -0.4, -0.1), (Xyz)(0.17, 0, 0), (Xyz)(0, 1, -0.6),
                    Deep.Color, site.Blend(Mid, Fresh).Color);
            }
        }
    }
}
