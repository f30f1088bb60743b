using System.Numerics;
using System.Runtime.InteropServices;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>The finished meshes of an arena. Plain data, made on a worker thread.</summary>
public sealed class Scenery
{
    readonly List<(Model Model, Material Material)> pieces = [];

    /// <summary>Turns and moves what is added into its place in the world.</summary>
    public Matrix4x4 Frame { get; init; } = Matrix4x4.Identity;

    /// <summary>Draws fires, motes and light shafts, as functions of time.</summary>
    public Action<EffectBatch>? Air { get; init; }

    public int TriangleCount => pieces.Sum(piece => piece.Model.Light.TriangleCount);

    public Scenery Add(Material material, params ReadOnlySpan<MeshBuilder> parts)
    {
        foreach (var part in parts)
        {
            foreach (ref var vertex in CollectionsMarshal.AsSpan(part.Vertices))
                (vertex.Position, vertex.Normal) = (Vector3.Transform(vertex.Position, Frame), Vector3.TransformNormal(vertex.Normal, Frame));
            pieces.AddRange(MeshCutter.Cut(part).Select(mesh => (new Model(mesh), material)));
        }
        return this;
    }

    public SceneNode Instantiate()
    {
        var node = new SceneNode(nameof(Scenery));
        foreach (var (model, material) in pieces) node.Attach(new MeshRenderer(model, material));
        if (Air != null) node.Attach(new Drawing(Air));
        return node;
    }
}
