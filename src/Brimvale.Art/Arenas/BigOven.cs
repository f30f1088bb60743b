using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Arenas.Props.Ironwork;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>The Big Oven: an iron hotplate over a lake of lava, before a furnace with a fiery grin.</summary>
static class BigOven
{
    public static readonly Arena Arena = new("ember-forge", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(-0.45f, 0.9f, -0.45f), Sun = new(0.92f, 0.8f, 0.7f), Rim = new(1.3f, 0.7f, 0.3f),
            AmbientSky = new(0.22f, 0.22f, 0.36f), AmbientEquator = new(0.32f, 0.19f, 0.22f), AmbientGround = new(0.7f, 0.24f, 0.08f),
            Fog = Hex(0x7C2820), FogTowardsSun = Hex(0x8C3418), FogStart = 19, FogEnd = 85, Limelight = 0.55f, Sky = new(Hex(0x200C18)),
        },
        PostProcessing = new(Vignette: 0.38f, Glow: 0.4f),
    };

    const double DiscRadius = 9.6, Lake = -2.2, BridgeHalfWidth = 2.7, CampDeck = 6.6;

    static readonly Stone Plates = new(Paint.Metal(0x5C6C7C, 0.35f) with { Brush = 1.1f }, 0x505C70),
        Firebrick = new(Paint.Rough(0xA85A44), 0x7C4444);
    static readonly Paint Trim = Paint.Metal(0x786858, 0.4f) with { Brush = 0.8f }, Fire = Paint.Glow(0xFFE060, 0.8f).To(0xFF6010);

    static void Sculpt(Site site)
    {
        site.Pool(Volcano.Lava with { Deep = 0xB8240C, Crest = 0xFFA828 }, Lake, 0, 12, 18, 25, 35, 60).LavaLight(at => at.Y - Lake, 4.2);
        Hotplate(site);
        site.PitchCamp(0x38A8A0, Volcano.Basalt);
        site.Stand(0, Plan.LandmarkZ + 2.6, () => site.Tall(() => Furnace(site)), room: 6.5);
        Rim(site);
        site.Height = _ => Lake;
        Forge(site);
        site.Cavern(28);
        site.Sparks(140);
    }

    static void Hotplate(Site site)
    {
        Paint? Plate(Vector3 _) => site.Tone(Plates);
        Deck(site, DiscRadius);
        site.Stain = at => Vector3.One.Mix(Hex(0xE8C8B8), Ramp(at.Blotch(3), 0.4, 0.9));
        Burner(site, 1.47);
        site.Litter(30, (1.5, 7), (0.5, 1.1), () => site.Arc(Plates.Warm with { Color = Hex(0x6C7C88) }, 0.025, 1, 0, 35));
        site.Pave(Tile.Rings(2.2, 1.5, 3.9), Plate).Pave(Tile.Rings(2.2, 4.1, 5.7, 7.2), Plate)
            .Pave(Tile.Rings(1.6, 7.9, DiscRadius), _ => site.Tone(Plates).Dark);
        site.Flat(() => site
            .Band(Trim, [(4.12, Plan.PavingTop), (3.88, Plan.PavingTop)])
            .Band(Paint.Glow(0xB04018, 0.15f), [(7.85, 0), (7.3, 0)]).Around(72, 7.56, () => site.Bar(Iron.Dark, 0, (0.4, 0.04, 0.6)))
            .Band(Trim, [(7.35, Plan.PavingTop + 0.01), (7.15, Plan.PavingTop + 0.01)], 48)
            .Band(Trim, [(7.98, Plan.PavingTop + 0.01), (7.78, Plan.PavingTop + 0.01)], 48)
            .Around(12, 1.8, () => Rivet(site)).Around(24, 3.6, () => Rivet(site)).Around(28, 4.4, () => Rivet(site))
            .Around(36, 6.85, () => Rivet(site)));
        site.At((0, -0.01, Plan.CampZ - 1), () =>
        {
            Deck(site, CampDeck);
            site.Pave(Tile.Rings(2, 0.7, 2.8, 4.5, CampDeck), Plate).Flat(() => site.Around(20, 2.55, () => Rivet(site)));
        });
        Bridge(site, DiscRadius - 0.5, Plan.LandmarkZ + 0.5);
        Bridge(site, Plan.CampZ + 4, 0.5 - DiscRadius);
    }

    static void Burner(Site site, double radius) => site
        .Flat(() => site.Prism(Plates.Cool.Dark, [(radius, Plan.GroundLevel), (radius - 0.04, Plan.PavingTop)], 24))
        .Arc(Trim, radius * 0.13, radius * 0.08, 0, 1080, growth: radius * 0.8);

    static void Rivet(Site site) => site.Lathe(Plates.Cool.Dark.To(Trim), [(0.11, Plan.PavingTop), (0.05, 0.055)], 5);

    static void Deck(Site site, double radius) => site.Shadowless(() => site
        .Band(Iron.Dark, [(radius * 0.7, Lake), (radius * 0.8, -1), (radius + 0.2, -0.6)])
        .Band(Iron.Dark.Dark, [(radius, Plan.GroundLevel), (0, Plan.GroundLevel)])
        .Band(Brass, [(radius + 0.2, -0.6), (radius + 0.35, -0.5), (radius + 0.35, 0), (radius + 0.25, 0.04), (radius - 0.05, 0.04)]));

    static void Bridge(Site site, double fromZ, double toZ) => site
        .Pave(Tile.Courses(BridgeHalfWidth, fromZ, toZ, 2, 0.75), _ => site.Tone(Plates), lift: 0.03)
        .Bar(Iron.Dark, (0, -0.3, (fromZ + toZ) / 2), (BridgeHalfWidth * 2, 0.6, toZ - fromZ))
        .Both(() => site.Box(Brass, (BridgeHalfWidth + 0.1, -0.15, (fromZ + toZ) / 2), (0.3, 0.6, toZ - fromZ)));

    internal static void Furnace(Site site)
    {
        const double Front = -2.7;
        site.At((0, Lake, 0), () => site.Prism(Volcano.Basalt.Cool, [(5.6, 0), (5.2, -Lake - 0.05)], 8));
        site.Box(Iron.Dark.To(Iron), (0, 2.5, 0), (7.4, 5.4, 5.4), 0.7).Box(Brass, (0, 5.1, 0), (7.7, 0.45, 5.7), 0.15)
            .Lathe(Iron, [(2.8, 5.3), (2.2, 6.3), (1, 6.8), (0.9, 11)]);
        site.At((0, 0, Front), () => Grin(site));
        site.Both(() => site
            .At((4.5, 0, -1), () => site.Wall(Firebrick, (1.1, 0.7, 1.6), 4, 3))
            .Tube(Stuff.Copper, [(3.4, 3.6, -1.2, 0.45), (4.6, 3.8, -1.2, 0.45), (5.1, 4.6, -1.2, 0.45), (5.1, 5.6, -1.2, 0.45)], 7)
            .At((5.1, 5.4, -1.2), site.FireBowl, scale: 1.7));
    }

    static void Grin(Site site)
    {
        const int Steps = 8;
        const double HalfWidth = 2.8;
        static double UpperLip(double x) => 1.95 + 0.6 * x * x;
        static double LowerLip(double x) => 0.15 + 2.4 * Math.Pow(Math.Abs(x), 3);
        var across = Enumerable.Range(0, Steps + 1).Select(i => 2.0 * i / Steps - 1).ToList();
        (double X, double Y)[] mouth =
            [.. across.Select(x => (x * HalfWidth, LowerLip(x))), .. across[1..^1].Select(x => (-x * HalfWidth, UpperLip(x)))];
        site.Plate(Fire, mouth, 0.12).Tube(Brass, [.. mouth.Append(mouth[0]).Select(dot => (dot.X, dot.Y, -0.1, 0.15))]);
        foreach (double x in (double[])[-0.66, -0.4, -0.135, 0.135, 0.4, 0.66])
            site.At((x * HalfWidth, UpperLip(x), -0.1),
                () => site.Plate(Iron.Dark, [(-0.33, 0), (-0.2, -0.45), (0, -0.7), (0.2, -0.45), (0.33, 0)], 0.2));
        site.Both(() => site
            .At((1.55, 3.5, 0), () => site.Plate(Fire, [(-0.85, -0.35), (0, -0.5), (0.7, -0.25), (0.9, 0.55)], 0.14)
                .Halo(0xFF9020, (0, 0, -0.3), 1.2))
            .At((1.55, 3.78, -0.15), () => site.Box(Brass, 0, (2.3, 0.32, 0.4), 0.1), roll: 26).Flame((1.1, 0.35, -0.3), 0.55));
        site.Flame((0, 0.2, -0.3), 0.7).Lamp(0xFF8028, (0, 1.5, -2), 8, 2);
    }

    /// <summary>Bollards with a chain between them, and the smith's things.</summary>
    static void Rim(Site site)
    {
        const double Radius = DiscRadius - 0.2, First = 20, Step = 20;
        site.Both(() =>
        {
            for (double bearing = First; bearing <= 180 - First; bearing += Step)
            {
                site.At(Plan.Polar(bearing, Radius),
                    () => site.Prism(Iron, [(0.34, 0), (0.22, 0.25), (0.2, 0.95)]).Ball(Brass, (0, 1.05, 0), 0.24, 6));
                if (bearing > First)
                    site.Chain(Plan.Polar(bearing - Step, Radius, 0.85), Plan.Polar(bearing, Radius, 0.85), 0.4, sag: 0.35);
            }
        });
        site.Pair(30, 8.7, site.Anvil).Stand(90, 8.7, site.Anvil).Stand(-130, 8.7, site.Anvil)
            .Stand(-90, 8.7, site.Crucible, 0.6).Stand(150, 8.7, site.Crucible, 0.6);
    }

    static void Forge(Site site)
    {
        site.Landmarks(() => OnPier(site, () => site.Beacon(Firebrick, Brass)), () => OnPier(site, () => site.Smelter(Firebrick)),
            () => OnPier(site, () => Gearworks(site)), () => OnPier(site, () => GreatAnvil(site)));
        foreach (double bearing in (double[])[88, -88, 146]) site.Stand(bearing, 19, () => site.LavaFall(5.5), 1.25, room: 4);
        foreach (double bearing in (double[])[34, -34, 98, -144])
            site.Stand(bearing, 14, () => site.Tall(() => HangingPot(site)), room: 2);
        site.Stand(180, 28, () => site.LavaFall(6), 1.5, room: 4);
        site.Strew(22, (12, 17), (0.5, 1.1), () => site.Rock(Volcano.Basalt.Cool.Dark, 0, (1, 0.4, 0.8)), girth: 3);
        site.Strew(20, (19, 24), (1.1, 1.7), () => site.Tall(() => site.Columns(site.Between(2, 4.5))), girth: 3);
    }

    static void HangingPot(Site site)
    {
        const double Hook = 5.6;
        site.At((0, 2.2, 0), site.Crucible, scale: 1.2).Both(() => site.Chain((1.15, 3.7, 0), (0, Hook, 0), 0.5))
            .Chain((0, Hook, 0), (0, 16, 0), 0.8);
    }

    /// <summary>Lifts a landmark from the lake to the hotplate's level.</summary>
    static void OnPier(Site site, Action sculpt) =>
        site.Box(Volcano.Basalt.Cool, (0, -Lake / 2 - 0.3, 0.5), (6.6, -Lake, 5.4), 0.2).At((0, -Lake - 0.3, 0), sculpt);

    static void GreatAnvil(Site site) => site
        .At((-0.4, 0, 1), site.Anvil, scale: 3.2).Lamp(0xFFB060, (0, 3.5, -2), 8, 3)
        .At((2.6, 3.2, 1), () => site.Rod(Camp.Timber.Pale, 0, (0, 3, 0), 0.17).Box(Brass, (0, 3, 0), (1.7, 1, 1), 0.15), roll: 68);

    internal static void Gearworks(Site site) => site
        .At((0, 0, 1.2), () => site.Wall(Firebrick, (1.5, 1.2, 1.2), 3, 4, 4, 2)).Lamp(0xFFC070, (0, 3, -3), 8, 3)
        .Ball(Fire, (-1, 3, 0.5), (1.6, 1.6, 0.1), 9)
        .At((-1, 3, 0.2), () => site.Turning(12, () => site.Gear(Brass)), scale: 2.4)
        .At((2.45, 1.9, 0.2), () => site.Turning(-20, () => site.Gear(Stuff.Copper, 6)), scale: 1.44);
}
