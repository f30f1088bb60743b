namespace Brimvale.Engine.Geometry;

/// <summary>The primitives all models are made of. Each appends one closed part to the builder.</summary>
public static class Shapes
{
    const float Tau = MathF.Tau;

    /// <summary>Ellipsoid; <paramref name="power"/> above 2 makes it boxier. <paramref name="detail"/> = rings from pole to pole.</summary>
    public static MeshBuilder Blob(this MeshBuilder b, Vector3 center, Vector3 radii, int detail = 8, float power = 2, Warp? warp = null)
    {
        detail = b.Fine(detail, 4);
        int columns = detail * 2 - (detail > 5 ? 2 : 0);
        return b.Grid(columns, detail, (u, v) =>
        {
            float a = u * Tau, t = v * MathF.PI;
            var d = new Vector3(MathF.Sin(t) * MathF.Sin(a), -MathF.Cos(t), MathF.Sin(t) * MathF.Cos(a));
            if (power != 2)
                d /= MathF.Pow(MathF.Pow(MathF.Abs(d.X), power) + MathF.Pow(MathF.Abs(d.Y), power)
                    + MathF.Pow(MathF.Abs(d.Z), power), 1 / power);
            var p = d * radii;
            return center + (warp?.Invoke(p) ?? p);
        }, 80);
    }

    public static MeshBuilder Blob(
        this MeshBuilder b, float x, float y, float z, float rx, float ry, float rz, int detail = 8, float power = 2, Warp? warp = null) =>
        b.Blob(new(x, y, z), new(rx, ry, rz), detail, power, warp);

    /// <summary>
    /// Turned on a lathe round the Y axis: (radius, height) pairs from one end to the other, closed by lids or, as a ring, by itself.
    /// </summary>
    public static MeshBuilder Lathe(this MeshBuilder b, Vector2[] profile, int sides = 14, float depth = 1,
        float crease = 50, int smooth = 1, Warp? warp = null, bool ring = false)
    {
        if (ring) profile = [.. profile, profile[0]];
        smooth = b.Fine(smooth, 1);
        sides = b.Fine(sides, 6);
        var line = smooth > 1 ? Curves.Smooth(profile, smooth) : profile;
        return b.Grid(sides, line.Length - 1, (u, v) =>
        {
            var q = line[(int)MathF.Round(v * (line.Length - 1))];
            var p = new Vector3(q.X * MathF.Sin(u * Tau), q.Y, q.X * MathF.Cos(u * Tau) * depth);
            return warp?.Invoke(p) ?? p;
        }, crease, capped: !ring);
    }

    /// <summary>
    /// Rounded sausage along a smoothed path: limbs, horns, locks, ropes, roots.
    /// <paramref name="flat"/> below 1 flattens it across <paramref name="up"/>.
    /// </summary>
    public static MeshBuilder Tube(this MeshBuilder b, Vector3[] path, float[] radii, int sides = 8, int steps = 3,
        float flat = 1, Vector3? up = null, float crease = 70, bool round = true)
    {
        steps = b.Fine(steps, 1);
        sides = b.Fine(sides, 5);
        round &= b.Quality > 0.5f;
        var line = Curves.Smooth(path, steps);
        var width = Curves.Smooth([.. radii.Select(r => new Vector2(r, 0))], steps);
        int last = line.Length - 1;
        var rings = new List<(Vector3 Center, Vector3 X, Vector3 Y, float R)>();
        var x = Vector3.Zero;
        for (int i = 0; i <= last; i++)
        {
            var along = Vector3.Normalize(line[Math.Min(i + 1, last)] - line[Math.Max(i - 1, 0)]);
            if (i == 0)
            {
                var side = up ?? (MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY);
                x = Vector3.Normalize(Vector3.Cross(side, along));
            }
            x = Vector3.Normalize(x - along * Vector3.Dot(x, along));
            var y = Vector3.Cross(along, x);
            float r = width[i].X;
            if (round && i == 0 && r > 0.004f)
            {
                rings.Add((line[i] - along * r * 0.85f * flat, x, y, r * 0.45f));
                rings.Add((line[i] - along * r * 0.45f * flat, x, y, r * 0.85f));
            }
            rings.Add((line[i], x, y, r));
            if (round && i == last && r > 0.004f)
            {
                rings.Add((line[i] + along * r * 0.45f * flat, x, y, r * 0.85f));
                rings.Add((line[i] + along * r * 0.85f * flat, x, y, r * 0.45f));
            }
        }
        return b.Grid(sides, rings.Count - 1, (u, v) =>
        {
            var ring = rings[(int)MathF.Round(v * (rings.Count - 1))];
            return ring.Center + (ring.X * MathF.Cos(u * Tau) + ring.Y * MathF.Sin(u * Tau) * flat) * ring.R;
        }, crease, capped: true);
    }

