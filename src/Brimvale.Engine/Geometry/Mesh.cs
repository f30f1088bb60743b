using System.Runtime.InteropServices;

namespace Brimvale.Engine.Geometry;

/// <summary>Finished triangles. Plain memory: any thread can make one, and the renderer uploads it when it is first seen.</summary>
public sealed class Mesh
{
    readonly Dictionary<int, (int Vertex, Vector3 Offset)[]> shapes = [];

    internal PackedVertex[] Vertices { get; }
    internal ushort[] Indices { get; }
    /// <summary>Rises whenever the vertices move.</summary>
    internal int Version { get; private set; }

    public Bounds Bounds { get; }
    public int VertexCount => Vertices.Length;
    public int TriangleCount => Indices.Length / 3;
    public bool HasShapes => shapes.Count > 0;

    public Mesh(MeshBuilder builder) : this(builder.Vertices, builder.Indices)
    {
    }

    public Mesh(IReadOnlyList<Vertex> vertices, IReadOnlyList<int> indices)
    {
        if (vertices.Count > ushort.MaxValue)
            throw new ArgumentException(
                $"{vertices.Count} vertices do not fit one mesh; cut it with {nameof(MeshCutter)}.", nameof(vertices));
        Vertices = [.. vertices.Select(vertex => new PackedVertex(vertex))];
        Indices = [.. indices.Select(index => (ushort)index)];
        Bounds = vertices.Aggregate(Bounds.Empty, (bounds, vertex) => bounds.Including(vertex.Position));
    }

    /// <summary>A copy whose vertices can move without touching the original's.</summary>
    internal Mesh(Mesh original)
    {
        Vertices = [.. original.Vertices];
        Indices = original.Indices;
        Bounds = original.Bounds;
    }

    public Vector3 PositionOf(int vertex) => Vertices[vertex].Position;

    /// <summary>A face shape: how far each vertex moves at weight 100.</summary>
    public Mesh AddShape(int index, IReadOnlyList<Vector3> offsets)
    {
        if (offsets.Count != Vertices.Length)
            throw new ArgumentException($"Shape {index} has {offsets.Count} offsets for {Vertices.Length} vertices.", nameof(offsets));
        shapes[index] = [.. offsets.Index().Where(moved => moved.Item != Vector3.Zero)];
        return this;
    }

    /// <summary>Makes this copy of <paramref name="original"/> show its shapes at the given weights.</summary>
    internal void Morph(Mesh original, ReadOnlySpan<float> weights)
    {
        original.Vertices.CopyTo(Vertices, 0);
        foreach (var (index, moves) in original.shapes)
        {
            if (index >= weights.Length || weights[index] == 0) continue;
            foreach (var (vertex, offset) in moves) Vertices[vertex].Position += offset * (weights[index] / 100);
        }
        Version++;
    }
}

/// <summary>One thing three times: round for close-ups and graphics cards, light for slow machines, coarse for the shadow map.</summary>
public sealed record Model(Mesh Full, Mesh Light, Mesh? Shade = null)
{
    public Model(Mesh only) : this(only, only)
    {
    }
}

/// <summary>A vertex as body.vert reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
struct PackedVertex(in Vertex vertex)
{
    public Vector3 Position = vertex.Position;
    public Vector3 Normal = vertex.Normal;
    public Vector4 HullAndShine = new(vertex.Hull, vertex.Shine);
    public Vector4 UvBrushAndSway = new(vertex.Uv, vertex.Brush, vertex.Sway);
    public uint AlbedoAndOcclusion = Pack(new(vertex.Albedo, vertex.Occlusion));
    /// <summary>Scenery follows no bones, and keeps its lamplight in their place.</summary>
    public uint BindingOrLamplight = vertex.Lamplight != Vector3.Zero
        ? Pack(new(Vector3.SquareRoot(vertex.Lamplight) / 2, 0))
        : vertex.BoneA | (uint)vertex.BoneB << 8 | (uint)Color.ToByte(vertex.WeightB) << 16 | (uint)vertex.Dye << 24;

    /// <summary>A figure's vertex hangs on two bones; the share is the second one's.</summary>
    public readonly (int First, int Second, float Share) Binding =>
        ((byte)BindingOrLamplight, (byte)(BindingOrLamplight >> 8), (byte)(BindingOrLamplight >> 16) / 255f);

    /// <summary>Four shares from 0 to 1 as four bytes.</summary>
    public static uint Pack(Vector4 shares)
    {
        var bytes = Vector4.Clamp(shares, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}
