using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Light that breathes while it is switched on. All glows breathe together.</summary>
public sealed class Glow(Picture picture) : Image(picture)
{
    public bool glowEnabled { get; private set; }
    public float glowIntensity { get; init; } = 0.5f;

    /// <summary>Radians a second.</summary>
    public float glowSpeed { get; init; } = 4;

    public void SetGlow(bool glowState)
    {
        glowEnabled = glowState;
        Step(0);
    }

    protected override void Step(float realSeconds) =>
        Tint = Tint.WithAlpha(glowEnabled ? glowIntensity * (MathF.Cos(Time.Now * glowSpeed) + 1) / 2 : 0);
}