    /// <summary>Box with chamfered edges; the chamfers are painted lighter, as if worn.</summary>
    public static MeshBuilder Box(
        this MeshBuilder b, Vector3 center, Vector3 size, float bevel = 0.03f, float wear = 1.12f, float crease = 20, Warp? warp = null)
    {
        var h = size / 2;
        bevel = MathF.Min(bevel, MathF.Min(h.X, MathF.Min(h.Y, h.Z)) * 0.9f);
        var points = new List<Vector3>();
        var faces = new List<(int, int, int)>();
        int faceSplit = 0;
        int Id(int sx, int sy, int sz, int axis) => ((sx + 1) / 2 * 4 + (sy + 1) / 2 * 2 + (sz + 1) / 2) * 3 + axis;
        for (int sx = -1; sx <= 1; sx += 2)
            for (int sy = -1; sy <= 1; sy += 2)
                for (int sz = -1; sz <= 1; sz += 2)
                    for (int axis = 0; axis < 3; axis++)
                    {
                        var inset = new Vector3(axis == 0 ? 0 : bevel, axis == 1 ? 0 : bevel, axis == 2 ? 0 : bevel);
                        var p = (h - inset) * new Vector3(sx, sy, sz);
                        points.Add(center + (warp?.Invoke(p) ?? p));
                    }
        for (int s = -1; s <= 1; s += 2)
        {
            Quad(Id(s, -1, -1, 0), Id(s, 1, -1, 0), Id(s, 1, 1, 0), Id(s, -1, 1, 0), Vector3.UnitX * s);
            Quad(Id(-1, s, -1, 1), Id(1, s, -1, 1), Id(1, s, 1, 1), Id(-1, s, 1, 1), Vector3.UnitY * s);
            Quad(Id(-1, -1, s, 2), Id(1, -1, s, 2), Id(1, 1, s, 2), Id(-1, 1, s, 2), Vector3.UnitZ * s);
        }
        faceSplit = faces.Count;
        for (int s = -1; s <= 1; s += 2)
            for (int t = -1; t <= 1; t += 2)
            {
                Quad(Id(s, t, -1, 0), Id(s, t, 1, 0), Id(s, t, 1, 1), Id(s, t, -1, 1), new(s, t, 0));
                Quad(Id(s, -1, t, 0), Id(s, 1, t, 0), Id(s, 1, t, 2), Id(s, -1, t, 2), new(s, 0, t));
                Quad(Id(-1, s, t, 1), Id(1, s, t, 1), Id(1, s, t, 2), Id(-1, s, t, 2), new(0, s, t));
            }
        for (int sx = -1; sx <= 1; sx += 2)
            for (int sy = -1; sy <= 1; sy += 2)
                for (int sz = -1; sz <= 1; sz += 2)
                    Triangle(Id(sx, sy, sz, 0), Id(sx, sy, sz, 1), Id(sx, sy, sz, 2), new(sx, sy, sz));
        b.Emit(points, faces, crease, tintOfFace: f => f >= faceSplit ? wear : 1);
        return b;

        void Quad(int p, int q, int r, int s, Vector3 outward) { Triangle(p, q, r, outward); Triangle(p, r, s, outward); }
        void Triangle(int p, int q, int r, Vector3 outward)
        {
            bool turned = Vector3.Dot(Vector3.Cross(points[q] - points[p], points[r] - points[p]), outward) < 0;
            faces.Add(turned ? (p, r, q) : (p, q, r));
        }
    }

    /// <summary>
    /// Flat outline in XY with thickness along Z and a bevelled rim: blades, shields, emblems, and without a back, slabs.
    /// </summary>
    public static MeshBuilder Plate(this MeshBuilder b, Vector2[] outline, float thickness, float bevel = 0.01f,
        float dome = 0, float crease = 25, Warp? warp = null, float wear = 1.1f, bool back = true)
    {
        if (Curves.Area(outline) < 0) outline = [.. outline.Reverse()];
        int n = outline.Length;
        var inner = Curves.Inset(outline, bevel);
        var middle = new Vector2(outline.Average(p => p.X), outline.Average(p => p.Y));
        var points = new List<Vector3>();
        var faces = new List<(int, int, int)>();
        float half = thickness / 2;
        for (int i = 0; i < n; i++) points.Add(new(inner[i], half));
        for (int i = 0; i < n; i++) points.Add(new(outline[i], half - bevel));
        for (int i = 0; i < n; i++) points.Add(new(outline[i], -half + bevel));
        for (int i = 0; i < n; i++) points.Add(new(inner[i], -half));
        if (dome != 0)
        {
            points.Add(new(middle, half + dome));
            points.Add(new(middle, -half));
            for (int i = 0; i < n; i++)
            {
                faces.Add((i, (i + 1) % n, n * 4));
                faces.Add((n * 3 + (i + 1) % n, n * 3 + i, n * 4 + 1));
            }
        }
        else
            foreach (var (p, q, r) in Curves.Triangulate(inner))
            {
                faces.Add((p, q, r));
                if (back) faces.Add((n * 3 + p, n * 3 + r, n * 3 + q));
            }
        int flat = faces.Count;
        for (int ring = 0; ring < (back ? 3 : 2); ring++)
            for (int i = 0; i < n; i++)
            {
                int j = (i + 1) % n, top = ring * n, low = top + n;
                faces.Add((top + i, low + i, low + j));
                faces.Add((top + i, low + j, top + j));
            }
        if (warp is not null) for (int i = 0; i < points.Count; i++) points[i] = warp(points[i]);
        b.Emit(points, faces, crease, tintOfFace: f => f >= flat ? wear : 1);
        return b;
    }

