/*
 * Describes the ember region's page of the world map: its sky, its foes and the sculpting of its
 * isles. RegionMap keeps the sculpting lambda and runs it on a worker when the scenery is first
 * asked for, so the methods here run late and draw through the Site they are given. CinderMine,
 * HotWorks and BigOven each lay their ground with Cinders, then add a landmark.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Art.Interface;
using KYR.Core;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Dioramas;

/// <summary>A mine, a foundry and the Baron's oven, all of which leak.</summary>
static class EmberdeepMap
{
    static readonly Land Ash = new(Hex(0x4C3A58), Hex(0x94707C), new(Paint.Rough(0x8C6C84), 0x5C4C70));

    /// <summary>
    /// Foes stand in map metres, so each offset is added to its isle's top: the golem ends at (6.3
    /// - 1.6, 3.6, -0.4 - 2) = (4.7, 3.6, -2.4). RegionMap fills Isles above the table that reads
    /// this field, so the tops are known in time.
    /// </summary>
    public static readonly RegionMap Map = new(
        Theme.Materials["ember"], [0x1E1238, 0x3C1C54, 0x742860, 0xB83C58, 0xF07848, 0xFFB458, 0xC8505C, 0x582458],
        site => site.Region(Islet, CinderMine, HotWorks, BigOven),
        new("imp", RegionMap.Isles[0] + new Vector3(-2.7f, 0, -2), 150, 2.1f),
        new("mole", RegionMap.Isles[0] + new Vector3(2.7f, 0, -2.6f), 200, 1.9f),
        new("golem", RegionMap.Isles[1] + new Vector3(-1.6f, 0, -2), 160, 1.9f),
        new("salamander", RegionMap.Isles[1] + new Vector3(2.6f, 0, -2.8f), 200, 1.9f),
        new("oven-lord", RegionMap.Isles[2] + new Vector3(0, 0, -2.6f), 172, 1.3f))
    {
        Boss = "oven-lord", Light = Color.Hex(0xFFB060), Clouds = Color.Hex(0xE0A0B8),
    };

    static void CinderMine(Site site)
    {
        Cinders(site, 6.6, at => Ramp(at.DistanceTo(0, -1), 4, 1.6));
        site.At((-0.2, 0, 2.2), () => Arenas.CinderMine.Tunnel(site), scale: 0.85)
            .At((0.4, 0, -2.8), () => site.Cart(Arenas.CinderMine.Teal), yaw: 70, scale: 1.25)
            .At((-4.6, 0, -0.4), site.Supplies, yaw: -30, scale: 1.2);
    }

    static void HotWorks(Site site)
    {
        Cinders(site, 6.3, at => Ramp(at.DistanceTo(0, -2), 4, 1.6));
        site.At((0.4, 0, 1.6), () => site.Smelter(Volcano.Basalt), scale: 1.15).At((4.4, 0, -0.6), site.Anvil, yaw: 20, scale: 1.3);
    }

    static void BigOven(Site site)
    {
        Cinders(site, 6.2, at => Ramp(at.DistanceTo(0, -2), 4, 1.6));
        site.At((0, 0, 1.7), () => Arenas.BigOven.Furnace(site), scale: 0.82);
    }

    static void Islet(Site site)
    {
        site.Isle(Ash, 6, _ => 0);
        site.At((-0.8, 0, 1), () => site.Columns(5), scale: 1.5)
            .At((2.6, 0, -1), () => Arenas.CinderMine.Vein(site, Arenas.CinderMine.Teal), scale: 4);
    }

    static void Cinders(Site site, double radius, Func<Vector3, double> trodden)
    {
        site.Isle(Ash, radius, trodden);
        // Between is called inside the lambda, so each call draws a new number. Columns keep to
        // bearings up to 96 either side, veins to 118, and the falls to 150 and -136, so none
        // share a spot.
        site.Ring(radius - 0.9, 0.55, () => site.Columns(site.Between(1.4, 3)), -70, -48, 50, 74, 96, -96);
        site.Ring(radius - 1, 1.3, () => Arenas.CinderMine.Vein(site, Arenas.CinderMine.Teal), 118, -118);
        // The 5.4 that lowers the fall is also handed to it, so change the two together.
        foreach (double bearing in (double[])[150, -136])
            site.At(Plan.Polar(bearing, radius - 0.1, 0.06), () => site
                .At((0, 0, 0.9), () => site.Pool(Volcano.Molten, 0, 0, 0.8))
                .At((0, -5.4, 0), () => site.Fall(Volcano.Molten, 1.3, 5.4, 1.5)), bearing + 180);
    }
}
