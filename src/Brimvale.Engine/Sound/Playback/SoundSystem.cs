using System.Runtime.InteropServices;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// Mixes the voices on the sound card's own thread, so that a long frame never makes the music stutter.
/// Without a card the voices still run their course, in silence.
/// </summary>
public sealed class SoundSystem : FrameSystem
{
    /// <summary>Above this level the mix is bent rather than cut.</summary>
    const float Knee = 0.8f;

    /// <summary>Replaced and never changed: the sound card's thread must not wait for the game's.</summary>
    volatile Playhead[] playing = [];
    volatile bool isHeard;
    SoundCard? card;

    /// <summary>Somebody calls <see cref="Mix"/>: the sound card, or a recording.</summary>
    public bool IsHeard { get => isHeard; set => isHeard = value; }

    /// <summary>The sound card was asked for. It may come late, and something to play should be ready by then.</summary>
    public bool IsExpected { get; set; }

    /// <summary>If there is no sound card yet, that is no error.</summary>
    public void OpenDevice()
    {
        IsExpected = true;
        card ??= new SoundCard(this);
    }

    /// <summary>The next samples; X is left, Y right.</summary>
    public void Mix(Span<Vector2> block)
    {
        block.Clear();
        foreach (var playhead in playing) playhead.AddTo(block);
        foreach (ref var sample in MemoryMarshal.Cast<Vector2, float>(block))
            if (MathF.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (1 - Knee)), sample);
    }

    internal void Start(Playhead playhead) => playing = [.. playing, playhead];

    protected internal override void Layout()
    {
        if (Array.Exists(playing, static playhead => playhead.HasEnded))
            playing = Array.FindAll(playing, static playhead => !playhead.HasEnded);
        foreach (var playhead in playing) playhead.Follow(IsHeard);
    }

    protected internal override void HandleInput()
    {
        if (IsHeard) return;
        foreach (var playhead in playing) playhead.Skip(Time.RealDelta);
    }

    protected internal override void Shutdown() => card?.Dispose();
}
