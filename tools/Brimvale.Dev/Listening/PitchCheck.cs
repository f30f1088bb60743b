using Brimvale.Engine.Sound.Instruments;
using Brimvale.Engine.Sound.Score;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>Plays each note of a part alone and compares its pitch with the score.</summary>
public static class PitchCheck
{
    /// <returns>The error of each different note, in cents.</returns>
    public static List<float> Of(Part part)
    {
        var instrument = Instrument.Named(part.Instrument);
        var errors = new List<float>();
        foreach (var number in part.Notes.Select(note => note.Number).Where(number => number > 0).Distinct())
        {
            var tone = new Tone(Pitch.ToHz(number), 0.6f, 0.65f, (uint)number);
            var sound = new float[Clip.Samples(instrument.Length(tone))];
            instrument.Play(tone, sound);
            errors.Add(Error(sound, tone.Hz));
        }
        return errors;
    }

    /// <summary>Finds the period near the wanted one at which the wave best matches itself.</summary>
    static float Error(float[] sound, float hz)
    {
        var (best, most) = (0f, double.MinValue);
        for (var cents = -90f; cents <= 90; cents += 1)
        {
            // Six periods at once make the measure fine enough for high notes, and cannot be mistaken for five.
            var match = Match(sound, 6 * Clip.Rate / hz * MathF.Pow(2, -cents / 1200));
            if (match > most) (best, most) = (cents, match);
        }
        return best;
    }

    static double Match(float[] x, float lag)
    {
        var whole = (int)lag;
        var part = lag - whole;
        double sum = 0, a = 1e-9, b = 1e-9;
        for (var i = Clip.Samples(0.15f); i < Clip.Samples(0.35f) && i + whole + 1 < x.Length; i++)
        {
            var later = x[i + whole] * (1 - part) + x[i + whole + 1] * part;
            sum += x[i] * later;
            a += x[i] * x[i];
            b += later * later;
        }
        return sum / Math.Sqrt(a * b);
    }
}
