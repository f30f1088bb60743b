namespace Brimvale.Engine.Geometry;

/// <summary>Smoothed lines and flat outlines.</summary>
public static class Curves
{
    /// <summary>Catmull-Rom: <paramref name="steps"/> segments between each two of the given points.</summary>
    public static Vector3[] Smooth(Vector3[] p, int steps)
    {
        if (steps <= 1 || p.Length < 3) return p;
        var line = new Vector3[(p.Length - 1) * steps + 1];
        for (int i = 0; i < line.Length; i++)
        {
            int k = Math.Min(i / steps, p.Length - 2);
            float t = i / (float)steps - k;
            Vector3 a = p[Math.Max(k - 1, 0)], b = p[k], c = p[k + 1], d = p[Math.Min(k + 2, p.Length - 1)];
            line[i] = 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
        }
        return line;
    }

    public static Vector2[] Smooth(Vector2[] p, int steps) =>
        [.. Smooth([.. p.Select(q => new Vector3(q, 0))], steps).Select(q => new Vector2(q.X, q.Y))];

    public static Vector2[] Ellipse(float rx, float ry, int points = 14, float power = 2) =>
        [.. Enumerable.Range(0, points).Select(i =>
        {
            float a = i * MathF.Tau / points, c = MathF.Cos(a), s = MathF.Sin(a);
            return new Vector2(rx * MathF.Sign(c) * MathF.Pow(MathF.Abs(c), 2 / power), ry * MathF.Sign(s)
                * MathF.Pow(MathF.Abs(s), 2 / power));
        })];

    public static Vector2[] Star(int tips, float outer, float inner) =>
        [.. Enumerable.Range(0, tips * 2).Select(i =>
        {
            float a = i * MathF.PI / tips + MathF.PI / 2, r = i % 2 == 0 ? outer : inner;
            return new Vector2(MathF.Cos(a), MathF.Sin(a)) * r;
        })];

    public static float Area(Vector2[] p)
    {
        float sum = 0;
        for (int i = 0; i < p.Length; i++) { var q = p[(i + 1) % p.Length]; sum += p[i].X * q.Y - q.X * p[i].Y; }
        return sum / 2;
    }

    /// <summary>Moves a counter-clockwise outline inwards.</summary>
    public static Vector2[] Inset(Vector2[] p, float distance)
    {
        var result = new Vector2[p.Length];
        for (int i = 0; i < p.Length; i++)
        {
            var a = Vector2.Normalize(p[i] - p[(i + p.Length - 1) % p.Length]);
            var b = Vector2.Normalize(p[(i + 1) % p.Length] - p[i]);
            var n = new Vector2(-a.Y - b.Y, a.X + b.X);
            float length = n.Length();
            if (length < 1e-3f) { result[i] = p[i]; continue; }
            n /= length;
            float cos = MathF.Max(0.4f, -a.Y * n.X + a.X * n.Y);
            result[i] = p[i] + n * (distance / cos);
        }
        return result;
    }

    /// <summary>Ear clipping of a counter-clockwise outline.</summary>
    public static List<(int, int, int)> Triangulate(Vector2[] p)
    {
        var left = Enumerable.Range(0, p.Length).ToList();
        var triangles = new List<(int, int, int)>();
        int guard = p.Length * p.Length;
        while (left.Count > 3 && guard-- > 0)
            for (int i = 0; i < left.Count; i++)
            {
                int a = left[(i + left.Count - 1) % left.Count], b = left[i], c = left[(i + 1) % left.Count];
                if (Cross(p[a], p[b], p[c]) <= 0) continue;
                if (left.Any(q => q != a && q != b && q != c && Cross(p[a], p[b], p[q]) >= 0 && Cross(p[b], p[c], p[q]) >= 0
                    && Cross(p[c], p[a], p[q]) >= 0)) continue;
                triangles.Add((a, b, c));
                left.RemoveAt(i);
                break;
            }
        if (left.Count == 3) triangles.Add((left[0], left[1], left[2]));
        return triangles;

        static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
