using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

// Toadstool Glade: the same forest further in and at nightfall, where the way leads through an arch between toadstools as tall as trees.
public static partial class Clearing
{
    public static readonly Arena Glade = new("jungle-glade", SculptGlade)
    {
        Lighting = new()
        {
            SunDirection = new(0.6f, 0.7f, -0.4f), Sun = new(0.72f, 0.66f, 0.62f), Rim = new(0.6f, 1.1f, 0.95f),
            Dapples = 0.6f, Limelight = 0.45f,
            AmbientSky = new(0.16f, 0.25f, 0.46f), AmbientEquator = new(0.2f, 0.25f, 0.4f), Earth = Hex(0x58705C),
            Fog = Hex(0x306484), FogTowardsSun = Hex(0x487C98), FogStart = 17, FogEnd = 75, Sky = new(Hex(0x202858)),
        },
        PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
    };

    static void SculptGlade(Site site)
    {
        Land(site, pondBearing: -Plan.LandmarkStep);
        site.Pave(Tile.Shards(1.7, PlazaRadius, seed: 7), at => site.Chance(Ramp(at.Radius, 3.5, 8)) ? null : site.Tone(Paving),
            joint: 0.07, worn: 0.04);
        site.PitchCamp(0xE8A030, Crag);
        site.Stand(0, Plan.LandmarkZ - 0.5, () => site.Tall(() => Archway(site)), room: 3);
        site.Landmarks(() => FallenIdol(site), () => Waterfall(site), () => site.At(0, () => ToadstoolHouse(site), scale: 0.85),
            () => TreeHouse(site));
        foreach (var (bearing, radius, size) in ((double, double, double)[])
            [(19, 13.5, 4.6), (-16, 15.5, 5.4), (30, 10.6, 2.4), (-21, 10, 1.7), (88, 11.5, 4.2), (-90, 11.5, 3.6),
                (150, 10, 1.8), (-150, 10, 2)])
            site.Stand(bearing, radius, () => site.Tall(() => GlowingToadstool(site)), size, room: 1.4);
        Forest(site, -36, 36, -94, 96, -146, 144);
        Undergrowth(site);
        var fireflies = new Weather(Hex(0xD8FF70), site.Count(90), 0.06f, 0.1f);
        site.Air(batch => Ambience.Drift(batch, fireflies));
    }

    static void Archway(Site site)
    {
        const double Radius = 2.5, Spring = 1.9;
        site.Coated(Mossy, () => site
            .At((0, Spring, 0),
                () => site.Fan(9, 170, _ => site.Box(site.Tone(Crag), (0, Radius, site.Jitter(0.08)), (0.98, 0.9, 1.2), 0.12)))
            .Both(() => site.At((Radius, 0, 0), () => site.Wall(Crag, (1, 0.8, 1.3), 2))), 0.8f);
        site.At((-1.4, Spring + Radius, -0.65), () => site.Ivy(1.3, 1.5)).At((2.2, Spring + 1.4, -0.65), () => site.Ivy(0.9, 2.2))
            .At((0, Spring + Radius - 0.5, -0.3), site.Lantern, scale: 1.6).Halo(0x60E0D0, (0, 1.4, 3), 3.2, 0.35);
    }

    static void ToadstoolHouse(Site site)
    {
        var spots = Paint.Glow(0xFFF0D0, 0.4f);
        site.Lathe(0xF1E6C8, [(1.7, -0.5), (1.9, 0.8), (1.6, 2.2), (1.3, 3.2)], 10).Lathe(Camp.Candlelight, [(1.3, 2.9), (2.8, 3.15)], 12)
            .Lathe(Paint.Glow(0xD83838, 0.15f).To(0xFF7848), [(3, 3.05), (2.8, 3.8), (1.8, 4.7), (0, 5.1)], 12)
            .Around(9, 2.72, () => site.Ball(spots, (0, 3.7, 0), (0.4, 0.36, 0.2), 6))
            .Around(6, 1.95, () => site.Ball(spots, (0, 4.42, 0), (0.42, 0.22, 0.32), 6), 20);
        site.Ball(Camp.Timber, (0, 0.6, -1.7), (0.65, 1.1, 0.3)).At((0, 2.3, -1.62), site.Window, scale: 0.8).Both(() => site
            .At((1.25, 1.5, -1.32), site.Window, yaw: -42, scale: 0.8).At((2.4, 3.05, -1.2), site.Lantern, scale: 1.4));
    }

    static void GlowingToadstool(Site site)
    {
        var cap = site.OneOf(0x5858B8, 0x9048A0, 0x307C9C);
        var gills = Paint.Glow(0x70E8D0, 0.35f);
        site.At(0, () => site
            .Lathe(0xC0C8C0, [(0.16, -0.05), (0.1, 0.3), (0.085, 0.8)]).Lathe(gills, [(0.085, 0.72), (0.46, 0.8)], 12)
            .Lathe(cap.To(cap.Pale), [(0.5, 0.78), (0.46, 0.92), (0.3, 1.06), (0, 1.12)], 12)
            .Around(7, 0.38, () => site.Ball(gills, (0, 0.98, 0), (0.06, 0.04, 0.05), 5)), pitch: site.Between(2, 9), roll: site.Jitter(8));
        site.Lamp(gills, (0, 0.5, -0.3), 1.5, 1.2).Halo(gills, (0, 0.7, 0), 0.6, 0.25);
    }
}
