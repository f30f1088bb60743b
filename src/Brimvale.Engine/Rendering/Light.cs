using System.Numerics;

namespace Brimvale.Engine.Rendering;

/// <summary>The mood of an arena. Light values are linear, colours given as painted (sRGB) are squared on upload.</summary>
public sealed record Light
{
    public Vector3 SunDirection = Vector3.Normalize(new(0.55f, 0.95f, 0.35f));
    public Vector3 Sun = new(1.16f, 0.95f, 0.62f);
    public Vector3 Sky = new(0.24f, 0.33f, 0.46f);
    public Vector3 Ground = new(0.15f, 0.14f, 0.12f);
    public Vector3 Rim = new(0.85f, 1.00f, 0.95f);
    public Vector3 Fog = new(0.749f, 0.890f, 0.816f);
    public Vector3 FogTowardsSun = new(1, 0.914f, 0.690f);
    public Vector3 Earth = new(0.725f, 0.541f, 0.337f);
    /// <summary>How much the canopy breaks the sunlight away from the middle of the arena.</summary>
    public float Dapples = 0.75f;
    public float FogStart = 12, FogEnd = 46;
}
