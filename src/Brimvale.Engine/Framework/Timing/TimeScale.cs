namespace KYR;

/// <summary>Pauses that nest, on top of <see cref="Time.Scale"/>.</summary>
public static partial class TimeScale
{
    const float FineStep = 0.1f;

    static float previousTimeScale;

    static TimeScale() => FrameLoop.Resetting += () =>
    {
        pauseCount = 0;
        previousTimeScale = 1;
        ForgetFade();
    };

    public static int pauseCount { get; private set; }

    public static void Pause()
    {
        if (pauseCount++ > 0) return;
        SaveTimeScale();
        Time.Scale = 0;
    }

    public static void Play()
    {
        if (pauseCount > 0 && --pauseCount == 0) RestoreTimeScale();
    }

    public static void Force(float scale)
    {
        Demand(scale > 0, "scale should not be forced to 0, use Pause ");
        Time.Scale = scale;
    }

    public static void Reset()
    {
        pauseCount = 0;
        previousTimeScale = 1;
        Time.Scale = 1;
    }

    public static void SaveTimeScale() => previousTimeScale = Time.Scale > 0 ? Time.Scale : 1;
    public static void RestoreTimeScale() => Time.Scale = previousTimeScale > 0 ? previousTimeScale : 1;

    public static string ShowTimeScale() => $"SetTimeScale(x{Time.Scale:0.0})".InRed();

    /// <summary>No history is kept.</summary>
    public static string GetHistory() => "";

    [CheatFunction(CheatCategory.Time)]
    public static void SpeedUpTime() => Announce(() => Time.Scale += Time.Scale >= 1 ? 1 : FineStep);

    [CheatFunction(CheatCategory.Time)]
    public static void SlowDownTime() => Announce(() => Time.Scale -= Time.Scale > 1 ? 1 : Time.Scale > FineStep ? FineStep : 0);

    [CheatFunction(CheatCategory.Time, autoClose: true, CustomMenuDisplay = nameof(ShowTimeScale))]
    public static void SetTimeScale(float scale) => Time.Scale = Math.Max(scale, FineStep);

    [CheatFunction(CheatCategory.Time)]
    public static void PauseTime() => Announce(Pause);

    [CheatFunction(CheatCategory.Time)]
    public static void ResetTime() => Announce(Reset);

    [CheatFunction(CheatCategory.Time, autoClose: true)]
    public static void ShowTimeHistory() => CheatMessages.Append(GetHistory());

    static void Announce(Action change)
    {
        change();
        CheatMessages.Append(ShowTimeScale());
    }

    static void Demand(bool condition, string complaint)
    {
        if (!condition) throw new InvalidOperationException(complaint + GetHistory());
    }

    static partial void ForgetFade();
}
