namespace Brimvale.Art.Figures.Motion;

/// <summary>A deed in three parts: winding up, holding for as long as a cast lasts, letting go.</summary>
/// <param name="Windup">Where the body gathers itself. It must tell from afar what is coming.</param>
/// <param name="Release">From the wind-up on; the first beat ends in the blow. The way back to rest is added.</param>
sealed record Gesture(Posture Windup, params Beat[] Release)
{
    /// <summary>What goes on during the hold, by the share of one round; without it the wind-up grows all through the cast.</summary>
    public Func<float, Posture>? Hold { get; init; }
    public float HoldSeconds { get; init; } = 0.5f;
    /// <summary>It goes on until the cast is over, and is only then let go. Any other lands its blow at that moment.</summary>
    public bool Lingers { get; init; }

    public Posture Holding(float phase) => Hold?.Invoke(phase) ?? Windup with
    {
        Rise = Windup.Rise - Wave.Pulse(phase) * 1.5f,
        Bow = Windup.Bow - Wave.Pulse(phase) * 3,
        Sway = Windup.Sway + Wave.Sin(phase * 2) * 1.2f,
        Right = Windup.Right with { Tilt = Windup.Right.Tilt - Wave.Pulse(phase) * 8, Lean = Windup.Right.Lean + Wave.Sin(phase * 2) * 3 },
    };
}

/// <summary>Waves that repeat with each whole number.</summary>
static class Wave
{
    public static float Sin(float phase) => MathF.Sin(phase * MathF.Tau);
    public static float Cos(float phase) => MathF.Cos(phase * MathF.Tau);
    /// <summary>From 0 up to 1 and back.</summary>
    public static float Pulse(float phase) => 0.5f - 0.5f * Cos(phase);
}
