using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Rendering;

/// <summary>Shows a model at its node's place.</summary>
public class MeshRenderer(Model? model = null, Material? material = null) : Component
{
    /// <summary>null: nothing is shown.</summary>
    public Model? Model { get; set; } = model;
    /// <summary>Takes the place of <see cref="Model"/> as soon as it is made.</summary>
    public ModelAsset? Asset { get; set; }
    public Material Material { get; set; } = material ?? Material.Figure;
    public MaterialOverrides Overrides { get; } = new();

    /// <summary>Called only in frames that are shown. False: the asset is still being made.</summary>
    internal bool TakeAsset()
    {
        if (Asset?.Load() is not { } making) return true;
        if (making.IsCompletedSuccessfully) Model = making.Result;
        if (!making.IsFaulted) return making.IsCompleted;
        Asset = null;
        Model = null;
        EngineLog.Error($"The model of {this} could not be made: {making.Exception.InnerException}");
        return true;
    }

    internal virtual Matrix4x4 Placement => Place.World;

    /// <summary>Three rows for each bone; empty for a rigid thing.</summary>
    internal virtual ReadOnlySpan<Vector4> Bones => [];

    internal virtual Bounds BoundsOf(Mesh mesh) => mesh.Bounds;

    internal virtual Mesh Shaped(Mesh mesh) => mesh;

    protected override void OnEnable() => FrameLoop.Use<RenderSystem>().Renderers.Add(this);

    protected override void OnDisable() => FrameLoop.Use<RenderSystem>().Renderers.Remove(this);
}
