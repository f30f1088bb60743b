namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// Plays one clip at a time. Changes are heard from the end of the frame; a clip that is still being made begins when it is ready.
/// </summary>
public sealed class Voice : Component
{
    Playhead? playhead;

    public AudioClip? Clip { get; set; }
    public MixerGroup? Group { get; set; }
    public bool Loop { get; set; }
    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    public float Pitch { get; set => field = Math.Max(value, 0); } = 1;

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; set => field = Math.Clamp(value, -1, 1); }

    public bool IsPaused { get; private set; }
    public bool IsPlaying => playhead is { HasEnded: false } && !IsPaused;

    /// <summary>The place in the clip that is playing.</summary>
    public float Seconds
    {
        get => playhead?.Seconds ?? 0;
        set => playhead?.Seconds = value;
    }

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null && IsRunning) FrameLoop.Use<SoundSystem>().Start(playhead = new Playhead(this, Clip));
    }

    public void Stop()
    {
        playhead?.Release();
        playhead = null;
        IsPaused = false;
    }

    public void Pause() => IsPaused = true;
    public void UnPause() => IsPaused = false;

    protected override void OnDisable() => Stop();
}
