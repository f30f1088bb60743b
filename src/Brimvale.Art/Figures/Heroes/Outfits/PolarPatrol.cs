/*
 * Builds a frost knight from pale plate, fur and ice. Crystals are rooted slightly inside the
 * shape that bears them, and fur hoops cover the rims of helmet and boots. The shield and hammer
 * rely on parts of different thickness, so that inner pieces remain visible. No helpers are used;
 * each override is complete in itself.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Pale plate, fur and horns.</summary>
sealed class PolarPatrol : Outfit
{
    static readonly Paint Plate = Paint.Metal(0x8CCBF2, 0.7f), Navy = 0x24408E;

    /// <summary>
    /// The helmet is built as a hat, and hair keeps the same room as in the base class.
    /// </summary>
    public override HairRoom Leaves => HairRoom.Wide;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // The fur has the dome's lowest radius, 31 at height 0, and so hides its edge.
        s.Lathe(Plate, [(31, 0), (28, 12), (17, 22), (0, 26)], Tailoring.HatDepth).Hoop(Snow, 31, 0, 6, Tailoring.HatDepth, 10);
        s.Both(() => s.Tube(Ivory, [(23, 11, 0, 7.5), (39, 15, 2, 7), (47, 29, 4, 4.6), (42, 46, 5, 0)]));
        // The crystal starts at 23, under the dome's top at 26, so no gap opens below it.
        s.At((0, 23, 0), () => s.Crystal(Ice, 17, 5)).Gem(Ice, (0, 12, 27), (5, 7, 4));
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Plate).Sleeves(Navy, 1.1).Skirt(Navy, Snow, 17, 24).Belt(Leather.Dark, Steel);
        s.Shoulders(() => s.Pauldron(Plate, Snow).At((4, 6, 0), () => s.Crystal(Ice, 14, 4), roll: -25));
        s.On(Bone.Chest).Hoop(Snow, 16, 17, 7, lumps: 8);
        s.Cape(Squire.Blue, Snow, 58, () => s.Star(Snow, 0, 12, 6));
    }

    /// <summary>
    /// Described for the left forearm and mirrored to the right.
    /// </summary>
    public override void Gloves(Sculptor s) => s.Hands(Navy, 1.1).Both(() => s.On(Bone.ForearmL).Hoop(Snow, 6.5, -13, 4, lumps: 5));

    public override void Boots(Sculptor s) => s.Trousers(Navy).Boots(Plate, () => s.Hoop(Snow, 8.5, 0, 4.2, lumps: 5));

    public override void Weapon(Sculptor s)
    {
        // The steel block is narrower than the ice but 3 larger in height and depth, so it shows
        // as a clasp 1.5 proud all round. The ice spans x from -21 to 21, giving two striking
        // faces.
        s.Shaft(Navy, -14, 56, 2.8).Gem(Ice, (0, -17, 0), 5).Box(Ice, (0, 62, 0), (42, 23, 21), 4).Box(Steel, (0, 62, 0), (11, 26, 24), 2);
        s.At((0, 74, 0), () => s.Crystal(Ice, 13, 4));
    }

    public override void Offhand(Sculptor s)
    {
        // Star here is the outline helper, not the sculptor's method. With both radii at 19 the
        // three-pointed star turns into a regular hexagon, and being 6.5 thick it stands out from
        // the plate of 4.5.
        s.At((0, 0, 8), () => s.Plate(Plate, Star(6, 30, 21), 4.5).Plate(Squire.Blue, Star(3, 19, 19), 6.5));
        // Lies 3.5 further forward than the others, because at 2 thick it would be buried in the
        // blue hexagon.
        s.At((0, 0, 11.5), () => s.Plate(Snow, Star(6, 17, 5), 2, 2));
    }
}
