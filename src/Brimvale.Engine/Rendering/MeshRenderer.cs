using System.Numerics;
using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Rendering;

/// <summary>Shows a model at its node's place.</summary>
public class MeshRenderer(Model? model = null, Material? material = null) : Component
{
    /// <summary>null: nothing is shown.</summary>
    public Model? Model { get; set; } = model;
    public Material Material { get; set; } = material ?? Material.Figure;
    public MaterialOverrides Overrides { get; } = new();

    internal virtual Matrix4x4 Placement => Place.World;

    /// <summary>Three rows for each bone; empty for a rigid thing.</summary>
    internal virtual ReadOnlySpan<Vector4> Bones => [];

    internal virtual Bounds BoundsOf(Mesh mesh) => mesh.Bounds;

    internal virtual Mesh Shaped(Mesh mesh) => mesh;

    protected override void OnEnable() => FrameLoop.Use<RenderSystem>().Renderers.Add(this);

    protected override void OnDisable() => FrameLoop.Use<RenderSystem>().Renderers.Remove(this);
}
