using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Props;

/// <summary>Basalt and lava.</summary>
static class Volcano
{
    public static readonly Stone Basalt = new(Paint.Rough(0x7C687C) with { Brush = 1.1f }, 0x585070);
    public static readonly Liquid Lava = new(0xE83C0C, 0xFFC838, 0.18f), Molten = Lava with { Deep = 0xFF6A14, Crest = 0xFFE070 };

    extension(Site site)
    {
        /// <summary>Lights what is near the lava, and most of all what faces down or sideways.</summary>
        /// <param name="distance">How far a place is from the nearest lava.</param>
        public void LavaLight(Func<Vector3, double> distance, double reach) => site.Light((at, normal) =>
            new Vector3(2.6f, 0.55f, 0.06f) * (MathF.Pow(Ramp(distance(at), reach, -reach * 0.3), 2) * (0.65f - 0.45f * normal.Y)));

        /// <summary>Seven columns, the tallest at the back.</summary>
        public void Columns(double height)
        {
            void Column(double top) => site.Prism(site.Tone(Basalt), [(0.56, -1.6), (0.56, top * 0.3), (0.56, top)]);
            Column(height * 0.85);
            for (int i = 0; i < 6; i++)
                site.At(Plan.Polar(i * 60, 1), () => Column(height * (0.62 + 0.33 * Cos(i * 60) + site.Jitter(0.13))));
        }

        /// <summary>Lava pours out between two cliffs.</summary>
        public void LavaFall(double height) => site.Tall(() => site
            .Fall(Molten, 1.8, height, 1.5)
            .Rock(Basalt.Cool, (0, 0, 1.3), (1.9, height * 1.02, 1.5))
            .Both(() => site.At((2.3, 0, 0.3), () => site.Columns(height * 1.2)))
            .Lamp(0xFF7A20, (0, height / 2, -2), 7, 3).Halo(0xFF7018, (0, 0.5, -1.5), 2.2, 0.55));

        /// <summary>Two rings of cliffs and a ceiling's teeth, which close the view all round.</summary>
        public void Cavern(double radius) => site.Shadowless(() => site
            .Strew(22, (radius, radius + 3), (2, 2.8), () => site.Columns(site.Between(2.5, 5)), girth: 0.5)
            .Strew(22, (radius + 11, radius + 14), (8, 10), () => site.Rock(Basalt.Cool, 0, (0.9, site.Between(2, 3), 0.7)), girth: 0)
            .Strew(26, (radius - 2, radius + 6), (1, 1.7),
                () => site.Prism(Basalt.Cool, [(0, site.Between(6, 9)), (0.9, 12), (2, 20)], 5), girth: 0));

        public void Sparks(int count)
        {
            var sparks = new Weather(Palette.Hex(0xFFA030), site.Count(count), 0.05f, 0.8f);
            site.Air(batch => Ambience.Drift(batch, sparks));
        }
    }
}
