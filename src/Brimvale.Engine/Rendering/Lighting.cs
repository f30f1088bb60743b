namespace Brimvale.Engine.Rendering;

public enum FogMode { None, Linear, Exponential, ExponentialSquared }

/// <summary>The mood of a scene. Lights are linear strengths and may exceed 1; fog, sky and earth are colours as painted.</summary>
public sealed record Lighting
{
    /// <summary>The first one's mood, as its sun, its ambient light and its fog turn into those of the other.</summary>
    public static Lighting Lerp(Lighting one, Lighting other, float t) => one with
    {
        Sun = Vector3.Lerp(one.Sun, other.Sun, t),
        AmbientSky = Vector3.Lerp(one.AmbientSky, other.AmbientSky, t),
        AmbientEquator = Vector3.Lerp(one.AmbientEquator, other.AmbientEquator, t),
        AmbientGround = Vector3.Lerp(one.AmbientGround, other.AmbientGround, t),
        Fog = Vector3.Lerp(one.Fog, other.Fog, t),
        FogTowardsSun = Vector3.Lerp(one.FogTowardsSun, other.FogTowardsSun, t),
        FogStart = float.Lerp(one.FogStart, other.FogStart, t),
        FogEnd = float.Lerp(one.FogEnd, other.FogEnd, t),
    };

    /// <summary>Of everything that stands on no <see cref="Stage"/> of its own.</summary>
    public static Lighting Current
    {
        get => FrameLoop.Use<RenderSystem>().Lighting;
        set => FrameLoop.Use<RenderSystem>().Lighting = value;
    }

    /// <summary>Towards the sun; never straight up.</summary>
    public Vector3 SunDirection { get; init => field = Vector3.Normalize(value); } = Vector3.Normalize(new(-0.55f, 0.95f, -0.35f));
    public Vector3 Sun { get; init; } = new(1.16f, 0.95f, 0.62f);

    public Vector3 AmbientSky { get; init; } = new(0.24f, 0.33f, 0.46f);
    public Vector3 AmbientEquator { get; init; } = new(0.21f, 0.24f, 0.29f);
    public Vector3 AmbientGround { get; init; } = new(0.15f, 0.14f, 0.12f);
    /// <summary>The light on the edges of figures.</summary>
    public Vector3 Rim { get; init; } = new(0.85f, 1.00f, 0.95f);
    /// <summary>Light from the camera that only figures take: in a dark place they must still be brighter than the floor.</summary>
    public float Limelight { get; init; }
    /// <summary>How strongly glossy figures mirror their surroundings.</summary>
    public float Reflections { get; init; } = 1;
    /// <summary>How much drifting shade breaks the sunlight away from the origin, 0 to 1.</summary>
    public float Dapples { get; init; }

    public FogMode FogMode { get; init; } = FogMode.Linear;
    public Vector3 Fog { get; init; } = new(0.69f, 0.75f, 0.75f);
    public Vector3 FogTowardsSun { get; init; } = new(0.80f, 0.80f, 0.72f);
    public float FogStart { get; init; } = 17;
    public float FogEnd { get; init; } = 74;
    /// <summary>Of the exponential modes, for each metre.</summary>
    public float FogDensity { get; init; } = 0.02f;

    /// <summary>null: whatever was drawn before shows, and a picture stays transparent.</summary>
    public Sky? Sky { get; init; } = new(new(0.38f, 0.46f, 0.54f));

    /// <summary>What <see cref="Shading.Ground"/> shows where its vertices' brush share is low.</summary>
    public Vector3 Earth { get; init; } = new(0.725f, 0.541f, 0.337f);
}

/// <summary>The sky rises from the fog's colour at the horizon to <paramref name="Zenith"/>.</summary>
/// <param name="Clouds">Their colour; W is how strongly they show.</param>
public sealed record Sky(Vector3 Zenith, Vector4 Clouds = default);

/// <summary>The finish of a camera's picture.</summary>
/// <param name="Vignette">How much the corners darken, 0 to 1.</param>
/// <param name="Contrast">How much steeper the middle tones become, 0 to 1.</param>
/// <param name="Glow">The halo round bright things; the light profile does without.</param>
public sealed record PostProcessing(float Vignette = 0.3f, float Contrast = 0.3f, float Saturation = 1.08f, float Glow = 0.3f)
{
    public static readonly PostProcessing None = new(0, 0, 1, 0);
}
