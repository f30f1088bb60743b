using Brimvale.Engine.Rendering;

namespace BV;

public enum AmbientMode { Skybox = 0, Trilight = 1, Flat = 3, Custom = 4 }

/// <summary>A sun: the direction towards it, and its light.</summary>
public readonly record struct SunLight(Vector3 Direction, Vector3 Light);

/// <summary>A scene's light in parts, each of which can be applied by itself.</summary>
public sealed partial class ScriptableLightingSettings
{
    /// <summary>The sky, with all of a mood that has no field of its own here: rim light, dapples, the earth's colour.</summary>
    public Lighting? skybox;
    public SunLight? sun;

    public AmbientMode ambientMode = AmbientMode.Trilight;
    public Color ambientLight = Color.Grey;
    public Color ambientSkyColor = new(0.75f, 0.75f, 0.75f), ambientEquatorColor = Color.Grey,
        ambientGroundColor = new(0.25f, 0.25f, 0.25f);
    public float ambientIntensity = 1, reflectionIntensity = 1;

    public bool fog;
    public Color fogColor = Color.Grey;
    public FogMode fogMode = FogMode.Exponential;
    public float fogStartDistance = 100, fogEndDistance = 200, fogDensity = 1;

    public static ScriptableLightingSettings Of(Lighting lighting)
    {
        var settings = new ScriptableLightingSettings { sun = new(lighting.SunDirection, lighting.Sun) };
        settings.Read(lighting);
        return settings;
    }

    /// <summary>What loading an arena applies: all but the reflections.</summary>
    public void SetSceneLightingParameters()
    {
        SetEnvironmentParameters();
        SetEnvironmentLightingParameters();
        SetFogParameters();
    }

    public void SetEnvironmentParameters()
    {
        var now = Lighting.Current;
        var (direction, light) = sun ?? new(now.SunDirection, now.Sun);
        Lighting.Current = (skybox ?? now) with
        {
            SunDirection = direction,
            Sun = light,
            Reflections = now.Reflections,
            AmbientSky = now.AmbientSky,
            AmbientEquator = now.AmbientEquator,
            AmbientGround = now.AmbientGround,
            FogMode = now.FogMode,
            Fog = now.Fog,
            FogStart = now.FogStart,
            FogEnd = now.FogEnd,
            FogDensity = now.FogDensity,
        };
    }

    public void SetEnvironmentLightingParameters()
    {
        Vector3 Band(Color own) => (ambientMode == AmbientMode.Flat ? ambientLight : own).ToRgb() * ambientIntensity;
        Lighting.Current = Lighting.Current with
        {
            AmbientSky = Band(ambientSkyColor),
            AmbientEquator = Band(ambientEquatorColor),
            AmbientGround = Band(ambientGroundColor),
        };
    }

    public void SetEnvironmentReflectionsParameters() => Lighting.Current = Lighting.Current with { Reflections = reflectionIntensity };

    public void SetFogParameters() => Lighting.Current = Lighting.Current with
    {
        FogMode = fog ? fogMode : FogMode.None,
        Fog = fogColor.ToRgb(),
        FogStart = fogStartDistance,
        FogEnd = fogEndDistance,
        FogDensity = fogDensity,
    };

    void Read(Lighting light)
    {
        skybox = light;
        ambientMode = AmbientMode.Trilight;
        ambientIntensity = 1;
        reflectionIntensity = light.Reflections;
        ambientSkyColor = light.AmbientSky.ToColor();
        ambientEquatorColor = light.AmbientEquator.ToColor();
        ambientGroundColor = light.AmbientGround.ToColor();
        fog = light.FogMode != FogMode.None;
        fogMode = light.FogMode;
        fogColor = light.Fog.ToColor();
        fogStartDistance = light.FogStart;
        fogEndDistance = light.FogEnd;
        fogDensity = light.FogDensity;
    }
}
