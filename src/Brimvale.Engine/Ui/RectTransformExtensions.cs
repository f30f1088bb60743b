using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>The world of the interface is the screen: its places are pixels from the lower left corner.</summary>
public static partial class RectTransformExtensions
{
    extension(RectNode node)
    {
        /// <summary>
        /// Compares with the anchored position as it is: for a node anchored at the lower left corner of the screen, in its units.
        /// </summary>
        public bool ScreenPositionIsInsideRectTransform(Vector2 screenPosition) =>
            new Rect(node.AnchoredPosition + node.Rect.Min * node.Scale, node.Size * node.Scale).Contains(screenPosition);

        /// <summary>Puts the pivot on the parent's, at scale 1 and upright.</summary>
        public void Reset()
        {
            node.LocalPosition = Vector2.Zero;
            node.Scale = Vector2.One;
            node.Rotation = 0;
        }
    }
}
