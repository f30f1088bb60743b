using Brimvale.Art.Figures;

namespace BV;

/// <summary>
/// One expression: 27 weights from 0 to 100, in rows. A row drives the head's shape of the same index, but for the two blinks.
/// </summary>
public sealed partial class FacialExpressionScriptable
{
    public const int RowCount = 27;
    /// <summary>The first rows also drive the beard's shapes.</summary>
    public const int BeardRowCount = 17;
    const int BlinkLeftRow = 23, BlinkRightRow = 24;

    readonly int[] weights = new int[RowCount];

    public int this[int row] { get => weights[row]; private set => weights[row] = Math.Clamp(value, 0, 100); }

    /// <summary>One of the art's ready-made faces.</summary>
    public static FacialExpressionScriptable Named(string name)
    {
        var expression = new FacialExpressionScriptable();
        for (int row = 0; row < RowCount; row++) expression[row] = Expressions.Named[name][HeadShapeOf(row)];
        return expression;
    }

    /// <summary>The blinks come late in the rows, and so win over the two whose shapes they share.</summary>
    public static int HeadShapeOf(int row) => row switch
    {
        BlinkLeftRow => CharacterExpressionBehaviour.headBSBlinkLeft,
        BlinkRightRow => CharacterExpressionBehaviour.headBSBlinkRight,
        _ => row,
    };
}
