/*
 * Shorthands on a RectNode for insets, sizes, hit tests and rectangles, which hold no state of
 * their own: each setter replaces one axis of OffsetMin, OffsetMax or SizeDelta and keeps the
 * other.
 */
using Brimvale.Engine.Ui;

namespace KYR;

public static partial class RectTransformExtensions
{
    extension(RectNode node)
    {
        /// <summary>The outermost canvas at or above it.</summary>
        public Canvas? GetMainCanvas() => node.ParentRect?.GetMainCanvas() ?? node as Canvas;

        public bool ContainsWorldPosition(Vector2 worldPosition) => node.Contains(worldPosition);
        public bool ContainsMouse() => node.Contains(Input.Pointer);

        public void SetLeft(float left) => node.OffsetMin = node.OffsetMin with { X = left };
        // The inset counts inwards from the right, hence the sign: SetRight(10) stores an
        // OffsetMax.X of -10. SetTop does the same for Y.
        public void SetRight(float right) => node.OffsetMax = node.OffsetMax with { X = -right };
        public void SetTop(float top) => node.OffsetMax = node.OffsetMax with { Y = -top };
        public void SetBottom(float bottom) => node.OffsetMin = node.OffsetMin with { Y = bottom };

        public float GetWidth() => node.Size.X;
        public float GetHeight() => node.Size.Y;
        // Writes SizeDelta, whereas GetWidth reads Size, so don't count on reading back the number
        // that was set.
        public void SetWidth(float width) => node.SizeDelta = node.SizeDelta with { X = width };
        public void SetHeight(float height) => node.SizeDelta = node.SizeDelta with { Y = height };

        public Rect ConvertFromScreenUIOverlayToScreenCoordinates() => node.ScreenRect;
        public Vector2 GetCenterFromScreenUIOverlayToScreenCoordinates() => node.ScreenRect.Center;

        /// <summary>Its rectangle in the space of <paramref name="frame"/>, or without one on the screen.</summary>
        public Rect TransformRect(RectNode? frame) =>
            frame is null
                ? node.ScreenRect
                : Rect.Between(frame.ToLocal(node.ToWorld(node.Rect.Min)), frame.ToLocal(node.ToWorld(node.Rect.Max)));
    }
}
