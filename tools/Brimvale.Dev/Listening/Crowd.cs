using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>The test of a battle: can a sound be told from nine others and the music?</summary>
public sealed class Crowd(IReadOnlyList<(SoundPlan Plan, Clip Clip)> sounds, Clip music)
{
    static readonly int Window = Clip.Samples(0.17f), Before = Clip.Samples(0.035f);

    /// <summary>How far the sound stands above everything else in its best third octave, in dB, on average.</summary>
    public float Clearness(Clip target, int trials = 12)
    {
        var sum = 0f;
        var own = new Clip(Window);
        var from = LoudestStretch(target);
        own.Add(new Clip(target.Left[from..], target.Right[from..]), 1, Before);
        var bands = new Spectrum(own).Bands;
        for (var trial = 0; trial < trials; trial++)
        {
            var rest = new Spectrum(Others((uint)trial + 1)).Bands;
            sum += bands.Zip(rest, (a, b) => a.Hz is > 120 and < 9000 ? a.Level - b.Level : -99).Max();
        }
        return sum / trials;
    }

    /// <summary>Where it begins: warnings and casts swell.</summary>
    static int LoudestStretch(Clip clip) => Before * Enumerable.Range(0, Math.Max(1, (clip.Length - Window) / Before + 1))
        .MaxBy(step => clip.Left.Skip(step * Before).Take(Window).Sum(sample => sample * sample));

    /// <summary>Nine sounds that began within the last quarter second, or begin now, over the ducked music.</summary>
    Clip Others(uint seed)
    {
        var dice = new Dice(seed);
        var mix = new Clip(Window);
        var start = (int)(dice.Share() * (music.Length - Window));
        Clip.Add(music.Left.AsSpan(start, Window), mix.Left, Decibel.ToGain(-2));
        Clip.Add(music.Right.AsSpan(start, Window), mix.Right, Decibel.ToGain(-2));
        for (var i = 0; i < 9; i++)
        {
            var clip = sounds[(int)(dice.Share() * (sounds.Count - 0.01f))].Clip;
            var late = (int)(dice.Next() * Window * 1.2f);
            if (late >= 0) mix.Add(clip, 1, Math.Min(late, Window - 1));
            else if (-late < clip.Length) mix.Add(new Clip(clip.Left[-late..], clip.Right[-late..]));
        }
        return mix;
    }
}
