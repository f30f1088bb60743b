/*
 * Builds a beetle-like knight from metallic shell paints, with blue borrowed from Squire. Head and
 * Chest split their work over private helpers, while the other pieces are shaped in place. The
 * class has no constructor options, so it comes in one colouring. Paired parts are described once
 * and mirrored through Both or Shoulders.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Shell, horn and leaves.</summary>
sealed class BeetleGuard : Outfit
{
    static readonly Paint Shell = Paint.Metal(0x178A6E).To(0x7ADB4E), Chitin = Paint.Metal(0x3A2C4E, 0.4f),
        Amber = Paint.Metal(0xF0B040, 0.4f);

    /// <summary>
    /// The head piece is a helmet, so hair gets less room than the Wide that the base class grants.
    /// </summary>
    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        ForkedHorn(s);
        BeetleEyes(s);
        s.Ridge(Chitin, 1.8);
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Shell).Sleeves(Chitin).Skirt(Squire.Blue, Squire.Blue.Dark, 13, 22).Belt(Chitin, Amber);
        ThornyShoulders(s);
        s.On(Bone.Chest).Hoop(Squire.Blue, 13, 19, 4.5).Gem(Amber, (0, 4, 18), (6, 7, 4));
        LeafCape(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Chitin).Cuffs(Shell, 6.2, 3.8);

    public override void Boots(Sculptor s) =>
        s.Trousers(Chitin).Boots(Shell, () => s.Tube(Amber, [(0, -3, 7, 5), (0, 4, 9, 4.5), (0, 12, 11, 0)], 0.6));

    public override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -16, 0, 2.6), (1.5, 24, 0, 2.8), (0, 70, 0, 3.8)]);
        s.Spike(Amber, (0, 68, 0), (0, 84, 0), 4).Spike(Amber, (2, 56, 0), (18, 58, 0), 5);
        // The outline stays at x = 0 or below and reaches -33, which keeps the cutting edge
        // towards -X as Outfit asks. The side spike above points the other way, to x = 18.
        s.Plate(Shell, [(0, 64), (-12, 67), (-22, 80), (-31, 66), (-33, 52), (-29, 39), (-19, 28), (-12, 45), (0, 49)], 5.5);
        s.Band(Squire.Blue, 4.4, 42, 8);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 7), () =>
    {
        // Modelled lying flat and then stood up by the pitch of 90, which turns its top to the
        // front. Each wing case spans x from -3.5 to 22.5, so the mirrored pair overlaps in the
        // middle and stays just inside the hoop of 23.
        s.Both(() => s.Ball(Shell, (9.5, 1, 0), (13, 8, 23)));
        s.Hoop(Chitin, 23, 0, 3).Ball(Amber, (0, 7, 0), 5.5);
    }, pitch: 90);

    static void ForkedHorn(Sculptor s)
    {
        s.Helmet(Shell, Chitin, 2.6, 10).Tube(Chitin, [(0, 48, 20, 8), (0, 60, 33, 6), (0, 76, 35, 4.2), (0, 85, 29, 3.6)]);
        // The prongs start at height 82, below the stem's end at 85, so they grow out of it
        // without a gap.
        s.Both(() => s.Tube(Chitin.To(Amber), [(0, 82, 31, 3.6), (8, 91, 27, 3), (10, 100, 20, 0)]));
    }

    /// <summary>
    /// Placed by angles on the helmet's own surface, so the eyes follow if that shell is reshaped.
    /// </summary>
    static void BeetleEyes(Sculptor s) => s.Both(() => s.Upon(Tailoring.HelmetShell, 48, 48, () => s.Ball(Amber, 0, (7, 4, 7))));

    static void ThornyShoulders(Sculptor s) =>
        s.Shoulders(() => s.Pauldron(Shell, Chitin).Tube(Chitin.To(Amber), [(4, 5, 0, 4), (9, 12, 0, 3), (8, 20, 0, 0)]));

    static void LeafCape(Sculptor s)
    {
        // The pitch of 198 is a half turn, which makes the upright leaves hang, plus 18 degrees
        // that swing their tips out behind.
        s.On(Bone.Trail).At((0, 3, -5), () => s.Fan(3, 24, place => s.Leaf(Foliage, 60 - 6 * place, 15, -5)), pitch: 198);
        // Still on the trail bone chosen by the statement above, so the two must keep their order.
        // This shorter layer sits 5 further back and shows over the green one.
        s.At((0, 4, -10), () => s.Fan(2, 30, _ => s.Leaf(Squire.Blue.To(Squire.Blue.Pale), 38, 10, -4)), pitch: 202);
    }
}
