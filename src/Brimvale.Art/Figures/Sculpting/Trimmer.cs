/*
 * Drops triangles from a mesh when no ray cast from them gets away. Trim builds one search tree
 * for each pair of bones, IsSeen casts rays against the tree of a triangle's own pair, and Keep
 * rewrites the mesh in place.
 */
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>
/// Takes out the triangles that nobody can ever see. Figures are shapes pushed into each other, so these are many,
/// and in software rendering triangles are what a frame costs.
/// </summary>
static class Trimmer
{
    const float Clearance = 0.001f, Far = 4;
    /// <summary>
    /// The corners lie half a unit from zero on each axis: i = 5 gives (0.5, -0.5, 0.5), which is
    /// 0.87 long. Times 1.1 that is 0.95, still shorter than the normal it is added to, so no ray
    /// turns back behind the triangle.
    /// </summary>
    static readonly Vector3[] Looks = [Vector3.Zero,
        .. Enumerable.Range(0, 8).Select(i => new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f))];

    readonly record struct Triangle(int A, int B, int C)
    {
        public IEnumerable<int> Corners => [A, B, C];
    }

    /// <summary>Only what is tied to the same bones hides a triangle: anything else may move away.</summary>
    public static void Trim(MeshBuilder mesh, MeshBuilder neighbours)
    {
        var all = Kiln.Joined(mesh, neighbours);
        (byte, byte) Bones(Triangle triangle) => (all.Vertices[triangle.A].BoneA, all.Vertices[triangle.A].BoneB);
        var covers = Triangles(all).GroupBy(Bones)
            .ToDictionary(group => group.Key, group => new TriangleTree(all.Vertices, [.. group.SelectMany(triangle => triangle.Corners)]));
        // The mesh's own indices are looked up in the joined vertices, which relies on Joined
        // putting the mesh's vertices first.
        Keep(mesh, Triangles(mesh).Where(triangle => IsSeen(covers[Bones(triangle)], all.Vertices, triangle)));
    }

    static IEnumerable<Triangle> Triangles(MeshBuilder mesh) =>
        mesh.Indices.Chunk(3).Select(corners => new Triangle(corners[0], corners[1], corners[2]));

    static bool IsSeen(TriangleTree cover, List<Vertex> vertices, Triangle triangle)
    {
        Vector3 a = vertices[triangle.A].Position, b = vertices[triangle.B].Position, c = vertices[triangle.C].Position;
        Vector3 middle = (a + b + c) / 3, normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        foreach (var look in Looks)
        {
            foreach (var point in (ReadOnlySpan<Vector3>)[middle, a, b, c, (a + b) / 2, (b + c) / 2, (c + a) / 2])
            {
                // Pulled 3% inwards and lifted off the plane, so that the ray doesn't start on an
                // edge or hit its own triangle, which is in the tree too.
                var from = Vector3.Lerp(point, middle, 0.03f) + normal * Clearance;
                if (cover.Cast(from, Vector3.Normalize(normal + look * 1.1f), Far, any: true) >= Far) return true;
            }
        }
        return false;
    }

    static void Keep(MeshBuilder mesh, IEnumerable<Triangle> triangles)
    {
        // Both arrays are filled before the lists are cleared, because triangles is a lazy query
        // over them. A corner's new index is its place in used: with used = [2, 5, 9], 5 becomes
        // 1.
        int[] corners = [.. triangles.SelectMany(triangle => triangle.Corners)], used = [.. corners.Distinct().Order()];
        Vertex[] kept = [.. used.Select(index => mesh.Vertices[index])];
        mesh.Vertices.Clear();
        mesh.Vertices.AddRange(kept);
        mesh.Indices.Clear();
        mesh.Indices.AddRange(corners.Select(index => Array.BinarySearch(used, index)));
    }
}
