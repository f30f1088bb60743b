using Brimvale.Engine.Ui;
using KYR.DebugTools;

namespace KYR;

public enum TextAnchor { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public static class RectExtensions
{
    /// <summary>Grows by the margin in all, about the same centre.</summary>
    public static Rect AddMargin(this Rect rect, Vector2 margin) => new(rect.Min - margin / 2, rect.Size + margin);

    public static Rect AddMargin(this Rect rect, float margin) => rect.AddMargin(new Vector2(margin));

    /// <param name="zeroOnBottom">The upper anchors lie at the least y, and the lower ones at the greatest.</param>
    public static Vector2 AnchorPos(this Rect rect, TextAnchor anchor, bool zeroOnBottom)
    {
        if (!Enum.IsDefined(anchor)) throw new ArgumentOutOfRangeException(nameof(anchor));
        var (row, column) = Math.DivRem((int)anchor, 3);
        return rect.At(new(column / 2f, zeroOnBottom ? row / 2f : 1 - row / 2f));
    }

    /// <summary>Its edges and diagonals as gizmos, in the x-y plane of <paramref name="frame"/> or of the world.</summary>
    /// <param name="duration">In seconds; 0: for one frame.</param>
    public static void Draw(this Rect rect, Color color, SceneNode? frame = null, float duration = 0)
    {
        Vector2[] shares = [Point.BottomLeft, Point.BottomRight, Point.TopRight, Point.TopLeft];
        var corners = Array.ConvertAll(
            shares, share => Vector3.Transform(new Vector3(rect.At(share), 0), frame?.World ?? Matrix4x4.Identity));
        for (int from = 0; from < corners.Length; from++)
            for (int to = from + 1; to < corners.Length; to++) DebugUtils.Lines.Add(corners[from], corners[to], color, duration);
    }

    public static Rect[] HorizontalSplit(this Rect rect, params float[] ratios)
    {
        ArgumentOutOfRangeException.ThrowIfZero(ratios.Length);
        float total = ratios.Sum(), x = rect.Min.X;
        return Array.ConvertAll(ratios, ratio =>
        {
            var part = new Rect(x, rect.Min.Y, rect.Width * ratio / total, rect.Height);
            x += part.Width;
            return part;
        });
    }
}
