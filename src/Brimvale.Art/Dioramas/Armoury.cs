/*
 * Builds a panelled room once for each of three career colours and hands it out as a shared task.
 * Sculpt(int) starts the build on first use, and View later puts the finished scenery before the
 * Terrace's camera with darker light. The private Sculpt lays the floor and then lets Walls,
 * RoundWindow, Hanging, Arms and Pantry furnish it. They all measure from Back, the plane of the
 * rear wall, and work in a space lowered to Floor, so their y = 0 is the paving.
 */
using Brimvale.Art.Arenas;
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Dioramas;

/// <summary>The room in which the hero changes: the dais of the <see cref="Terrace"/>, among what three careers carry home.</summary>
public static class Armoury
{
    /// <summary>
    /// Fog and sky share this colour, so that walls beyond the fog's end melt into the background.
    /// It must stay above Lamplit, because static fields are set in the order in which they are
    /// written.
    /// </summary>
    static readonly Vector3 Gloom = Palette.Hex(0x2E1C44);

    /// <summary>Lamplight, and corners that lie in the dark.</summary>
    public static readonly Lighting Lamplit = Diorama.Dusk with
    {
        Sun = new(1.05f, 0.82f, 0.55f),
        AmbientSky = new(0.3f, 0.25f, 0.42f),
        AmbientEquator = new(0.36f, 0.26f, 0.34f),
        FogMode = FogMode.Linear,
        Fog = Gloom,
        FogTowardsSun = Gloom,
        FogStart = 11,
        FogEnd = 26,
        Sky = new(Gloom),
    };

    const float Vignette = 0.3f;
    /// <summary>
    /// Side is half the room's width. Smaller z lies nearer to the viewer, so whatever stands in
    /// front of the wall is written as Back minus something.
    /// </summary>
    const double Floor = -0.34, Back = 3.8, Side = 13;

    static readonly Paint Panel = Paint.Rough(0x6E4668), Beam = Paint.Rough(0x8A5648), Gilt = Paint.Glow(0xC87818, 0.08f).To(0xF0B030);
    static readonly Paint Steel = Paint.Glow(0x7084B0, 0.1f).To(0xB4C4E0);
    static readonly Stone Slabs = new(Paint.Rough(0x8C6478) with { Brush = 0.9f }, 0x6C4E70);

    /// <summary>
    /// Indexed by career: 0 knight, 1 wizard, 2 cook; any other index throws. The Lazy lets callers
    /// share one task even if they ask at the same moment, and a build that failed is handed out
    /// again, not repeated.
    /// </summary>
    static readonly Lazy<Task<Scenery>>[] ByCareer = [.. new[] { Palette.Knight, Palette.Wizard, Palette.Cook }.Select(accent =>
        new Lazy<Task<Scenery>>(() => Workers.Run(() => Site.Build(RenderProfile.Full, site => Sculpt(site, accent)))))];

    /// <summary>In the background, and once: with cloth in that career's colour.</summary>
    public static Task<Scenery> Sculpt(int career) => ByCareer[career].Value;

    /// <summary>For the same place as the <see cref="Terrace"/>'s picture, which it covers.</summary>
    public static CameraView View(Scenery scenery)
    {
        // The Terrace supplies both the film and the view; only the light and the vignette differ,
        // which keeps the two pictures aligned.
        var room = Terrace.Film(scenery);
        room.Stage.Lighting = Lamplit;
        room.Camera.PostProcessing = room.Camera.PostProcessing with { Vignette = Vignette };
        return Terrace.ViewOf(room);
    }

    static void Sculpt(Site site, Vector3 accent)
    {
        Paint cloth = new(accent);
        // Stays outside the lowered group, since the dais brings its own height.
        Terrace.Dais(site, cloth);
        site.At((0, Floor, 0), () =>
        {
            // The slab's top ends at -0.02, just under the paving.
            site.Bar(0x38243C, (0, -0.21, Back - 5), (2 * Side, 0.38, 10))
                .Pave(Tile.Courses(Side, -5, Back, 20, 1.1), _ => site.Tone(Slabs), worn: 0.02);
            // The gilt ring is 0.01 higher than the carpet whose edge it overlaps, so the two
            // surfaces do not flicker.
            site.Band(cloth.Dark, [(2.3, 0), (2.3, 0.03), (1.1, 0.03)], 32).Band(Gilt, [(2.32, 0), (2.32, 0.04), (2.2, 0.04)], 32);
            Walls(site);
            site.At((0, 2.05, Back - 0.12), () => RoundWindow(site));
            site.Both(() => site.At((2.02, 3.1, Back - 0.5), site.Lantern).At((6.35, 3.1, Back - 0.5), site.Lantern)
                .At((8.55, 3.7, Back - 0.25), () => Hanging(site, cloth)));
            Arms(site, cloth);
            Pantry(site);
        });
    }

