namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>What every shader knows about the view being drawn, in the order in which common.glsl names it.</summary>
sealed class FrameUniforms
{
    const float OutlineShareOfHeight = 2.2f / 1280, WidestOutline = 0.03f;
    /// <summary>In a small picture that share would be no line at all.</summary>
    const float LeastOutlinePixels = 1.4f;

    readonly Vector4[] values = new Vector4[25];

    public ReadOnlySpan<Vector4> Values => values;

    public void Describe(Camera camera, Lighting light, Vector3 tint, Vector2 pixels, in Matrix4x4 toSun, int shadowMapSize)
    {
        var finish = camera.PostProcessing;
        var sunHeading = Vector2.Normalize(new(light.SunDirection.X, light.SunDirection.Z));
        var view = camera.ViewProjection;
        var sky = light.Sky;
        ReadOnlySpan<Vector4> all =
        [
            view.X, view.Y, view.Z, view.W,
            toSun.X, toSun.Y, toSun.Z, toSun.W,
            new(light.SunDirection, Time.Now),
            new(camera.Place.Position, 2 * camera.HalfView.Y * Math.Max(OutlineShareOfHeight, LeastOutlinePixels / pixels.Y)),
            new(light.Sun * tint, WidestOutline),
            new(light.AmbientSky * tint, 1f / shadowMapSize),
            new(light.AmbientEquator * tint, light.Dapples),
            new(light.AmbientGround * tint, (float)light.FogMode),
            new(light.Fog * light.Fog * tint, light.FogStart),
            new(light.FogTowardsSun * light.FogTowardsSun * tint, light.FogEnd),
            new(light.Rim, light.FogDensity),
            new(light.Earth * light.Earth, light.Reflections),
            new(sunHeading, 2 / pixels.X, 2 / pixels.Y),
            new(finish.Vignette, finish.Contrast, finish.Saturation, finish.Glow),
            sky is null ? default : new(sky.Zenith * sky.Zenith * tint, 0),
            sky is null ? default : sky.Clouds * (sky.Clouds with { W = 1 }),
            new(camera.Place.Right * camera.HalfView.X, light.Limelight),
            new(camera.Place.Up * camera.HalfView.Y, 0),
            new(camera.Place.Forward
                - (camera.Place.Right * camera.LensShift.X + camera.Place.Up * camera.LensShift.Y) * 2 * camera.HalfView.Y, 0),
        ];
        all.CopyTo(values);
    }
}
