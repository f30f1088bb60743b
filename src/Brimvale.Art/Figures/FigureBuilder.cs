using System.Numerics;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures;

/// <summary>
/// Builds a figure on its skeleton. Parts are modelled round their joint: <see cref="On"/> moves the origin there
/// and ties what follows to that bone; <see cref="Chain"/> lets a part bend over two bones.
/// </summary>
public sealed class FigureBuilder(Skeleton skeleton)
{
    public readonly MeshBuilder Mesh = new();
    public readonly Skeleton Skeleton = skeleton;

    /// <summary>Rigid parts in the space of one joint.</summary>
    public MeshBuilder On(Bone bone, Matrix4x4? local = null)
    {
        byte id = (byte)bone;
        Mesh.Skin = _ => (id, 0, 0);
        Mesh.Frame = (local ?? Matrix4x4.Identity) * Matrix4x4.CreateTranslation(Skeleton[bone]);
        return Mesh;
    }

    /// <summary>Parts in the space of <paramref name="upper"/>'s joint that bend at the joint of <paramref name="lower"/>.</summary>
    public MeshBuilder Chain(Bone upper, Bone lower, float softness = 0.05f, float shift = 0)
    {
        float bend = Skeleton[lower].Y + shift;
        Mesh.Skin = p => ((byte)upper, (byte)lower, Smooth((bend + softness - p.Y) / (2 * softness)));
        Mesh.Frame = Matrix4x4.CreateTranslation(Skeleton[upper]);
        return Mesh;
    }

    /// <summary>Robes and skirts: hang from the hips and give way to the nearer leg further down.</summary>
    public MeshBuilder Skirt(float top, float bottom, float share = 0.7f)
    {
        Mesh.Skin = p =>
        {
            float side = Math.Clamp(MathF.Abs(p.X) / 0.12f, 0, 1);
            return ((byte)Bone.Hips, (byte)(p.X > 0 ? Bone.LegL : Bone.LegR), share * side * Smooth((top - p.Y) / (top - bottom)));
        };
        Mesh.Frame = Matrix4x4.CreateTranslation(Skeleton[Bone.Hips]);
        return Mesh;
    }

    static float Smooth(float t) { t = Math.Clamp(t, 0, 1); return t * t * (3 - 2 * t); }

    /// <summary>Sculpts one figure three times: full for portraits, lighter for play, coarse for the shadow map.</summary>
    public static FigureKind Make(string name, Skeleton skeleton, Action<FigureBuilder> sculpt, Dictionary<string, Clip> clips, Dictionary<Socket, (Bone, Vector3)> sockets, float height = 1.7f, float radius = 0.4f)
    {
        var meshes = new MeshBuilder[3];
        Parallel.For(0, 3, i =>
        {
            var f = new FigureBuilder(skeleton);
            f.Mesh.Quality = i switch { 0 => 1, 1 => 0.5f, _ => 0.25f };
            f.Mesh.CastOnly = i == 2;
            sculpt(f);
            if (i < 2) f.BakeShade(height * 0.27f);
            meshes[i] = f.Mesh;
        });
        return new FigureKind
        {
            Name = name, Skeleton = skeleton, Body = new(new(meshes[0]), new(meshes[1]), new(meshes[2])),
            Sockets = sockets, Clips = clips, Height = height, Radius = radius,
        };
    }

    void BakeShade(float reach)
    {
        // spread the arms for the bake: hanging ones would darken the flanks for ever
        var home = Mesh.Vertices.Select(v => (v.Position, v.Normal)).ToArray();
        var vertices = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Mesh.Vertices);
        for (int i = 0; i < vertices.Length; i++)
        {
            ref var v = ref vertices[i];
            bool left = v.BoneA is >= (byte)Bone.ArmL and <= (byte)Bone.HandL, right = v.BoneA is >= (byte)Bone.ArmR and <= (byte)Bone.HandR;
            if (!left && !right) continue;
            var joint = Skeleton[left ? Bone.ArmL : Bone.ArmR];
            var turn = Pose.Turn(0, 0, left ? 55 : -55);
            v.Position = joint + Vector3.Transform(v.Position - joint, turn);
            v.Normal = Vector3.Transform(v.Normal, turn);
        }
        AmbientBaker.Bake(Mesh, reach, 48, 0.8f);
        vertices = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Mesh.Vertices);
        for (int i = 0; i < vertices.Length; i++) (vertices[i].Position, vertices[i].Normal) = home[i];
    }
}
