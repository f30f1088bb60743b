namespace Brimvale.Engine.Geometry;

/// <summary>Moves a point of a part before it is placed: bend, taper, bulge.</summary>
public delegate Vector3 Warp(Vector3 point);

/// <summary>
/// Collects coloured parts into one mesh. A part is a loose set of points and triangles;
/// <see cref="Emit"/> gives it normals (smooth up to a crease angle), outline directions,
/// colours and bones, and appends it. The primitives live in <see cref="Shapes"/>.
/// </summary>
public sealed class MeshBuilder
{
    public readonly List<Vertex> Vertices = [];
    public readonly List<int> Indices = [];

    // The state that applies to the parts that follow.
    public Matrix4x4 Frame = Matrix4x4.Identity;
    public Func<Vector3, Vector3> Paint = _ => Vector3.One;
    public float Shine, Brush, Sway;
    public Dye Dye;
    public Func<Vector3, (byte A, byte B, float WeightB)> Skin = _ => (0, 0, 0);
    /// <summary>
    /// Bends normals of foliage (position, normal): a bush shaded like one ball looks soft, one shaded leaf by leaf looks torn.
    /// </summary>
    public Func<Vector3, Vector3, Vector3>? SoftNormal;

    /// <summary>1 = full roundness. Lower values make the light copies for play and for the shadow map.</summary>
    public float Quality = 1;

    /// <summary>This is the copy for the shadow map: parts smaller than <see cref="SmallestShade"/> are left out...</summary>
    public bool CastOnly;
    public float SmallestShade = 0.22f;
    /// <summary>...and so are loose things whose shadow would only be a mess: manes, tufts.</summary>
    public bool Shadowless;

    public int Fine(int count, int least = 4) => Math.Max(Math.Min(count, least), (int)MathF.Round(count * Quality));

    public MeshBuilder Color(Vector3 color) { Paint = _ => color; return this; }

    /// <summary>Vertical blend in the part's own space, from <paramref name="low"/> at y0 to <paramref name="high"/> at y1.</summary>
    public MeshBuilder Color(Vector3 low, Vector3 high, float y0, float y1)
    {
        Paint = p => Vector3.Lerp(low, high, Ease(Math.Clamp((p.Y - y0) / (y1 - y0), 0, 1)));
        return this;
    }

    public MeshBuilder Surface(float shine = 0, float brush = 0) { Shine = shine; Brush = brush; return this; }
    public MeshBuilder At(Matrix4x4 frame) { Frame = frame; return this; }

    static float Ease(float t) => t * t * (3 - 2 * t);

    /// <summary>
    /// Appends a part. Faces whose normals differ by less than <paramref name="creaseDegrees"/> share
    /// a smooth normal; a closed part that is inside out is turned round.
    /// </summary>
    public void Emit(List<Vector3> points, List<(int A, int B, int C)> faces, float creaseDegrees = 50,
        bool closed = true, bool decal = false, Func<int, float>? tintOfFace = null)
    {
        if (CastOnly)
        {
            // what is smaller than a hand throws no shadow worth its triangles
            Vector3 min = points[0], max = min;
            foreach (var p in points) { min = Vector3.Min(min, p); max = Vector3.Max(max, p); }
            if (Shadowless || (max - min).Length() < SmallestShade) return;
        }
        var weld = new Dictionary<(int, int, int), int>();
        var weldOf = new int[points.Count];
        for (int i = 0; i < points.Count; i++)
        {
            var key = ((int)MathF.Round(points[i].X * 8000), (int)MathF.Round(points[i].Y * 8000), (int)MathF.Round(points[i].Z * 8000));
            if (!weld.TryGetValue(key, out weldOf[i])) weld[key] = weldOf[i] = weld.Count;
        }

        if (closed)
        {
            float volume = 0;
            foreach (var (a, b, c) in faces) volume += Vector3.Dot(points[a], Vector3.Cross(points[b], points[c]));
            if (volume < 0)
                for (int i = 0; i < faces.Count; i++) faces[i] = (faces[i].A, faces[i].C, faces[i].B);
        }

        var faceNormals = new Vector3[faces.Count];
        var around = new List<int>[weld.Count];
        for (int f = 0; f < faces.Count; f++)
        {
            var (a, b, c) = faces[f];
            faceNormals[f] = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            if (faceNormals[f].LengthSquared() < 1e-14f) continue;
            (around[weldOf[a]] ??= []).Add(f);
            (around[weldOf[b]] ??= []).Add(f);
            (around[weldOf[c]] ??= []).Add(f);
        }

        float crease = MathF.Cos(creaseDegrees * MathF.PI / 180);
        bool mirrored = Frame.GetDeterminant() < 0;
        var made = new Dictionary<(int, int, int, int, int), int>();
        for (int f = 0; f < faces.Count; f++)
        {
            if (faceNormals[f].LengthSquared() < 1e-14f) continue;
            var own = Vector3.Normalize(faceNormals[f]);
            float tint = tintOfFace?.Invoke(f) ?? 1;
            var (a, b, c) = faces[f];
            int ia = Corner(a), ib = Corner(b), ic = Corner(c);
            Indices.Add(ia);
            Indices.Add(mirrored ? ic : ib);
            Indices.Add(mirrored ? ib : ic);

            int Corner(int p)
            {
                Vector3 smooth = default, hull = default;
                foreach (int g in around[weldOf[p]])
                {
                    var n = Vector3.Normalize(faceNormals[g]);
                    hull += n;
                    if (Vector3.Dot(n, own) >= crease) smooth += faceNormals[g];
                }
                smooth = smooth.LengthSquared() > 1e-16f ? Vector3.Normalize(smooth) : own;
                var key = (weldOf[p], (int)(smooth.X * 500), (int)(smooth.Y * 500), (int)(smooth.Z * 500), (int)(tint * 100));
                if (made.TryGetValue(key, out int index)) return index;
                var position = Vector3.Transform(points[p], Frame);
                var normal = Vector3.Normalize(Vector3.TransformNormal(smooth, Frame));
                var uv = BoxProjection(position, normal);
                if (SoftNormal is not null) normal = Vector3.Normalize(SoftNormal(position, normal));
                var outward = Vector3.TransformNormal(hull, Frame);
                var skin = Skin(position);
                Vertices.Add(new Vertex
                {
                    Position = position,
                    Normal = normal,
                    Hull = decal || outward.LengthSquared() < 1e-8f ? default : Vector3.Normalize(outward),
                    Albedo = Paint(points[p]) * tint,
                    Occlusion = 1,
                    Shine = Shine,
                    Brush = Brush,
                    Sway = Sway,
                    Dye = Dye,
                    Uv = uv,
                    BoneA = skin.A, BoneB = skin.B, WeightB = skin.WeightB,
                });
                return made[key] = Vertices.Count - 1;
            }
        }
    }

    static Vector2 BoxProjection(Vector3 p, Vector3 n)
    {
        var a = Vector3.Abs(n);
        return a.Y >= a.X && a.Y >= a.Z ? new(p.X, p.Z) : a.X >= a.Z ? new(p.Z, -p.Y) : new(p.X, -p.Y);
    }
}
