namespace KYR.Online.DAT;

/// <summary>Frames a second, twice a second.</summary>
public sealed class FPSComputing
{
    const float UpdateInterval = 0.5f;

    float accum, timeleft = UpdateInterval;
    int frames;

    public int CurrentFps { get; private set; }

    /// <summary>Once a frame.</summary>
    public int Update()
    {
        // Game time stands still: there is nothing to measure.
        if (Time.Delta == 0) return CurrentFps;
        timeleft -= Time.Delta;
        accum += Time.Scale / Time.Delta;
        frames++;
        if (timeleft > 0) return CurrentFps;
        CurrentFps = (int)(accum / frames);
        timeleft = UpdateInterval;
        accum = 0;
        frames = 0;
        return CurrentFps;
    }
}

/// <summary>Makes records of the loading steps that <see cref="LoadingTimeManager"/> has measured since the last call.</summary>
public sealed class LoadingTimes
{
    readonly List<LoadingTimeBegin> begins = [];
    readonly List<LoadingTimeResult> results = [];
    int topBeginIdKnown = -1, topResultIdKnown = -1;

    public void GenerateEvents(EventSender sender)
    {
        if (LoadingTimeManager.Instance is not { } manager) return;
        manager.GetBeginList(begins, topBeginIdKnown);
        foreach (var begin in begins)
        {
            topBeginIdKnown = begin.Id;
            if (sender.PushNewEvent(DAT_EventType.begin_game_step) is { } made) made.game_step = begin.Name;
        }
        manager.GetResultList(results, topResultIdKnown);
        foreach (var result in results)
        {
            topResultIdKnown = result.Id;
            if (sender.PushNewEvent(DAT_EventType.end_game_step) is { } made)
            {
                made.game_step = result.Name;
                made.step_duration = result.DurationMs;
            }
        }
    }
}
