using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Arenas.Props;

/// <summary>A kind of stone: no two blocks have quite the same tone.</summary>
readonly record struct Stone(Paint Warm, Paint Cool)
{
    public static readonly Stone Sand = new(Paint.Rough(0xD8BE8C) with { Brush = 0.7f }, 0xA8A68E);
}

/// <summary>Things of cut stone.</summary>
static class Masonry
{
    extension(Site site)
    {
        public Paint Tone(Stone stone) => site.Blend(stone.Warm, stone.Cool);

        /// <summary>Blocks along x, centred on the origin, as many high in each column as <paramref name="heights"/> says.</summary>
        public void Wall(Stone stone, Xyz block, params int[] heights)
        {
            var size = block.Metres;
            foreach (var (column, height) in heights.Index())
                for (int row = 0; row < height; row++)
                {
                    Xyz middle =
                        ((column - (heights.Length - 1) / 2.0 + (row % 2 - 0.5) * 0.12) * size.X, (row + 0.5) * size.Y, site.Jitter(0.06));
                    site.Box(site.Tone(stone), middle, size, 0.08);
                }
        }

        /// <summary>Stacked drums on a plinth.</summary>
        public void Pillar(Stone stone, int drums)
        {
            const double Drum = 0.85, Plinth = 0.35, Radius = 0.5;
            site.Box(site.Tone(stone), (0, 0.05, 0), (1.4, 0.6, 1.4));
            for (int i = 0; i < drums; i++)
                site.At((site.Jitter(0.04), Plinth + i * Drum, site.Jitter(0.04)), () => site.Prism(site.Tone(stone),
                    [(Radius, 0), (Radius, Drum - 0.07), (Radius - 0.07, Drum)], 8), site.Jitter(12), roll: site.Jitter(1.5));
        }

        public void Brazier(Stone stone)
        {
            site.Prism(site.Tone(stone), [(0.5, -0.2), (0.48, 0.16), (0.26, 0.26), (0.2, 0.8), (0.3, 0.9)]);
            site.At((0, 0.88, 0), site.FireBowl);
        }

        public void FireBowl() => site
            .Lathe(Stuff.Brass.Dark.To(Stuff.Gold), [(0.18, 0), (0.44, 0.17), (0.52, 0.38), (0.42, 0.38), (0.3, 0.25)])
            .Ball(Stuff.Lava, (0, 0.3, 0), (0.38, 0.1, 0.38), 5)
            .Flame((0, 0.34, 0), 0.5);

        /// <summary>A stair up a stepped altar, to a great fire.</summary>
        public void Beacon(Stone stone, Paint trim)
        {
            const double Rise = 0.8;
            for (int tier = 0; tier < 4; tier++)
            {
                double width = 5.6 - tier * 1.1;
                site.Box(site.Tone(stone), (0, (tier + 0.2) * Rise - 0.3, 0.6), (width, Rise + 0.6, width), 0.1)
                    .Bar(trim, (0, (tier + 0.5) * Rise, 0.6), (width + 0.08, 0.16, width + 0.08));
            }
            for (int step = 0; step < 8; step++) site.Bar(stone.Warm.Pale, (0, step * Rise / 2 - 0.3, step * 0.275 - 2.3), (1.4, 0.6, 0.8));
            site.At((0, 3.4 * Rise + 0.2, 0.6), site.FireBowl, scale: 2.3)
                .Both(() => site.At((2.3, 0.55, -1.9), site.FireBowl, scale: 1.1));
        }

        public void Boulder(Stone stone) => site
            .Rock(site.Tone(stone), 0, (1, site.Between(0.7, 1), 0.85))
            .Rock(site.Tone(stone), (site.Chance(0.5) ? 1 : -1, 0, -0.5), (0.45, 0.36, 0.4), 5);

        /// <summary>A sun with rays, let into the middle of a floor.</summary>
        public void Medallion(Paint ground, Paint inlay, double radius) => site.Flat(() =>
        {
            site.Slab(ground, new(Curves.Ellipse((float)radius, (float)radius, 24)), Plan.PavingTop, 0);
            site.Band(inlay, [(radius * 0.9, Plan.PavingTop + 0.008), (radius * 0.83, Plan.PavingTop + 0.008)], 24);
            site.Slab(inlay, new(Curves.Star(10, (float)radius * 0.78f, (float)radius * 0.42f)), Plan.PavingTop + 0.02, 0);
        });

        /// <summary>An ape's face, 6 wide, from the upper lip at the origin to the brow.</summary>
        public void ApeFace(Stone stone, Paint eyes)
        {
            site.Box(site.Tone(stone), (0, 1.35, 0.5), (5.6, 2.5, 2.2), 0.35);
            site.Box(stone.Warm, (0, 0.4, -0.6), (4.2, 0.95, 1.2), 0.3).Box(stone.Warm.Pale, (0, 1.05, -0.95), (1.2, 0.6, 0.7), 0.2);
            site.Both(() =>
            {
                site.Ball(Stuff.Ink, (0.26, 1, -1.28), (0.14, 0.11, 0.06), 5);
                site.Box(Stuff.Ink, (1.4, 1.5, -0.6), (1.25, 0.8, 0.1), 0.04).Ball(eyes, (1.35, 1.48, -0.66), (0.34, 0.3, 0.12))
                    .Halo(eyes, (1.35, 1.48, -0.8), 0.9);
                site.At((1.3, 2.05, -0.75), () => site.Box(stone.Warm, 0, (2.2, 0.5, 0.7), 0.12), roll: 13);
                site.At((3.2, 1.4, 0.2),
                    () => site.Prism(site.Tone(stone), [(0.95, 0), (0.95, 0.45), (0.65, 0.5), (0.5, 0.25)], 8), pitch: -90);
                site.Box(Stuff.Ivory, (0.36, -0.2, -0.8), (0.64, 0.5, 0.3))
                    .Tube(Stuff.Ivory, [(1.3, 0.1, -0.8, 0.32), (1.34, -0.45, -0.9, 0.24), (1.22, -1, -0.85, 0.02)]);
            });
        }
    }
}
