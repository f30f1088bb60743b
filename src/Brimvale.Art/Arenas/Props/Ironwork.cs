using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Arenas.Props;

/// <summary>The tools of mine and forge.</summary>
static class Ironwork
{
    public static readonly Paint Iron = Paint.Metal(0x5C5C78, 0.7f) with { Brush = 0.6f }, Brass = Stuff.Brass with { Brush = 0.4f };
    public static readonly Paint Embers = Paint.Glow(0xFF5A10, 0.7f).To(0xFFC838);

    extension(Site site)
    {
        public void Anvil() => site
            .Prism(Iron, [(0.55, 0), (0.52, 0.14), (0.25, 0.3), (0.3, 0.55)], 4).Box(Iron.Pale, (0, 0.68, 0), (1, 0.3, 0.46))
            .Tube(Iron.Pale, [(0.45, 0.68, 0, 0.17), (1, 0.78, 0, 0.02)]).Bar(Embers, (-0.1, 0.88, 0), (0.5, 0.1, 0.18))
            .Halo(0xFF7018, (-0.1, 0.9, 0), 0.55);

        /// <summary>It runs along x.</summary>
        public void Cart(Paint load)
        {
            site.At((0, 0.3, 0), () => site.Plate(Paint.Rough(0xA85A3C), [(-0.55, 0), (0.55, 0), (0.75, 0.7), (-0.75, 0.7)], 0.85))
                .Box(Iron, (0, 1, 0), (1.6, 0.14, 0.98), 0.04);
            site.Both(() => site.Rod(Iron, (0.38, 0.3, -0.52), (0.38, 0.3, 0.52), 0.24, 8)
                .Rod(Brass, (0.38, 0.3, -0.56), (0.38, 0.3, 0.56), 0.08));
            for (int i = -1; i <= 1; i++) site.Rock(load, (i * 0.42, 1.08, site.Jitter(0.1)), (0.34, site.Between(0.25, 0.45), 0.34), 5);
        }

        /// <summary>Rails round the fight from one bearing to another.</summary>
        public void Track(double radius, double from, double to)
        {
            const double Gauge = 0.42, Step = 4.5;
            for (double bearing = from; bearing < to; bearing += Step)
            {
                site.At(Plan.Polar(bearing + Step / 2, radius),
                    () => site.Bar(Camp.Timber, (0, 0.04, 0), (0.24, 0.1, 1.25)), bearing + site.Jitter(5));
                foreach (double rail in (double[])[radius - Gauge, radius + Gauge])
                    site.Rod(Iron.Pale, Plan.Polar(bearing, rail, 0.13), Plan.Polar(bearing + Step, rail, 0.13), 0.055);
            }
        }

        public void Chain(Xyz from, Xyz to, double link, double sag = 0)
        {
            Vector3 Along(double t) => Vector3.Lerp(from, to, (float)t) + (Xyz)(0, -sag * 4 * t * (1 - t), 0);
            int links = (int)Math.Round(Vector3.Distance(from, to) / link);
            for (int i = 0; i < links; i++)
            {
                var middle = Along((i + 0.5) / links);
                var run = Along((i + 1.0) / links) - Along((double)i / links);
                double pitch = double.RadiansToDegrees(Math.Atan2(-run.Y, run.Radius));
                site.At(middle, site.Link, run.Bearing, run.Length(), pitch, roll: 45 + i * 90);
            }
        }

        /// <summary>A cogwheel of radius 1 that faces the front.</summary>
        public void Gear(Paint metal, int teeth = 10) => site.At(0, () => site
            .Band(metal, [(0.6, -0.1), (0.85, -0.1), (0.85, 0.1), (0.6, 0.1), (0.6, -0.1)], 12).Prism(metal, [(0.24, -0.16), (0.24, 0.16)])
            .Around(teeth, 0.92, () => site.Bar(metal, 0, (0.26, 0.19, 0.24)))
            .Around(5, 0.4, () => site.Bar(metal, 0, (0.14, 0.12, 0.5))), pitch: -90);

        /// <summary>A pot of radius 1 with something molten in it.</summary>
        public void Crucible() => site
            .Lathe(Iron, [(0.5, 0), (0.95, 0.4), (1, 0.9), (0.88, 1.25)], 10)
            .Band(Brass, [(0.9, 1.15), (1.02, 1.2), (1.02, 1.36), (0.8, 1.36), (0.8, 1.2)], 10)
            .Pool(Volcano.Lava with { Deep = 0xFF8A18 }, 1.3, 0, 0.82).Halo(0xFF8020, (0, 1.5, 0), 1.3, 0.4)
            .Lamp(0xFF8030, (0, 2, 0), 4, 2);

        /// <summary>A ladle as big as a hut, tipped over a mould.</summary>
        public void Smelter(Stone piers) => site
            .At((-0.9, -0.4, 1.2), () => site.Wall(piers, (1.3, 0.8, 2), 3, 2, 2))
            .At((-1.5, 1.5, 1), () => site.Lathe(Stuff.Copper, [(0.6, -0.02), (0.99, 0.38), (1.04, 0.9), (0.92, 1.15)], 10).Crucible(),
                scale: 1.55, roll: -38)
            .At((-0.9, 2.2, -0.7), () => site.Turning(15, () => site.Gear(Iron, 8)), scale: 0.8)
            .At((0.7, 0, 0.4), () => site.Fall(Volcano.Molten, 1.3, 2.7, 1.6), yaw: -50).At((1.9, -0.3, -0.4), site.Crucible)
            .Lamp(0xFFC890, (0, 3, -2.5), 7, 2.5);

        void Link() => site.Add(Iron, mesh => mesh.Grid(6, 3, (u, v) =>
        {
            var wire = Plan.Polar(v * 360 + 90, 0.11);
            return Plan.Polar(u * 360 + 30, 0.27 + wire.X, wire.Z) * new Vector3(1, 1, 2);
        }, 130));
    }
}
