using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

// Mitten Hamlet: beyond the pass and at sundown, a swept square among cabins, with a gate full of washing ahead.
static partial class MittenPass
{
    public static readonly Arena Hamlet = new("frost-hamlet", SculptHamlet)
    {
        Lighting = new()
        {
            SunDirection = new(-0.75f, 0.5f, -0.3f), Sun = new(0.8f, 0.52f, 0.4f), Rim = new(1.1f, 0.8f, 0.7f), Limelight = 0.45f,
            AmbientSky = new(0.2f, 0.25f, 0.5f), AmbientEquator = new(0.26f, 0.27f, 0.48f), AmbientGround = new(0.28f, 0.28f, 0.42f),
            Fog = Hex(0x8078B8), FogTowardsSun = Hex(0xD898A8), FogStart = 18, FogEnd = 110, Sky = new(Hex(0x303478)),
        },
        PostProcessing = new(Glow: 0.4f),
    };

    static void SculptHamlet(Site site)
    {
        Land(site);
        site.Stain = at => Hex(0xA8B0C0).Mix(White, Ramp(at.Radius + 3 * at.Blotch(3), 5, PondRadius + 2));
        site.Flat(() => site.Band(0x8490B0, [(PondRadius, Plan.GroundLevel + 0.02), (0, Plan.GroundLevel + 0.02)]))
            .Medallion(Winter.Slate.Cool, Winter.Slate.Warm, 1.17);
        site.Pave(Tile.Rings(1.3, 1.2, 2.4, 3.6, 4.8, 6, PondRadius), _ => site.Tone(Winter.Slate), worn: 0.03);
        site.PitchCamp(0x38B8A0, Winter.Slate);
        site.Stand(0, Plan.LandmarkZ - 1.5, () => site.Tall(() => Gate(site)), room: 3);
        site.Landmarks(() => SnowGiant(site, Wools[3]), () => site.FestiveTree(Wools),
            () => site.At((0, -0.5, 0), () => Windmill(site), scale: 0.9),
            () => site.Beacon(Winter.Slate, Winter.Snow));
        foreach (double bearing in (double[])[27, -26, 90, -90])
            site.Stand(bearing, site.Between(13, 14), () => site.Tall(() => Cabin(site)), site.Between(1, 1.2),
                room: 3.6, yaw: site.Jitter(16));
        site.Stand(40, 10, () => site.Tall(() => site.Snowman(Wools[0])), room: 1.4).Stand(-41, 9.6, site.Supplies, room: 1.5);
        site.Pair(82, 9.6, site.LanternPost).Pair(152, 9.6, site.LanternPost);
        Slopes(site);
    }

    internal static void Windmill(Site site)
    {
        int next = 0;
        site.Prism(site.Tone(Winter.Slate), [(2.1, -0.5), (1.95, 0.9)], 8).Prism(0xB84840, [(1.85, 0.9), (1.3, 3.9)], 8)
            .Lathe(Winter.Snow, [(1.7, 3.8), (1.3, 4.6), (0, 5.3)]).At((0, 1.5, -1.7), () => Window(site))
            .Ball(Camp.Timber, (0, 3.3, -2), 0.3).Lamp(0xFFC080, (0, 3, -4), 6, 1.5);
        site.At((0, 3.3, -1.95), () => site.Turning(14, () => site.Fan(4, 270, _ => site
            .Bar(Camp.Timber, (0, 1.3, 0), (0.14, 2.6, 0.14)).Bar(Wools[next++], (0.42, 1.65, 0), (0.75, 1.8, 0.06)))));
    }

    internal static void Gate(Site site)
    {
        const double HalfWidth = 2.3, Beam = 3.7;
        site.Box(Camp.Timber, (0, Beam, 0), (5.8, 0.4, 0.45)).Both(() => site
            .Box(Camp.Timber, (HalfWidth, Beam / 2, 0), (0.45, Beam, 0.45))
            .At((HalfWidth + 0.5, Beam - 0.2, -0.3), site.Lantern, scale: 1.4)
            .At((1.5, Beam + 0.65, 0),
                () => site.Bar(0x9A3C3C, 0, (3.4, 0.16, 1.3)).Box(Winter.Snow.Pale, (0, 0.22, 0), (3.4, 0.34, 1.4), 0.15),
                roll: -20));
        int next = 0;
        site.Line((-HalfWidth, Beam - 0.25, -0.3), (HalfWidth, Beam - 0.25, -0.3), Wools.Length,
            () => site.At(0, () => site.Mitten(Wools[next++]), scale: 1.5, roll: site.Jitter(10)));
    }
}
