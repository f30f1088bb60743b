/*
 * Turns sparse lists of shapes and weights into full arrays, one slot per head shape, and keeps
 * them under the name of the expression. HeroLook.Dress looks a face up by name and hands each
 * slot's position and weight to the parts that have shapes.
 */
using static Brimvale.Art.Figures.FaceShape;

namespace Brimvale.Art.Figures;

/// <summary>The shapes of a hero's head, by their index. The two gazes also take weights below 0.</summary>
public enum FaceShape
{
    /// <summary>
    /// The position here is the shape index passed to the model, so inserting or reordering names
    /// moves weights onto other shapes.
    /// </summary>
    MouthAEI, MouthOU, MouthBMP, MouthFV, MouthStretch, MouthOpen, MouthTeeth, MouthKiss, SmileL, SmileR, SulkL, SulkR, ExpandL,
    BlinkL, BlinkR, TongueSize, TongueStretched, BrowLAngry, BrowRAngry, BrowLSad, BrowRSad, BrowLSurprised, BrowRSurprised,
    GazeLeft, GazeUp, EyelidL, EyelidR,
}

/// <summary>Ready-made faces: a weight from 0 to 100 for each <see cref="FaceShape"/>.</summary>
public static class Expressions
{
    public static IReadOnlyDictionary<string, int[]> Named { get; } = new Dictionary<string, int[]>
    {
        ["neutral"] = Of(),
        ["happy"] = Of((SmileL, 70), (SmileR, 70), (MouthOpen, 35), (BlinkL, 14), (BlinkR, 14), (EyelidL, 12), (EyelidR, 12)),
        ["determined"] = Of((BrowLAngry, 75), (BrowRAngry, 75), (EyelidL, 22), (EyelidR, 22), (SmileR, 60), (SulkL, 25)),
        ["angry"] = Of((BrowLAngry, 100), (BrowRAngry, 100), (EyelidL, 35), (EyelidR, 35), (SulkL, 80), (SulkR, 80), (MouthTeeth, 100)),
        ["sad"] = Of((BrowLSad, 100), (BrowRSad, 100), (EyelidL, 30), (EyelidR, 30), (SulkL, 100), (SulkR, 100)),
        ["surprised"] = Of((BrowLSurprised, 100), (BrowRSurprised, 100), (MouthOU, 100)),
        ["cheeky"] = Of((BrowLSurprised, 70), (EyelidR, 70), (SmileR, 100), (TongueStretched, 80)),
        ["fainted"] = Of((BlinkL, 100), (BlinkR, 100), (BrowLSad, 70), (BrowRSad, 70), (MouthOU, 60), (TongueStretched, 60)),
    };

    static int[] Of(params (FaceShape Shape, int Weight)[] weights)
    {
        // Slots not listed stay 0, so Of() is the resting face. The length fits only while the
        // enum counts up from 0 without gaps.
        var all = new int[Enum.GetValues<FaceShape>().Length];
        foreach (var (shape, weight) in weights) all[(int)shape] = weight;
        return all;
    }
}
