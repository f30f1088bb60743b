/*
 * Builds the models of a hero's head and of his separate eyes. Fire and FireEye make one HeroFace
 * at rest and another for each face shape, and hand their drawing methods to the Kiln. Each
 * instance has at most one shape, which Is turns into 1 or 0, so a single set of formulas draws
 * rest and shapes alike. Shapes move the edges of the strips but never change how many strips or
 * columns are drawn.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.FaceShape;
using static Brimvale.Art.Figures.Sculpting.Stuff;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>A hero's head and his eyes, at rest or with one of the face shapes at full weight.</summary>
sealed class HeroFace(bool female, FaceShape? shape = null)
{
    const double EyeWidth = 6.2;
    /// <summary>
    /// DrawEye paints four strips: white, iris, pupil and glint. Features passes this number on so
    /// that the lash lies above them; a further strip there needs a higher number here.
    /// </summary>
    const int EyeLayers = 4;
    /// <summary>
    /// These are the shapes that DrawEye and the lids ask for. One that is used there but missing
    /// here would not move the eyeball.
    /// </summary>
    static readonly FaceShape[] EyeShapes = [BlinkL, BlinkR, EyelidL, EyelidR, GazeLeft, GazeUp];
    static readonly Dot Eye = (12.2, 22.5), Mouth = (0, 11);
    // Skin and eyes shine a little, or a hat's shadow would put them out.
    static readonly Paint Complexion = Paint.Dyed(Dye.Skin, 0xF6E4E0).To(White) with { Shine = -0.06f };
    static readonly Paint Rosy = Paint.Dyed(Dye.Skin, 0xFFCCD4) with { Shine = -0.06f };
    static readonly Paint Brow = Paint.Dyed(Dye.Hair, 0xA89C9C), Glint = Paint.Glow(0xFFFFFF, 0.5f);
    static readonly Paint EyeWhite = Paint.Glow(0xFFFFFF, 0.16f).To(0xD8D8EC),
        Iris = Paint.Dyed(Dye.Eyes).To(0x403850) with { Shine = -0.25f };

    double EyeHeight => female ? 7.6 : 6.9;

    public static Model Fire(bool female) => Kiln.Fire(HeroBody.Skeleton, new HeroFace(female).Head,
        faces: Enum.GetValues<FaceShape>().ToDictionary(shape => shape, shape => (Action<Sculptor>)new HeroFace(female, shape).Features));

    /// <summary>It lies between the lids of the head, and shuts with them.</summary>
    public static Model FireEye(bool female, bool left) => Kiln.Fire(HeroBody.Skeleton, new HeroFace(female).Eyeball(left),
        faces: EyeShapes.ToDictionary(shape => shape, shape => new HeroFace(female, shape).Eyeball(left)));

    /// <summary>
    /// Features has to come first, because it puts the Sculptor on the head's bone and the shapes
    /// after it name none.
    /// </summary>
    void Head(Sculptor s)
    {
        Features(s);
        s.Ball(Complexion, HeroBody.Skull, detail: 1.2);
        s.Ball(Rosy.To(White), (0, 16.8, 26.6), female ? (2.1, 1.7, 2) : (2.9, 2.3, 2.7));
        s.Both(() => s.At((29.5, 21, 0), () => s.Ball(Rosy.To(White), 0, (4.6, 6, 2.8)), yaw: 25, roll: -12));
    }

    void Features(Sculptor s)
    {
        var face = new Decals(s.On(Bone.Head), HeroBody.Skull, under: EyeLayers);
        face.Sides(left => DrawLash(face, left));
        var lower = new Decals(s, HeroBody.Skull);
        lower.Both(() => lower.Oval(Rosy, (18.5, 13.4), (female ? 4.2 : 3.6, 2.1), 12));
        lower.Sides(left => DrawBrow(lower, left));
        DrawMouth(new Decals(s, HeroBody.Skull));
    }

    Action<Sculptor> Eyeball(bool left) => s =>
    {
        var face = new Decals(s.On(Bone.Head), HeroBody.Skull);
        face.Sides(side =>
        {
            if (side == left) DrawEye(face, left);
        });
    };

    /// <summary>
    /// Upper and lower lid both end on this curve in a blink, so nothing is left open between them.
    /// It sags from -1 at the corners to -3 in the middle.
    /// </summary>
    static double Shut(double t) => -1 - 2 * Arch(t);

    /// <summary>
    /// A lowered lid keeps a fifth of its height: for a woman the middle drops from about 7 to 1.4.
    /// A blink replaces the curve altogether.
    /// </summary>
    double Top(bool left, double t) => double.Lerp(
        EyeHeight * (1 - 0.8 * Is(left ? EyelidL : EyelidR)) * Math.Pow(Arch(t), 0.8) * 0.92, Shut(t), Is(left ? BlinkL : BlinkR));

    double Bottom(bool left, double t) =>
        double.Lerp(-EyeHeight * Math.Pow(Arch(t), 0.7) * 0.9, Shut(t), Is(left ? BlinkL : BlinkR));

    void DrawEye(Decals face, bool left)
    {
        // An oval of which only the part between the lids shows.
        void Within(Paint paint, Dot at, Dot size, int columns)
        {
            // The sides are mirrored, so the sideways shift needs opposite signs for both eyes to
            // look the same way.
            double x = at.X + Is(GazeLeft) * (left ? 1.1 : -1.1), y = at.Y + Is(GazeUp) * 1.3;
            double Clipped(double t, double side)
            {
                // Turns a place on this oval into one on the whole eye, where the lid curves are
                // measured. The right edge of the resting iris, at -0.6 + 4.6 = 4, becomes 4 /
                // 6.2, about 0.65.
                double across = (x + t * size.X) / EyeWidth;
                return Math.Min(Math.Max(y + side * size.Y * Arch(t), Bottom(left, across)), Top(left, across));
            }
            face.Strip(paint, (Eye.X + x, Eye.Y), size.X, t => Clipped(t, 1), t => Clipped(t, -1), columns, columns > 4 ? 2 : 1);
        }

        face.Strip(EyeWhite, Eye, EyeWidth, t => Top(left, t), t => Bottom(left, t));
        Within(Iris, (-0.6, 0), (4.6, EyeHeight * 0.88), 6);
        Within(Ink, (-0.7, 0.4), (2.5, EyeHeight * 0.52), 5);
        // The two places undo the mirroring, so that the glint falls on the same side of both
        // pupils.
        Within(Glint, (left ? 0.9 : -2.3, 2.7), (1.6, 1.7), 4);
    }

    /// <summary>The line of the upper lid, which grows towards the outer corner.</summary>
    void DrawLash(Decals face, bool left)
    {
        // A woman's lash is 1.5 thick in the middle and about 3.4 at the outer corner, where the
        // last fifth adds a flick; a man's is 1.15 and about 0.5.
        double Lash(double t) => (female ? 1.5 + 0.9 * t : 1.15 + 0.3 * t) * (0.35 + 0.65 * Arch(t)) + (female ? 2.6 * Ramp(t, 0.8, 1) : 0);
        face.Strip(Ink, Eye, EyeWidth + 0.5, t => Top(left, t) + Lash(t), t => Top(left, t) - 0.4, 7, 1);
    }

    void DrawBrow(Decals face, bool left)
    {
        double angry = Is(left ? BrowLAngry : BrowRAngry), sad = Is(left ? BrowLSad : BrowRSad),
            surprised = Is(left ? BrowLSurprised : BrowRSurprised);
        Dot at = (12.4 - angry, (female ? 33.4 : 32.4) + 3 * surprised - 2 * angry);
        face.Stroke(Brow, at, 5, female ? 1.4 : 2.6, 1.2 + surprised - angry, (female ? -4 : 4) + 22 * angry - 24 * sad);
    }

    void DrawMouth(Decals face)
    {
        // Men speak with their left smile, so it opens wide.
        double open = Is(MouthOpen) + 0.7 * (Is(MouthAEI) + Is(MouthOU)) + 0.35 * Is(MouthTeeth)
            + 0.2 * (Is(MouthFV) + Is(MouthKiss) + Is(SmileR))
            + (female ? 0.2 : 0.7) * Is(SmileL);
        double width = 4.9 + 2 * Is(MouthStretch) + 1.2 * (Is(MouthTeeth) + Is(ExpandL)) + 0.8 * (Is(SmileL) + Is(SmileR))
            - 1.6 * Is(MouthOU) - 2.8 * Is(MouthKiss) - Is(MouthBMP);
        // The corner's height is multiplied by t * t below, so it counts for nothing in the
        // middle, and left and right can differ without a step. At rest it is 1.7, with a smile
        // 2.7, and sulking -1.9.
        double Corner(double t) =>
            1.7 - 1.4 * (Is(MouthOU) + Is(MouthKiss) + Is(MouthBMP)) + Is(t > 0 ? SmileL : SmileR) - 3.6 * Is(t > 0 ? SulkL : SulkR);
        double Top(double t) => Corner(t) * t * t + open * Arch(t) - 0.4;
        double Bottom(double t) => Top(t) - (1.3 + 5.6 * open) * Arch(t);
        double tongue = 2.2 * open + Is(TongueSize), teeth = 1.2 * open + 1.4 * Is(MouthTeeth) + 0.8 * Is(MouthFV);

        face.Strip(female ? 0x9A2A44 : 0x70242E, Mouth, width, Top, Bottom, 7, 1);
        // The tongue's strip is 0.6 as wide as the mouth, so its own t is scaled to find the lower
        // lip beneath it. Teeth do the same with 0.72.
        double Floor(double t) => Bottom(t * 0.6) + 0.4;
        face.Strip(Tongue, Mouth, width * 0.6, t => Floor(t) + tongue * Arch(t), t => Floor(t) - 4 * Is(TongueStretched) * Arch(t), 4, 1);
        face.Strip(White, Mouth, width * 0.72, t => Top(t * 0.72) - 0.3, t => Top(t * 0.72) - 0.3 - teeth * Math.Sqrt(Arch(t)), 4, 1);
    }

    double Is(FaceShape asked) => shape == asked ? 1 : 0;
}
