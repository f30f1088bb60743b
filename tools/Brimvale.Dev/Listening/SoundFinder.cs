using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>Finds a known sound in a recording, whatever else plays at the same time.</summary>
public sealed class SoundFinder
{
    /// <summary>Every so many samples become one: what tells sounds apart lies low enough.</summary>
    const int Thinning = 6;
    const int Rate = Clip.Rate / Thinning, Block = 1 << 16, Longest = 2 * Rate;
    /// <summary>Other sounds are like this one only to a lesser degree, or only where they are much softer or louder.</summary>
    const float LeastLikeness = 0.45f, LeastGain = 0.65f, MostGain = 1.4f;

    const float Slope = 0.3f;

    readonly float[] recording;
    readonly double[] energy;
    readonly Complex[][] blocks;

    public SoundFinder(Clip clip)
    {
        recording = Thin(clip);
        energy = new double[recording.Length + 1];
        for (var i = 0; i < recording.Length; i++) energy[i + 1] = energy[i] + recording[i] * recording[i];
        blocks = new Complex[recording.Length / (Block - Longest) + 1][];
        Parallel.For(0, blocks.Length, i => blocks[i] = Transformed(recording.AsSpan(i * (Block - Longest))));
    }

    /// <summary>When it begins, in seconds, and how alike it is, up to 1. Its first two seconds are looked for.</summary>
    public IReadOnlyList<(float At, float Likeness)> Find(Clip sound)
    {
        var pattern = Thin(sound).AsSpan(0, Math.Min(Longest, sound.Length / Thinning)).ToArray();
        var size = Math.Sqrt(pattern.Sum(sample => sample * sample));
        var wanted = Transformed(pattern);
        var places = new List<(float At, float Likeness)>();
        var product = new Complex[Block];
        for (var i = 0; i < blocks.Length; i++)
        {
            for (var k = 0; k < Block; k++) product[k] = Complex.Conjugate(blocks[i][k]) * wanted[k];
            Spectrum.Transform(product);
            for (var k = 0; k < Block - Longest && i * (Block - Longest) + k + pattern.Length < recording.Length; k++)
            {
                var at = i * (Block - Longest) + k;
                var gain = product[k].Real / Block / (size * size);
                if (gain is < LeastGain or > MostGain) continue;
                var likeness = (float)(gain * size / Math.Sqrt(energy[at + pattern.Length] - energy[at]));
                if (likeness < LeastLikeness) continue;
                var second = (float)at / Rate;
                // The slopes of one peak are no further finds.
                if (places.Count == 0 || second - places[^1].At > Slope) places.Add((second, likeness));
                else if (likeness > places[^1].Likeness) places[^1] = (second, likeness);
            }
        }
        return places;
    }

    static Complex[] Transformed(ReadOnlySpan<float> samples)
    {
        var result = new Complex[Block];
        for (var i = 0; i < Math.Min(Block, samples.Length); i++) result[i] = samples[i];
        Spectrum.Transform(result);
        return result;
    }

    static float[] Thin(Clip clip)
    {
        var result = new float[clip.Length / Thinning];
        for (var i = 0; i < result.Length * Thinning; i++) result[i / Thinning] += (clip.Left[i] + clip.Right[i]) / 2 / Thinning;
        // Music is loud where it is low, and rewards are high.
        for (var i = result.Length - 1; i > 0; i--) result[i] -= result[i - 1];
        return result;
    }
}
