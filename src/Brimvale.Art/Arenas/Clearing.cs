using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>
/// Sunny Clearing: a paved round at noon, with a temple's mouth ahead, a waterfall to the right and a fallen idol to the left.
/// </summary>
public static partial class Clearing
{
    public static readonly Arena Arena = new("jungle-clearing", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(-0.62f, 0.88f, -0.34f), Dapples = 0.7f, AmbientEquator = new(0.28f, 0.33f, 0.34f), Earth = Hex(0x74644C),
            Fog = Hex(0x7CC4B4), FogTowardsSun = Hex(0xE0EBB0), FogStart = 19, FogEnd = 90, Limelight = 0.15f,
            Sky = new(Hex(0x5CBECD), new(White, 0.6f)),
        },
    };

    const double PondRadius = 3.4, PondSurface = 0.75, PlazaRadius = 6.9;

    static readonly Stone Paving = new(Paint.Rough(0x868878) with { Brush = 1.2f }, 0x707C7C), Crag = new(Paint.Rough(0x9A9684), 0x74847E);
    static readonly Paint Mossy = new(Moss);
    static readonly Liquid Water = new(0x2CA8B0, 0xA8F0E4, 0.25f);

    static void Sculpt(Site site)
    {
        Land(site, Plan.LandmarkStep);
        Plaza(site);
        site.PitchCamp(0x3E8ED8, Crag);
        site.Stand(0, Plan.LandmarkZ + 0.7, () => site.Tall(() => Temple(site)), room: 5);
        site.Landmarks(() => TreeHouse(site), () => FallenIdol(site), () => Waterfall(site), () => site.Beacon(Stone.Sand, Mossy));
        Ruins(site);
        Forest(site, -31, 33, -88, 90, -146, 144);
        Undergrowth(site);
        Air(site);
    }

    static void Land(Site site, double pondBearing)
    {
        var pond = Plan.Polar(pondBearing, Plan.LandmarkRadius);
        site.Height = at => Ramp(at.FromFlat, 0.5, 22) * (3.5 + 2 * at.Blotch(9))
            - 1.1 * Ramp(at.DistanceTo(pond.X, pond.Z), PondRadius + 0.8, PondRadius - 1.2);
        site.Terrain(Material.Ground, Meadow);
        site.Stand(pondBearing, Plan.LandmarkRadius, () => Pond(site));
    }

    static (Vector3, double) Meadow(Vector3 at)
    {
        double trodden = Math.Max(Ramp(at.FromWay + at.Blotch(3), 3.4, 0.8), Math.Max(Ramp(at.Radius, 8, 5), Ramp(at.FromCamp, 4.5, 1.5)));
        var green = Hex(0x3C7444).Mix(Hex(0x68944A), at.Blotch(4)).Mix(Hex(0x24644A), 0.85f * Ramp(at.FromFlat, 0.5, 7));
        return (green, 0.75 + 0.35 * at.Blotch(2.5) - 0.72 * trodden);
    }

    /// <summary>Slabs go missing towards the rim, where the grass takes over.</summary>
    static void Plaza(Site site)
    {
        Paint? Weathered(double loss) => site.Chance(loss) ? null : site.Tone(Paving);
        site.Stain =
            at => Vector3.One.Mix(Hex(0xC4DCA8), Ramp(at.Blotch(3.5), 0.5, 0.85)) * (1.04f - 0.2f * Ramp(at.Radius, 0, PlazaRadius + 2));
        site.Flat(() => site.Band(0x4C5C40, [(4.5, Plan.GroundLevel + 0.01), (0, Plan.GroundLevel + 0.01)]))
            .Medallion(Paving.Warm, 0x747058, 1.27);
        site.Pave(Tile.Rings(1.35, 1.3, 2.3, 3.4, 4.5, 5.7, PlazaRadius), at => Weathered(0.5 * Ramp(at.Radius, 4.6, 6.6)), worn: 0.03);
        site.Pave(Tile.Courses(1.5, PlazaRadius + 0.2, 16, 3, 1), _ => Weathered(0.25), joint: 0.06, worn: 0.06);
        site.Pave(Tile.Courses(1.3, -13.5, -PlazaRadius - 0.2, 2, 1), _ => Weathered(0.4), joint: 0.09, worn: 0.07);
        site.At((0, 0, Plan.CampZ - 1), () => site.Pave(Tile.Shards(1.2, 3), _ => Weathered(0.55), joint: 0.12, worn: 0.03));
        site.Litter(14, (1.6, 4.3), (0.5, 1), () => site.Crack(0x58604C));
        site.Litter(50, (3, 9), (0.16, 0.28), () => site.Speck(site.OneOf(0x5C8440, 0x4C7840, 0x8C8840, 0x907040), 0.5));
    }

    /// <summary>The way out leads into the ape's mouth.</summary>
    internal static void Temple(Site site)
    {
        const double Lip = 2.9;
        site.At((0, Lip, 0), () => site.ApeFace(Stone.Sand, Paint.Glow(0xFFC040, 0.7f)));
        site.Bar(Paint.Glow(0x2E8A78, 0.3f).To(0x0C1418), (0, Lip / 2, 1.2), (3.8, Lip + 0.2, 0.3)).Lamp(0x60F0C0, (0, 0.6, 0), 4);
        site.Coated(Mossy, () =>
        {
            site.At((0, Lip + 2.55, 0.6), () => site.Wall(Stone.Sand, (1.2, 0.6, 1.6), 1, 2, 2, 1));
            site.Both(() => site
                .At((2.35, 0, 0), () => site.Wall(Stone.Sand, (1.35, 1, 1.9), 3))
                .At((5.3, -0.1, 0.6), () => site.Wall(Stone.Sand, (1.15, 0.85, 1.1), 4, 3, site.Chance(0.5) ? 3 : 2, 1)));
        }, 0.8f);
        site.At((-2.1, Lip + 2.7, -0.75), () => site.Ivy(1.4, 1.6)).At((2.4, Lip, -1), () => site.Ivy(1.2, 2.4))
            .At((-4.2, 2.9, 0), () => site.Ivy(2, 2.6));
        site.At((1.9, Lip + 2.7, 0.2), () => site.Fern(), scale: 1.3).At((4.8, 2.4, 0.5), () => site.Fern(), scale: 1.2);
    }

    /// <summary>Sculpted from its bed, as the waterfall is.</summary>
    static void Pond(Site site) => site
        .Pool(Water, PondSurface, 0, PondRadius + 1)
        .Around(7, 1.7,
            () => site.At((site.Jitter(0.5), PondSurface, site.Jitter(0.5)), () => LilyPad(site), scale: site.Between(0.7, 1.2)))
        .Coated(Mossy, () => site.Around(
            9, PondRadius, () => site.At((0, PondSurface, 0), () => site.Boulder(Crag), scale: site.Between(0.35, 0.6))), 0.6f);

    static void Waterfall(Site site) => site.At((0, PondSurface, 2.4), () =>
    {
        const double Drop = 3.7;
        site.Fall(Water with { Deep = 0x58C8D0, Crest = 0xFFFFFF }, 2.5, Drop, 1.6).Coated(Mossy, () => site
            .Rock(site.Tone(Crag), (0, 0, 1.4), (2.4, Drop, 1.6))
            .Both(() => site.Rock(site.Tone(Crag), (2.5, 0, 0.6), (1.4, Drop + site.Between(0.2, 1), 1.6))
                .Rock(site.Tone(Crag), (3.3, 0, -0.8), (1.3, 2.2, 1.3))));
        site.Lamp(0xB0F0E0, (0, 2.5, -2.5), 8, 2).Air((0, 0, -1.6), (batch, at, _) => Ambience.Plume(batch, at, 1.1f, White, 0.7f));
    });

    static void LilyPad(Site site)
    {
        site.Prism(0x6CBC48, [(0.36, 0), (0.36, 0.03)], 7);
        if (site.Chance(0.4)) site.At((0, -0.2, 0), site.Flower, scale: 0.35);
    }

    static void FallenIdol(Site site) => site.Lamp(0xFFE0A0, (0, 3, -3.5), 8, 2).Coated(Mossy, () => site
        .Rock(Crag.Cool, (0, 0, 1.4), (3.2, 1.9, 1.8))
        .At((0, 1, 0.4), () => site
            .At((0, 2.55, 0.5), () => site.Wall(Stone.Sand, (1.2, 0.6, 1.6), 1, 2, 1)).At((1.9, 2.7, -0.7), () => site.Ivy(1.2, 1.8))
            .ApeFace(Crag with { Warm = Stone.Sand.Warm }, Paint.Glow(0x50F0C0, 0.7f)),
            yaw: 8, scale: 0.95, pitch: 8, roll: 14), 0.55f);

    /// <summary>The goblins' lookout: a round hut on a stump.</summary>
    static void TreeHouse(Site site)
    {
        const double Deck = 1.9;
        site.Lathe(Camp.Timber.Dark, [(1.9, -0.5), (1.1, 0.5), (1, 1.3), (1.6, Deck)])
            .Prism(Camp.Timber, [(2.6, Deck), (2.6, Deck + 0.2)], 8)
            .Prism(Camp.Timber.Pale, [(1.7, Deck), (1.7, 3.7)], 8)
            .Lathe(((Paint)0xB88838).To(0xF0D070), [(2.6, 3.55), (1.2, 4.5), (0, 5.6)], 10)
            .At((0, 2.9, -1.6), site.Window).Both(() => site
                .At((2.2, 3.55, -0.9), site.Lantern, scale: 1.5).Rod(Camp.Timber.Pale, (0.4, -0.3, -3), (0.4, Deck + 0.5, -2.4), 0.07)
                .At((1.5, Deck, -2), () => site.Banner(0xD84838, 0.9, 1.5)));
        for (int rung = 0; rung < 5; rung++) site.Bar(Camp.Timber.Pale, (0, rung * 0.45 + 0.1, rung * 0.1 - 2.92), (0.8, 0.08, 0.08));
    }

    static void Ruins(Site site)
    {
        site.Pair(24, 8.6, () => site.Tall(() => site.Brazier(Stone.Sand)));
        site.Coated(Mossy, () =>
        {
            foreach (var (bearing, drums) in ((double, int)[])[(-36, 4), (38, 3), (-80, 2), (82, 1), (99, 2),
                (-99, 3), (140, 4), (-140, 1), (156, 2), (-156, 3)])
                site.Stand(bearing, 9.9, () => site.Tall(() =>
                {
                    site.Pillar(Stone.Sand, drums);
                    site.At((0, drums * 0.85 + 0.35, -0.5), () => site.Ivy(0.7, drums * 0.6));
                }));
            site.Pair(90, 11, () => site.Wall(Stone.Sand, (1, 0.65, 0.8), 1, 2, 1), room: 1.5);
            site.Strew(13, (8.3, 11), (0.3, 0.65), () => site.Boulder(Crag));
        }, 0.7f);
    }

    static void Forest(Site site, params double[] trees)
    {
        foreach (double bearing in trees)
            site.Stand(bearing, site.Between(15, 17), site.Tree, site.Between(0.9, 1.15));
        site.Strew(13, (12, 14), (0.8, 1.1), site.Palm);
        site.Shadowless(() => site.Strew(26, (25, 33), (1, 1.5), () => site.Trunk(leaves: 18)));
        site.Strew(30, (11.2, 13.5), (0.8, 1.3), () => site.Bush(30));
        site.Strew(34, (15, 19), (1.6, 2.3), () => site.Tall(() => site.Bush(40)));
        site.Strew(34, (21, 27), (2.6, 3.6), () => site.Tall(() => site.Bush(30)));
        site.Strew(30, (33, 40), (6, 9), site.Treetop, girth: 0.3);
    }

    static void Undergrowth(Site site) => site
        .Strew(34, (8.6, 11.5), (0.65, 1.15), () => site.Fern(site.Chance(0.2) ? 0xF06878 : null), girth: 0.6)
        .Strew(26, (12, 21), (1, 1.6), () => site.Fern(), girth: 0.5)
        .Strew(9, (8.4, 10.5), (0.45, 0.9), site.Toadstool)
        .Strew(site.Count(70), (7.4, 13), (0.2, 0.34), site.Flower, girth: 0)
        .Strew(site.Count(260), (7.3, 15), (0.2, 0.38), site.Tuft, girth: 0);

    static void Air(Site site)
    {
        var pollen = new Weather(Hex(0xFFF0A8), site.Count(70), 0.05f, 0.12f);
        site.Air(batch => Ambience.Drift(batch, pollen));
        foreach (var (bearing, width) in ((double, float)[])[(-8, 0.8f), (28, 1.3f), (95, 1.2f), (-55, 1), (160, 1)])
            site.Air(Plan.Polar(bearing, 11),
                (batch, at, _) => Ambience.Shaft(batch, at, Arena.Lighting.SunDirection, width, Hex(0xFFF2B8)));
        site.Around(7, 9, () =>
        {
            var wings = site.OneOf(0x58C8FF, 0xFFE060, 0xFF9AD0).Color;
            site.Air((0, 1.2, 0), (batch, at, _) => Ambience.Flier(batch, at, 1.2f, 0.1f, wings));
        }, 15);
    }
}
