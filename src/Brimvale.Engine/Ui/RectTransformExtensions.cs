using Brimvale.Engine.Ui;

namespace KYR;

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
