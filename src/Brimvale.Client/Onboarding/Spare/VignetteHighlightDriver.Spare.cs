namespace Brimvale.Client.Onboarding;

public partial class VignetteHighlightDriver
{
    /// <summary>The clear part of a circle, as a share of the window's width.</summary>
    float innerValueDistance = 0.25f;

    public void SetShapeCenter(float x, float y) => SetShapeCenter(new(x, y));

    /// <summary>The falloff keeps its width.</summary>
    public void SetCircleShapeRadius(float radius)
    {
        var falloff = outerValueDistance - innerValueDistance;
        innerValueDistance = MathF.Max(radius, 0);
        outerValueDistance = innerValueDistance + falloff;
    }
}
