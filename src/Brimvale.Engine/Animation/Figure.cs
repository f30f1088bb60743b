using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Animation;

/// <summary>Places that other code hangs things on.</summary>
public enum Socket { Grip, WeaponTip, Shield, Crown, Heart, Eyes }

/// <summary>What all figures of one kind share.</summary>
public sealed record FigureKind
{
    public required string Name { get; init; }
    public required Skeleton Skeleton { get; init; }
    /// <summary>null: the figure is dressed part by part.</summary>
    public Model? Body { get; init; }
    /// <summary>Each an offset from a bone's joint.</summary>
    public required IReadOnlyDictionary<Socket, (Bone Bone, Vector3 Offset)> Sockets { get; init; }
    public required IReadOnlyDictionary<string, Clip> Clips { get; init; }
    public float Height { get; init; } = 1.7f;
    public float Radius { get; init; } = 0.4f;
}

/// <summary>The posed skeleton at a node, which its parts follow.</summary>
public sealed class Figure : Component
{
    /// <summary>The hip height that a pose's shift is measured for.</summary>
    const float HeroHips = 0.5f;
    /// <summary>Faster than this, a figure was put somewhere else and did not move there.</summary>
    const float FastestMove = 30;
    const float LongestSwingStep = 0.05f;

    /// <summary>Figures are sculpted and posed with their left at +x; in the world it is at -x.</summary>
    static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    readonly Matrix4x4[] joints = new Matrix4x4[Skeleton.Count];
    readonly Vector4[] skin = new Vector4[Skeleton.Count * 3];
    readonly Dictionary<Socket, SceneNode> socketNodes = [];
    Vector3 lastPosition;
    Vector2 trail, trailSpeed;

    public Figure(FigureKind kind)
    {
        Kind = kind;
        Apply(Pose.Rest);
    }

    /// <summary>Changing it keeps the parts and socket nodes.</summary>
    public FigureKind Kind { get; set; }

    internal Matrix4x4 Placement => Mirror * Place.World;
    internal ReadOnlySpan<Vector4> Skin => skin;

    /// <summary>A new node with a figure that wears its kind's body, if there is one.</summary>
    public static Figure Create(FigureKind kind)
    {
        var figure = new SceneNode(kind.Name).Attach(new Figure(kind));
        if (kind.Body is not null) figure.AddPart(kind.Body);
        return figure;
    }

    public SkinnedMeshRenderer AddPart(Model? model = null) => Node.Attach(new SkinnedMeshRenderer(this, model));

    public void Apply(in Pose pose)
    {
        var skeleton = Kind.Skeleton;
        float wide = 1 / MathF.Sqrt(pose.Squash);
        for (int i = 0; i < Skeleton.Count; i++)
        {
            var bone = (Bone)i;
            var joint = skeleton.Joints[i];
            var local = Matrix4x4.CreateFromQuaternion(bone == Bone.Trail ? Pose.Turn(trail.X, 0, trail.Y) * pose.Turns[i] : pose.Turns[i]);
            local.Translation = bone == Bone.Hips ? joint + pose.Shift * (joint.Y / HeroHips) : joint - skeleton[skeleton.ParentOf(bone)];
            joints[i] = local * (bone == Bone.Hips ? Matrix4x4.CreateScale(wide, pose.Squash, wide) : joints[(int)skeleton.ParentOf(bone)]);
            var columns = Matrix4x4.Transpose(Matrix4x4.CreateTranslation(-joint) * joints[i]);
            (skin[i * 3], skin[i * 3 + 1], skin[i * 3 + 2]) = (columns.X, columns.Y, columns.Z);
        }
        foreach (var (socket, node) in socketNodes) PlaceAt(socket, node);
    }

    /// <summary>Where in the world a socket is in the pose applied last. A kind without that socket has it in its chest.</summary>
    public Vector3 At(Socket socket) => Vector3.Transform(FrameOf(socket).Translation, Placement);

    /// <summary>The room that its kind's body takes in the pose applied last, standing at the origin.</summary>
    public Bounds Measure()
    {
        var room = Bounds.Empty;
        foreach (ref readonly var vertex in Kind.Body!.Light.Vertices.AsSpan())
        {
            var (first, second, share) = vertex.Binding;
            room = room.Including(Vector3.Lerp(Moved(vertex.Position, first), Moved(vertex.Position, second), share));
        }
        return room;

        Vector3 Moved(Vector3 point, int bone)
        {
            var from = new Vector4(point, 1);
            return new(Vector4.Dot(skin[bone * 3], from), Vector4.Dot(skin[bone * 3 + 1], from), Vector4.Dot(skin[bone * 3 + 2], from));
        }
    }

    /// <summary>A child node that follows the socket, for rigid things and for effects.</summary>
    public SceneNode NodeAt(Socket socket)
    {
        if (socketNodes.TryGetValue(socket, out var node)) return node;
        socketNodes[socket] = node = Node.Add(new SceneNode(socket.ToString()));
        PlaceAt(socket, node);
        return node;
    }

    /// <summary>Cape, hat tip or bow lag behind: a damped spring that the figure's movement pushes.</summary>
    protected override void LateStep()
    {
        if (Time.Delta == 0) return;
        var velocity = Vector3.Transform(Place.Position - lastPosition, Quaternion.Conjugate(Place.Rotation)) / Time.Delta;
        lastPosition = Place.Position;
        if (velocity.Length() > FastestMove) velocity = default;
        // What stands up (a hat tip) must tip the other way than what hangs down.
        float hangs = Kind.Skeleton.TrailParent == Bone.Head ? -0.5f : 1, seconds = Math.Min(Time.Delta, LongestSwingStep);
        var goal = new Vector2(Math.Clamp(velocity.Z * 9, -20, 55), Math.Clamp(velocity.X * 9, -25, 25)) * hangs;
        trailSpeed += ((goal - trail) * 90 - trailSpeed * 9) * seconds;
        trail += trailSpeed * seconds;
    }

    Matrix4x4 FrameOf(Socket socket)
    {
        var (bone, offset) = Kind.Sockets.GetValueOrDefault(socket, (Bone.Chest, default));
        return Matrix4x4.CreateTranslation(offset) * joints[(int)bone];
    }

    void PlaceAt(Socket socket, SceneNode node)
    {
        var frame = Mirror * FrameOf(socket) * Mirror;
        node.LocalPosition = frame.Translation;
        node.LocalRotation = Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(frame));
    }
}