    static void Walls(Site site)
    {
        const double Plank = 0.65, Bay = 4.3;
        // Each plank is 0.03 narrower than its step, which leaves a dark joint. Half its depth is
        // added to Back, so the front of the wall lies exactly at Back.
        for (double x = -Side; x < Side; x += Plank) site.Bar(site.Blend(Panel, 0x5A3A62), (x, 3, Back + 0.1), (Plank - 0.03, 6.4, 0.2));
        site.Box(Beam, (0, 0.16, Back - 0.06), (2 * Side, 0.32, 0.2)).Box(Beam, (0, 4.6, Back - 0.16), (2 * Side, 0.42, 0.5));
        site.Both(() =>
        {
            // Posts stand at 2.1, 6.4 and 10.7 on either side; the window fits between the inner
            // pair, and the hangings at 8.55 fall midway between the outer two. The inner Both
            // mirrors the brace about its own post, and its ends at 4.4 meet the upper beam.
            for (double x = 2.1; x < Side; x += Bay)
                site.Box(Beam.Pale, (x, 2.3, Back - 0.08), (0.34, 4.6, 0.3)).Box(Beam, (x, 0.2, Back - 0.12), (0.5, 0.4, 0.44))
                    .At((x, 3.6, Back - 0.2), () => site.Both(() => site.Rod(Beam, 0, (0.75, 0.8, 0), 0.09)));
        });
    }

    /// <summary>The valley at dusk, and the sun behind the hero's head.</summary>
    static void RoundWindow(Site site)
    {
        // The first seven points of the hills follow this radius closely, so the lower edge
        // disappears behind the frame. The other five are the ridge.
        const double Radius = 1.42;
        (double, double)[] hills =
        [
            (-1.38, -0.3), (-1.2, -0.72), (-0.8, -1.14), (0, -1.4), (0.8, -1.14), (1.2, -0.72), (1.38, -0.3),
            (0.95, -0.12), (0.5, -0.42), (0.1, -0.2), (-0.45, -0.5), (-0.95, -0.02),
        ];
        // Modelled lying flat and then tipped up by the pitch, so heights in these profiles become
        // distances from the wall into the room.
        site.At(0, () => site
            .Lathe(Paint.Glow(0xFFC070, 0.3f).To(0x9A4C98), [(Radius, 0), (Radius, 0.03)], 24)
            .Band(Beam.Pale, [(Radius + 0.2, 0), (Radius + 0.2, 0.2), (Radius - 0.04, 0.2), (Radius - 0.04, 0)], 28)
            .Band(Gilt, [(Radius + 0.08, 0.19), (Radius + 0.08, 0.24), (Radius, 0.24), (Radius, 0.19)], 28)
            .Around(4, Radius / 2, () => site.Bar(Beam, (0, 0.12, 0), (0.07, 0.07, Radius))), pitch: -90);
        // The layers must keep their order towards the viewer: sky to 0.03, sun from 0.04 to 0.06,
        // hills at about 0.08 and then the window bars.
        site.At((0, 0.12, -0.04), () => site.Lathe(Paint.Glow(0xFFE8A0, 0.4f), [(0.62, 0), (0.62, 0.02)], 24), pitch: -90)
            .At((0, 0, -0.08), () => site.Plate(Paint.Glow(0x6A4890, 0.1f).To(0xA0608C), hills, 0.02))
            .Halo(0xFFB060, (0, 0.12, -0.2), 1.5, 0.5).Lamp(0xFFB070, (0, 0, -1.2), 6, 1.6);
    }

