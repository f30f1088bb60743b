using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas;

// Glimmer Grotto: at the tunnel's other end the brooks are cold and shine, and the way leads under two crystals that lean together.
static partial class CinderMine
{
    public static readonly Arena Grotto = new("ember-grotto", SculptGrotto)
    {
        Lighting = new()
        {
            SunDirection = new(-0.45f, 0.9f, -0.42f), Sun = new(0.66f, 0.74f, 0.76f), Rim = new(0.5f, 1.1f, 1),
            Dapples = 0.55f, Limelight = 0.55f,
            AmbientSky = new(0.16f, 0.26f, 0.36f), AmbientEquator = new(0.24f, 0.38f, 0.52f), AmbientGround = new(0.12f, 0.34f, 0.36f),
            Fog = Hex(0x245C78), FogTowardsSun = Hex(0x345C84), FogStart = 18, FogEnd = 80, Sky = new(Hex(0x0C1828)),
        },
        PostProcessing = new(Vignette: 0.35f, Glow: 0.45f),
    };

    static void SculptGrotto(Site site)
    {
        var spring = new Liquid(0x107C90, 0x78F0D8, 0.15f);
        site.Height = Bed;
        site.Terrain(Material.Backdrop, _ => (Hex(0x403848), 1)).Pool(spring, LavaLevel, BrookRadius - 3, BrookRadius + 3)
            .Light((at, _) => Hex(0x106860) * Ramp(double.Hypot(Math.Max(0, FromLava(at)), at.Y - LavaLevel), 3, 0));
        Causeway(site);
        site.PitchCamp(0xE8A030, Volcano.Basalt);
        site.Stand(0, Plan.LandmarkZ, () => site.Tall(() => site.Halo(0xFF7828, (0, 1.5, 4), 3, 0.5).Both(() => site
            .At((3.3, -0.4, 0), () => site.Crystal(Amethyst, 0.12), scale: 6.6, roll: 27)
            .At((3.9, 0, -0.8), () => Vein(site, Teal), scale: 2.6))), room: 4.5);
        site.Stand(0, 24, () => site.LavaFall(7), 1.3, room: 4);
        site.Landmarks(() => Headframe(site), () => Geode(site, Amethyst), () => Cascade(site, spring), () => Geode(site, Teal));
        site.Stand(-30, 8.9, () => Vein(site, Ore), 1.2).Stand(84, 8.9, () => site.Tall(() => site.Cart(Amethyst)))
            .Pair(160, 9.6, site.LanternPost);
        Walls(site);
        var glimmer = new Weather(Hex(0x90F8E8), site.Count(80), 0.045f, 0.15f);
        site.Air(batch => Ambience.Drift(batch, glimmer));
    }

    static void Cascade(Site site, Liquid spring) => site
        .At((0, 0, 2.2), () => site.Columns(4.4), scale: 1.3).At((0, LavaLevel, 0.2), () => site.Fall(spring, 2.6, 4.6, 1.6))
        .Both(() => site.At((2.7, 0, 1.2), () => site.Columns(3.4)).At((2.1, 0, -0.4), () => Vein(site, Amethyst), scale: 2.6))
        .Halo(spring.Crest, (0, 0.3, -1.4), 2.4, 0.5);
}
