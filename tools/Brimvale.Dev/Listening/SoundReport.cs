using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <param name="Attack">Milliseconds until the sound first comes within 6 dB of its loudest moment.</param>
/// <param name="MainHz">The third octave that the ear notices most.</param>
/// <param name="Sharp">Level of 2 to 4 kHz against the main third octave, in dB.</param>
public sealed record SoundReport(float Seconds, float Lufs, float PeakDb, float Attack, float MainHz, float Sharp)
{
    public static SoundReport Of(Clip clip)
    {
        var bands = new Spectrum(clip).Bands.Select(b => (b.Hz, Level: Heard(b))).ToList();
        var main = bands.MaxBy(b => b.Level);
        return new SoundReport(clip.Seconds, Loudness.Momentary(clip), Decibel.FromGain(clip.Peak()), AttackOf(clip), main.Hz,
            bands.Where(b => b.Hz is > 1900 and < 4200).Max(b => b.Level) - main.Level);
    }

    /// <summary>Energy of the band, not density, with the ear's weakness for lows.</summary>
    static float Heard((float Hz, float Level) band) =>
        band.Level + 10 * MathF.Log10(band.Hz) - 10 * MathF.Log10(1 + MathF.Pow(200 / band.Hz, 3));

    static float AttackOf(Clip clip)
    {
        const int step = Clip.Rate / 500;
        var levels = new float[clip.Length / step + 1];
        for (var i = 0; i < clip.Length; i++) levels[i / step] += clip.Left[i] * clip.Left[i] + clip.Right[i] * clip.Right[i];
        var loud = levels.Max() / 4;
        return Array.FindIndex(levels, level => level >= loud) * 2;
    }
}
