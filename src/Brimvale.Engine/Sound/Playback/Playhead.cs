using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// One playing of a clip, as the sound card's thread sees it: it reads nothing of the game but what <see cref="Follow"/> copied.
/// </summary>
sealed class Playhead(Voice voice, AudioClip clip)
{
    const int NoSeek = -1;
    /// <summary>
    /// From one sample to the next: a tenth of a second from full level to nothing. Faster, a sound seems broken off, be it stopped or
    /// faded during a long frame.
    /// </summary>
    static readonly Vector2 SteepestFall = new(-10f / Clip.Rate / short.MaxValue);

    double position;
    int seek = NoSeek;
    Vector2 gain, wantedGain, filtered, filteredTwice;
    float pitch, smoothing;
    bool loop, paused, awaited;
    volatile bool followed, released, ended;

    public bool HasEnded => ended;

    public float Seconds
    {
        get => (float)((seek is var pending and not NoSeek ? pending : position) / Clip.Rate);
        set => seek = Clip.Samples(Math.Max(0, value));
    }

    /// <summary>It dies away: cutting it off would click.</summary>
    public void Release() => released = true;

    /// <param name="isHeard">Then a clip that is not made yet is made next.</param>
    public void Follow(bool isHeard)
    {
        if (released) return;
        if (isHeard && !awaited)
        {
            awaited = true;
            clip.Prepare(isAwaited: true);
        }
        var sides = Vector2.Min(new Vector2(1 - voice.Pan, 1 + voice.Pan), Vector2.One);
        var cutOff = voice.Group?.CutOff ?? Mixer.OpenFilter;
        wantedGain = sides * voice.Volume * (voice.Group?.Gain ?? 1) / short.MaxValue;
        smoothing = cutOff >= Mixer.OpenFilter ? 1 : 1 - MathF.Exp(-MathF.Tau * cutOff / Clip.Rate);
        pitch = voice.Pitch;
        loop = voice.Loop;
        paused = voice.IsPaused;
        if (!followed)
        {
            // A loop's end still rings at its beginning, and a resumed clip begins in the middle of a wave: at full level both would click.
            gain = loop || seek != NoSeek ? Vector2.Zero : wantedGain;
            followed = true;
        }
    }

    /// <summary>Time passes where nobody listens.</summary>
    public void Skip(float seconds)
    {
        if (Prepare() is { } samples && !paused) Advance(seconds * Clip.Rate * pitch, samples.Length / 2);
        if (released) ended = true;
    }

    /// <summary>Adds the next block. The level glides over it, so that fades made once a frame have no steps.</summary>
    public void AddTo(Span<Vector2> block)
    {
        var ending = released;
        var target = ending || paused ? Vector2.Zero : wantedGain;
        if (Prepare() is { } samples && !(paused && gain == Vector2.Zero))
        {
            var length = samples.Length / 2;
            var straight = (target - gain) / block.Length;
            var glide = Vector2.Max(straight, SteepestFall);
            for (var i = 0; i < block.Length && !ended; i++, gain += glide)
            {
                var at = (int)position;
                var next = at + 1 < length ? at + 1 : loop ? 0 : at;
                var sample = Vector2.Lerp(
                    new(samples[2 * at], samples[2 * at + 1]), new(samples[2 * next], samples[2 * next + 1]), (float)(position - at));
                filtered += (sample + new Vector2(Tiny.Level) - filtered) * smoothing;
                filteredTwice += (filtered - filteredTwice) * smoothing;
                block[i] += filteredTwice * gain;
                Advance(pitch, length);
            }
            if (glide != straight) return;
            gain = target;
        }
        if (ending) ended = true;
    }

    /// <summary>null: there is nothing to play, yet or any more.</summary>
    short[]? Prepare()
    {
        if (!followed || clip.Samples is not { } samples) return null;
        if (Interlocked.Exchange(ref seek, NoSeek) is var wanted and not NoSeek) position = wanted;
        Advance(0, samples.Length / 2);
        return ended ? null : samples;
    }

    void Advance(double frames, int length)
    {
        position += frames;
        if (position < length) return;
        if (loop && length > 0) position %= length;
        else ended = true;
    }
}
