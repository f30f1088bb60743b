using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <param name="Obstacle">The tall thing that it is a part of; null: it never hides the fight.</param>
public sealed record SceneryPiece(Mesh Mesh, Material Material, float Opacity, Obstacle? Obstacle, Axle? Axle);

/// <summary>What a piece turns round.</summary>
public readonly record struct Axle(Vector3 Hub, Vector3 Direction, float DegreesASecond);

/// <summary>The finished meshes of an arena. Plain data, made on a worker thread.</summary>
/// <param name="air">Draws fires, weather and light shafts, as functions of time.</param>
public sealed class Scenery(IReadOnlyList<SceneryPiece> pieces, Action<EffectBatch>? air)
{
    public IReadOnlyList<SceneryPiece> Pieces => pieces;

    public SceneNode Instantiate()
    {
        var node = new SceneNode(nameof(Scenery));
        var sightline = new Sightline();
        foreach (var piece in pieces)
        {
            var holder = piece.Axle is { } axle ? Wheel(node, axle) : node;
            var renderer = holder.Attach(new MeshRenderer(new Model(piece.Mesh), piece.Material));
            renderer.Overrides.Opacity = piece.Opacity;
            if (piece.Obstacle is { } obstacle) sightline.Watch(renderer, obstacle);
        }
        node.Attach(sightline);
        if (air is not null) node.Attach(new Drawing(air));
        return node;
    }

    static SceneNode Wheel(SceneNode parent, Axle axle)
    {
        var wheel = new SceneNode(nameof(Wheel));
        parent.Add(wheel);
        wheel.Attach(new Drive(axle));
        return wheel;
    }

    sealed class Drive(Axle axle) : Component
    {
        protected override void Step()
        {
            var turn = Quaternion.CreateFromAxisAngle(axle.Direction, float.DegreesToRadians(axle.DegreesASecond * Time.Now));
            Place.LocalRotation = turn;
            Place.LocalPosition = axle.Hub - Vector3.Transform(axle.Hub, turn);
        }
    }
}
