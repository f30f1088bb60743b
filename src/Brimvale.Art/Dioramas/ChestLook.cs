/*
 * Describes the kinds of chest as data and sculpts any of them from that. The shared methods build
 * ground, hoard, body and lid as separate models, each from its own origin, so that the lid can
 * turn and the hoard can rise. What sets a kind apart is kept in the Body, Lid and Ground actions,
 * which run after the shared shapes of their part. The front of a chest faces -z, and x is
 * mirrored through site.Both.
 */
using Brimvale.Art.Arenas;
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Dioramas;

/// <summary>One kind of chest: its measures and paints, what grows on it, and the ground that it stands on.</summary>
/// <param name="Arched">Otherwise its lid is flat, as a crate's.</param>
sealed record ChestLook(double Width, double Height, bool Arched, Paint Planks, Paint Trim, Paint Gem, Paint Lining, Stone Plinth)
{
    /// <summary>
    /// The arch is a half circle over the depth, so the radius must stay half of it for the lid to
    /// reach from the hinge at z = 0 to the front at -Depth.
    /// </summary>
    public const double Depth = 1.2, LidRadius = Depth / 2;

    /// <summary>
    /// These paints must stay above All: Moss and RoyalGold are read while the table is being
    /// filled, and static fields are set from top to bottom.
    /// </summary>
    static readonly Paint Rope = 0xD8B470, Moss = Paint.Rough(0x3C7A34).To(0x8CC850), Seam = Paint.Glow(0xFF5A10, 0.9f),
        Cinder = Paint.Glow(0xFF4A10, 0.6f).To(0xFFC850);
    static readonly Paint Horn = ((Paint)0xB08A68).To(0xFFF4DC), RoyalGold = Paint.Metal(0xF0B030, 0.7f);

    /// <summary>By the name of the chest's icon.</summary>
    public static readonly Dictionary<string, ChestLook> All = new()
    {
        ["chest-wood"] = new(1.72, 0.86, Arched: false, Paint.Blend(0x8A5228, 0xC88A4C), Paint.Metal(0x6C7488, 0.5f),
            Paint.Metal(0xC8D4E8, 0.9f), 0x6C4020, new(Paint.Rough(0x8C7468) with { Brush = 0.9f }, 0x6C5C70))
        {
            // Rope handles, and a few things that did not fit in.
            Body = (site, look) => site.Both(() => site.Tube(Rope,
                [(look.Width / 2 + 0.02, 0.62, -0.3, 0.05), (look.Width / 2 + 0.16, 0.4, -0.2, 0.05),
                    (look.Width / 2 + 0.16, 0.4, 0.2, 0.05), (look.Width / 2 + 0.02, 0.62, 0.3, 0.05)])),
            Ground = site => site.At((-1.55, 0, -0.2), site.Fruit, 30, 0.8).At((-1.3, 0, -0.75), site.Melon, 0, 0.55)
                .At((1.55, 0, -0.5), site.Pineapple, -20, 0.6).At((1.3, 0, 0.5), site.Barrel, 0, 0.62),
        },
        ["chest-jungle"] = new(1.84, 0.9, Arched: true, Paint.Blend(0x3C5028, 0x7C8C40), Paint.Rough(0x8C9088).To(0xC4C8B0),
            Paint.Metal(0xFFC028, 0.9f), 0x2C4C28, new(Paint.Rough(0x74846C) with { Brush = 0.9f }, 0x54705C))
        {
            // Takes its place from the look's width, so that it stays at the corner if the chest
            // is resized.
            Body = (site, look) => site.Both(() => site.At((look.Width / 2 - 0.05, 0.1, -Depth / 2 - 0.1), site.Toadstool, 0, 0.34)),
            Lid = (site, look) => site
                .At((-0.45, LidRadius - 0.04, -0.4), () => site.Fern(), 0, 0.3).At((0.5, LidRadius - 0.06, -0.62), site.Flower, 0, 0.34)
                .At((0.62, LidRadius - 0.1, -0.42), site.Flower, 60, 0.26),
            Coat = Moss,
            Ground = site => site.At((-1.5, 0, 0.2), () => site.Fern(), 0, 0.68).At((1.55, 0, 0.3), () => site.Fern(), 40, 0.68)
                .At((-1.45, 0, -0.75), site.Toadstool, 0, 0.6).At((1.5, 0, -0.8), site.Bananas, 20, 0.6),
        },
        ["chest-frost"] = new(1.84, 0.9, Arched: true, Paint.Glow(0x2878C0, 0.08f).To(0x70C8F0), Paint.Metal(0xA8BCD8, 0.8f),
            Paint.Glow(0x60E0FF, 0.4f), 0x20508C, new(Paint.Rough(0x98A8CC) with { Brush = 0.9f }, 0x7488B8))
        {
            // Just in front of the lid's front edge at -Depth, and 0.25 short of it at either end.
            Lid = (site, look) => site.At((0, -0.02, -Depth - 0.05), () => site.Icicles(Winter.Ice, look.Width - 0.5, 0.26)),
            Coat = Winter.Snow,
            Ground = site => site.At((-1.6, 0, 0.1), site.Drift, 20, 0.5).At((1.65, 0, 0.3), site.Drift, 0, 0.45)
                .At((1.5, 0, -0.7), () => site.Crystals(Winter.Ice), 0, 0.7).At((-1.5, 0, -0.75), () => site.Crystals(Winter.Ice), 0, 0.5),
        },
        ["chest-ember"] = new(1.9, 0.94, Arched: true, Paint.Rough(0x382C44).To(0x6C5470), Paint.Metal(0x4C4458, 0.7f),
            Paint.Glow(0xFFA020, 0.9f), 0x8C2810, new(Paint.Rough(0x584860) with { Brush = 0.9f }, 0x443454))
        {
            // It glows from within, through every gap.
            Body = (site, look) => site.Bar(Seam, (0, 0.42, 0), (look.Width - 0.05, 0.72, Depth - 0.05)),
            Lid = (site, look) => site.Both(() => site.At((look.Width / 2, LidRadius, -LidRadius), () =>
                site.Tube(Horn, [(-0.2, -0.1, 0, 0.13), (0.12, 0.16, 0, 0.1), (0.2, 0.46, -0.05, 0.015)], 7))),
            Ground = site => site.At((-1.45, 0, 0.5), () => site.Columns(0.5), 0, 0.26).At((1.5, 0, 0.6), () => site.Columns(0.9), 0, 0.26)
                .Lamp(0xFF7A20, (-1.5, 0.3, -0.9), 1.6, 1.6).Lamp(0xFF7A20, (1.5, 0.3, -0.9), 1.6, 1.6)
                .At((-1.5, 0, -0.7), () => site.Crystals(Cinder), 0, 0.55).At((1.5, 0, -0.7), () => site.Crystals(Cinder), 0, 0.72),
        },
        ["chest-royal"] = new(2.04, 0.96, Arched: true, Paint.Glow(0xC8B8D8, 0.05f).To(0xFFF8F0), RoyalGold,
            Paint.Glow(0xA040F0, 0.3f), 0x8C1848, new(Paint.Rough(0x7C5CA8) with { Brush = 0.9f }, 0x5C4890))
        {
            // On the crest of the arch, which is one radius up and one radius forward from the
            // hinge.
            Lid = (site, look) => site.At((0, LidRadius + 0.02, -LidRadius), () => Crown(site)),
            Ground = site => site.At((-1.5, 0, -0.4), () => PodiumStand.Treasure(site), 0, 0.5)
                .At((1.5, 0, -0.6), () => PodiumStand.Treasure(site), 0, 0.44).At((1.35, 0, 0.4), () => PodiumStand.Treasure(site), 40, 0.5)
                .At((-1.3, 0, 0.5), () => PodiumStand.Treasure(site), 70, 0.55),
        },
    };

