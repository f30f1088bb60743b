/*
 * Builds the wizard set in three paints handed to the constructor, so one class serves several
 * colourings. The overrides do not call one another; each adds its shapes to the sculptor it is
 * given. Chest lays robe, mantle and cape in turn through two private helpers. The haloed flag
 * adds a ring of stars to the hat and swaps the staff's wood for the trim paint.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>A long robe and a starry hat.</summary>
sealed class Apprentice(Paint robe, Paint trim, Paint mantle, bool haloed = false) : Outfit
{
    /// <summary>
    /// Does not follow the robe paint: the book takes its dark shade whatever robe was passed, and
    /// other outfits read it too.
    /// </summary>
    public static readonly Paint Violet = new(Colors.Palette.Wizard);
    static readonly Paint Crystal = Paint.Glow(0x3FD8E8).To(0xD8FFF8);

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        s.At(0, () => s.Lathe(robe, [(47, -1.5), (38, 2), (28, 4)], Tailoring.HatDepth)
            .Band(trim, 48.5, -2.4, 2.4, Tailoring.HatDepth), pitch: -5);
        // The stars stand 30 out, the same as the hoop's radius, so the two numbers must change
        // together.
        if (haloed) s.At((0, 30, -4), () => s.Hoop(trim, 30, 0, 1.3).Around(5, _ => s.Star(trim, (0, 0, 30), 8)), roll: 14);
        // The knots climb to height 53, then drop to 45 while still running back to -36, which
        // makes the tip droop behind. The last size of 0 closes it to a point.
        s.Tube(robe, [(0, 1, 0, 30), (0, 16, -1, 24), (1, 33, -4, 15), (4, 48, -12, 9), (10, 53, -25, 5), (14, 45, -36, 0)]);
        // The trim star hangs 6 below the last knot of the hat at (14, 45, -36) and has to move
        // with it.
        s.Band(mantle, 31.5, 7, 9, flare: -3).Star(Crystal, (0, 8, 30.5), 8, pitch: -18).Star(trim, (14, 39, -37), 7);
        s.Star(trim, (9, 23, -21), 5, yaw: 155, pitch: -18).Star(trim, (-13, 20, -20), 4, yaw: 215, pitch: -18);
    }, 4);

    public override void Chest(Sculptor s)
    {
        s.Torso(robe).Sleeves(robe).Skirt(robe, trim, 31, 28, folds: 7).Belt(Leather, trim).BellSleeves(robe, trim);
        Mantle(s);
        MoonCape(s);
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin).Cuffs(Leather, 6.4, 0, 4);

    public override void Boots(Sculptor s) => s.Trousers(0x35206F, 8).Boots(Leather, () => s.Band(trim, 10, 0, 3), 10).CurledToes(trim);

    public override void Weapon(Sculptor s)
    {
        s.Tube(haloed ? trim : Wood,
            [(1, -48, 0, 2), (-1, 0, 0, 2.6), (0, 54, 0, 3.4), (-12, 66, 0, 4.2), (-15, 84, 0, 3.8), (-3, 97, 0, 3.2), (10, 92, 0, 1)]);
        s.Band(trim, 4.8, 48, 6).Gem(Crystal, (0, 78, 0), (8.5, 14, 8.5));
    }

    public override void Offhand(Sculptor s) => s.At((0, 7, 5), () => s.Both(() => s.At(0, () =>
    {
        // The cover is 17 wide and centred on 8.5, so its inner edge falls on x = 0 and meets its
        // mirrored half at the spine. The paper ends at 14.75, leaving a rim of cover.
        s.Box(Violet.Dark, (8.5, 0, 1.5), (17, 23, 2.4)).Box(0xFFF3D6, (7.5, 0, -1.5), (14.5, 20, 4))
            .Gem(trim, (9, 0, 2.6), (4.5, 6.5, 1.6));
    }, yaw: 22)), pitch: 52);

    void Mantle(Sculptor s) =>
        s.On(Bone.Chest).Lathe(mantle, [(28, 4), (24, 15), (11, 23)], 0.8).Band(trim, 29, 3.5, 3, 0.8).Gem(Crystal, (0, 12, 21), 4.5);

    void MoonCape(Sculptor s)
    {
        // The first five points trace the outer curve downwards and the last five return along the
        // inner one. The crescent is lopsided in x, so its whole outline is written out.
        s.Cape(mantle, trim, 50, () =>
            s.Plate(trim, [(4, 11), (-5, 9), (-10, 0), (-5, -9), (4, -11), (10, -6), (1, -5), (-2, 0), (1, 5), (10, 6)], 2.5));
    }
}
