using Brimvale.Art.Figures;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>An eyeball. It is flat, so this node turns in its place, and the iris slides to match. The head's lids shut it.</summary>
public sealed class Eye(SkinnedMeshRenderer meshRenderer, SkinnedMeshRenderer head) : Component
{
    /// <summary>The sine of the angle at which an iris has slid as far as it can.</summary>
    const float WidestGlance = 0.6f;

    static readonly int[] Lids = [(int)FaceShape.BlinkL, (int)FaceShape.BlinkR, (int)FaceShape.EyelidL, (int)FaceShape.EyelidR];

    /// <summary>For trying out materials; put on at the start.</summary>
    public Material? replacementShader;

    Material defaultShader = Material.Figure;

    public void SetShader(Material shader) => meshRenderer.Material = shader;
    public void ResetShader() => SetShader(defaultShader);

    protected override LateOrder LateOrder => LateOrder.Interface;

    protected override void OnStart()
    {
        defaultShader = meshRenderer.Material;
        if (replacementShader is not null) SetShader(replacementShader);
    }

    protected override void LateStep()
    {
        var glance = Vector3.Clamp(Vector3.Transform(Vector3.UnitZ, Place.LocalRotation) / WidestGlance, -Vector3.One, Vector3.One) * 100;
        meshRenderer.SetShapeWeight((int)FaceShape.GazeLeft, -glance.X);
        meshRenderer.SetShapeWeight((int)FaceShape.GazeUp, glance.Y);
        foreach (var lid in Lids) meshRenderer.SetShapeWeight(lid, head.GetShapeWeight(lid));
    }
}
