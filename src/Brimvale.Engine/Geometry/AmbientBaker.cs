using System.Runtime.InteropServices;

namespace Brimvale.Engine.Geometry;

/// <summary>Darkens vertices that see little of the sky. The cheapest thing that makes code-made models look crafted.</summary>
public static class AmbientBaker
{
    /// <summary>Shoots <paramref name="rays"/> rays from each vertex; hits closer than <paramref name="reach"/> metres darken it.</summary>
    public static void Bake(MeshBuilder mesh, float reach, int rays = 40, float strength = 1, TriangleTree? occluders = null)
    {
        var tree = occluders ?? new TriangleTree(mesh.Vertices, mesh.Indices);
        var directions = new Vector3[rays];
        for (int i = 0; i < rays; i++)
        {
            float z = 1 - 2 * (i + 0.5f) / rays, a = i * 2.39996f, r = MathF.Sqrt(1 - z * z);
            directions[i] = new(r * MathF.Cos(a), z, r * MathF.Sin(a));
        }
        var vertices = mesh.Vertices;
        Workers.For((vertices.Count + 255) / 256, block =>
        {
            var span = CollectionsMarshal.AsSpan(vertices);
            for (int i = block * 256; i < Math.Min(vertices.Count, block * 256 + 256); i++)
            {
                ref var v = ref span[i];
                var from = v.Position + v.Normal * (reach * 0.02f);
                float open = 0, total = 0;
                foreach (var d in directions)
                {
                    // a ray into the sphere that touches the surface is distributed like the cosine
                    var ray = v.Normal * 1.02f + d;
                    float length = ray.Length();
                    if (length < 0.05f) continue;
                    float hit = tree.Cast(from, ray / length, reach) / reach;
                    open += hit;
                    total += 1;
                }
                float share = open / total;
                v.Occlusion = 1 - (1 - share) * strength;
            }
        });
    }
}