    /// <summary>What is special about the body, the lid (from its hinge) and the plinth round the chest.</summary>
    public Action<Site, ChestLook> Body { get; init; } = (_, _) => { };
    public Action<Site, ChestLook> Lid { get; init; } = (_, _) => { };
    /// <summary>
    /// Does nothing unless set, like the two above, so the sculpting methods can call it without a
    /// test for null.
    /// </summary>
    public Action<Site> Ground { get; init; } = _ => { };

    /// <summary>Lies on the lid.</summary>
    public Paint? Coat { get; init; }

    public void SculptGround(Site site)
    {
        site.Prism(Plinth.Cool.Dark, [(1.9, -0.55), (2.2, -0.3), (2.2, -0.08)], 16)
            .Pave(Tile.Rings(0.9, 0.2, 1.3, 2.25), _ => site.Tone(Plinth), worn: 0.02);
        // Stands in front of the chest, whose lock side would otherwise face away from the light.
        site.Lamp(0xFFC060, (0, 0.6, -1.6), 2.4, 0.8);
        Ground(site);
    }

    /// <summary>From its own foot, so that it can rise.</summary>
    public void SculptHoard(Site site)
    {
        // A thin glowing bed, 0.05 clear of the chest's outline on each side. Treasure is set in
        // two mirrored piles, at 0.38 from the middle for a width of 1.72.
        site.Bar(Paint.Glow(0xD88018, 0.2f), 0, (Width - 0.1, 0.06, Depth - 0.1));
        site.Both(() => site.At((Width * 0.22, 0, 0), () => PodiumStand.Treasure(site), scale: 0.46));
    }

