using BV.CharacterCusto;
using static BV.FacialExpressionScriptable;

namespace BV;

public sealed partial class CharacterExpressionBehaviour
{
    public bool isMale => gender == CharacterBodyGender.Male;

    /// <summary>Relaxes the face; the stored expression stays.</summary>
    public void ResetFacialExpression()
    {
        for (int row = 0; row < RowCount; row++) Write(row, 0);
    }
}
