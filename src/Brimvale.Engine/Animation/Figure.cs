using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brimvale.Engine.Animation;

/// <summary>What all figures of one kind share: mesh, skeleton, sockets and clips.</summary>
public sealed class FigureKind
{
    public required string Name;
    public required Skeleton Skeleton;
    /// <summary>The same figure full, light, and coarse for the shadow map.</summary>
    public required Mesh Full, Light, Shade;
    /// <summary>Places that other code hangs things on: hand, weapon tip, crown. Offset from the bone's joint.</summary>
    public required Dictionary<Socket, (Bone Bone, Vector3 Offset)> Sockets;
    public required Dictionary<string, Clip> Clips;
    public float Height = 1.7f;
    public float Radius = 0.4f;
}

public enum Socket { Grip, WeaponTip, Shield, Crown, Heart, Eyes }

/// <summary>One figure on the field. Holds its bone matrices in native memory, so drawing makes no garbage.</summary>
public sealed unsafe class Figure : IDisposable
{
    public readonly FigureKind Kind;
    public Vector3 Position;
    /// <summary>Radians; 0 looks along +Z.</summary>
    public float Heading;
    public float Scale = 1;
    /// <summary>Colour laid over the figure; W is its share. White for a hit, blue for frost...</summary>
    public Vector4 Flash;

    readonly Matrix4x4* skin = (Matrix4x4*)NativeMemory.AlignedAlloc(Skeleton.Count * 64, 64);
    readonly Matrix4x4[] world = new Matrix4x4[Skeleton.Count];
    Vector2 trail, trailSpeed;

    public Figure(FigureKind kind)
    {
        Kind = kind;
        Apply(Pose.Rest);
    }

    public Matrix4x4 Placement => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(Heading) * Matrix4x4.CreateTranslation(Position);

    /// <summary>Cape, hat tip or bow lag behind: a damped spring that the figure's movement pushes.</summary>
    public void Swing(float seconds, Vector3 velocity)
    {
        var own = Vector3.Transform(velocity, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -Heading));
        // what stands up (a hat tip) must tip the other way than what hangs down
        float hangs = Kind.Skeleton.TrailParent == Bone.Head ? -0.5f : 1;
        var goal = new Vector2(Math.Clamp(own.Z * 9, -20, 55), Math.Clamp(own.X * 9, -25, 25)) * hangs;
        trailSpeed += ((goal - trail) * 90 - trailSpeed * 9) * seconds;
        trail += trailSpeed * seconds;
    }

    public void Apply(in Pose pose)
    {
        var skeleton = Kind.Skeleton;
        float wide = 1 / MathF.Sqrt(pose.Squash);
        for (int i = 0; i < Skeleton.Count; i++)
        {
            var bone = (Bone)i;
            var turn = pose.Turns[i];
            if (bone == Bone.Trail) turn = Pose.Turn(trail.X, 0, trail.Y) * turn;
            var local = Matrix4x4.CreateFromQuaternion(turn);
            var joint = skeleton.Joints[i];
            if (i == 0)
            {
                local.Translation = joint + pose.Shift * (joint.Y / 0.5f);
                world[i] = local * Matrix4x4.CreateScale(wide, pose.Squash, wide);
            }
            else
            {
                int parent = (int)skeleton.ParentOf(bone);
                local.Translation = joint - skeleton.Joints[parent];
                world[i] = local * world[parent];
            }
            // raylib wants column vectors, System.Numerics has row vectors: hand over the transposed matrix
            skin[i] = Matrix4x4.Transpose(Matrix4x4.CreateTranslation(-joint) * world[i]);
        }
    }

    /// <summary>One of the kind's meshes with this figure's bones.</summary>
    public Mesh Posed(Mesh mesh)
    {
        mesh.BoneMatrices = skin;
        mesh.BoneCount = Skeleton.Count;
        return mesh;
    }

    /// <summary>World position of a socket in the pose applied last.</summary>
    public Vector3 At(Socket socket)
    {
        var (bone, offset) = Kind.Sockets[socket];
        return Vector3.Transform(Vector3.Transform(offset, world[(int)bone]), Placement);
    }

    public void Dispose() => NativeMemory.AlignedFree(skin);
}
