/*
 * Defines the picture stamps as formulas, with no images behind them. Each field combines the
 * primitives at the end, Disc, Stroke and Polygon, and passes the result to Sign, which wraps it
 * as a Stamp. Mirror and Fold change the point before it is measured, so that one drawn part
 * appears on both sides or in every slice. Y points up, and the shapes are laid out to fit roughly
 * between -1 and 1.
 */
using Brimvale.Engine.Particles;
using static System.MathF;

namespace Brimvale.Art.Effects;

/// <summary>Stamps that mean something. Each is given by its distance function: negative inside, so that Min joins and Max cuts.</summary>
public static class Signs
{
    /// <summary>
    /// Stroke measures to a bare line; taking off 0.3 gives it that half-width and round ends, so
    /// the arms reach 0.55 + 0.3 = 0.85.
    /// </summary>
    public static readonly Stamp Cross = Sign(p => Min(Stroke(p, 0, -0.55f, 0, 0.55f), Stroke(p, -0.55f, 0, 0.55f, 0)) - 0.3f);
    /// <summary>
    /// One kite, repeated five times by Fold. Its lower corner lies past the centre, so the points
    /// merge there without a hole, and the 0.1 rounds the tips.
    /// </summary>
    public static readonly Stamp Star =
        Sign(p => Polygon(Fold(p, 5), [new(0, 0.8f), new(0.25f, 0.33f), new(0, -0.5f), new(-0.25f, 0.33f)]) - 0.1f);
    public static readonly Stamp Heart = Sign(p =>
        Min(Disc(Mirror(p), 0.38f, 0.3f, 0.48f), Polygon(p, [new(-0.66f, 0.04f), new(0, 0.3f), new(0.66f, 0.04f), new(0, -0.72f)]) - 0.1f));
    public static readonly Stamp Drop =
        Sign(p => Min(Disc(p, 0, -0.28f, 0.58f), Polygon(p, [new(-0.5f, 0), new(0, 0.9f), new(0.5f, 0), new(0, -0.6f)])));
    /// <summary>
    /// The sine bends the polygon sideways, while the disc stays straight. The factor 0.6 leaves
    /// the outline where it is, since zero stays zero, but makes the edge softer.
    /// </summary>
    public static readonly Stamp Flame = Sign(p => 0.6f * Min(Disc(p, 0, -0.36f, 0.55f), Polygon(p with { X = p.X - 0.09f * Sin(p.Y * 6) },
        [new(-0.54f, -0.35f), new(-0.62f, 0.42f), new(-0.3f, 0.14f), new(0, 0.94f), new(0.3f, 0.24f), new(0.58f, 0.52f),
            new(0.54f, -0.35f), new(0, -0.8f)])));
    /// <summary>
    /// A disc centred left of the axis bounds the right half, and Mirror does the same for the
    /// left. What remains is a lens with a half-width of 1.1 - 0.65 = 0.45.
    /// </summary>
    public static readonly Stamp Leaf = Sign(p => Disc(Mirror(p), -0.65f, 0, 1.1f));
    public static readonly Stamp Flower = Sign(p => Max(Disc(Fold(p, 5), 0, 0.5f, 0.39f), -Disc(p, 0, 0, 0.12f)));
    /// <summary>
    /// One arm and one side twig; Fold makes them six arms with a twig on either side.
    /// </summary>
    public static readonly Stamp Snowflake =
        Sign(p => Min(Stroke(Fold(p, 6), 0, 0, 0, 0.76f), Stroke(Fold(p, 6), 0, 0.4f, 0.22f, 0.6f)) - 0.15f);
    public static readonly Stamp Up = Sign(Chevron), Down = Sign(p => Chevron(-p));
    /// <summary>
    /// A lens as in Leaf, cut off at the top by a line that falls from 0.85 in the middle towards
    /// both sides.
    /// </summary>
    public static readonly Stamp Shield =
        Sign(p => Max(Max(Disc(Mirror(p), -0.6f, 0.3f, 1.32f), p.Y - 0.85f + Abs(p.X) * 0.3f), -0.9f - p.Y));
    public static readonly Stamp Bolt = Sign(p =>
        Polygon(p, [new(0.3f, 0.82f), new(0.1f, 0.18f), new(0.48f, 0.18f), new(-0.3f, -0.82f), new(-0.1f, -0.14f), new(-0.48f, -0.14f)])
            - 0.1f);
    public static readonly Stamp Alarm = Sign(p =>
        Min(Polygon(p, [new(-0.16f, 0.74f), new(0.16f, 0.74f), new(0, -0.08f)]) - 0.16f, Disc(p, 0, -0.64f, 0.27f)));
    /// <summary>The four bulging veins of somebody who has had enough.</summary>
    public static readonly Stamp Anger =
        Sign(p => Max(Abs(Disc(Vector2.Abs(p), 0.8f, 0.8f, 0.5f)) - 0.22f, Max(Abs(p.X), Abs(p.Y)) - 0.9f));
    /// <summary>
    /// The body runs down to -2 only to be cut by the wavy hem near -0.72. Max with a negated shape
    /// cuts it out, here the eyes and the mouth.
    /// </summary>
    public static readonly Stamp Ghost = Sign(p =>
        Max(Max(Stroke(p, 0, 0.25f, 0, -2) - 0.64f, -0.72f + 0.14f * Cos(p.X * 14) - p.Y),
            -Min(Disc(Mirror(p), 0.24f, 0.28f, 0.08f), Disc(p, 0, -0.12f, 0.11f))));
    public static readonly Stamp Skull = Sign(p => Max(Min(Disc(p, 0, 0.2f, 0.74f), Stroke(Mirror(p), 0.2f, -0.3f, 0.2f, -0.66f) - 0.24f),
        -Min(Stroke(Mirror(p), 0.2f, 0.02f, 0.4f, 0.18f) - 0.11f, Disc(p, 0, -0.28f, 0.03f))));
    /// <summary>
    /// The horns are what is left of a disc when a higher one is taken out of it; the slanted eyes
    /// and the grin are cut last, so they go through everything.
    /// </summary>
    public static readonly Stamp Devil = Sign(p => Max(
        Min(Disc(p, 0, -0.25f, 0.62f), Max(Max(Disc(p, 0, 0.42f, 0.88f), -Disc(p, 0, 0.85f, 0.72f)), p.Y - 0.9f)),
        -Min(Stroke(Mirror(p), 0.16f, -0.2f, 0.38f, -0.04f) - 0.05f, Stroke(Mirror(p), 0, -0.58f, 0.26f, -0.46f) - 0.02f)));
    public static readonly Stamp Chip = Sign(p => Max(Abs(p.X) - 0.24f, Abs(p.Y) - 0.9f));
    public static readonly Stamp Note = Sign(p =>
        Min(Disc(p, -0.25f, -0.5f, 0.42f), Min(Stroke(p, 0, -0.4f, 0, 0.72f), Stroke(p, 0, 0.72f, 0.5f, 0.36f)) - 0.18f));
    public static readonly Stamp Snail = Sign(SnailOutline);
    public static readonly Stamp Chilli = Sign(p =>
        Min(Max(Max(Disc(p, -0.45f, 0.3f, 1.08f), -Disc(p, -0.85f, 0.35f, 0.88f)),
            Disc(p, 0, -0.2f, 0.8f)), Stroke(p, 0.3f, 0.5f, 0.12f, 0.8f) - 0.11f));
    /// <summary>Its root is at the left.</summary>
    public static readonly Stamp Wing = Sign(p =>
        Min(Min(Stroke(p, -0.65f, -0.3f, 0.66f, 0.62f), Stroke(p, -0.65f, -0.35f, 0.55f, 0.1f)),
            Stroke(p, -0.65f, -0.4f, 0.25f, -0.36f)) - 0.24f);

