namespace KYR.Online.DAT;

/// <summary>Whole seconds of play in this session and, with those before it, in all. A pause does not count.</summary>
public sealed class ActiveSessionTime
{
    int activeTimeStart, activeAccumulated;
    bool paused;

    public bool HasBeenStarted { get; private set; }

    static int Now => (int)Time.Now;

    public void Start(int lastSessionCumulatedTime)
    {
        activeTimeStart = Now;
        activeAccumulated = lastSessionCumulatedTime;
        HasBeenStarted = true;
    }

    /// <summary>A second pause in a row ends the first.</summary>
    public void Pause(bool pauseStatus)
    {
        if (!pauseStatus && !paused) return;
        if (paused) activeTimeStart = Now;
        else activeAccumulated += GetActiveTime();
        paused = !paused;
        EngineLog.Info(paused ? "Paused" : "Unpaused");
    }

    /// <summary>Since the start or the end of the last pause.</summary>
    public int GetActiveTime() => paused ? 0 : Now - activeTimeStart;

    public int GetAccumulatedTime() => activeAccumulated + GetActiveTime();
}
