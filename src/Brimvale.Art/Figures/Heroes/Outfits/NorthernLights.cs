/*
 * Builds a winter set of midnight cloth, white fur and ice, with its violet taken from Apprentice.
 * The hood is made of two helpers, one for the part round the face and one for the long tip
 * behind, and a star is set on its back. Fur hoops cover edges where cloth ends, so they share
 * sizes with what they trim.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes.Outfits;

/// <summary>A midnight coat and a fur hood.</summary>
sealed class NorthernLights : Outfit
{
    static readonly Paint Midnight = Paint.Blend(0x1E2A78, 0x3A54C0), Aurora = Paint.Glow(0x4AF0B8, 0.35f);

    public override HairRoom Leaves => HairRoom.Close;

    public override void Head(Sculptor s)
    {
        Hood(s);
        TipWithBobble(s);
        s.Star(Aurora, (0, 30, -33), 8, 4, 180);
    }

    public override void Chest(Sculptor s)
    {
        // The fur hoop has the skirt's own radius of 27 and lies at -29, about the skirt's length
        // of 28, so it hides the hem. Change these together.
        s.Torso(Midnight).Sleeves(Midnight, 1.1).Skirt(Midnight, Aurora, 28, 27).Hoop(Snow, 27, -29, 4, 0.9, 10)
            .Belt(Apprentice.Violet, Ice);
        s.BellSleeves(Midnight, Snow).On(Bone.Chest).Ball(Ice, (0, 6, 19), 3.4).Ball(Ice, (0, -4, 18), 3.4);
        // The with expression makes a changed copy, so the shine applies to the cape alone.
        s.Cape(Aurora.To(Apprentice.Violet) with { Shine = -0.12f }, Snow, 50, () => s.Star(Snow, 0, 9, 4));
    }

    public override void Gloves(Sculptor s) => s.Hands(Apprentice.Violet.Pale, 1.08).Cuffs(Snow, 6.6, 0, 4);

    public override void Boots(Sculptor s) => s.Trousers(Midnight, 8).Boots(0xC8D4F0, () => s.Hoop(Snow, 8, 0, 3.4, lumps: 5), 9);

    public override void Weapon(Sculptor s)
    {
        s.Tube(Ice, [(0, -48, 0, 0), (0, -10, 0, 2.8), (0, 60, 0, 3.8)]).Hoop(Snow, 4.5, 58, 3.4, lumps: 4);
        // The four small crystals lean out by 36 degrees and start at 45, which puts them on the
        // diagonals round the tall one.
        s.At((0, 58, 0),
            () => s.Crystal(Ice, 42, 8).Around(4, _ => s.At((0, 0, 2), () => s.Crystal(Aurora.To(White), 23, 4.4), pitch: 36), 45));
    }

    public override void Offhand(Sculptor s) => s.At((0, 6, 3), () =>
    {
        s.Lathe(Gold, [(9, 0), (7, 5)]).Ball(Ice, (0, 14, 0), 11);
        // Gems alternate between heights 11 and 17, each 3 from the ball's middle at 14. Either
        // way they lie about 10.8 from it, so they just break the surface of radius 11.
        s.Around(5, i => s.Gem(White, (0, 11 + 6 * (i % 2), 10.4), 1.7));
    });

    static void Hood(Sculptor s)
    {
        // Reaches 44 degrees down within 40 of the front and 142 from 80 onwards, which leaves the
        // face open and covers sides and back.
        s.Cap(Midnight, Tailoring.HelmetShell, around => 44 + 98 * Trig.Ramp(Math.Abs(around), 40, 80), 6);
        // A hoop lies flat by nature; the pitch of 92 stands it up to frame the face.
        s.At((0, 25, 18), () => s.Hoop(Snow, 33, 0, 7.5, 0.92, 10), pitch: 92);
    }

    /// <summary>
    /// The first knot is wide and sunk into the hood to hide the join. The bobble sits just past
    /// the last one and must move with it.
    /// </summary>
    static void TipWithBobble(Sculptor s) =>
        s.Tube(Midnight.To(Apprentice.Violet),
            [(0, 44, -6, 24), (0, 62, -14, 16), (3, 73, -28, 8), (6, 67, -43, 3)]).Ball(Snow, (7, 61, -47), 9.5);
}
