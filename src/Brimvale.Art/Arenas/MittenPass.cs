using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>
/// Mitten Pass: a frozen pond on a bright morning, with an arch of ice ahead, a cabin to the right and a snowman to the left.
/// </summary>
static partial class MittenPass
{
    public static readonly Arena Arena = new("frost-pass", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(0.66f, 0.62f, -0.38f), Sun = new(0.86f, 0.76f, 0.56f), Rim = new(0.8f, 0.95f, 1.1f), Dapples = 0.3f,
            AmbientSky = new(0.28f, 0.4f, 0.66f), AmbientEquator = new(0.32f, 0.4f, 0.58f), AmbientGround = new(0.36f, 0.42f, 0.52f),
            Fog = Hex(0xA8CCF0), FogTowardsSun = Hex(0xD0E0F8), FogStart = 17, FogEnd = 105, Limelight = 0.2f,
            Sky = new(Hex(0x3C8CE8), new(White, 0.7f)),
        },
        PostProcessing = new(Vignette: 0.22f),
    };

    const double PondRadius = 7.2;

    static readonly Paint FishShadow = Paint.Metal(0x386488, 0.5f), DeepIce = Paint.Glow(0x1858A8, 0.1f).To(0x40B0E0);
    internal static readonly Paint[] Wools = [0xF05A78, 0xFFC23A, 0x38B8A0, 0x8E6BE8, 0xFF8A3C];

    static void Sculpt(Site site)
    {
        Land(site);
        Pond(site);
        site.PitchCamp(0xF0783C, Winter.Slate);
        site.Stand(0, Plan.LandmarkZ + 0.5, () => Pass(site), room: 7);
        site.Landmarks(() => site.At(0, () => Igloo(site), scale: 1.6), () => SnowGiant(site, Wools[0]),
            () => site.At((0, -0.2, 0), () => Cabin(site), 12, 1.2), () => site.FestiveTree(Wools));
        site.Stand(146, 11, () => site.Tall(() => site.Snowman(Wools[2])), 0.8);
        site.Pair(17, 9.6, site.LanternPost).Pair(152, 9.6, site.LanternPost).Pair(101, 9.6, site.LanternPost);
        foreach (double bearing in (double[])[34, -33, -88]) site.Stand(bearing, 10, () => site.Tall(() => WashingLine(site)), room: 2);
        Slopes(site);
    }

    static void Land(Site site)
    {
        site.Height = at => Ramp(at.FromFlat, 0, 2.5) * 0.5 * at.Blotch(3.5) + Ramp(at.FromFlat, 2, 26) * (4 + 3 * at.Blotch(12));
        var snowfall = new Weather(White, site.Count(260), 0.05f, -0.7f, Cover: 1);
        site.Terrain(Material.Backdrop, Snowfield).Air(batch => Ambience.Drift(batch, snowfall));
    }

    static (Vector3, double) Snowfield(Vector3 at)
    {
        float trodden = Math.Max(Ramp(at.FromWay + at.Blotch(2), 2.8, 1.4), Math.Max(Ramp(at.Radius, 8.6, 7.4), Ramp(at.FromCamp, 4, 2.5)));
        return (Hex(0xF2F6FF).Mix(Hex(0xD4E2F8), at.Blotch(3)).Mix(Hex(0x8C9CC0), trodden * 0.9f), 0.2 + 0.6 * trodden);
    }

    /// <summary>The snow underneath shows as white cracks.</summary>
    static void Pond(Site site)
    {
        var edge = new Paint(Hex(0x6898B4), Shine: 0.3f, Brush: 0.9f);
        site.Stain = at => Hex(0xA0C0E0).Mix(White, Ramp(at.Radius + 3 * at.Blotch(3), 2, PondRadius + 0.5));
        site.Pave(Tile.Shards(2.1, PondRadius), _ => edge.To(site.Blend(0x4C7C9C, 0x588CA4)), joint: 0);
        site.Litter(7, (1.5, 5.8), (0.7, 1.1), () => FishUnderIce(site)).Litter(12, (0, 6.3), (0.7, 1.5), () => site.Crack(0x78A4BC));
        site.Litter(9, (0, 4), (0.8, 1.2),
            () => site.Arc(0x70A0B8, 0.04, 1.8, 0, 110, growth: 0.5).Arc(0x70A0B8, 0.03, 1.98, 20, 120, growth: 0.5));
        site.Litter(60, (1, 6.8), (0.05, 0.14), () => site.Speck(0x80ACC4, 1));
        site.Flat(() => site.Around(
            30, PondRadius + 0.3, () => site.Ball(0xB4C4E0, (0, -0.04, site.Jitter(0.12)), (1.1, 0.1, site.Between(0.5, 0.7)))));
        for (double z = Plan.CampZ - 5; z < Plan.LandmarkZ; z += 0.55)
            if (Math.Abs(z) > PondRadius + 1) Footprint(site, z);
    }

    static void FishUnderIce(Site site) => site.Speck(FishShadow, 0.36)
        .Both(() => site.Stroke(FishShadow, 0.15, (0, -0.4), (0.09, -0.56), (0.22, -0.74))
            .Stroke(FishShadow, 0.09, (0.12, 0.15), (0.22, 0.05), (0.3, -0.08)));

    static void Footprint(Site site, double z) => site.Flat(() => site.Both(() =>
        site.Ball(0x7888B4, (0.6 + 0.16 * Math.Cos(z / 0.55 * Math.PI) + 0.3 * Math.Sin(z * 0.5), Plan.GroundLevel, z + site.Jitter(0.12)),
            (0.1, 0.015, 0.17), 5)));

    static void Pass(Site site)
    {
        site.Both(() => site.Tall(() => site
            .At((5.2, 0, 0.8), () => site.Crag(1.9), scale: 2.6).At((7.6, 0, -0.6), () => site.Crag(1.5), scale: 2.1)
            .At((4.4, 0, -1.7), () => site.Crag(1.1), scale: 1.2)
            .At((7.4, 0, 5), () => site.Crag(2.2), scale: 3.2)));
        site.Tall(() => IceArch(site));
    }

    static void IceArch(Site site)
    {
        const double Radius = 2.9, Spring = 1.5;
        site.At((0, Spring, -0.6), () => site.Coated(Stuff.Snow, () => site.Fan(9, 170, _ =>
            site.Box(site.Blend(Winter.Ice, 0x48C0D8), (0, Radius + site.Jitter(0.08), site.Jitter(0.1)),
                (1.12, site.Between(1, 1.3), 1.5), 0.16))));
        site.Both(() => site.Box(Winter.Ice, (Radius, 0.55, -0.6), (1.35, 1.5, 1.7), 0.16)
            .At((Radius + 0.3, 0, -1.8), () => site.Crystals(Winter.Ice), scale: 1.7));
        site.At((0, Spring + Radius - 0.65, -1.1), () => site.Icicles(Winter.Ice.Pale, 2.6, 0.95)).Lamp(0x60E0FF, (0, 1, -1), 6);
    }

    internal static void WashingLine(Site site)
    {
        int next = 0;
        site.Both(() => site.Bar(Camp.Timber, (1.7, 0.8, 0), (0.14, 2.2, 0.14)).Ball(Winter.Snow, (1.7, 1.93, 0), (0.15, 0.1, 0.15), 5));
        site.Line((-1.7, 1.75, 0), (1.7, 1.75, 0), Wools.Length,
            () => site.At(0, () => site.Mitten(Wools[next++]), scale: 1.2, roll: site.Jitter(10)));
    }

    internal static void Cabin(Site site)
    {
        const double HalfWidth = 1.8, Eaves = 2, Ridge = 3.4, Log = 0.4;
        for (double y = 0; y < Eaves; y += Log)
            site.Rod(site.Blend(Camp.Timber, 0xB87848), (-HalfWidth - 0.3, y, -1.5), (HalfWidth + 0.3, y, -1.5), 0.24, 6)
                .Both(() => site.Rod(site.Blend(Camp.Timber, 0xB87848), (HalfWidth, y + Log / 2, -1.8),
                    (HalfWidth, y + Log / 2, 1.6), 0.24, 6));
        site.Plate(Camp.Timber, [(-HalfWidth, -0.5), (HalfWidth, -0.5), (HalfWidth, Eaves), (0, Ridge), (-HalfWidth, Eaves)], 3);
        site.Both(() => site.At((1.2, Ridge - 0.8, 0), () => site
            .Bar(0x9A3C3C, 0, (3.1, 0.16, 4)).Box(Winter.Snow.Pale, (-0.08, 0.24, 0), (3.2, 0.4, 4.1), 0.17), roll: -37));
        site.Box(0x2E7A8C, (-0.7, 0.65, -1.72), (0.95, 1.7, 0.16)).At((0.8, 1.1, -1.76), () => Window(site))
            .At((0, 2.4, -1.54), () => Window(site), scale: 0.65);
        site.Box(site.Tone(Winter.Slate), (1, Ridge, 0.5), (0.65, 1.4, 0.65))
            .Air((1, Ridge + 0.8, 0.5), (batch, at, _) => Ambience.Plume(batch, at, 0.5f, White, 3));
        site.At((2.9, 0, -1), site.Barrel);
    }

    static void Window(Site site) => site.Box(Winter.Snow, (0, -0.45, -0.05), (1, 0.14, 0.26)).Window();

    /// <summary>Against ice, or snow would be lost on snow.</summary>
    static void SnowGiant(Site site, Paint scarf) => site.At((0, -0.7, -1.4), () => site
        .At(0, () => site.Snowman(scarf), scale: 1.8).Both(() => site.At((1.7, 2.8, 0), site.Lantern, scale: 1.5))
        .At((0, 0, 1.6), () => site.Fan(7, 100, aside => site.At(0, () => site.Crystal(DeepIce, 0.16), scale: 5.4 - 1.4 * aside))),
            scale: 0.85);

    internal static void Igloo(Site site)
    {
        const double Radius = 2.1, Course = 21;
        site.Ball(0x88B4E0, 0, Radius - 0.02, 9).Ball(Winter.Snow, (0, Radius - 0.05, 0), (0.6, 0.22, 0.6));
        for (double up = Course / 2; up < 80; up += Course)
            site.Around((int)(12 * Cos(up)) + 1, 0,
                () => site.At(0, () => site.Box(Winter.Snow.Pale, (0, 0, Radius - 0.1), (1.02, 0.72, 0.35), 0.08), pitch: -up), up * 3);
        site.At((0, 0.2, -Radius), () => site.Fan(5, 160, _ => site.Box(Winter.Snow.Pale, (0, 0.85, 0), (0.66, 0.34, 1.3), 0.08)));
        site.Ball(Camp.Candlelight, (0, 0.2, -Radius - 0.2), (0.72, 0.75, 0.1)).Lamp(0xFFA850, (0, 0.6, -Radius - 1.2), 3.5, 2);
    }

    static void Slopes(Site site)
    {
        site.Strew(12, (9, 11.5), (0.8, 1.5), () => site.Crystals(Winter.Ice), girth: 0.5)
            .Strew(15, (9.2, 12), (0.4, 0.85), () => site.Crag(0.9));
        site.Strew(18, (9, 12), (0.6, 1.1), site.Drift).Strew(14, (10.5, 13), (0.3, 0.5), () => site.Pine(3, 5));
        site.Strew(26, (12.5, 16), (0.75, 1.2), () => site.Tall(() => site.Pine(4, 6)), girth: 1.6);
        site.Strew(38, (17, 23), (1, 1.5), () => site.Tall(() => site.Pine(4, 5)), girth: 1.2);
        site.Shadowless(() => site
            .Strew(12, (21, 28), (2, 3.4), () => site.Tall(() => site.Crag(1.5)))
            .Strew(64, (25, 40), (1.2, 1.8), () => site.Pine(3, 4), girth: 0)
            .Strew(18, (58, 80), (18, 28), () => site.Peak(0x5C70A8), girth: 0));
    }
}