    /// <summary>A long cloth on a golden rod, hung from the origin.</summary>
    static void Hanging(Site site, Paint cloth) => site
        .Rod(Gilt, (-0.72, 0, 0), (0.72, 0, 0), 0.045, 6)
        .Both(() => site.Ball(Gilt, (0.76, 0, 0), 0.09, 6).Rod(Stuff.Rope, (0.5, 0, 0), (0, 0.4, 0.05), 0.02, 3))
        .At((0, 0, -0.03), () => site.Banner(cloth, 1.15, 2.5))
        .At((0, -0.95, -0.16), () => site.Add(Gilt, mesh => mesh.Plate(Curves.Star(4, 0.36f, 0.15f), 0.04f)));

    /// <summary>On the left: shields on the wall, a rack of weapons, and an anvil.</summary>
    static void Arms(Site site, Paint cloth)
    {
        (double X, double Y, Paint Paint)[] shields =
            [(-3.15, 2.8, cloth), (-4.25, 3.05, Stuff.Iron), (-5.35, 2.8, cloth), (-7.25, 1.5, Stuff.Copper), (-9.85, 1.5, Stuff.Iron)];
        // The two low shields, at -7.25 and -9.85, hang 1.3 to either side of the cloth at -8.55.
        // A move of one calls for a move of the others.
        foreach (var (x, y, paint) in shields)
            site.At((x, y, Back - 0.1), () => site.Lathe(paint, [(0.46, 0), (0.4, 0.09), (0.15, 0.14)], 14)
                .Band(Gilt, [(0.52, 0), (0.52, 0.08), (0.42, 0.1)], 16).Ball(Gilt, (0, 0.13, 0), 0.12, 7), pitch: -90);
        site.At((-4.25, 0, Back - 0.6), () =>
        {
            site.Box(Beam, (0, 0.5, 0.1), (2.2, 0.14, 0.2)).Box(Beam, (0, 1.2, 0.2), (2.2, 0.14, 0.14))
                .Box(Beam.Dark, (0, 0.08, 0), (2.3, 0.16, 0.6));
            // Five shafts from -0.88 to 0.88, within rails that are 2.2 wide. The blade starts at
            // the very point where its shaft ends.
            for (int i = -2; i <= 2; i++)
                site.At((i * 0.44, 0.15, 0), () => site.Rod(Camp.Timber.Pale, 0, (0, 1.5, 0.1), 0.04)
                    .At((0, 1.5, 0.1),
                        () => site.Plate(Steel, [(-0.12, 0), (0.12, 0), (0.09, 0.42), (0, 0.62), (-0.09, 0.42)], 0.05)));
        });
        site.At((-5.5, 0, 1.1), site.Anvil, yaw: 25).At((-7, 0, 2.4), site.Barrel).At((-8.6, 0, 2.2), site.Supplies, yaw: 20, scale: 1.2);
    }

    /// <summary>On the right: shelves of crystals and crocks, a string of hams, and the larder's crates.</summary>
    static void Pantry(Site site)
    {
        site.At((4.25, 0, Back - 0.3), () =>
        {
            site.Both(() => site.Box(Beam, (1.25, 0.8, 0), (0.12, 1.6, 0.5)));
            for (int shelf = 0; shelf < 3; shelf++)
            {
                double y = 0.2 + shelf * 0.7;
                site.Box(Beam.Pale, (0, y, 0), (2.5, 0.09, 0.52), 0.02);
                // Six crocks, the last at 0.95. The bound of 1 leaves room for rounding in the
                // repeated sum. At the largest scale a crock's radius is 0.18, below half the
                // step, so neighbours do not touch.
                for (double x = -0.95; x <= 1; x += 0.38)
                    site.At((x, y + 0.05, -0.05), () => site.Lathe(site.OneOf(0x58B0A0, 0xD87858, 0xE8B858, 0x8870D0, 0xC85888),
                        [(0.1, 0), (0.15, 0.12), (0.13, 0.26), (0.06, 0.32), (0.08, 0.38)], 7), scale: site.Between(0.9, 1.2));
            }
        });
        site.Line((2.3, 3.35, Back - 0.4), (6.2, 3.35, Back - 0.4), 5, () => site.At((0, -0.3, 0), site.Ham, scale: 0.55));
        site.At((6.1, 0, 1.9), site.Supplies, yaw: -15).At((7.7, 0, 2.3), site.Barrel).At((9.6, 0, 2.2), site.Supplies, yaw: -30)
            .At((2.75, 0, 2.9), () => site.Crystals(Stuff.Ice), scale: 0.55).At((5.2, 0, 1.2), () => site.FruitHeap(14), scale: 0.5);
    }
}