    /// <summary>
    /// Thin curved sheet with two faces: leaves, capes, feathers, cloth. <paramref name="shape"/> maps
    /// (across -1..1, along 0..1) to a point; the back face lies <paramref name="thickness"/> behind.
    /// With thickness 0 there is only one face, for foliage that is drawn without culling.
    /// </summary>
    public static MeshBuilder Sheet(
        this MeshBuilder b, int across, int along, Func<float, float, Vector3> shape, float thickness = 0.012f, float crease = 60)
    {
        across = b.Fine(across, 2);
        along = b.Fine(along, 2);
        var points = new List<Vector3>();
        var faces = new List<(int, int, int)>();
        int w = across + 1, size = w * (along + 1);
        for (int j = 0; j <= along; j++)
            for (int i = 0; i <= across; i++) points.Add(shape(i * 2f / across - 1, j / (float)along));
        var normals = new Vector3[size];
        for (int j = 0; j <= along; j++)
            for (int i = 0; i <= across; i++)
            {
                var du = points[j * w + Math.Min(i + 1, across)] - points[j * w + Math.Max(i - 1, 0)];
                var dv = points[Math.Min(j + 1, along) * w + i] - points[Math.Max(j - 1, 0) * w + i];
                var n = Vector3.Cross(du, dv);
                normals[j * w + i] = n.LengthSquared() > 1e-14f ? Vector3.Normalize(n) : j > 0 ? normals[(j - 1) * w + i] : Vector3.UnitY;
            }
        bool solid = thickness != 0;
        for (int i = 0; i < size && solid; i++) points.Add(points[i] - normals[i] * thickness);
        for (int j = 0; j < along; j++)
            for (int i = 0; i < across; i++)
            {
                int p = j * w + i, q = p + 1, r = p + w, s = r + 1;
                faces.Add((p, q, s)); faces.Add((p, s, r));
                if (solid) { faces.Add((size + p, size + s, size + q)); faces.Add((size + p, size + r, size + s)); }
            }
        for (int j = 0; j < along && solid; j++) { Rim(j * w, (j + 1) * w); Rim((j + 1) * w + across, j * w + across); }
        for (int i = 0; i < across && solid; i++) { Rim(i + 1, i); Rim(along * w + i, along * w + i + 1); }
        b.Emit(points, faces, crease, closed: false);
        return b;

        void Rim(int p, int q) { faces.Add((p, q, size + q)); faces.Add((p, size + q, size + p)); }
    }

    /// <summary>Stone: a ball cut flat by planes in directions drawn from <paramref name="seed"/>.</summary>
    public static MeshBuilder Rock(this MeshBuilder b, Vector3 center, Vector3 radii, int seed, int cuts = 12, int detail = 7)
    {
        var random = new Random(seed);
        var planes = new (Vector3 N, float D)[cuts];
        for (int i = 0; i < cuts; i++)
        {
            float z = 1 - 2 * (i + 0.5f) / cuts, a = i * 2.4f + random.NextSingle() * 0.9f, r = MathF.Sqrt(1 - z * z);
            planes[i] = (new(r * MathF.Cos(a), z, r * MathF.Sin(a)), 0.68f + random.NextSingle() * 0.2f);
        }
        return b.Blob(center, Vector3.One, detail, 2, p =>
        {
            foreach (var (n, d) in planes)
            {
                float over = Vector3.Dot(p, n) - d;
                if (over > 0) p -= n * over;
            }
            return p * radii;
        });
    }

    /// <summary>Rows and columns of a closed surface that wraps round in u.</summary>
    public static MeshBuilder Grid(
        this MeshBuilder b, int columns, int rows, Func<float, float, Vector3> shape, float crease, bool capped = false, bool closed = true)
    {
        var points = new List<Vector3>((rows + 1) * columns);
        var faces = new List<(int, int, int)>(rows * columns * 2);
        for (int j = 0; j <= rows; j++)
            for (int i = 0; i < columns; i++) points.Add(shape(i / (float)columns, j / (float)rows));
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                int p = j * columns + i, q = j * columns + (i + 1) % columns;
                faces.Add((p, q, q + columns));
                faces.Add((p, q + columns, p + columns));
            }
        if (capped)
        {
            Cap(0, false);
            Cap(rows * columns, true);
        }
        b.Emit(points, faces, crease, closed);
        return b;

        void Cap(int first, bool end)
        {
            var middle = Vector3.Zero;
            for (int i = 0; i < columns; i++) middle += points[first + i] / columns;
            if (Vector3.DistanceSquared(middle, points[first]) < 1e-8f) return;
            points.Add(middle);
            for (int i = 0; i < columns; i++)
            {
                int p = first + i, q = first + (i + 1) % columns;
                faces.Add(end ? (p, q, points.Count - 1) : (q, p, points.Count - 1));
            }
        }
    }
}
