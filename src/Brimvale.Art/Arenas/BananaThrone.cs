using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

/// <summary>The Banana Throne: the top of a stepped temple at sunset, high above the treetops.</summary>
static class BananaThrone
{
    public static readonly Arena Arena = new("jungle-throne", Sculpt)
    {
        Lighting = new()
        {
            SunDirection = new(-0.78f, 0.6f, -0.24f), Sun = new(1.3f, 0.92f, 0.46f), Rim = new(1.1f, 0.8f, 0.55f),
            AmbientSky = new(0.3f, 0.32f, 0.52f), AmbientEquator = new(0.4f, 0.32f, 0.4f), AmbientGround = new(0.26f, 0.17f, 0.14f),
            Fog = Hex(0xB87C90), FogTowardsSun = Hex(0xF0A878), FogStart = 18, FogEnd = 110, Limelight = 0.25f, Sky = new(Hex(0x383078)),
        },
    };

    const double TopRadius = 11.2, Forest = -8;
    const int Sides = 12;

    static readonly Stone Ochre = new(Paint.Rough(0xB09478) with { Brush = 1.1f }, 0x94887C),
        Floor = new(Ochre.Warm with { Color = Hex(0x7C7878) }, 0x6C6C74);
    static readonly Paint Jade = Paint.Rough(0x58948C), Inlay = Paint.Rough(0x8C8064), Verdigris = Paint.Rough(0x506C70);
    static readonly Paint Gilt = Paint.Glow(0xB87820, 0.03f).To(0xE0B448), Crimson = ((Paint)0x8C2444).To(0xB03844);

    static void Sculpt(Site site)
    {
        site.Shadowless(() => Terraces(site));
        Paving(site);
        site.PitchCamp(0x3E8ED8, Ochre);
        site.Stand(0, Plan.LandmarkZ + 1.2, () => site.Tall(() => Throne(site)), room: 4);
        site.Landmarks(() => Offering(site), () => Gong(site), () => Idol(site), () => site.Beacon(Ochre, Jade));
        Parapet(site);
        Hoard(site);
        site.Shadowless(() => Lowlands(site));
        Air(site);
    }

    /// <summary>One stepped tower each for the fight, the camp and the landmarks.</summary>
    static void Terraces(Site site)
    {
        Tower(site, TopRadius + 0.7, Sides);
        site.At((0, -0.01, Plan.CampZ - 1), () => Tower(site, 7.6, 8)).At((0, -0.01, Plan.LandmarkZ + 0.5), () => Tower(site, 6.6, 8));
        foreach (var at in Arena.Landmarks.Skip(1)) site.At(at with { Y = -0.01f }, () => Tower(site, 4.6, 6), at.Bearing);
    }

    static void Tower(Site site, double radius, int sides)
    {
        const double Rise = 1.5, Tread = 1.3;
        for (int tier = 0; tier * Rise < -Forest; tier++)
        {
            var edge = radius + tier * Tread;
            var top = Plan.GroundLevel - tier * Rise;
            site.Prism(tier == 0 ? 0x5C5048 : site.Tone(Ochre),
                [(edge, top - Rise), (edge - 0.3, top - 0.4), (edge, top - 0.4), (edge, top), (edge - Tread, top)], sides);
        }
    }

    static void Paving(Site site)
    {
        int laid = 0;
        Paint? Flagstone(Vector3 _) => site.Tone(Floor);
        site.Stain = at => Vector3.One.Mix(Hex(0xC8C8B0), Ramp(at.Blotch(4), 0.5, 0.9)) * (1.08f - 0.22f * Ramp(at.Radius, 0, TopRadius));
        site.Medallion(Verdigris, Inlay, 1.77);
        site.Pave(Tile.Rings(1.6, 1.8, 3.2, 4.7, 6.3), Flagstone, worn: 0.02);
        site.Pave(Tile.Rings(0.7, 6.3, 7), _ => ++laid % 3 == 0 ? Inlay : site.Blend(Verdigris, Verdigris.Dark));
        site.Pave(Tile.Rings(2, 7, 8.4, 9.8, TopRadius), _ => site.Blend(Floor.Cool, 0x70686C), worn: 0.03);
        site.Around(16, 4.5, () => InlaidBanana(site)).Litter(22, (2, 10), (0.6, 1.2), () => site.Crack(0x58504C));
        site.Litter(40, (5, 10.5), (0.14, 0.26), () => site.Speck(site.OneOf(0x5C8440, 0x4C7840, 0xA88880), 0.55));
        site.At((0, 0, Plan.CampZ - 1), () => site.Pave(Tile.Rings(1.7, 0.7, 2.4, 3.9, 5.4, 6.9), Flagstone, lift: -0.015));
        site.At((0, 0, Plan.LandmarkZ + 0.5), () => site.Pave(Tile.Rings(1.9, 1, 2.7, 4.4, 6), Flagstone, lift: -0.015));
        site.Flat(() => site.Bar(Gilt.Dark, (0, 0, 10.9), (2.9, 0.06, 7.2)).Bar(0x8A2848, (0, 0, 10.95), (2.5, 0.08, 7)));
    }

