/*
 * Collects coloured lines during a frame and draws them as thin rectangles on a canvas of the
 * given camera. Circles are split into lines, and all lines go to one ScreenLines node, which
 * OnCreate hangs into that canvas. The frame number kept there decides which lines are still
 * current.
 */
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>
/// Lines for a developer's eye, in pixels on top of a camera's picture. Each is drawn in the frame in which it is asked for.
/// </summary>
public sealed class PostRender(Camera camera) : Singleton<PostRender>
{
    const int CircleSegments = 40;

    readonly ScreenLines sheet = new();

    public void DrawScreenLine(Vector2 from, Vector2 to, Color color) => sheet.Add(new(from, to, color));

    public void DrawScreenCircle(Vector2 center, float radius, Color color)
    {
        // Each segment spans 360 / 40 = 9 degrees; point 40 falls on point 0 and closes the
        // circle.
        for (var i = 0; i < CircleSegments; i++) DrawScreenLine(PointAt(i), PointAt(i + 1), color);

        Vector2 PointAt(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / CircleSegments);
            return center + new Vector2(cos, sin) * radius;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Add(new Canvas(nameof(PostRender)) { Camera = camera, CoversWindow = true }).Add(sheet);
    }

    readonly record struct ScreenLine(Vector2 p0, Vector2 p1, Color color);

    sealed class ScreenLines : Graphic
    {
        const float Width = 2;

        readonly List<ScreenLine> lines = [];
        SpriteSlot slot;
        int frame;

        public void Add(ScreenLine line)
        {
            // The first line of a new frame drops those of the earlier one.
            if (frame != Time.FrameCount) lines.Clear();
            frame = Time.FrameCount;
            lines.Add(line);
        }

        private protected override void Draw(DrawList list, Rect rect)
        {
            if (slot.Resolve(list, Picture.Solid, new(2 * Picture.Solid.Border + Picture.Solid.Core)) is not { } sprite) return;
            // If nothing was asked for in this frame, the list still holds old lines, which must
            // not show.
            if (frame != Time.FrameCount) return;
            foreach (var (from, to, color) in lines)
            {
                var way = to - from;
                // Replaces the node's own matrix, so the ends count as pixels. From (10, 10) to
                // (10, 50) the bar is 40 long, turned by 90 degrees about its start.
                list.Matrix = Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(from);
                list.SetColor(color);
                list.Add(sprite, new Rect(0, -Width / 2, way.Length(), Width), part: new Rect(0.5f, 0.5f, 0, 0));
            }
        }
    }
}