    public void SculptBody(Site site)
    {
        // Three rows fill the height from 0.07 to Height - 0.05. For a height of 0.86 a plank is
        // 0.247, and the trim at the foot and the rim covers both ends.
        double plank = (Height - 0.12) / 3;
        for (int row = 0; row < 3; row++) site.Box(Planks, (0, 0.07 + (row + 0.5) * plank, 0), (Width, plank, Depth), 0.035);
        site.Box(Trim, (0, 0.08, 0), (Width + 0.12, 0.16, Depth + 0.12), 0.04);
        // Front and back in turn; with the mirroring inside, this gives four corner posts.
        foreach (double z in (double[])[-Depth / 2, Depth / 2])
        {
            site.Box(Trim, (0, Height - 0.06, z), (Width + 0.14, 0.17, 0.18), 0.04).Both(() =>
            {
                // The post's outer face lies at 0.66, beyond the planks at 0.6. The studs use z *
                // 1.1, which is that same 0.66, so they sit half sunk in it.
                site.Box(Trim, (Width / 2 - 0.07, Height / 2, z * 0.9), (0.26, Height, 0.24), 0.04);
                // A height of 0.86 gives studs at 0.27, 0.47 and 0.67; the bound keeps them below
                // the rim.
                for (double y = 0.27; y < Height - 0.1; y += 0.2) site.Ball(Trim.Pale, (Width / 2 - 0.07, y, z * 1.1), 0.045);
            });
        }
        site.Both(() => site.Box(Trim, (Width / 2, Height - 0.06, 0), (0.18, 0.17, Depth), 0.04));
        site.At((0, Height - 0.34, -Depth / 2 - 0.09), () => site
            .Plate(Trim, [(0, -0.36), (0.26, -0.16), (0.3, 0.32), (-0.3, 0.32), (-0.26, -0.16)], 0.12)
            .At((0, 0.03, -0.07), () => site.Add(Gem, mesh => mesh.Plate(Curves.Ellipse(0.17f, 0.22f, 4), 0.04f, dome: 0.08f))));
        // Comes last and passes the look along, because the table's lambdas have no chest of their
        // own to ask for measures.
        Body(site, this);
    }

    /// <summary>Shut, from its hinge.</summary>
    public void SculptLid(Site site)
    {
        // Only the shell is coated. The trim, the hasp and the kind's own decorations are added
        // afterwards and stay bare.
        if (Coat is { } coat) site.Coated(coat, () => Shell(site));
        else Shell(site);
        site.Box(Trim, (0, 0.04, -Depth), (Width + 0.14, 0.17, 0.18), 0.04).Box(Trim, (0, -0.06, -Depth - 0.08), (0.3, 0.36, 0.1), 0.04);
        Lid(site, this);
    }

    void Shell(Site site)
    {
        if (Arched) Barrel(site);
        else Board(site);
    }

    void Board(Site site)
    {
        // Hides the paint of the same name, which is why the box below needs this.Planks.
        const int Planks = 4;
        // Each board covers a quarter of the depth, with centres at -0.15, -0.45, -0.75 and -1.05.
        for (int i = 0; i < Planks; i++)
            site.Box(this.Planks, (0, 0.14, -Depth * (i + 0.5) / Planks), (Width + 0.08, 0.13, Depth / Planks), 0.03);
        // The lining closes the underside, which shows when the lid is open; the mirrored battens
        // hold the boards together at the sides.
        site.Box(Lining, (0, 0.05, -LidRadius), (Width - 0.2, 0.06, Depth - 0.16), 0.02)
            .Both(() => site.Box(Trim, (Width / 2 - 0.1, 0.16, -LidRadius), (0.24, 0.16, Depth + 0.1), 0.03));
    }

    void Barrel(Site site)
    {
        // The staves turn about the arch's centre by -75, -45, -15, 15, 45 and 75 degrees. At
        // their middle radius of 0.55 a sixth of the arch needs 0.295, so a depth of 0.31 closes
        // the joints. With another count that depth must change.
        const int Staves = 6;
        for (int i = 0; i < Staves; i++)
            site.At((0, 0, -LidRadius), () => site.Box(Planks, (0, LidRadius - 0.05, 0), (Width, 0.1, 0.31), 0.03)
                .Box(Lining, (0, LidRadius - 0.12, 0), (Width - 0.3, 0.08, 0.27), 0.03)
                .Both(() => site.Box(Trim, (Width / 2 - 0.07, LidRadius - 0.02, 0), (0.26, 0.18, 0.36), 0.03)),
                    pitch: (i + 0.5) * 180 / Staves - 90);
        // Nine points, 22.5 degrees apart, make a half disc that shuts each end of the arch. Its
        // radius of 0.56 lies within the staves, which span 0.5 to 0.6, so its edge is hidden.
        site.Both(() => site.Box(Trim, (Width / 2, 0.04, -LidRadius), (0.18, 0.15, Depth), 0.04)
            .At((Width / 2 - 0.03, 0, -LidRadius), () => site
                .Plate(Planks, [.. Enumerable.Range(0, 9).Select(i => (Cos(i * 22.5) * 0.56, Sin(i * 22.5) * 0.56))], 0.08), yaw: 90));
    }

    static void Crown(Site site)
    {
        const int Points = 8;
        site.Lathe(0x8C1848, [(0.26, 0), (0.24, 0.16), (0, 0.24)]).Band(RoyalGold, [(0.3, 0), (0.31, 0.14), (0.25, 0.14)], 12);
        // The spikes start at 0.1, inside the band that ends at 0.14, and the balls sit on their
        // tips.
        site.Around(Points, 0.29, () => site.Prism(RoyalGold, [(0.09, 0.1), (0, 0.36)], 4).Ball(RoyalGold.Pale, (0, 0.37, 0), 0.045, 5));
    }
}