    static void InlaidBanana(Site site) =>
        site.Arc(0x645C58, 0.27, 0.62, 125, 235).At((0, 0.002, 0), () => site.Arc(Inlay, 0.2, 0.62, 130, 230));

    /// <summary>Its back is a fan of golden bananas.</summary>
    internal static void Throne(Site site)
    {
        site.Box(Ochre.Warm, (0, 0.15, 0.5), (6, 0.5, 4)).Box(Jade, (0, 0.55, 0.7), (4.8, 0.4, 3.4))
            .Box(Ochre.Warm, (0, 1.1, 0.7), (3.2, 0.8, 2.4), 0.12);
        site.Box(Crimson, (0, 1.62, 0.5), (2.6, 0.4, 2.1), 0.18).Box(Gilt, (0, 2.7, 1.7), (3, 2.8, 0.5), 0.2)
            .Box(Crimson, (0, 2.7, 1.45), (2.3, 2.2, 0.4), 0.18);
        site.Both(() =>
        {
            site.Box(Ochre.Warm, (1.8, 1.45, 0.6), (0.8, 1.5, 2.5), 0.14).Box(Gilt, (1.8, 2.25, 0.55), (0.95, 0.25, 2.7), 0.1)
                .At((1.8, 2.7, -0.4), site.Pineapple);
            for (int i = 0; i < 4; i++) site.At((0.3, 2, 2.1), () => site.Banana(Gilt), scale: 4.2 - i * 0.12, roll: -3 - i * 21);
        });
        site.At((0, 4, 1.35),
            () => site.Plate(Gilt, [(-0.7, 0), (0.7, 0), (0.95, 0.9), (0.4, 0.5), (0, 1.15), (-0.4, 0.5), (-0.95, 0.9)], 0.3));
        site.Ball(Paint.Glow(0x30E0C0), (0, 4.32, 1.17), (0.2, 0.24, 0.1), 5).Halo(0xFFC040, (0, 3.6, 2.6), 3.2, 0.3)
            .Lamp(0xFFC070, (0, 3, -2), 7, 1.2);
    }

    static Site Dais(Site site) => site
        .Box(Ochre.Warm, (0, 0.2, 0.5), (6, 0.6, 3.6)).Box(Jade, (0, 0.65, 0.6), (5.2, 0.4, 2.8)).Lamp(0xFFC070, (0, 3, -3), 8, 1.6);

    /// <summary>Of jade: the king himself wears gold, and must stand out against it.</summary>
    static void Idol(Site site) => Dais(site).Box(Jade.Dark, (0, 1.1, 0.7), (3.2, 0.8, 1.8), 0.15).At((0, 1.6, 0.4), () => site
        .At((0, 2, 0.9), () => site.Fan(7, 130, _ => site.At(0, () => site.Crystal(Gilt), scale: 2.4)))
        .ApeFace(new(Jade, Verdigris), Paint.Glow(0xFFC040, 0.7f)), scale: 0.8);

    static void Gong(Site site)
    {
        Dais(site).Box(Crimson, (0, 4.9, 0.6), (6.2, 0.45, 0.6)).Both(() => site
            .Box(Crimson, (2.3, 2.8, 0.6), (0.5, 4.2, 0.5)).At((2.9, 5, 0.6), () => site.Banana(Gilt), scale: 1.2, roll: -20)
            .Rod(Stuff.Rope, (0.9, 4.8, 0.6), (0.6, 4.2, 0.6), 0.06));
        site.At((0, 2.8, 0.6), () => site.Lathe(Gilt, [(1.75, 0), (1.75, 0.3), (1.5, 0.3), (1.4, 0.12)], 16)
            .Lathe(Jade, [(1.05, 0.1), (1, 0.2)], 14), pitch: -90);
        site.At((-0.15, 2.05, 0.25), () => site.Banana(Gilt.Pale), scale: 1.6).Halo(0xFFC040, (0, 2.8, 1), 3, 0.35);
    }

    static void Offering(Site site) => Dais(site)
        .Lathe(Jade, [(1.5, 0.8), (2.2, 1.35), (2.5, 2.1)], 12)
        .At((0, 2, 0), () => site.FruitHeap(30), scale: 2.2).At((0, 3.9, 0), site.Pineapple, scale: 1.8);

    static void Parapet(Site site)
    {
        for (int side = 0; side < Sides; side++)
        {
            double bearing = 360.0 * side / Sides;
            // Every other side is open, to the way or to a landmark.
            if (side % 2 == 1) site.Stand(bearing, TopRadius - 0.3, () => Battlement(site, side % 3 == 0), room: 0);
            site.Stand(bearing + 180.0 / Sides, TopRadius, side % 6 is 0 or 5 or 2 or 3 ? () => FireTower(site) : () => BannerPole(site));
        }
        site.Pair(19, 16.6, () => BannerPole(site), scale: 1.15);
    }

