namespace Brimvale.Client.Onboarding;

public enum VignetteHighlightDepth { Under3D, Above3D, AboveEverything }

public enum HighlightShape { Circle, Box }

/// <summary>Dims the picture around one region, to draw the eye there. Places and sizes are shares of the window.</summary>
public partial class VignetteHighlightDriver : Component
{
    readonly Canvas canvas = new("Vignette") { CoversWindow = true, Touchable = false };
    readonly Cutout vignette = new(Cutout.RoundSpotlight);

    /// <summary>Where a circle's falloff ends, as a share of the window's width.</summary>
    float outerValueDistance = 0.4f;

    // No canvas lies behind the scene: the first two both dim it, and leave the interface bright.
    public int depthUnder3D { get; init; } = -2000;
    public int depthAbove3D { get; init; } = -1000;
    public int depthAboveEverything { get; init; } = 1000;

    public bool effectIsActive { get; private set; } = true;
    public VignetteHighlightDepth currentVignetteHighlightDepth { get; private set; }
    public HighlightShape currentHighlightShape { get; private set; }
    public Vector2 currentShapeCenter { get; private set; } = new(0.5f);
    public Vector2 currentBoxSize { get; private set; } = new(0.25f);

    /// <summary>The brightness of what is dimmed.</summary>
    public float intensity { get; private set; } = 0.45f;

    public void SetEffectActive(bool active) => canvas.Enabled = effectIsActive = active;

    public void SetDepth(VignetteHighlightDepth depth) => canvas.Order = GetDepthFromEnum(currentVignetteHighlightDepth = depth);

    public virtual int GetDepthFromEnum(VignetteHighlightDepth depth) => depth switch
    {
        VignetteHighlightDepth.Under3D => depthUnder3D,
        VignetteHighlightDepth.Above3D => depthAbove3D,
        VignetteHighlightDepth.AboveEverything => depthAboveEverything,
        _ => 0,
    };

    public void SetHighlightShape(HighlightShape shape)
    {
        currentHighlightShape = shape;
        vignette.Edge = shape == HighlightShape.Box ? Cutout.Spotlight : Cutout.RoundSpotlight;
    }

    public void SetShapeCenter(Vector2 center) => currentShapeCenter = center;
    public void SetBoxShapeSize(Vector2 size) => currentBoxSize = size;

    public void SetIntensity(float value) => vignette.Color = Theme.Ink.WithAlpha(1 - (intensity = Math.Clamp(value, 0, 1)));

    public void ForceRefresh()
    {
        SetEffectActive(effectIsActive);
        SetDepth(currentVignetteHighlightDepth);
        SetHighlightShape(currentHighlightShape);
        SetIntensity(intensity);
    }

    protected override void OnCreate() => Node.Add(canvas).Add(vignette);

    protected override void OnEnable() => ForceRefresh();

    protected override void LateStep()
    {
        var window = UiScale.Window.Size;
        // A box without a size leaves nothing clear, not even the falloff.
        var clear = currentHighlightShape != HighlightShape.Box ? new Vector2(2 * outerValueDistance * window.X)
            : currentBoxSize == default ? default
            : currentBoxSize * window + new Vector2(2 * Cutout.Falloff);
        vignette.Hole = new(currentShapeCenter * window - clear / 2, clear);
    }
}
