using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>The Great Icebox: a roofless hall on a floe in the polar sea, at night under the northern lights.</summary>
static class Icebox
{
    public static readonly Arena Arena = new("frost-hall", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(-0.5f, 0.8f, -0.5f), Sun = new(0.74f, 0.74f, 0.78f), Rim = new(0.45f, 1.1f, 1),
            AmbientSky = new(0.13f, 0.18f, 0.3f), AmbientEquator = new(0.24f, 0.24f, 0.42f), AmbientGround = new(0.12f, 0.24f, 0.38f),
            Fog = Hex(0x24407C), FogTowardsSun = Hex(0x3C3C88), FogStart = 16, FogEnd = 75, Limelight = 0.45f, Sky = new(Hex(0x0C1038)),
        },
        PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
    };

    const double FloorRadius = 8.4, WallRadius = 11.4, Sea = -0.9;
    const int Bays = 12;

    static readonly Paint Cyan = Paint.Glow(0x1878D0, 0.32f).To(0x98F8FF), Violet = Paint.Glow(0x5840C8, 0.32f).To(0xF0B0FF);
    static readonly Paint Seam = Paint.Glow(0x386088, 0.06f), Frost = Paint.Metal(0x546890, 0.6f);
    static readonly Stone Blocks = new(Paint.Glow(0x68A8E0, 0.05f) with { Brush = 0.5f }, 0x4878C8);

    static void Sculpt(Site site)
    {
        // Stood before the floe is shaped: its edge would tip them into the sea.
        site.Landmarks(() => OnIce(site, site.Ham), () => Snowflake(site), () => OnIce(site, site.Fish), () => Organ(site));
        site.Height = at => Ramp(at.FromFlat, 0, 2) * 0.3 * at.Blotch(3) - 2.5 * Ramp(at.FromFlat + 2 * at.Blotch(7), 6, 9);
        site.Terrain(Material.Backdrop, at => (Hex(0x8490C4).Mix(Hex(0x646CAC), at.Blotch(3)), 0.3));
        Floor(site);
        site.PitchCamp(0xF0783C, Winter.Slate);
        site.Stand(0, Plan.LandmarkZ + 1.9, () => site.Tall(() => Throne(site)), room: 4.5);
        Hall(site);
        site.Shadowless(() => PolarSea(site));
        Air(site);
    }

    /// <summary>Light wells up through the cracks.</summary>
    static void Floor(Site site)
    {
        var edge = new Paint(Hex(0x486490), Shine: 0.6f, Brush: 1.1f);
        Paint? Sheet(Vector3 at) => edge.To(site.Blend(new(Hex(0x546888).Mix(Hex(0x303860), Ramp(at.Radius, 1, FloorRadius))), 0x3C4C74));
        site.Flat(() => site.Band(Seam, [(FloorRadius - 0.1, Plan.GroundLevel + 0.02), (0, Plan.GroundLevel + 0.02)]));
        site.Pave(Tile.Shards(1.9, FloorRadius - 0.9, seed: 4), Sheet, joint: 0.004);
        site.Pave(Tile.Rings(1.2, FloorRadius - 0.9, FloorRadius), _ => site.Tone(Blocks));
        site.Pave(Tile.Courses(2.1, FloorRadius - 0.3, 15, 3, 1.2)
            .Concat(Tile.Courses(2.1, -13, 0.3 - FloorRadius, 3, 1.2)), Sheet, lift: -0.008);
        site.At((0, 0, Plan.CampZ), () => site.Pave(Tile.Shards(1.7, Plan.CampRadius), Sheet));
        site.Around(6, 0, () => SnowflakeArm(site)).Arc(Frost, 0.08, 3, 0, 180).Arc(Frost, 0.08, 3, 180, 360);
        site.Litter(16, (3, 7), (0.7, 1.4), () => site.Crack(Frost)).Litter(70, (1, 7.3), (0.04, 0.12), () => site.Speck(Frost, 1));
        // The northern lights lie on the floor in long stains.
        site.Light((at, normal) => Hex(0x187038).Mix(Hex(0x700858), Ramp(at.Blotch(11), 0.35, 0.65)) * Math.Max(0, normal.Y));
    }

    static void SnowflakeArm(Site site)
    {
        void Needle(double length) => site.Stroke(Frost, 0.14, (0, 0), (0, length * 0.6), (0, length));
        Needle(2.8);
        site.Both(() => site.At((0, 0, 1), () => Needle(0.85), 50).At((0, 0, 1.75), () => Needle(0.6), 50));
    }

    static Site Dais(Site site) => site.Prism(Blocks.Cool, [(3.6, Sea), (3.4, 0.3)], 8).Prism(Blocks.Warm, [(2.7, 0.3), (2.6, 0.65)], 8);

    /// <summary>The pride of the larder.</summary>
    static void OnIce(Site site, Action food) =>
        Dais(site).Lamp(0xFFE0C0, (0, 3, -3.5), 9, 3).At((0, 0.65, 0.4), () => site.Frozen(food), scale: 3.9);

    static void Snowflake(Site site) => Dais(site)
        .Prism(Blocks.Warm, [(0.9, 0.6), (0.3, 1.2)]).Halo(0x50D0FF, (0, 3.1, 0.4), 3, 0.4).Lamp(0x50D0FF, (0, 2.5, -1.5), 8, 1.5)
        .At((0, 3.1, 0), () => site.Turning(8, () => site.At((0, 0, -0.3), () => site.Star(Violet, 6), scale: 0.8).Fan(6, 300, _ => site
            .At(0, () => site.Crystal(Cyan.Pale, 0.08), scale: 2.2)
            .Both(() => site.At((0, 1.15, 0), () => site.Crystal(Cyan.Pale, 0.14), scale: 0.8, roll: 55)))));

    static void Organ(Site site)
    {
        Dais(site).Box(Blocks.Warm, (0, 1.1, -0.5), (3.6, 1, 1.2), 0.12).Halo(0xB070FF, (0, 3, 0), 3, 0.4)
            .Lamp(0xB070FF, (0, 2.5, -2), 8, 2);
        for (int pipe = -4; pipe <= 4; pipe++)
            site.At((pipe * 0.55, 0.6, 0.6), () => site.Crystal(pipe % 2 == 0 ? Violet : Cyan, 0.075), scale: 4.8 - 0.55 * Math.Abs(pipe));
    }

    internal static void Throne(Site site)
    {
        Dais(site).Box(Cyan, (0, 1, 0.3), (2.8, 0.9, 2), 0.15);
        site.Box(0x8848B8, (0, 1.55, 0.2), (2.2, 0.35, 1.8), 0.16).Box(0x8848B8, (0, 2.5, 0.95), (1.9, 2, 0.4), 0.18);
        site.At((0, 0.6, 1.6),
            () => site.Fan(9, 116, aside => site.At((0, 0, aside * 0.3), () => site.Crystal(Cyan, 0.1), scale: 5.3 - 1.7 * aside)));
        site.At((0, 0.6, 2.3), () => site.Fan(8, 104, aside => site.At(0, () => site.Crystal(Violet, 0.09), scale: 5.6 - 1.3 * aside)));
        site.Both(() => site.Box(Cyan, (1.5, 1.4, 0.2), (0.6, 1.5, 2), 0.15).Ball(Winter.Snow, (1.5, 2.2, 0.1), (0.42, 0.24, 1.1))
            .At((3.5, 0, -1), () => site.Crystals(Violet), scale: 2.2));
        site.At((0, 3.7, 0.7), () => site.Star(Paint.Glow(0xE0FFFF), 6), scale: 0.6);
        site.Halo(0x50D0FF, (0, 3.6, 0.4), 2.6, 0.4).Lamp(0x50D0FF, (0, 2.5, -1.5), 9, 1.5);
    }

    /// <summary>A ring of shining pillars, with the larder between them.</summary>
    static void Hall(Site site)
    {
        for (int bay = 0; bay < Bays; bay++)
        {
            var bearing = 360.0 * bay / Bays;
            var glow = bay % 6 is 1 or 4 ? Violet : Cyan;
            site.Stand(bearing + 180.0 / Bays, WallRadius, () => site.Tall(() => Pillar(site, glow)));
            // Every other bay is open, to the way or to a landmark.
            if (bay % 2 == 0) continue;
            site.Stand(bearing, WallRadius - 0.3, () => site.Tall(bay % 3 == 0 ? () => Rack(site) : () => Larder(site)), room: 2.2);
        }
        site.Pair(24, 9.1, site.LanternPost, scale: 0.85).Pair(156, 9.1, site.LanternPost, scale: 0.85).Pair(104, 9.2, site.Supplies);
        site.Strew(14, (8.9, 9.6), (0.6, 1.1), () => site.Crystals(site.OneOf(Cyan, Cyan, Violet)), girth: 0.5)
            .Strew(26, (9.4, 13.5), (0.6, 1.2), site.Drift);
        site.Strew(14, (13.2, 14.5), (2, 4), () => site.Tall(() => site.Crystals(Winter.Ice)), girth: 0.6);
    }

    internal static void Pillar(Site site, Paint glow) => site
        .Prism(site.Tone(Blocks), [(0.85, -0.2), (0.8, 0.45), (0.55, 0.6)]).Prism(glow, [(0.5, 0.6), (0.42, 3.2)])
        .Prism(site.Tone(Blocks), [(0.45, 3.2), (0.75, 3.45), (0.75, 3.65)]).Ball(Winter.Snow, (0, 3.68, 0), (0.75, 0.22, 0.75))
        .At((0, 3.25, -0.6), () => site.Icicles(Winter.Ice.Pale, 0.7, 0.7)).At((0, 3.8, 0), () => site.Crystal(glow, 0.25), scale: 1.1)
        .Lamp(glow with { Color = glow.At(0.6f) }, (0, 1.6, -0.4), 6, 2).Halo(glow with { Color = glow.At(0.5f) }, (0, 2, 0), 1.7, 0.3);

    internal static void Larder(Site site)
    {
        site.At((0, -0.1, 0.9), () => site.Coated(Stuff.Snow, () => site.Wall(Blocks, (1.2, 0.75, 0.7), 3, 2, 2, 3), 0.7f));
        foreach (Xyz at in (Xyz[])[(-0.85, 0, -0.4), (0.85, 0, -0.5), (0.1, 1.3, -0.3)])
            site.At(at, () => site.Frozen(site.Chance(0.6) ? site.Fish : site.Ham), site.Jitter(14), 1.3);
    }

    static void Rack(Site site)
    {
        site.Coated(Stuff.Snow, () => site.At((0, -0.1, 0.6), () => site.Wall(Blocks, (1.2, 0.75, 0.7), 2, 1, 1, 2)), 0.7f)
            .At((site.Jitter(1), 0, -0.4), site.Barrel);
        site.Line((-2.6, 3, 0), (2.6, 3, 0), 5, () =>
        {
            if (site.Chance(0.6)) site.At((0, -0.6, 0), site.Fish, site.Jitter(25), roll: 90);
            else site.At((0, -0.58, 0), site.Ham, roll: 50);
        });
    }

    static void PolarSea(Site site)
    {
        site.Pool(new(0x101C50, 0x246888, 0.12f), Sea, 12, 18, 25, 35, 50, 75, 140).Height = _ => Sea;
        site.Strew(46, (16.5, 32), (0.8, 2.2), () => site.Rock(Winter.Snow.Dark, 0, (1, 0.16, 0.8)), girth: 3);
        site.Strew(18, (27, 46), (2.5, 5), () => site.Coated(Stuff.Snow, () => site
            .Rock(Winter.Ice.Dark, 0, (1, site.Between(0.7, 1.3), 0.8)).Rock(Winter.Ice.Dark, (0.9, 0, -0.3), (0.7, 0.5, 0.6)), 0.7f));
        site.Strew(14, (60, 75), (9, 15), () => site.Peak(0x30488C), girth: 0);
    }

    static void Air(Site site)
    {
        var glitter = new Weather(Hex(0xB0F0FF), site.Count(130), 0.045f, -0.25f);
        site.Air(batch =>
        {
            Ambience.Stars(batch);
            Ambience.Aurora(batch, 100, 22, Hex(0x9048E0));
            Ambience.Aurora(batch, 80, 8, Hex(0x38F078));
            Ambience.Drift(batch, glitter);
        });
    }
}