    /// <summary>
    /// Turns the sign round, as a Stamp takes positive values for the inside: the outline stays at
    /// 0, and a point 0.1 inside gives 0.3. The factor sets how steep the edge is.
    /// </summary>
    static Stamp Sign(Func<Vector2, float> distance) => new((x, y) => distance(new(x, y)) * -3);

    static float Chevron(Vector2 p) => Stroke(Mirror(p), 0, 0.35f, 0.58f, -0.3f) - 0.27f;

    static float SnailOutline(Vector2 p)
    {
        // The second term is positive only within 0.02 of a circle of radius 0.27, so Max cuts a
        // thin groove into the shell.
        float shell = Max(Disc(p, -0.2f, 0.1f, 0.6f), 0.02f - Abs(Disc(p, -0.15f, 0.05f, 0.27f)));
        float body = Min(Stroke(p, -0.7f, -0.55f, 0.55f, -0.55f), Stroke(p, 0.55f, -0.55f, 0.66f, 0.05f)) - 0.21f;
        return Min(Min(shell, body), Stroke(p, 0.66f, 0, 0.76f, 0.48f) - 0.11f);
    }

    /// <summary>
    /// Both halves are measured as the right one, so a part placed at positive X shows up twice.
    /// </summary>
    static Vector2 Mirror(Vector2 p) => p with { X = Abs(p.X) };

    /// <summary>Into the right half of the topmost of so many slices.</summary>
    static Vector2 Fold(Vector2 p, int slices)
    {
        // Atan2 gets X first, so the angle counts from straight up. The remainder brings it to
        // within half a slice of that: with 5 slices, a point at 90 degrees comes to 90 - 72 = 18.
        var (sin, cos) = SinCos(IEEERemainder(Atan2(p.X, p.Y), Tau / slices));
        // Abs also mirrors each slice, so parts need drawing for its right half only. The length
        // is kept, and the centre stays at zero.
        return new Vector2(Abs(sin), cos) * p.Length();
    }

    static float Disc(Vector2 p, float x, float y, float radius) => Vector2.Distance(p, new(x, y)) - radius;

    /// <summary>
    /// Distance to a line between two points, never negative, so it has no inside until the caller
    /// takes off a half-width. The two ends must differ, because their squared distance is a
    /// divisor.
    /// </summary>
    static float Stroke(Vector2 p, float fromX, float fromY, float toX, float toY)
    {
        Vector2 from = new(fromX, fromY), way = new Vector2(toX, toY) - from;
        // Clamp keeps the nearest point between the ends; without it the line would go on for ever
        // in both directions.
        return Vector2.Distance(p, from + way * Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1));
    }

    /// <summary>
    /// Distance to the nearest edge, negative inside. The corners may go round either way, but
    /// there must be at least one.
    /// </summary>
    static float Polygon(Vector2 p, ReadOnlySpan<Vector2> corners)
    {
        var nearest = float.MaxValue;
        var inside = false;
        // Starting at the last corner closes the outline.
        var a = corners[^1];
        foreach (var b in corners)
        {
            nearest = Min(nearest, Stroke(p, a.X, a.Y, b.X, b.Y));
            // Counts the edges that a ray to the right crosses; an odd number means inside.
            // Comparing with > at both ends counts a shared corner once and skips level edges, so
            // the division never meets a zero.
            if (a.Y > p.Y != b.Y > p.Y && p.X < float.Lerp(a.X, b.X, (p.Y - a.Y) / (b.Y - a.Y))) inside = !inside;
            a = b;
        }
        return inside ? -nearest : nearest;
    }
}
