/*
 * Sculpts the outfits of four wizards, each a set of overrides that build one garment or prop on
 * the Sculptor they are given. Three of the heads work inside Tailoring's Hat, which puts the
 * origin in the hat's band, while NorthernLights wraps HelmetShell in a hood. Calls such as On and
 * Skirt move the origin for whatever is chained after them, so the order within a chain matters.
 * Apprentice takes its paints from its constructor, and the other outfits borrow its Violet.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>A long robe and a starry hat.</summary>
internal sealed class Apprentice(Paint robe, Paint trim, Paint mantle, bool haloed = false) : Outfit
{
    public static readonly Paint Violet = new(Colors.Palette.Wizard);
    static readonly Paint Crystal = Paint.Glow(0x3FD8E8).To(0xD8FFF8);

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // The brim's inner radius of 28 is smaller than the 30 at which the cone starts, so the
        // seam is hidden inside the cone.
        s.At(0, () => s.Lathe(robe, [(47, -1.5), (38, 2), (28, 4)], Tailoring.HatDepth).Band(trim, 48.5, -2.4, 2.4, Tailoring.HatDepth), -5);
        // The stars stand 30 out, the hoop's own radius; change both together or they leave the
        // ring.
        if (haloed) s.At((0, 30, -4), () => s.Hoop(trim, 30, 0, 1.3).Around(5, _ => s.Star(trim, (0, 0, 30), 8)), roll: 14);
        // Knots are x, y, z and radius. The cone leans back as z falls to -36, and its tip droops
        // from a height of 53 to 45, where radius 0 closes it. The trim star at (14, 39, -37)
        // hangs right below that tip.
        s.Tube(robe, [(0, 1, 0, 30), (0, 16, -1, 24), (1, 33, -4, 15), (4, 48, -12, 9), (10, 53, -25, 5), (14, 45, -36, 0)]);
        s.Band(mantle, 31.5, 7, 9, flare: -3).Star(Crystal, (0, 8, 30.5), 8, pitch: -18).Star(trim, (14, 39, -37), 7);
        s.Star(trim, (9, 23, -21), 5, yaw: 155, pitch: -18).Star(trim, (-13, 20, -20), 4, yaw: 215, pitch: -18);
    }, 4);

    public override void Chest(Sculptor s)
    {
        s.Torso(robe).Sleeves(robe).Skirt(robe, trim, 31, 28, folds: 7).Belt(Leather, trim).BellSleeves(robe, trim);
        s.On(Bone.Chest).Lathe(mantle, [(28, 4), (24, 15), (11, 23)], 0.8).Band(trim, 29, 3.5, 3, 0.8).Gem(Crystal, (0, 12, 21), 4.5);
        // The outline goes round the outer curve to the point at (10, -6), then back along the
        // inner curve to (10, 6), which makes a crescent.
        s.Cape(mantle, trim, 50, () => s.Plate(trim, [(4, 11), (-5, 9), (-10, 0), (-5, -9), (4, -11), (10, -6), (1, -5), (-2, 0), (1, 5), (10, 6)], 2.5));
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin).Cuffs(Leather, 6.4, 0, 4);

    public override void Boots(Sculptor s) => s.Trousers(0x35206F, 8).Boots(Leather, () => s.Band(trim, 10, 0, 3), 10).CurledToes(Leather);

    public override void Weapon(Sculptor s)
    {
        // From a height of 54 the shaft swings out to x = -15 and back over the top to x = 10, a
        // hook around the crystal at 78.
        s.Tube(haloed ? trim : Wood, [(1, -48, 0, 2), (-1, 0, 0, 2.6), (0, 54, 0, 3.4), (-12, 66, 0, 4.2), (-15, 84, 0, 3.8), (-3, 97, 0, 3.2), (10, 92, 0, 1)]);
        s.Band(trim, 4.8, 48, 6).Gem(Crystal, (0, 78, 0), (8.5, 14, 8.5));
    }

    /// <summary>
    /// An open book. Each cover is 17 wide and centred at 8.5, so its inner edge lies on the
    /// origin, the two mirrored halves meet there as a spine, and the yaw folds them about it.
    /// </summary>
    public override void Offhand(Sculptor s) => s.At((0, 7, 5), () => s.Both(() => s.At(0, () =>
    {
        s.Box(Violet.Dark, (8.5, 0, 1.5), (17, 23, 2.4)).Box(0xFFF3D6, (7.5, 0, -1.5), (14.5, 20, 4)).Gem(trim, (9, 0, 2.6), (4.5, 6.5, 1.6));
    }, yaw: 22)), 52);
}

/// <summary>A toadstool on a mossy robe.</summary>
internal sealed class ToadstoolScholar : Outfit
{
    /// <summary>
    /// The cast is needed because a bare literal is an int, which has no To; Cream converts by
    /// itself.
    /// </summary>
    static readonly Paint Moss = ((Paint)0x3E8450).To(0x7DB84A), Cream = 0xFFEFCF, Firefly = Paint.Glow(0xE8FF6A);

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // Both the cap and its spots are placed on this egg, so resizing it carries the spots
        // along.
        var cap = new Egg((0, 3, 0), (46, 28, 44));
        s.Cap(Paint.Metal(0xF0503C, 0.25f), cap, _ => 96, 3).Lathe(Cream, [(28, -3), (44, 0.5)], Tailoring.HatDepth, waves: 9, ripple: 0.05);
        s.Upon(cap, 0, 4, () => s.Ball(Cream, 0, (9, 2, 9)));
        s.Around(4, _ => s.Upon(cap, 0, 42, () => s.At(0, () => s.Ball(Cream, 0, (8, 2.2, 7.5)), -12)), 20);
        s.Around(6, _ => s.Upon(cap, 0, 72, () => s.At(0, () => s.Ball(Cream, 0, (5.5, 2, 5)), -10)));
    }, -6);

    public override void Chest(Sculptor s)
    {
        s.Torso(Moss).Sleeves(Moss).Skirt(Moss, Cream, 30, 27, folds: 7).Belt(Rope, Wood).BellSleeves(Moss, Cream);
        s.On(Bone.Chest).Fringe(Foliage, 9, 11, 22, (7.5, 22), 52);
        s.Cape(Apprentice.Violet, Apprentice.Violet.Pale, 48, () => s.At((0, -10, 0), () => s.Fan(3, 38, place => s.Leaf(Foliage, 22 - 5 * place, 5))), jags: 5);
    }

    public override void Gloves(Sculptor s) => s.Hands(Skin).Both(() => s.On(Bone.HandL).Hoop(Foliage, 6, 0, 2, lumps: 4));

    public override void Boots(Sculptor s) => s.Trousers(Cream, 8).Boots(Wood, () => s.Band(Moss, 10, 0, 4), 9).CurledToes(Foliage);

    public override void Weapon(Sculptor s)
    {
        // The twig starts at (-3, 36) with radius 2.4, inside the thicker staff, which hides its
        // open end.
        s.Tube(Wood, [(0, -48, 0, 2), (2, 0, 0, 2.6), (-4, 34, 0, 3), (3, 58, 0, 3.4), (0, 72, 0, 4)]).Tube(Wood, [(-3, 36, 0, 2.4), (-13, 46, 0, 2), (-15, 56, 0, 1)]);
        s.At((-15, 54, 0), () => s.Leaf(Foliage, 15, 5), roll: 25).Fringe(Foliage, 5, 2, 70, (6, 18), 125);
        // Takes over at the staff's last knot, (0, 72) with radius 4, and swells to 9.5 before
        // closing.
        s.Tube(Paint.Glow(0xC060FF).To(0xFFD8F8), [(0, 72, 0, 4), (0, 81, 0, 9.5), (0, 90, 0, 6), (0, 99, 0, 0)]);
    }

    public override void Offhand(Sculptor s) => s.At((0, -27, 2), () =>
    {
        s.Lathe(Firefly.To(0x7AE0A0), [(7, 0), (10, 4), (10, 14), (6.5, 19)]).Band(Wood, 7.5, 20, 4);
        s.Around(4, i => s.Gem(Paint.Glow(0xFFFFFF), (0, 6 + 5 * (i % 2), 10), 1.8));
    });
}

/// <summary>A midnight coat and a fur hood.</summary>
internal sealed class NorthernLights : Outfit
{
    static readonly Paint Midnight = ((Paint)0x1E2A78).To(0x3A54C0), Aurora = Paint.Glow(0x4AF0B8, 0.35f);

    /// <summary>
    /// Only this outfit overrides the room left for hair, as its hood fits the skull closely where
    /// the others wear a hat.
    /// </summary>
    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        // The edge is at 50 up to 40 degrees either side of the face and at 142 from 80 degrees
        // on, so the hood is open in front and reaches low behind. Abs keeps both sides alike.
        s.Cap(Midnight, Tailoring.HelmetShell, around => 50 + 92 * Trig.Ramp(Math.Abs(around), 40, 80), 6);
        s.At((0, 24, 15), () => s.Hoop(Snow, 31, 0, 6.5, 0.94, 11), 88);
        // The tail ends with radius 3, not 0, and the snowball around its last knot covers the
        // blunt end.
        s.Tube(Midnight.To(Apprentice.Violet), [(0, 44, -6, 24), (0, 62, -14, 16), (3, 73, -28, 8), (6, 67, -43, 3)]).Ball(Snow, (7, 61, -47), 9.5);
        s.Star(Aurora, (0, 30, -32), 8, 4, 180);
    }

    public override void Chest(Sculptor s)
    {
        // The Hoop relies on Skirt leaving the origin in the hips: -29 then falls at the hem of a
        // skirt 28 long.
        s.Torso(Midnight).Sleeves(Midnight, 1.1).Skirt(Midnight, Aurora, 28, 27).Hoop(Snow, 27, -29, 4, 0.9, 10).Belt(Apprentice.Violet, Ice);
        s.BellSleeves(Midnight, Snow).On(Bone.Chest).Ball(Ice, (0, 6, 19), 3.4).Ball(Ice, (0, -4, 18), 3.4);
        // The with expression changes the shine on a copy, so Aurora keeps its own for the skirt's
        // hem and the star.
        s.Cape(Aurora.To(Apprentice.Violet) with { Shine = -0.12f }, Snow, 50, () => s.Star(Snow, 0, 9, 4));
    }

    public override void Gloves(Sculptor s) => s.Hands(Apprentice.Violet.Pale, 1.08).Cuffs(Snow, 6.6, 0, 4);

    public override void Boots(Sculptor s) => s.Trousers(Midnight, 8).Boots(0xC8D4F0, () => s.Hoop(Snow, 8, 0, 3.4, lumps: 5), 9);

    public override void Weapon(Sculptor s)
    {
        s.Tube(Ice, [(0, -48, 0, 0), (0, -10, 0, 2.8), (0, 60, 0, 3.8)]).Hoop(Snow, 4.5, 58, 3.4, lumps: 4);
        s.At((0, 58, 0), () => s.Crystal(Ice, 42, 8).Around(4, _ => s.At((0, 0, 2), () => s.Crystal(Aurora.To(White), 23, 4.4), 36), 45));
    }

    public override void Offhand(Sculptor s) => s.At((0, 6, 3), () =>
    {
        s.Lathe(Gold, [(9, 0), (7, 5)]).Ball(Ice, (0, 14, 0), 11);
        // With five gems the heights run 11, 17, 11, 17, 11, so the first and last, which are
        // neighbours, are level.
        s.Around(5, i => s.Gem(White, (0, 11 + 6 * (i % 2), 10.4), 1.7));
    });
}

/// <summary>Crimson, with a high collar and a hat on fire.</summary>
internal sealed class PlayingWithFire : Outfit
{
    static readonly Paint Crimson = ((Paint)0x7A1638).To(0xC82A48), Char = 0x3A2C48;

    public override void Head(Sculptor s) => s.Hat(() =>
    {
        // The profile runs out along the underside and back over the top, which gives the brim
        // thickness; both ends at 28 vanish inside the cone of radius 30.
        s.Lathe(Char, [(28, -2), (46, 3), (45, 5), (28, 3)], Tailoring.HatDepth, facets: 7);
        // The flame starts 3 below the cone's last knot, so it rises out of the open end without a
        // gap.
        s.Tube(Crimson.To(0xFF7A2A), [(0, 1, 0, 30), (0, 15, -1, 24), (-3, 30, -3, 13), (2, 44, -5, 5)]).Flame((2, 41, -5), 34);
        s.Band(Gold, 31.5, 7, 7, flare: -2.4).Gem(Lava, (0, 8, 30), (6, 8, 4));
    });

    public override void Chest(Sculptor s)
    {
        s.Torso(Crimson).Sleeves(Crimson).Skirt(Crimson, Lava, 31, 28, folds: 6).Belt(Char, Lava).BellSleeves(Crimson, Gold);
        s.Shoulders(() => s.Tube(Char.To(Gold), [(-5, 0, 0, 9), (7, 4, 0, 8), (16, 14, 0, 0)]));
        // The collar sweeps 100 degrees to either side of the back and stays open in front. Its
        // radius narrows from 40 at the top edge (t = 0) to 15 at the neck, while the height drops
        // from 40 to 16.
        s.On(Bone.Chest).Sheet(Crimson.To(Gold), 6, 2, (x, t) => (Trig.Sin(x * 100) * (40 - 25 * t), 40 + 4 * x * x - 24 * t, -Trig.Cos(x * 100) * (36 - 22 * t)), 2);
        s.Cape(Char.To(Apprentice.Violet), Lava, 60, () => s.Star(Lava, 0, 10, 8), jags: 6);
    }

    public override void Gloves(Sculptor s) => s.Hands(Char).Cuffs(Lava, 6.4, 0, 3);

    public override void Boots(Sculptor s) => s.Trousers(Char, 8).Boots(Char, () => s.Band(Gold, 10, 0, 3), 10).CurledToes(Fire);

    public override void Weapon(Sculptor s)
    {
        // The flame begins at 69, below the cup's rim at 72, so its base is hidden; the four
        // prongs bulge out to 15 around it and bend in to 12.
        s.Shaft(Iron, -48, 60, 2.4).Lathe(Gold, [(3, 54), (5, 61), (12, 66), (13, 72)]).Flame((0, 69, 0), 36);
        s.Around(4, _ => s.Tube(Iron, [(0, 64, 9, 2), (0, 74, 15, 2.2), (0, 84, 12, 0)]), 45);
    }

    /// <summary>
    /// The flame's base at 22 is inside the ball, which reaches from 10 to 28.
    /// </summary>
    public override void Offhand(Sculptor s)
        => s.Ball(Fire, (0, 19, 3), 9).At((0, 19, 3), () => s.Hoop(Gold, 13, 0, 1.3), 24, roll: 20).Flame((0, 22, 3), 20);
}

static file class RobeTrimmings
{
    /// <summary>
    /// The sleeve flares from 6.4 near the elbow to 10.5 at the wrist, and the hem's 11.4 covers
    /// its lower edge. Only the left bone is named; Both supplies the other arm.
    /// </summary>
    public static Sculptor BellSleeves(this Sculptor s, Paint cloth, Paint hem)
        => s.Both(() => s.On(Bone.ForearmL).Lathe(cloth, [(10.5, -13), (6.4, 1)]).Band(hem, 11.4, -13.5, 3.4));

    /// <summary>
    /// The toe tapers from 5.6 to a point while rising from -3 to 6, which makes the curl.
    /// </summary>
    public static Sculptor CurledToes(this Sculptor s, Paint paint)
        => s.Both(() => s.On(Bone.FootL).Tube(paint, [(0, -3, 12, 5.6), (0, -2, 21, 3.4), (0, 6, 24, 0)]));
}
