using System.Numerics;
using System.Runtime.InteropServices;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>Sculpts a thing once for each grade, bakes its shade in and hands back the finished model.</summary>
internal static class Kiln
{
    const int Rays = 20;
    const float ShadeStrength = 0.75f, ArmSpread = 55;

    /// <param name="neighbours">What will stand next to the thing and darken it, but is no part of it.</param>
    /// <param name="finish">Adds face shapes to the meshes that are seen.</param>
    public static Model Fire(Skeleton skeleton, Action<Sculptor> sculpt, Action<Sculptor>? neighbours = null, Action<Mesh, Grade>? finish = null)
    {
        Mesh Make(Grade grade)
        {
            var sculptor = new Sculptor(skeleton, grade);
            sculpt(sculptor);
            if (grade == Grade.Shade) return new Mesh(sculptor.Mesh);

            var others = new Sculptor(skeleton, Grade.Shade);
            neighbours?.Invoke(others);
            BakeShade(skeleton, sculptor.Mesh, others.Mesh);
            var mesh = new Mesh(sculptor.Mesh);
            finish?.Invoke(mesh, grade);
            return mesh;
        }
        var shade = Make(Grade.Shade);
        return new Model(Make(Grade.Full), Make(Grade.Light), shade.TriangleCount > 0 ? shade : null);
    }

    static void BakeShade(Skeleton skeleton, MeshBuilder mesh, MeshBuilder neighbours)
    {
        // Arms are spread for the bake: hanging ones would darken the flanks for ever.
        var spread = new MeshBuilder();
        spread.Vertices.AddRange(mesh.Vertices.Select(vertex => Spread(skeleton, vertex)));
        var occluders = new TriangleTree(
            [.. spread.Vertices, .. neighbours.Vertices], [.. mesh.Indices, .. neighbours.Indices.Select(index => index + mesh.Vertices.Count)]);
        AmbientBaker.Bake(spread, skeleton[Bone.Head].Y * 0.3f, Rays, ShadeStrength, occluders);

        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        for (int i = 0; i < vertices.Length; i++) vertices[i].Occlusion = spread.Vertices[i].Occlusion;
    }

    static Vertex Spread(Skeleton skeleton, Vertex vertex)
    {
        if ((Bone)vertex.BoneA is < Bone.ArmL or > Bone.HandR) return vertex;
        bool left = (Bone)vertex.BoneA <= Bone.HandL;
        var shoulder = skeleton[left ? Bone.ArmL : Bone.ArmR];
        var turn = Pose.Turn(0, 0, left ? ArmSpread : -ArmSpread);
        return vertex with { Position = shoulder + Vector3.Transform(vertex.Position - shoulder, turn), Normal = Vector3.Transform(vertex.Normal, turn) };
    }
}
