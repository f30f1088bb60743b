/*
 * Describes the frost region's page of the world map and sculpts its isles. Map hands the four
 * isle methods to Region inside a lambda that RegionMap runs once, on a worker, when the scenery
 * is first wanted. MittenPass, ThinIce and Icebox start from Snowfield, which lays the ground,
 * drifts and icicles, and add their landmarks to it; Islet lays plain ground of its own.
 */
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Art.Interface;
using KYR.Core;
using static Brimvale.Art.Colors.Palette;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Dioramas;

/// <summary>A hamlet hung with mittens, a pond that carries one walrus at a time, and the queen's icebox.</summary>
static class ShiverpeakMap
{
    static readonly Land Snow = new(Hex(0xA4BCE8), Hex(0xF4F8FF), new(Paint.Rough(0x8C98C8), 0x6478B0));

    /// <summary>
    /// The queen is the one foe with a height of her own, 6.8 + 1.2 = 8 in the map, in front of the
    /// middle of the throne that Icebox sets at 0.4. Look at her again when the throne's scale
    /// changes.
    /// </summary>
    public static readonly RegionMap Map = new(
        Theme.Materials["frost"], [0x141A56, 0x243C8C, 0x3C74C0, 0x6CB4E0, 0xB4E0F0, 0xD8D0F4, 0xA8A0E0, 0x6868B8],
        site => site.Region(Islet, MittenPass, ThinIce, Icebox),
        new("penguin", RegionMap.Isles[0] + new Vector3(-2.9f, 0, -2.2f), 150, 2.1f),
        new("penguin", RegionMap.Isles[0] + new Vector3(-0.4f, 0, -3.2f), 185, 1.9f),
        new("walrus", RegionMap.Isles[1] + new Vector3(-0.6f, 0, -2), 160, 1.9f),
        new("snowman", RegionMap.Isles[1] + new Vector3(3.1f, 0, -2.6f), 205, 1.9f),
        new("yeti-queen", RegionMap.Isles[2] + new Vector3(0, 1.2f, -1.2f), 172, 1.35f))
    {
        Boss = "yeti-queen", Light = Color.Hex(0xC8F0FF), Clouds = Color.Hex(0xE8F0FF),
    };

    static void MittenPass(Site site)
    {
        Snowfield(site, 6.6, at => 0.7 * Ramp(at.DistanceTo(-1, -2), 3.6, 1.6));
        site.At((1.6, 0, 2), () => Arenas.MittenPass.Cabin(site), yaw: 14, scale: 1.25)
            .At((-3, 0, 1.6), () => Arenas.MittenPass.WashingLine(site), yaw: -24, scale: 1.3)
            .At((3.4, 0, -2.6), () => site.Campfire(Winter.Slate), scale: 1.6);
        site.Ring(5.3, 1.15, () => site.Pine(4, 7), -62, -38, 84, 20);
    }

    static void ThinIce(Site site)
    {
        Snowfield(site, 6.3, _ => 0);
        // The shards lie at 0.06, the height of the slab's top, so a thicker slab needs a higher
        // pavement.
        site.At((0, 0, -1), () => site.Flat(() => site.Prism(0x88B8E0, [(3.9, 0), (3.8, 0.06)], 20))
            .At((0, 0.06, 0), () => site.Pave(Tile.Shards(1.5, 3.6), _ => site.Blend(0x58A8D8, 0x8CD4F0), joint: 0.03)));
        // Both stand about 4.6 from the pond's middle at (0, -1), clear of its 3.9 edge, while the
        // walrus and the snowman among the foes are within it.
        site.At((1.2, 0, 3.4), () => Arenas.MittenPass.Igloo(site), scale: 1.1)
            .At((-3.6, 0, 1.8), () => site.Snowman(Arenas.MittenPass.Wools[0]), yaw: 20, scale: 1.1);
        site.Ring(5.2, 1.1, () => site.Pine(4, 7), 40, 82, 62);
        site.Ring(5, 1.6, () => site.Crystals(Winter.Ice), 112, -96, 130);
    }

    static void Icebox(Site site)
    {
        Snowfield(site, 6.2, _ => 0);
        site.At((0, 0, 0.4), () => Arenas.Icebox.Throne(site), scale: 1.15);
        // Chance is asked inside the lambda, so fish or ham is chosen anew each time it runs.
        site.Both(() => site.At((4.5, 0, 1.2), () => Arenas.Icebox.Pillar(site, Winter.Ice), scale: 0.95)
            .At((3.9, 0, -2.4), () => site.Frozen(site.Chance(0.5) ? site.Fish : site.Ham), scale: 1.3));
        site.Ring(5.2, 1.2, () => site.Pine(4, 7), -36, 36);
    }

    static void Islet(Site site)
    {
        site.Isle(Snow, 6, _ => 0);
        site.At((-1.2, 0, 1), () => site.Pine(4, 7), scale: 2).At((2.2, 0, 0), () => site.Pine(4, 7), scale: 1.3)
            .At((-2.4, 0, -2), site.Drift, scale: 1.6);
    }

    static void Snowfield(Site site, double radius, Func<Vector3, double> trodden)
    {
        site.Isle(Snow, radius, trodden);
        site.Ring(radius - 0.9, 0.9, site.Drift, 120, 158, -150, -170, 100, -120);
        // Ring takes no height, so the inner At lowers the icicles by 0.25, just outside the rim.
        // Their bearings run from 110 through 180 to -110; the callers' pines stay between -62 and
        // 84, clear of them.
        site.Ring(radius + 0.05, 1, () => site.At((0, -0.25, 0), () => site.Icicles(Winter.Ice.Pale, 2.2, 1.5)),
            128, 146, 164, 180, -164, -146, -128, -110, 110);
    }
}
