namespace Brimvale.Engine.Ui;

/// <summary>The usual placements, each in one call that returns the node.</summary>
public static class Placement
{
    extension<T>(T node) where T : RectNode
    {
        /// <summary>
        /// A fixed size at a point of the parent; x and y lead from there to the same point of the node, y upwards.
        /// The pivot stays in the middle, so that a pressed button shrinks towards its own centre.
        /// </summary>
        public T At(Vector2 point, float x, float y, float width, float height)
        {
            var toCenter = (Point.Center - point) * new Vector2(width, height);
            return node.Centered(point, x + toCenter.X, y + toCenter.Y, width, height);
        }

        /// <summary>A fixed size whose centre lies (x, y) away from a point of the parent.</summary>
        public T Centered(Vector2 point, float x, float y, float width, float height) =>
            node.Place(point, point, Point.Center, new(x, y), new(width, height));

        /// <summary>A fixed size in the middle of the parent, or the size to ask of a row or column.</summary>
        public T Sized(float width, float height) => node.Centered(Point.Center, 0, 0, width, height);

        /// <summary>As large as its content, growing away from a point of the parent.</summary>
        public T Fitted(Vector2 point, float x = 0, float y = 0)
        {
            node.Fit = Fit.Both;
            return node.Place(point, point, point, new(x, y), Vector2.Zero);
        }

        /// <summary>
        /// Keeps its size and goes to a corner or an edge of the parent, so far inside, also where that is a row or column.
        /// </summary>
        public T Pinned(Vector2 point, float inset = 0)
        {
            node.IgnoresLayout = true;
            var inwards = (Point.Center - point) * 2 * inset;
            return node.Fit == Fit.None
                ? node.At(point, inwards.X, inwards.Y, node.SizeDelta.X, node.SizeDelta.Y)
                : node.Place(point, point, point, inwards, node.SizeDelta);
        }

        /// <summary>The whole parent less a margin all round; a negative one reaches beyond it.</summary>
        public T Fill(float margin = 0) => node.Fill(margin, margin, margin, margin);

        public T Fill(float left, float top, float right, float bottom) =>
            node.Place(Vector2.Zero, Vector2.One, Point.Center, new((left - right) / 2, (bottom - top) / 2),
                new(-left - right, -top - bottom));

        /// <summary>The whole window, whatever the parent.</summary>
        public T FillWindow()
        {
            node.AnchorsToWindow = true;
            return node.Fill();
        }

        /// <summary>The parent's height, and the window's width: the ground of a page that slides.</summary>
        public T FillSides()
        {
            node.AnchorsToSides = true;
            return node.Fill();
        }

        /// <summary>The parent's height, and a portrait window's width in its middle: what stands before a wide ground.</summary>
        public T FillColumn() => node.Place(Point.Bottom, Point.Top, Point.Center, Vector2.Zero, new(Screen.Reference.X, 0));

        /// <summary>The parent's width, at <see cref="Point.Top"/>, <see cref="Point.Center"/> or <see cref="Point.Bottom"/>.</summary>
        public T Strip(Vector2 edge, float height, float y = 0, float margin = 0) =>
            node.Place(new(0, edge.Y), new(1, edge.Y), new(0.5f, edge.Y), new(0, y), new(-2 * margin, height));

        /// <summary>Takes a share of the room that its row or column has to spare.</summary>
        public T Stretched(float weight = 1)
        {
            node.Flexible = new(weight);
            return node;
        }

        public T Hidden()
        {
            node.Active = false;
            return node;
        }

        /// <summary>Adds children and returns the parent, to write a small tree as one expression.</summary>
        public T With(params ReadOnlySpan<RectNode> children)
        {
            foreach (var child in children) node.Add(child);
            return node;
        }

        T Place(Vector2 anchorMin, Vector2 anchorMax, Vector2 pivot, Vector2 position, Vector2 sizeDelta)
        {
            node.AnchorMin = anchorMin;
            node.AnchorMax = anchorMax;
            node.Pivot = pivot;
            node.AnchoredPosition = position;
            node.SizeDelta = sizeDelta;
            return node;
        }
    }
}