    static void Battlement(Site site, bool guarded) => site.Tall(() =>
    {
        site.Wall(Ochre, (1.2, 0.6, 0.7), guarded ? [1, 1, 1, 1] : [1, 2, 2, 1]);
        if (guarded) site.At((0, 1.05, 0), () => site.ApeFace(Ochre, Paint.Glow(0x50F0C0, 0.5f)), scale: 0.5);
        else site.Box(Jade, (0, 1.42, 0), (1.1, 0.5, 0.6)).At((site.Jitter(1), 1.2, -0.42), () => site.Ivy(1.4, 1));
    });

    static void FireTower(Site site) => site.Tall(() => site
        .Box(site.Tone(Ochre), (0, 0.55, 0), (1.15, 1.2, 1.15), 0.1).Box(Jade, (0, 1.25, 0), (1.35, 0.28, 1.35))
        .At((0, 1.38, 0), site.FireBowl, scale: 1.3));

    internal static void BannerPole(Site site) => site.Tall(() => site
        .Box(site.Tone(Ochre), (0, 0.4, 0), (1, 0.9, 1), 0.1).Rod(Camp.Timber, 0, (0, 4.2, 0), 0.08).Ball(Gilt, (0, 4.3, 0), 0.17, 5)
        .Rod(Gilt, (-0.75, 3.9, -0.12), (0.75, 3.9, -0.12), 0.06)
        .At((0, 3.9, -0.2), () => site.Banner(Crimson, 1.25, 2.5)).At((-0.08, 2.55, -0.36), () => site.Banana(Gilt), scale: 0.9));

    static void Hoard(Site site)
    {
        site.Pair(14.5, 14, () => site.FruitHeap(24), scale: 1.6);
        foreach (var (bearing, size) in ((double, double)[])[(30, 1.1), (-33, 1.2), (80, 1), (-100, 1.1), (102, 1.2), (-80, 0.9)])
            site.Stand(bearing, 9.4, () => site.FruitHeap(13), size);
        site.Stand(150, 9.6, site.Supplies, room: 1.5).Stand(-148, 9.6, site.Supplies, room: 1.5);
        site.Strew(18, (8, 9.8), (0.5, 0.7), () => site.At((0, 0.25, 0), site.Fruit, site.Jitter(180)), girth: 0);
        site.Strew(16, (9.8, 10.2), (0.6, 0.9), () => site.Fern(), girth: 1.5);
    }

    static void Lowlands(Site site)
    {
        site.Pool(new(0x1E5A48, 0x4A8A58, 0.05f), Forest, 14, 22, 30, 40, 55, 75, 140);
        site.Height = at => -1.5 * Math.Ceiling((at.Radius - TopRadius - 0.7) / 1.3);
        site.Strew(18, (12.4, 13), (0.9, 1.2), site.Palm, girth: 5).Strew(26, (12.5, 15.5), (0.9, 1.4), () => site.Bush(24), girth: 4.5);
        site.Height = _ => Forest + 1;
        site.Strew(30, (19, 23), (2.8, 3.8), () => site.Bush(30), girth: 1.6).Strew(44, (26, 36), (3.5, 5), site.Treetop, girth: 0.2);
        site.Strew(40, (38, 60), (5, 7), site.Treetop, girth: 0);
        site.Strew(7, (40, 52), (1.1, 1.5), () => FarTemple(site), girth: 5);
        site.Strew(16, (66, 80), (14, 24), () => site.Rock(0x484090, 0, (1.2, site.Between(0.5, 0.9), 0.8)), girth: 0);
    }

    static void FarTemple(Site site)
    {
        const int Tiers = 5;
        for (int tier = 0; tier < Tiers; tier++)
            site.Prism(Ochre.Cool, [(6.5 - tier * 1.1, tier * 1.6), (6.1 - tier * 1.1, tier * 1.6 + 1.6)], 4);
        site.Bar(Ochre.Warm, (0, Tiers * 1.6 + 0.7, 0), (1.7, 1.5, 1.7)).Halo(0xFF9A30, (0, Tiers * 1.6 + 2, 0), 1.6, 0.9);
    }

    static void Air(Site site)
    {
        var dust = new Weather(Hex(0xFFD890), site.Count(50), 0.045f, 0.2f);
        var sun = Vector3.Normalize(Arena.Lighting.SunDirection with { Y = 0.07f }) * 125;
        site.Halo(0xFFF0B0, sun, 26, 1).Air(batch => Ambience.CloudBanks(batch, Hex(0xC87898), Hex(0xFFD098)))
            .Air(batch => Ambience.Drift(batch, dust));
        site.Around(
            9, 24, () => site.Air((0, site.Between(-1, 5), 0), (batch, at, _) => Ambience.Flier(batch, at, 5, 0.32f, Hex(0x5A3058))));
    }
}
