namespace KYR;

// Fades, which neither nest nor begin during a pause.
public static partial class TimeScale
{
    static bool lerpStarted;

    public static void Set(float t) => Time.Scale = t;

    public static void StartLerp()
    {
        Demand(!lerpStarted, "Already lerping ");
        Demand(pauseCount == 0, "Can't lerp in pause ");
        lerpStarted = true;
        SaveTimeScale();
    }

    /// <summary>0 stops time, 1 is the scale from before the fade.</summary>
    public static void Lerp(float t)
    {
        Demand(lerpStarted, "Lerp not started ");
        Time.Scale = previousTimeScale * Math.Clamp(t, 0, 1);
    }

    public static void EndLerp()
    {
        Demand(lerpStarted, "Wasn't Lerping! ");
        lerpStarted = false;
        RestoreTimeScale();
    }

    static partial void ForgetFade() => lerpStarted = false;
}
