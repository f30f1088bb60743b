using System.Runtime.InteropServices;
using Brimvale.Engine;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>Sculpts a thing once for each grade, bakes its shade in and hands back the finished model.</summary>
static class Kiln
{
    const int Rays = 14;
    const float ShadeStrength = 0.75f, ArmSpread = 55;

    /// <param name="neighbours">What will stand next to the thing and hide or darken it, but is no part of it.</param>
    /// <param name="faces">For each face shape, the thing's decals drawn again as they are at its full weight.</param>
    public static Model Fire(Skeleton skeleton, Action<Sculptor> sculpt, Action<Sculptor>? neighbours = null,
        Dictionary<FaceShape, Action<Sculptor>>? faces = null)
    {
        Sculptor Sculpt(Action<Sculptor>? what, Grade grade)
        {
            var sculptor = new Sculptor(skeleton, grade);
            what?.Invoke(sculptor);
            return sculptor;
        }

        Mesh Make(Grade grade)
        {
            Sculptor thing = Sculpt(sculpt, grade), others = Sculpt(neighbours, grade);
            if (grade == Grade.Shade) return new Mesh(thing.Mesh);
            if (grade == Grade.Light) Trimmer.Trim(thing.Mesh, others.Mesh);
            var whole = Joined(thing.Painted, thing.Mesh);
            BakeShade(skeleton, whole, others.Mesh);

            var mesh = new Mesh(whole);
            foreach (var (shape, draw) in faces ?? [])
            {
                var offsets = new Vector3[mesh.VertexCount];
                foreach (var (i, vertex) in Sculpt(draw, grade).Painted.Vertices.Index()) offsets[i] = vertex.Position - mesh.PositionOf(i);
                mesh.AddShape((int)shape, offsets);
            }
            return mesh;
        }

        var copies = new Mesh[3];
        Workers.ForEach(Enum.GetValues<Grade>(), grade => copies[(int)grade] = Make(grade));
        return new Model(copies[0], copies[1], copies[2].TriangleCount > 0 ? copies[2] : null);
    }

    public static MeshBuilder Joined(MeshBuilder first, MeshBuilder second)
    {
        var both = new MeshBuilder();
        both.Vertices.AddRange([.. first.Vertices, .. second.Vertices]);
        both.Indices.AddRange([.. first.Indices, .. second.Indices.Select(index => index + first.Vertices.Count)]);
        return both;
    }

    static void BakeShade(Skeleton skeleton, MeshBuilder mesh, MeshBuilder neighbours)
    {
        // Arms are spread for the bake: hanging ones would darken the flanks for ever.
        var spread = new MeshBuilder();
        spread.Vertices.AddRange(mesh.Vertices.Select(vertex => Spread(skeleton, vertex)));
        spread.Indices.AddRange(mesh.Indices);
        var all = Joined(spread, neighbours);
        AmbientBaker.Bake(spread, skeleton[Bone.Head].Y * 0.3f, Rays, ShadeStrength, new TriangleTree(all.Vertices, all.Indices));

        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i].Occlusion = spread.Vertices[i].Occlusion;
            if ((Bone)vertices[i].BoneA == Bone.Head) vertices[i].Normal = Flattering(vertices[i].Normal);
        }
    }

    /// <summary>
    /// Under a high sun the lower half of a round face would lie in shade, like a stubble: it is lit as if it looked ahead.
    /// </summary>
    static Vector3 Flattering(Vector3 normal)
    {
        float front = Trig.Ramp(normal.Z, -0.1, 0.35);
        return Vector3.Normalize(normal with { Y = float.Lerp(normal.Y, 0.3f + 0.35f * normal.Y + 0.3f * MathF.Max(0, normal.Y), front) });
    }

    static Vertex Spread(Skeleton skeleton, Vertex vertex)
    {
        if ((Bone)vertex.BoneA is < Bone.ArmL or > Bone.HandR) return vertex;
        bool left = (Bone)vertex.BoneA <= Bone.HandL;
        var shoulder = skeleton[left ? Bone.ArmL : Bone.ArmR];
        var turn = Pose.Turn(0, 0, left ? ArmSpread : -ArmSpread);
        var position = shoulder + Vector3.Transform(vertex.Position - shoulder, turn);
        return vertex with { Position = position, Normal = Vector3.Transform(vertex.Normal, turn) };
    }
}
