/*
 * Builds the knight's set from plate, trim and cloth paints given to the constructor. The crowned
 * flag marks the grander variant: it adds wings and a crown, lengthens the cape, and puts trim
 * paint on blade and shield. Helpers share only those paints and can be read separately. The blue
 * defined here also colours other outfits.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Bright plate, a plume and a cape.</summary>
sealed class Squire(Paint plate, Paint trim, Paint cloth, bool crowned = false) : Outfit
{
    /// <summary>
    /// Also read by BeetleGuard, DragonsDoorman and PolarPatrol, so a new shade reaches them as
    /// well.
    /// </summary>
    public static readonly Paint Blue = new(Colors.Palette.Knight);
    /// <summary>
    /// The right half of the shield. First and last points lie on x = 0, so the mirrored half
    /// closes to one point at the top and one at the foot.
    /// </summary>
    static readonly Dot[] Kite = Mirrored((0, 27), (12, 25), (22, 20), (22, 0), (14, -19), (0, -33));

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        s.Helmet(plate, trim, peak: 7);
        EarBosses(s);
        Plume(s);
        // Whatever is added after this line appears on the crowned variant alone.
        if (!crowned) return;
        Wings(s);
        Crown(s);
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
        Hilt(s);
        s.Plate(crowned ? trim.To(White) : Blade, Mirrored((6.5, 11), (8.2, 62), (0, 82)), 4);
        // Thicker than the blade, 4.8 against 4, so the glow shows 0.4 beyond each face. Its
        // outline stays within the blade's, ending at 66 under the tip at 82.
        s.Plate(Paint.Glow(0x3C9CFF, 0.3f), Mirrored((2.2, 13), (2, 56), (0, 66)), 4.8);
    }

    public override void Offhand(Sculptor s)
    {
        // Both plates need the same bend, or the blue field would cut through the rim. At 0.82 its
        // half width is 18 of 22.
        s.At((0, 0, 8), () => s.Plate(crowned ? trim : plate, Kite, 4.5, bend: 70).Plate(Blue, Kite.Scaled(0.82), 7, bend: 70));
        s.Star(trim, (0, 1, 11), 15, 4);
    }

    /// <summary>
    /// Fixed by angles to the helmet's surface, at the sides, and mirrored.
    /// </summary>
    void EarBosses(Sculptor s) =>
        s.Both(() => s.Upon(Tailoring.HelmetShell, 94, 84, () => s.Lathe(trim, [(7.5, -1), (6.5, 2.5), (0, 4.5)])));

    void Plume(Sculptor s)
    {
        s.Band(trim, 6, 62, 8, flare: -1).Ridge(trim, 2.4);
        // Climbs to 82, then falls to 42 behind the head. The end size of 0 makes a tip.
        s.Tube(Blue.Dark.To(Blue.Pale),
            [(0, 62, 3, 4), (0, 76, 1, 10), (0, 82, -15, 12.5), (0, 72, -33, 11), (0, 54, -43, 7), (0, 42, -52, 0)],
            0.8, (1, 0, 0));
        // A thinner strand on each side drifts from x = 1 to 13, which spreads the plume as it
        // falls.
        s.Both(() => s.Tube(Blue, [(1, 63, 0, 3), (7, 73, -10, 7), (10, 67, -27, 7), (13, 54, -39, 0)]));
    }

    void Wings(Sculptor s) =>
        s.Both(() => s.At((34, 31, -3), () => s.Fan(3, 28, place => s.Leaf(trim, 34 - 5 * place, 7.5)), yaw: 30, roll: -48));

    /// <summary>
    /// The spikes start 16 out, inside the band of 17, and lean to 21 at their tips.
    /// </summary>
    void Crown(Sculptor s) => s.Band(trim, 17, 57, 7, flare: 2).Around(6, _ => s.Spike(trim, (0, 59, 16), (0, 72, 21), 5));

    /// <summary>
    /// The grip ends at 10 and the blade begins at 11; the guard, 4 thick at its middle, covers
    /// that gap.
    /// </summary>
    void Hilt(Sculptor s) =>
        s.Shaft(Leather.Dark, -10, 10).Ball(trim, (0, -11.5, 0), 4.2).Tube(trim, [(-15, 14, 0, 2.2), (0, 10, 0, 4), (15, 14, 0, 2.2)]);
}
