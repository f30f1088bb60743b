using Brimvale.Engine.Ui;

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
    public static void Draw(this Rect rect, Color color, SceneNode? frame = null)
    {
        Vector2[] shares = [Point.BottomLeft, Point.BottomRight, Point.TopRight, Point.TopLeft];
        var corners = Array.ConvertAll(
            shares, share => Vector3.Transform(new Vector3(rect.At(share), 0), frame?.World ?? Matrix4x4.Identity));
        for (int from = 0; from < corners.Length; from++)
            for (int to = from + 1; to < corners.Length; to++) GizmosExtensions.DrawLine(corners[from], corners[to], color);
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

/// <summary>The world of the interface is the screen: its places are pixels from the lower left corner.</summary>
public static class RectTransformExtensions
{
    extension(RectNode node)
    {
        /// <summary>The outermost canvas at or above it.</summary>
        public Canvas? GetMainCanvas() => node.ParentRect?.GetMainCanvas() ?? node as Canvas;

        public bool ContainsWorldPosition(Vector2 worldPosition) => node.Contains(worldPosition);
        public bool ContainsMouse() => node.Contains(Input.Pointer);

        /// <summary>
        /// Compares with the anchored position as it is: for a node anchored at the lower left corner of the screen, in its units.
        /// </summary>
        public bool ScreenPositionIsInsideRectTransform(Vector2 screenPosition) =>
            new Rect(node.AnchoredPosition + node.Rect.Min * node.Scale, node.Size * node.Scale).Contains(screenPosition);

        public void SetLeft(float left) => node.OffsetMin = node.OffsetMin with { X = left };
        public void SetRight(float right) => node.OffsetMax = node.OffsetMax with { X = -right };
        public void SetTop(float top) => node.OffsetMax = node.OffsetMax with { Y = -top };
        public void SetBottom(float bottom) => node.OffsetMin = node.OffsetMin with { Y = bottom };

        public float GetWidth() => node.Size.X;
        public float GetHeight() => node.Size.Y;
        public void SetWidth(float width) => node.SizeDelta = node.SizeDelta with { X = width };
        public void SetHeight(float height) => node.SizeDelta = node.SizeDelta with { Y = height };

        /// <summary>Puts the pivot on the parent's, at scale 1 and upright.</summary>
        public void Reset()
        {
            node.LocalPosition = Vector2.Zero;
            node.Scale = Vector2.One;
            node.Rotation = 0;
        }

        public Rect ConvertFromScreenUIOverlayToScreenCoordinates() => node.ScreenRect;
        public Vector2 GetCenterFromScreenUIOverlayToScreenCoordinates() => node.ScreenRect.Center;

        /// <summary>Its rectangle in the space of <paramref name="frame"/>, or without one on the screen.</summary>
        public Rect TransformRect(RectNode? frame) =>
            frame == null
                ? node.ScreenRect
                : Rect.Between(frame.ToLocal(node.ToWorld(node.Rect.Min)), frame.ToLocal(node.ToWorld(node.Rect.Max)));
    }
}
