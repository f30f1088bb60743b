namespace Brimvale.Engine;

/// <summary>A place in the scene. Left-handed: x right, y up, z forward. It lies in the space of the nearest place above it.</summary>
public class SceneNode(string? name = null) : Node(name)
{
    Matrix4x4 world;
    bool moved = true;

    public Vector3 LocalPosition { get; set => Move(ref field, value); }
    public Quaternion LocalRotation { get; set => Move(ref field, value); } = Quaternion.Identity;
    public Vector3 LocalScale { get; set => Move(ref field, value); } = Vector3.One;

    /// <summary>
    /// From this node's space to the world's, for row vectors as <see cref="Vector3.Transform(Vector3, Matrix4x4)"/> takes them.
    /// </summary>
    public Matrix4x4 World
    {
        get
        {
            if (!moved) return world;
            world = Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation);
            world.Translation = LocalPosition;
            if (Space is { } space) world *= space.World;
            moved = false;
            return world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Space?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Space is { } space ? space.Rotation * LocalRotation : LocalRotation;
        set => LocalRotation = Space is { } space ? Quaternion.Normalize(Quaternion.Inverse(space.Rotation) * value) : value;
    }

    /// <summary>The product of all scales from the root down; exact unless a stretched ancestor has turned children.</summary>
    public Vector3 WorldScale => LocalScale * (Space?.WorldScale ?? Vector3.One);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>Writing a direction without length keeps the rotation.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set
        {
            if (value.LengthSquared() > 1e-10f) Rotation = Rotations.Look(value);
        }
    }

    SceneNode? Space => Parent?.GetAbove<SceneNode>();

    public void LookAt(Vector3 point) => Forward = point - Position;

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, World);

    /// <summary>A node scaled to nothing has only its origin.</summary>
    public Vector3 ToLocal(Vector3 worldPoint) => Matrix4x4.Invert(World, out var inverse)
        ? Vector3.Transform(worldPoint, inverse)
        : Vector3.Zero;

    public override void SetParent(Node? parent, bool keepWorldPlace = false)
    {
        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        base.SetParent(parent);
        if (!keepWorldPlace) return;
        Position = position;
        Rotation = rotation;
        var inherited = Space?.WorldScale ?? Vector3.One;
        if (inherited.X * inherited.Y * inherited.Z != 0) LocalScale = scale / inherited;
    }

    internal static void MarkMoved(Node node)
    {
        if (node is SceneNode place)
        {
            // Whatever lies below a moved place is marked already.
            if (place.moved) return;
            place.moved = true;
        }
        for (var i = 0; i < node.Children.Count; i++) MarkMoved(node.Children[i]);
    }

    void Move<T>(ref T stored, T value) where T : IEquatable<T>
    {
        if (stored.Equals(value)) return;
        stored = value;
        MarkMoved(this);
    }
}
