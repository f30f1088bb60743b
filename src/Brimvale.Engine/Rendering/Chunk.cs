using System.Numerics;
using Brimvale.Engine.Geometry;
using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>A piece of scenery with its bounds, so that what the narrow portrait view does not see costs nothing.</summary>
public readonly record struct Chunk(Mesh Mesh, Vector3 Min, Vector3 Max)
{
    /// <summary>Cuts a finished mesh into pie slices round the arena's middle, tree tops apart, and uploads them.</summary>
    public static IEnumerable<Chunk> Cut(MeshBuilder whole, int slices)
    {
        var parts = new MeshBuilder[slices * 2];
        var moved = new Dictionary<int, int>[slices * 2];
        for (int i = 0; i < slices * 2; i++) (parts[i], moved[i]) = (new MeshBuilder(), []);
        for (int t = 0; t < whole.Indices.Count; t += 3)
        {
            var middle = (whole.Vertices[whole.Indices[t]].Position + whole.Vertices[whole.Indices[t + 1]].Position + whole.Vertices[whole.Indices[t + 2]].Position) / 3;
            int slice = slices == 1 ? 0 : (int)((MathF.Atan2(middle.X, middle.Z) / MathF.Tau + 0.5f) * slices) % slices;
            if (middle.Y > 5.5f) slice += slices;
            for (int k = 0; k < 3; k++)
            {
                int old = whole.Indices[t + k];
                if (!moved[slice].TryGetValue(old, out int index))
                {
                    moved[slice][old] = index = parts[slice].Vertices.Count;
                    parts[slice].Vertices.Add(whole.Vertices[old]);
                }
                parts[slice].Indices.Add(index);
            }
        }
        foreach (var part in parts)
        {
            if (part.Indices.Count == 0) continue;
            Vector3 min = new(1e9f), max = new(-1e9f);
            foreach (var v in part.Vertices) { min = Vector3.Min(min, v.Position); max = Vector3.Max(max, v.Position); }
            yield return new Chunk(part.Upload(), min, max);
        }
    }

    /// <summary>False if all corners lie outside one side of the picture. <paramref name="view"/> as raylib lays out matrices.</summary>
    public bool Seen(in Matrix4x4 view)
    {
        int all = 0b11111;
        for (int i = 0; i < 8; i++)
        {
            var p = Vector4.Transform(new Vector4((i & 1) == 0 ? Min.X : Max.X, (i & 2) == 0 ? Min.Y : Max.Y, (i & 4) == 0 ? Min.Z : Max.Z, 1), view);
            all &= (p.X < -p.W ? 1 : 0) | (p.X > p.W ? 2 : 0) | (p.Y < -p.W ? 4 : 0) | (p.Y > p.W ? 8 : 0) | (p.Z > p.W ? 16 : 0);
        }
        return all == 0;
    }
}
