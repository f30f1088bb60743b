namespace HUD;

/// <summary>A stretch of time in seconds, on whichever clock its start was read from.</summary>
readonly record struct Countdown(float Start, float Duration)
{
    public float SecondsLeft(float now) => MathF.Max(0, Start + Duration - now);

    public float ShareLeft(float now) => Duration > 0 ? MathF.Min(1, SecondsLeft(now) / Duration) : 0;
}
