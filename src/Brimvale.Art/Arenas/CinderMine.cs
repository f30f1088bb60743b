using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>Cinder Mine: a floor of basalt columns between two brooks of lava, with a timbered tunnel ahead.</summary>
static partial class CinderMine
{
    public static readonly Arena Arena = new("ember-mine", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(0.45f, 0.9f, -0.42f), Sun = new(0.95f, 0.78f, 0.66f), Rim = new(1.2f, 0.65f, 0.35f), Dapples = 0.55f,
            AmbientSky = new(0.24f, 0.22f, 0.4f), AmbientEquator = new(0.28f, 0.2f, 0.32f), AmbientGround = new(0.5f, 0.2f, 0.1f),
            Fog = Hex(0x583068), FogTowardsSun = Hex(0x70304A), FogStart = 19, FogEnd = 85, Limelight = 0.55f, Sky = new(Hex(0x1C1028)),
        },
        PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
    };

    const double BrookRadius = 11.2, BrookHalfWidth = 1.15, LavaLevel = -0.4, TrackRadius = 8.7, Hexagon = 0.9;

    internal static readonly Paint Teal = Paint.Glow(0x108898, 0.4f).To(0x88FFE8), Amethyst = Paint.Glow(0x6830C0, 0.4f).To(0xF098FF),
        Ore = Paint.Glow(0xE89020, 0.2f).To(0xFFE060);
    static readonly Stone Floor = new(Paint.Rough(0x746C6C) with { Brush = 1.3f }, 0x686470);

    static void Sculpt(Site site)
    {
        site.Height = Bed;
        site.Terrain(Material.Backdrop,
            at => (Hex(0x403448).Mix(Hex(0x54425A), Ramp(at.FromFlat, 1, 4) * at.Blotch(3)).Mix(Hex(0xFF7018), Smoulder(at)), 1));
        site.Light((at, _) => at.Y < Plan.GroundLevel + 0.01 ? new Vector3(2.5f, 1.2f, 0.2f) * Smoulder(at) : default);
        site.Pool(Volcano.Lava, LavaLevel, BrookRadius - 3, BrookRadius + 3)
            .LavaLight(at => double.Hypot(Math.Max(0, FromLava(at)), at.Y - LavaLevel), 3.6);
        Causeway(site);
        site.PitchCamp(0x38A8A0, Volcano.Basalt);
        site.Stand(0, Plan.LandmarkZ + 0.3, () => site.Tall(() => Tunnel(site)), room: 4.5);
        site.Landmarks(() => Geode(site, Amethyst), () => site.Smelter(Volcano.Basalt), () => Headframe(site), () => Geode(site, Ore));
        foreach (double bearing in (double[])[90, -92, 146])
            site.Stand(bearing, BrookRadius + 2.3, () => site.At((0, LavaLevel, 0), () => site.LavaFall(3.6)), room: 3);
        Works(site);
        // These tower over the tunnel, as it is seen from the camp.
        site.Stand(15, 21, () => site.Tall(() => Vein(site, Teal)), 8, room: 3)
            .Stand(-17, 19.5, () => site.Tall(() => Vein(site, Amethyst)), 6.5, room: 3);
        site.Stand(-8, 26, () => site.LavaFall(7), 1.5, room: 4);
        Walls(site);
        site.Sparks(90);
    }

    static double Bed(Vector3 at) => Ramp(at.FromFlat, 5, 20) * 2 - 0.9 * Ramp(FromLava(at), 1, 0);

    /// <summary>The brooks wind round the fight and duck under the ways.</summary>
    static double FromLava(Vector3 at) =>
        Math.Max(Math.Abs(at.Radius - BrookRadius - 0.35 * Sin(at.Bearing * 5)) - BrookHalfWidth,
            Math.Max(3 - at.FromWay, 6.6 - at.FromCamp));

    /// <summary>How hot the joints of the floor are: only towards the rim, where no warning could be mistaken for them.</summary>
    static float Smoulder(Vector3 at) =>
        Ramp(at.Radius + 4 * at.Blotch(3.3), 8.3, 10.8) * Ramp(at.FromFlat, 3, 1.5) * Ramp(at.Blotch(5), 0.3, 0.55);

    /// <summary>Flat where the heroes go, and stepping up beyond the brooks.</summary>
    static void Causeway(Site site)
    {
        var tiles = Tile.Hexagons(Hexagon, 22).Where(tile => FromLava(tile.Middle) > 0.2 && tile.Middle.FromFlat < 6.5)
            .ToLookup(tile => FromLava(tile.Middle) > 1.4 && tile.Middle.FromFlat < 1.5);
        site.Stain = at => Hex(0xFFF4E0).Mix(Hex(0xB0B0D0), Ramp(Math.Min(at.Radius, at.FromCamp + 2) + 4 * at.Blotch(4), 3, 10));
        site.Pave(tiles[true], _ => site.Tone(Floor), joint: 0.02, worn: 0.03);
        site.Litter(26, (0, 8), (0.5, 1), () => site.Crack(0x54485C))
            .Litter(60, (2, 8.5), (0.05, 0.13), () => site.Speck(site.OneOf(0x54485C, 0x887C84, 0xA07840), 0.8));
        foreach (var tile in tiles[false])
        {
            double rise = tile.Middle.Radius > BrookRadius ? tile.Middle.FromFlat * site.Between(0, 0.16) : 0;
            site.Shadowless(() => site.Slab(site.Tone(Volcano.Basalt), tile.Shrunk(0.03), Plan.PavingTop + rise, rise + 0.6));
        }
        site.Height = _ => 0;
    }

    internal static void Tunnel(Site site)
    {
        const double HalfWidth = 2.1, Lintel = 3.3;
        site.Bar(Paint.Glow(0x8C3010, 0.2f).To(0x080408), (0, Lintel / 2, 2.6), (5, Lintel + 0.4, 0.2))
            .Halo(0xFF8028, (0, 0.5, 2), 1.5, 0.7).Lamp(0xFF7828, (0, 0.8, 1.2), 4, 2);
        site.Rock(Volcano.Basalt.Warm, (0, Lintel + 0.7, 1.7), (4.2, 2.4, 2), 8);
        site.Both(() => site.At((4.3, 0, 1), () => site.Columns(4.2), scale: 1.25).At((3.5, 0, -1.2), () => Vein(site, Teal), scale: 1.7));
        for (int frame = 0; frame < 2; frame++)
            site.At((0, 0, frame * 1.5 - 0.4), () => site.Box(Camp.Timber.Pale, (0, Lintel, 0), (5.6, 0.55, 0.6)).Both(() => site
                .Box(Camp.Timber, (HalfWidth, Lintel / 2 - 0.2, 0), (0.5, Lintel, 0.5))
                .Rod(Camp.Timber, (HalfWidth, 2.2, 0), (1.2, Lintel, 0), 0.17)
                .Bar(Ironwork.Iron, (HalfWidth, Lintel, 0), (0.3, 0.6, 0.66))));
        site.Both(() => site.At((HalfWidth + 0.55, Lintel - 0.25, -0.75), site.Lantern, scale: 1.3)
            .At((-0.55, Lintel - 0.1, -0.8), () => Pickaxe(site), roll: -40));
        for (double z = -4.5; z < 2.5; z += 0.7) site.Flat(() => site.Bar(Camp.Timber, (0, 0.01, z), (1.4, 0.06, 0.26)));
        site.Both(() => site.Bar(Ironwork.Iron.Pale, (0.45, 0.03, -1.1), (0.08, 0.06, 7.2)));
    }

    /// <summary>The winding tower over a shaft, with a load of ore on its chain.</summary>
    internal static void Headframe(Site site) => site.At((0, -0.3, 0.6), () => site
        .Box(Camp.Timber.Pale, (0, 2.9, -0.3), (4.8, 0.35, 0.5)).Both(() => site
            .Rod(Camp.Timber.Pale, (2.4, -0.5, 0), (0.5, 4.4, 0.3), 0.26).Rod(Camp.Timber, (2.2, 0, 0.3), (-1.2, 2.9, 0.3), 0.13)
            .At((2.1, 2.75, -0.4), site.Lantern, scale: 1.6).At((2.9, 0, -0.6), () => Vein(site, Ore), scale: 1.6))
        .At((0, 3.9, -0.7), () => site.Turning(20, () => site.Gear(Ironwork.Brass, 12)), scale: 1.45)
        .At((0, 0.6, -0.8), () => site.Cart(Ore), scale: 1.25).Both(() => site.Chain((0.8, 1.9, -0.8), (0, 2.9, -0.6), 0.4))
        .Lamp(0xFFC070, (0, 3.5, -3), 7, 2.5), scale: 0.9);

    /// <summary>A rock that has burst open, full of crystals round a shining heart.</summary>
    static void Geode(Site site, Paint glow) => site.At((0, 2.2, 1), () => site
        .Ball(glow.Dark, (0, 0, 0.6), (2.4, 2.4, 0.4), 9).At((0, -1.9, -0.5), () => Vein(site, glow), scale: 3)
        .Fan(12, 330, _ => site.At((0, 2.2, 0), () => site.Rock(site.Tone(Volcano.Basalt), 0, (1, 0.85, 1.2))
            .At((0, 0, -0.7), () => site.Crystal(glow, 0.24), scale: site.Between(0.9, 1.3), roll: 180))));

    static void Pickaxe(Site site) => site
        .Rod(Camp.Timber.Pale, 0, (0, 1.6, 0), 0.06)
        .Tube(Stuff.Steel, [(-0.6, 1.3, 0, 0.01), (-0.3, 1.48, 0, 0.08), (0, 1.53, 0, 0.11), (0.3, 1.48, 0, 0.08), (0.6, 1.3, 0, 0.01)], 4);

    internal static void Vein(Site site, Paint glow)
    {
        var light = glow with { Color = glow.At(0.6f) };
        site.Crystals(glow);
        site.Lamp(light, (0, 0.7, -0.2), 2.6, 2.5).Halo(light, (0, 0.45, 0), 0.8, 0.3);
    }

    static void Works(Site site)
    {
        site.Track(TrackRadius, 27, 130);
        site.Track(TrackRadius, -150, -50);
        foreach (var (bearing, load) in ((double, Paint)[])[(33, Ore), (96, Teal), (108, Ore), (-78, Amethyst), (-140, Ore)])
            site.Stand(bearing, TrackRadius, () => site.At((0, 0.08, 0), () => site.Tall(() => site.Cart(load))));
        site.Stand(-27, 8.9, site.Supplies).Stand(146, 8.9, site.Supplies).Stand(-39, 8.8, () => Vein(site, Amethyst), 1.3)
            .Stand(136, 8.8, () => Vein(site, Teal), 1.2);
        site.Pair(17, 10, site.LanternPost).Pair(160, 9.6, site.LanternPost);
        foreach (double bearing in (double[])[35, -36, -146]) site.Stand(bearing, 14, () => site.Tall(() => Scaffold(site)), room: 2);
    }

    static void Scaffold(Site site)
    {
        const double Deck = 2.3;
        site.Both(() => site.Bar(Camp.Timber, (1.4, 1.8, -0.6), (0.22, 4.6, 0.22)).Bar(Camp.Timber, (1.4, 1, 0.8), (0.22, 2.6, 0.22))
            .Rod(Camp.Timber.Dark, (1.4, 0.4, -0.6), (-1.4, Deck, -0.6), 0.08));
        for (int plank = -3; plank <= 3; plank++)
            site.Bar(site.Blend(Camp.Timber, Camp.Timber.Pale), (plank * 0.48, Deck, site.Jitter(0.1)), (0.44, 0.1, 2));
        site.Bar(Camp.Timber, (0, 3.9, -0.6), (3.4, 0.2, 0.2)).At((0.5, 3.8, -0.7), site.Lantern, scale: 1.2)
            .At((-0.7, Deck, 0), site.Chance(0.5) ? site.Barrel : site.Crate);
    }

    static void Walls(Site site)
    {
        site.Strew(20, (13.4, 15), (1.5, 2.8), () => site.Tall(() => Vein(site, site.OneOf(Teal, Teal, Amethyst))), girth: 0.5);
        site.Strew(26, (16, 18), (1, 1.4), () => site.Tall(() => site.Columns(site.Between(1.4, 3))), girth: 1.8);
        site.Strew(20, (19.5, 22), (1.4, 1.8), () => site.Tall(() => site.Columns(site.Between(3, 4.5))), girth: 1.6);
        site.Strew(9, (22, 25), (4, 6), () => site.Tall(() => Vein(site, site.OneOf(Teal, Amethyst))), girth: 0.3)
            .Stand(180, 27, () => site.LavaFall(5), 1.3);
        site.Cavern(27);
    }
}
