namespace Brimvale.Engine.Geometry;

/// <summary>Cuts scenery into compact pieces, so that what the narrow portrait view does not see costs nothing.</summary>
public static class MeshCutter
{
    public static List<Mesh> Cut(MeshBuilder whole, int mostTriangles = 600)
    {
        var triangles = new Triangle[whole.Indices.Count / 3];
        for (int i = 0; i < triangles.Length; i++) triangles[i] = new(i * 3, (Corner(i * 3) + Corner(i * 3 + 1) + Corner(i * 3 + 2)) / 3);
        var pieces = new List<Mesh>();
        if (triangles.Length > 0) Halve(triangles);
        return pieces;

        Vector3 Corner(int index) => whole.Vertices[whole.Indices[index]].Position;

        void Halve(Span<Triangle> some)
        {
            if (some.Length <= mostTriangles)
            {
                pieces.Add(Gather(whole, some));
                return;
            }
            var bounds = Bounds.Empty;
            foreach (var triangle in some) bounds = bounds.Including(triangle.Middle);
            var size = bounds.Size;
            int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
            some.Sort((a, b) => a.Middle[axis].CompareTo(b.Middle[axis]));
            Halve(some[..(some.Length / 2)]);
            Halve(some[(some.Length / 2)..]);
        }
    }

    static Mesh Gather(MeshBuilder whole, Span<Triangle> triangles)
    {
        // PERF: back into the order of modelling, in which neighbours share vertices that were only just shaded.
        triangles.Sort((a, b) => a.FirstIndex - b.FirstIndex);
        var renumbered = new Dictionary<int, int>();
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (var triangle in triangles)
            for (int corner = 0; corner < 3; corner++)
            {
                int old = whole.Indices[triangle.FirstIndex + corner];
                if (renumbered.TryAdd(old, vertices.Count)) vertices.Add(whole.Vertices[old]);
                indices.Add(renumbered[old]);
            }
        return new(vertices, indices);
    }

    readonly record struct Triangle(int FirstIndex, Vector3 Middle);
}
