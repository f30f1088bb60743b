/*
 * Models the knight's gear as four outfits, each of which adds shapes to a Sculptor for head,
 * chest, gloves, boots, weapon and offhand. Squire takes its paints from the constructor, with a
 * crowned variant, and its Blue recurs in the other three as the career's colour. Helmets and what
 * is fixed to them share Tailoring.HelmetShell, so ornaments follow its surface. Inlays are made
 * by laying a smaller but deeper plate on the same spot as a larger one, so that it stands out
 * from the face.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>Bright plate, a plume and a cape.</summary>
internal sealed class Squire(Paint plate, Paint trim, Paint cloth, bool crowned = false) : Outfit
{
    /// <summary>
    /// The other three outfits use this paint too, so a change here recolours their plumes, capes
    /// and shields.
    /// </summary>
    public static readonly Paint Blue = new(Colors.Palette.Knight);
    /// <summary>
    /// The right half of the shield, from top to bottom. Both ends have x 0, so the mirrored half
    /// joins without a gap.
    /// </summary>
    static readonly Dot[] Kite = Mirrored((0, 27), (12, 25), (22, 20), (22, 0), (14, -19), (0, -33));

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        s.Helmet(plate, trim, peak: 7);
        s.Both(() => s.Upon(Tailoring.HelmetShell, 94, 84, () => s.Lathe(trim, [(7.5, -1), (6.5, 2.5), (0, 4.5)])));
        s.Band(trim, 6, 61, 8, flare: -1);
        // The plume arches from the top of the helmet to far behind it. A last knot of thickness 0
        // closes the tube in a point, here and in the side feathers.
        s.Tube(Blue.Dark.To(Blue.Pale), [(0, 62, 3, 4), (0, 76, 1, 10), (0, 82, -15, 12.5), (0, 72, -33, 11), (0, 54, -43, 7), (0, 42, -52, 0)], 0.8, (1, 0, 0));
        s.Both(() => s.Tube(Blue, [(1, 63, 0, 3), (7, 73, -10, 7), (10, 67, -27, 7), (13, 54, -39, 0)]));
        // What follows belongs to the crowned variant alone; shapes for both must go above this
        // line.
        if (!crowned) return;
        s.Both(() => s.At((34, 31, -3), () => s.Fan(3, 28, place => s.Leaf(trim, 34 - 5 * place, 7.5)), yaw: 30, roll: -48));
        // The six points rise 13 and lean outwards by 5, in keeping with the flare of the band
        // they stand in.
        s.Band(trim, 17, 57, 7, flare: 2).Around(6, _ => s.Spike(trim, (0, 59, 16), (0, 72, 21), 5));
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(plate).Sleeves(cloth.Dark).Skirt(cloth, trim, 15, 24).Belt(Leather, trim).Shoulders(() => s.Pauldron(plate, trim));
        s.On(Bone.Chest).Hoop(Blue, 13, 19, 4.5).Star(trim, (0, 4, 18), 8, 4);
        s.Cape(Blue, trim, crowned ? 68 : 58, () => s.Star(trim, 0, 12, 4));
    }

    public override void Gloves(Sculptor s) => s.Hands(plate.Dark).Cuffs(plate, 6.2, 3.4);

    public override void Boots(Sculptor s) => s.Trousers(0x27306A).Boots(plate, () => s.Ball(trim, (0, 2, 6), (6.5, 6.5, 4.5)));

    public override void Weapon(Sculptor s)
    {
        s.Shaft(Leather.Dark, -10, 10).Ball(trim, (0, -11.5, 0), 4.2).Tube(trim, [(-15, 14, 0, 2.2), (0, 10, 0, 4), (15, 14, 0, 2.2)]);
        // Being crowned changes only the blade's paint; the outline is the same for both variants.
        s.Plate(crowned ? trim.To(White) : Paint.Glow(0xA8BCD8, 0.14f).To(White), Mirrored((6.5, 11), (8.2, 62), (0, 82)), 4);
        // Deeper than the blade, 4.8 against 4, so the glowing core shows on its faces. It ends at
        // 66, short of the blade's tip at 82.
        s.Plate(Paint.Glow(0x6FC4FF, 0.35f), Mirrored((1.6, 13), (1.4, 56), (0, 66)), 4.8);
    }

    public override void Offhand(Sculptor s)
    {
        // Both plates need the same bend, or the blue field would part from the curved rim or sink
        // into it.
        s.At((0, 0, 8), () => s.Plate(crowned ? trim : plate, Kite, 4.5, bend: 70).Plate(Blue, Kite.Scaled(0.82), 7, bend: 70));
        s.Star(trim, (0, 1, 11), 15, 4);
    }
}

/// <summary>Shell, horn and leaves.</summary>
internal sealed class BeetleGuard : Outfit
{
    static readonly Paint Shell = Paint.Metal(0x178A6E).To(0x7ADB4E), Chitin = Paint.Metal(0x3A2C4E, 0.4f), Amber = Paint.Metal(0xF0B040, 0.4f);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        s.Helmet(Shell, Chitin, 2.6, 10).Tube(Chitin, [(0, 48, 20, 8), (0, 60, 33, 6), (0, 76, 35, 4.2), (0, 85, 29, 3.6)]);
        // The two prongs start at height 82 inside the end of the horn, which reaches 85, and with
        // its thickness of 3.6, so the joint is hidden.
        s.Both(() => s.Tube(Chitin.To(Amber), [(0, 82, 31, 3.6), (8, 91, 27, 3), (10, 100, 20, 0)]));
        s.Both(() => s.Upon(Tailoring.HelmetShell, 48, 48, () => s.Ball(Amber, 0, (7, 4, 7))));
        // A seam over the middle of the shell: from 26 degrees in front of the crown, where the
        // angle is negative, in steps of 29 to 119 down the back.
        s.Tube(Chitin, [.. Enumerable.Range(0, 6).Select(i => Tailoring.HelmetShell.Surface(180, i * 29 - 26).Thick(1.8))]);
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Shell).Sleeves(Chitin).Skirt(Squire.Blue, Squire.Blue.Dark, 13, 22).Belt(Chitin, Amber);
        s.Shoulders(() => s.Pauldron(Shell, Chitin).Tube(Chitin.To(Amber), [(4, 5, 0, 4), (9, 12, 0, 3), (8, 20, 0, 0)]));
        s.On(Bone.Chest).Hoop(Squire.Blue, 13, 19, 4.5).Gem(Amber, (0, 4, 18), (6, 7, 4));
        s.On(Bone.Trail).At((0, 3, -5), () => s.Fan(3, 24, place => s.Leaf(Foliage, 60 - 6 * place, 15, -5)), 198);
        // Still on the trail bone chosen above. The blue leaves start 5 further back than the
        // green ones and so lie over them.
        s.At((0, 4, -10), () => s.Fan(2, 30, _ => s.Leaf(Squire.Blue.To(Squire.Blue.Pale), 38, 10, -4)), 202);
    }

    public override void Gloves(Sculptor s) => s.Hands(Chitin).Cuffs(Shell, 6.2, 3.8);

    public override void Boots(Sculptor s) => s.Trousers(Chitin).Boots(Shell, () => s.Tube(Amber, [(0, -3, 7, 5), (0, 4, 9, 4.5), (0, 12, 11, 0)], 0.6));

    public override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -16, 0, 2.6), (1.5, 24, 0, 2.8), (0, 70, 0, 3.8)]).Spike(Amber, (0, 68, 0), (0, 84, 0), 4).Spike(Amber, (2, 56, 0), (18, 58, 0), 5);
        // No point has a positive x, so the axe head sits on one side of the shaft, opposite the
        // long spike. The outline is not symmetrical and is therefore given whole, not through
        // Mirrored.
        s.Plate(Shell, [(0, 64), (-12, 67), (-22, 80), (-31, 66), (-33, 52), (-29, 39), (-19, 28), (-12, 45), (0, 49)], 5.5);
        s.Band(Squire.Blue, 4.4, 42, 8);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 7), () =>
    {
        // Each wing case is centred 9.5 from the middle but reaches 13, so the two overlap there.
        // Their length of 23 matches the radius of the rim below.
        s.Both(() => s.Ball(Shell, (9.5, 1, 0), (13, 8, 23)));
        s.Hoop(Chitin, 23, 0, 3).Ball(Amber, (0, 7, 0), 5.5);
    }, 90);
}

/// <summary>Pale plate, fur and horns.</summary>
internal sealed class PolarPatrol : Outfit
{
    static readonly Paint Plate = Paint.Metal(0x8CCBF2, 0.7f), Navy = 0x24408E;

    /// <summary>
    /// The only knight's head gear here that leaves more than close room: it is a hat with a fur
    /// brim, not a helmet shell.
    /// </summary>
    public override HairRoom Leaves => HairRoom.Wide;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        s.Lathe(Plate, [(31, 0), (28, 12), (17, 22), (0, 26)], Tailoring.HatDepth).Hoop(Snow, 31, 0, 6, Tailoring.HatDepth, 10);
        s.Both(() => s.Tube(Ivory, [(23, 11, 0, 7.5), (39, 15, 2, 7), (47, 29, 4, 4.6), (42, 46, 5, 0)]));
        // The crystal starts at 23, below the hat's top at 26, so that its foot is buried.
        s.At((0, 23, 0), () => s.Crystal(Ice, 17, 5)).Gem(Ice, (0, 12, 27), (5, 7, 4));
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Plate).Sleeves(Navy, 1.1).Skirt(Navy, Snow, 17, 24).Belt(Leather.Dark, Steel);
        s.Shoulders(() => s.Pauldron(Plate, Snow).At((4, 6, 0), () => s.Crystal(Ice, 14, 4), roll: -25));
        s.On(Bone.Chest).Hoop(Snow, 16, 17, 7, lumps: 8);
        s.Cape(Squire.Blue, Snow, 58, () => s.Star(Snow, 0, 12, 6));
    }

    public override void Gloves(Sculptor s) => s.Hands(Navy, 1.1).Both(() => s.On(Bone.ForearmL).Hoop(Snow, 6.5, -13, 4, lumps: 5));

    public override void Boots(Sculptor s) => s.Trousers(Navy).Boots(Plate, () => s.Hoop(Snow, 8.5, 0, 4.2, lumps: 5));

    public override void Weapon(Sculptor s)
    {
        // Ice head and steel clasp share one centre. The clasp is narrower, 11 against 42, but 3
        // larger in height and depth, so it wraps round the ice and is not swallowed by it.
        s.Shaft(Navy, -14, 56, 2.8).Gem(Ice, (0, -17, 0), 5).Box(Ice, (0, 62, 0), (42, 23, 21), 4).Box(Steel, (0, 62, 0), (11, 26, 24), 2);
        s.At((0, 74, 0), () => s.Crystal(Ice, 13, 4));
    }

    public override void Offhand(Sculptor s)
    {
        // With both radii at 19, a star of three points becomes an even hexagon. It is deeper than
        // the plate beneath, 6.5 against 4.5, and so shows on top of it.
        s.At((0, 0, 8), () => s.Plate(Plate, Star(6, 30, 21), 4.5).Plate(Squire.Blue, Star(3, 19, 19), 6.5));
        s.At((0, 0, 11.5), () => s.Plate(Snow, Star(6, 17, 5), 2, 2));
    }
}

/// <summary>Black spiked plate with fire in its seams.</summary>
internal sealed class DragonsDoorman : Outfit
{
    static readonly Paint Black = Paint.Metal(0x4A4560), Horn = ((Paint)0x6A3A48).To(0xFFB060);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        s.Helmet(Black, Lava, 1.5).Ball(Black, (0, 50, 24), (19, 7.5, 17), 2.6, 0.15);
        s.Both(() =>
        {
            s.Gem(Lava, (12, 55, 31), (5, 2.6, 5)).Spike(Ivory, (11, 46, 36), (11, 38, 37), 2.6);
            s.Tube(Horn, [(23, 47, 2, 7), (35, 57, -8, 6), (37, 68, -22, 3.6), (33, 82, -28, 0)]);
        });
        // Five crest plates, at 10, -16, -42, -68 and -94 degrees down; negative angles run on
        // over the crown to the back.
        for (int down = 10; down > -100; down -= 26)
            s.Upon(Tailoring.HelmetShell, 0, down, () => s.Tube(Squire.Blue.To(0x8FE0FF), [(0, -2, 0, 9), (0, 8, -2, 6.5), (0, 19, -8, 0)], 0.4, (1, 0, 0)));
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Black).Sleeves(0x5A2434).Skirt(Black, Lava, 15, 24).Belt(0x5A2434, Lava);
        // The outer At enlarges and tilts pauldron and horns as one, so the horns stay seated on
        // the plate.
        s.Shoulders(() => s.At(0, () => s.Pauldron(Black, Lava).Fan(2, 48, _ => s.Spike(Horn, (0, 6, 0), (0, 21, 0), 4)), scale: 1.12, roll: -12));
        s.On(Bone.Chest).Gem(Lava, (0, 4, 18), (6, 8, 4)).Band(Black, 14, 20, 7, flare: 3);
        s.Cape(((Paint)0x1B2470).To(Squire.Blue), Lava, 58, () => s.Plate(Lava, Mirrored((0, -12), (8, -5), (10, 8), (4, 3), (0, 15)), 2), jags: 6);
    }

    public override void Gloves(Sculptor s)
        => s.Hands(Black, 1.08).Cuffs(Black, 6.4, 4).Both(() => s.On(Bone.ForearmL).Band(Lava, 10, -5, 2).Spike(Horn, (7, -10, 0), (17, -3, 0), 3));

    public override void Boots(Sculptor s) => s.Trousers(0x5A2434).Boots(Black, () => s.Band(Lava, 10, 0, 2).Spike(Horn, (0, 0, 7), (0, 9, 16), 4));

    public override void Weapon(Sculptor s)
    {
        // The jagged edges differ from side to side, so the outline is written out whole: up the
        // right to the tip at (-2, 92), then down the left.
        Dot[] blade = [(6, 11), (10, 26), (6, 37), (11, 52), (6, 64), (7, 76), (-2, 92), (-6, 72), (-11, 60), (-6, 47), (-11, 33), (-6, 11)];
        s.Shaft(0x5A2434, -10, 10).Gem(Lava, (0, -13, 0), 5).Plate(Black, Mirrored((0, 5), (12, 8), (19, 22), (8, 15), (0, 19)), 7);
        // The black core is deeper than the fiery blade, 5 against 3.6, and ends at 62, so flame
        // shows along the edges and alone fills the top.
        s.Plate(Fire, blade, 3.6).Plate(Black, Mirrored((3, 12), (3, 48), (0, 62)), 5);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 8), () =>
    {
        Dot[] door = Mirrored((0, 29), (13, 25), (21, 13), (21, -25));
        // The glowing panel is the door's own outline at 0.7, so it keeps the shape if the door
        // changes. It is set 1.5 forward to come through the front.
        s.Plate(Black, door, 5).At((0, 0, 1.5), () => s.Plate(Paint.Glow(0xFFC030).To(0xFF4A14), door.Scaled(0.7), 3));
        // Three bars, at -8, 0 and 8, set 3 forward so that they stand before the glow.
        for (int x = -8; x <= 8; x += 8) s.Box(Black, (x, 0, 3), (3.6, 40, 3));
    });
}
