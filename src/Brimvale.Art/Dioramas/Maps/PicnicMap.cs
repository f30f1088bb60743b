/*
 * Describes the picnic's page of the map, which has one isle where a region has three. RegionMap
 * runs the sculpting lambda on a worker when the scenery is first needed; Picnic then lays the
 * ground, cloth and plants, and calls Basket for the landmark.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Art.Interface;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Dioramas;

/// <summary>One large isle with a cloth on it, and guests from all three regions who were not invited.</summary>
static class PicnicMap
{
    /// <summary>
    /// The isle and its foes are both placed from here, so a change moves them together and the
    /// foes stay level with the isle.
    /// </summary>
    static readonly Vector3 Middle = new(0, 0.6f, 0);
    static readonly Land Meadow = new(Hex(0x3C9450), Hex(0xB4D858), new(Paint.Rough(0xE0A468), 0xB48080));

    public static readonly RegionMap Map = new(
        Theme.Cook, [0x2858B0, 0x3C8CDC, 0x74C4F0, 0xC0E8F0, 0xFFF0C8, 0xFFD0A0, 0xF4A088, 0xB870A0],
        site => site.At(Middle, () => Picnic(site)),
        new("penguin", Middle + new Vector3(6.6f, 0, -4), 215, 2.6f),
        new("golem", Middle + new Vector3(-4.4f, 0, 4.4f), 160, 2.1f),
        new("walrus", Middle + new Vector3(6.4f, 0, 3), 210, 2.3f),
        new("imp", Middle + new Vector3(-3.4f, 0, -7), 165, 2.6f),
        new("jungle-king", Middle + new Vector3(2.2f, 0, -6.8f), 190, 1.7f),
        new("goblin", Middle + new Vector3(-7.4f, 0, -1.6f), 130, 2.7f))
    {
        // The defaults are cut for three isles, so a single one needs its own place and a wider
        // Reach: from -450 to -450 + 900 = 450.
        Boss = "goblin",
        Places = [new(0, -110)],
        Reach = new(-450, -500, 900, 890),
    };

    static void Picnic(Site site)
    {
        site.Isle(Meadow, 11.5, _ => 0);
        site.At((0, 0, -1.2), () => site.Picnic(0xE84838), yaw: 20, scale: 3.9)
            .At((1, 0.1, 3.4), () => Basket(site), yaw: -12, scale: 1.9);
        // Plants stand 9.6 to 10 out, beyond the foes, who are at most 7.8 from Middle, and within
        // the isle's 11.5.
        site.Ring(10, 1.15, site.Palm, -58, -44, -74);
        site.Ring(9.8, 1.2, () => site.Pine(4, 7), 40, 56, 74);
        site.Ring(10, 1.4, () => site.Bush(30), -30, -90, 8, 24, 92);
        site.Ring(9.6, 1.1, () => site.Fern(), 120, 158, -150, -170, 105);
        site.Litter(40, (7, 10.4), (0.4, 0.6), site.Flower);
    }

    /// <summary>As tall as a cabin.</summary>
    static void Basket(Site site)
    {
        // The handle's ends at 2.2 across and 1.9 up meet the top of the lathed wall, so move them
        // together.
        site.Lathe(Camp.Timber.Pale, [(1.7, 0), (2, 0.9), (2.2, 1.9)], 12)
            .Band(Camp.Timber, [(2.1, 1.7), (2.35, 1.8), (2.35, 2.1), (2.05, 2.1)], 16)
            .Tube(Camp.Timber,
                [(-2.2, 1.9, 0, 0.16), (-1.7, 3.7, 0, 0.16), (0, 4.5, 0, 0.16), (1.7, 3.7, 0, 0.16), (2.2, 1.9, 0, 0.16)], 7);
        site.At((0, 1.7, 0), () => site.FruitHeap(18), scale: 1.9);
    }
}
