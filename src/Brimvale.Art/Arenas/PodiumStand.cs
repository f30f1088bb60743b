using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>The winners' dais under the ground plan's podium places: three drums of one height, for they won together.</summary>
public static class PodiumStand
{
    /// <summary>Of the heroes' soles.</summary>
    public const float Height = 0.55f;

    const double Step = 0.18, MiddleZ = 1.9;

    static readonly Paint Gold = Paint.Glow(0xC87818, 0.08f).To(0xF0B838), Marble = Paint.Glow(0xB8A8A8, 0.04f).To(0xE8E0D4);
    static readonly Paint Velvet = Paint.Rough(0x9C2440) with { Brush = 0.8f };
    static readonly Lazy<Task<Scenery>> Built = new(() => Workers.Run(() => Site.Build(RenderProfile.Full, Sculpt)));

    /// <summary>Builds it in the background, once; <see cref="Instantiate"/> waits for that.</summary>
    public static Task Preload() => Built.Value;

    public static SceneNode Instantiate() => Built.Value.GetAwaiter().GetResult().Instantiate();

    static void Sculpt(Site site)
    {
        site.At((0, 0, MiddleZ), () => site.Lathe(Marble, [(2.6, 0), (2.6, Step - 0.03), (2.56, Step)], 16)
            .Band(Gold, [(2.64, 0), (2.64, 0.06), (2.58, 0.08)], 16));
        site.At((0, 0, 1.4), () => Drum(site, Palette.Knight)).At((-1.65, 0, 2), () => Drum(site, Palette.Wizard))
            .At((1.65, 0, 2), () => Drum(site, Palette.Cook));
        Carpet(site);
        site.Both(() => site
            .At((1.2, Step, 0.6), () => Treasure(site), scale: 0.42).At((3.1, 0, 0.8), () => Treasure(site), scale: 0.7)
            .At((3.1, 0, 2.4), () => site.Prism(Marble, [(0.42, 0), (0.34, 0.2), (0.34, 0.85), (0.44, 1)], 8)
                .At((0, 1, 0), () => Cup(site))));
        Bunting(site);
        site.Air((0, 1.5, MiddleZ + 1.4), (batch, at, _) => Ambience.Sunburst(batch, at, 3.6f, Palette.Hex(0xFFD870)));
        site.Air((0, 0, MiddleZ - 0.5), (batch, at, _) => Ambience.Confetti(batch, at, 3.6f));
    }

    static void Drum(Site site, Vector3 accent)
    {
        const double Radius = 0.72;
        site.Lathe(new(accent, Shine: -0.12f), [(Radius, Step), (Radius, Height - 0.02)], 10)
            .Lathe(Marble, [(Radius, Height - 0.03), (Radius - 0.02, Height)], 10);
        site.Band(Gold, [(Radius + 0.04, Height - 0.07), (Radius + 0.04, Height), (Radius - 0.04, Height + 0.01)], 10);
        site.Band(Gold, [(Radius + 0.05, Step), (Radius, Step + 0.06)], 10);
        site.At((0, (Step + Height) / 2, -Radius),
            () => site.Add(Gold, mesh => mesh.Plate(Curves.Star(5, 0.19f, 0.09f), 0.1f, dome: 0.03f)));
    }

    static void Carpet(Site site)
    {
        site.Bar(Gold, (0, 0, -2.6), (1.3, 0.1, 4.4)).Bar(Velvet, (0, 0.05, -2.6), (1.16, 0.01, 4.4));
        site.Box(Gold, (0, Step / 2, -0.1), (1.3, Step + 0.01, 1.3), 0.02)
            .Box(Velvet, (0, Step / 2, -0.1), (1.16, Step + 0.03, 1.33), 0.03);
        for (double z = -1.2; z > -4.5; z -= 0.7) site.At((0, 0.03, z), () => site.Slab(Gold, new(Curves.Star(5, 0.2f, 0.09f)), 0.04, 0));
        site.Both(() => site.At((1.2, 0, -1), () => Treasure(site), scale: 0.36));
    }

    internal static void Treasure(Site site)
    {
        const int Coins = 22;
        site.Lathe(Gold, [(0.85, 0), (0.5, 0.35), (0, 0.6)], 6);
        for (int i = 0; i < Coins; i++)
        {
            double outward = Math.Sqrt((i + 0.5) / Coins);
            site.At(Plan.Polar(i * Plan.GoldenAngle, outward, 0.66 * (1 - outward) + 0.06), () =>
                site.Prism(Gold.To(0xFFD868), [(0.17, 0), (0.17, 0.05)], 8), i * Plan.GoldenAngle, pitch: site.Between(10, 55));
        }
        site.Around(3, 0.55, () => site.Prism(
            site.OneOf(Paint.Glow(0xF03868, 0.3f), Paint.Glow(0x30D8F0, 0.3f)), [(0, 0.2), (0.2, 0.45), (0.12, 0.56)]), 160);
    }

    static void Cup(Site site) => site
        .Lathe(Gold, [(0.26, 0), (0.22, 0.08), (0.06, 0.16), (0.07, 0.32), (0.28, 0.5), (0.34, 0.85), (0.38, 0.9)])
        .Both(() => site.Tube(Gold, [(0.3, 0.8, 0, 0.04), (0.52, 0.8, 0, 0.04), (0.5, 0.55, 0, 0.04), (0.22, 0.44, 0, 0.04)], 4));

    static void Bunting(Site site)
    {
        const double HalfSpan = 3.7, Top = 4.75, Z = 3.2;
        Vector3[] colors = [Palette.Knight, Palette.Gold, Palette.Wizard, Palette.White, Palette.Cook];
        int flag = 0;
        site.Both(() => site.Rod(Marble, (HalfSpan, 0, Z), (HalfSpan, Top, Z), 0.06, 6).Ball(Gold, (HalfSpan, Top + 0.1, Z), 0.14));
        site.Line((-HalfSpan, Top, Z), (HalfSpan, Top, Z), 15, () =>
            site.Sheet(new(colors[flag++ % colors.Length], Shine: -0.1f), 2, 2,
                (x, t) => (x * 0.19 * (1.02 - t), -0.48 * t, 0), sway: 0.05));
    }
}
