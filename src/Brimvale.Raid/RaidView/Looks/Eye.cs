using Brimvale.Art.Figures;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>Eyes are painted on the head, so they cannot turn: this node turns in their place, and the irises slide to match.</summary>
public sealed class Eye(SkinnedMeshRenderer meshRenderer) : Component
{
    /// <summary>The sine of the angle at which an iris has slid as far as it can.</summary>
    const float WidestGlance = 0.6f;

    /// <summary>For trying out materials; put on at the start.</summary>
    public Material? replacementShader;

    Material defaultShader = Material.Figure;

    public void SetShader(Material shader) => meshRenderer.Material = shader;
    public void ResetShader() => SetShader(defaultShader);

    protected override LateOrder LateOrder => LateOrder.Interface;

    protected override void OnStart()
    {
        defaultShader = meshRenderer.Material;
        if (replacementShader != null) SetShader(replacementShader);
    }

    protected override void LateStep()
    {
        var glance = Vector3.Clamp(Vector3.Transform(Vector3.UnitZ, Place.LocalRotation) / WidestGlance, -Vector3.One, Vector3.One) * 100;
        meshRenderer.SetShapeWeight((int)FaceShape.GazeLeft, -glance.X);
        meshRenderer.SetShapeWeight((int)FaceShape.GazeUp, glance.Y);
    }
}
