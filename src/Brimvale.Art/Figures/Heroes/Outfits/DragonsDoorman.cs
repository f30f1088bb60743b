/*
 * Builds a black spiked armour in which lava and fire paints show between dark plates. Much of the
 * effect comes from layering: a bright shape lies against a dark one of another size or depth, so
 * both stay visible. Head and Chest delegate to private helpers, and the remaining pieces are
 * shaped in place. Nothing is kept between calls but the shared paints.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Outlines;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>Black spiked plate with fire in its seams.</summary>
sealed class DragonsDoorman : Outfit
{
    static readonly Paint Black = Paint.Metal(0x4A4560), Oxblood = 0x5A2434, Horn = Paint.Blend(0x6A3A48, 0xFFB060);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        Snout(s);
        EyesFangsAndHorns(s);
        Crest(s);
    }

    public override void Chest(Sculptor s)
    {
        s.Torso(Black).Sleeves(Oxblood).Skirt(Black, Lava, 15, 24).Belt(Oxblood, Lava);
        SpikedShoulders(s);
        s.On(Bone.Chest).Gem(Lava, (0, 4, 18), (6, 8, 4)).Band(Black, 14, 20, 7, flare: 3);
        RaggedCape(s);
    }

    /// <summary>
    /// Names the left forearm alone; Both mirrors the band and spike onto the right one.
    /// </summary>
    public override void Gloves(Sculptor s) =>
        s.Hands(Black, 1.08).Cuffs(Black, 6.4, 4)
            .Both(() => s.On(Bone.ForearmL).Band(Lava, 10, -5, 2).Spike(Horn, (7, -10, 0), (17, -3, 0), 3));

    public override void Boots(Sculptor s) =>
        s.Trousers(Oxblood).Boots(Black, () => s.Band(Lava, 10, 0, 2).Spike(Horn, (0, 0, 7), (0, 9, 16), 4));

    public override void Weapon(Sculptor s)
    {
        // Runs up the +X side to the tip at (-2, 92) and back down the other. The sides bulge at
        // different heights, 26 and 52 against 33 and 60, which gives the wavy blade and rules out
        // Mirrored. Keep the points in order round the edge, or the outline crosses itself.
        Dot[] blade = [(6, 11), (10, 26), (6, 37), (11, 52), (6, 64), (7, 76), (-2, 92), (-6, 72), (-11, 60),
            (-6, 47), (-11, 33), (-6, 11)];
        s.Shaft(Oxblood, -10, 10).Gem(Lava, (0, -13, 0), 5).Plate(Black, Mirrored((0, 5), (12, 8), (19, 22), (8, 15), (0, 19)), 7);
        // The black core is thicker than the fiery blade, 5 against 3.6, so it stands out from its
        // faces instead of vanishing inside.
        s.Plate(Fire, blade, 3.6).Plate(Black, Mirrored((3, 12), (3, 48), (0, 62)), 5);
    }

    public override void Offhand(Sculptor s) => s.At((0, 0, 8), () =>
    {
        // Half an outline, completed by its mirror image. The last point is off the centre line,
        // so the bottom becomes a flat edge from x = 21 to -21.
        Dot[] door = Mirrored((0, 29), (13, 25), (21, 13), (21, -25));
        // The fire panel shrinks to 0.7, so the half width of 21 becomes 14.7 and leaves a black
        // frame. Moved 1.5 forward, it shows in front of the door.
        s.Plate(Black, door, 5).At((0, 0, 1.5), () => s.Plate(Fire, door.Scaled(0.7), 3));
        // Gives three bars, at x = -8, 0 and 8, set further forward than the fire so that it glows
        // between them.
        for (int x = -8; x <= 8; x += 8) s.Box(Black, (x, 0, 3), (3.6, 40, 3));
    });

    static void Snout(Sculptor s) => s.Helmet(Black, Lava, 1.5).Ball(Black, (0, 50, 24), (19, 7.5, 17), 2.6, 0.15);

    static void EyesFangsAndHorns(Sculptor s) => s.Both(() =>
    {
        s.Gem(Lava, (12, 55, 31), (5, 2.6, 5)).Spike(Ivory, (11, 46, 36), (11, 38, 37), 2.6);
        s.Tube(Horn, [(23, 47, 2, 7), (35, 57, -8, 6), (37, 68, -22, 3.6), (33, 82, -28, 0)]);
    });

    static void Crest(Sculptor s)
    {
        // Steps through 10, -16, -42, -68 and -94 degrees, so five tufts run from just before the
        // crown of the helmet down its back. Negative angles pass over the top to the rear.
        for (int down = 10; down > -100; down -= 26)
            s.Upon(Tailoring.HelmetShell, 0, down, () =>
                s.Tube(Squire.Blue.To(0x8FE0FF), [(0, -2, 0, 9), (0, 8, -2, 6.5), (0, 19, -8, 0)], 0.4, (1, 0, 0)));
    }

    /// <summary>
    /// The scale of 1.12 wraps the pauldron and its spikes together, so a spike 15 long ends up
    /// 16.8.
    /// </summary>
    static void SpikedShoulders(Sculptor s) =>
        s.Shoulders(
            () => s.At(0, () => s.Pauldron(Black, Lava).Fan(2, 48, _ => s.Spike(Horn, (0, 6, 0), (0, 21, 0), 4)), scale: 1.12, roll: -12));

    static void RaggedCape(Sculptor s) =>
        s.Cape(Paint.Blend(0x1B2470, Squire.Blue), Lava, 58, () =>
            s.Plate(Lava, Mirrored((0, -12), (8, -5), (10, 8), (4, 3), (0, 15)), 2), jags: 6);
}
