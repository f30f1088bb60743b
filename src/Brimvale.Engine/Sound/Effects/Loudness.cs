using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Effects;

/// <summary>Loudness as ITU-R BS.1770-4 defines it, in LUFS.</summary>
public static class Loudness
{
    const int Step = Clip.Rate / 10;

    /// <summary>The standard's ear filter at 48 kHz: a lift of the highs, then a cut of the lows.</summary>
    struct Ear
    {
        double a1, a2, b1, b2;

        public double Next(double x)
        {
            var u = x + 1.69065929318241 * a1 - 0.73248077421585 * a2;
            var y = 1.53512485958697 * u - 2.69169618940638 * a1 + 1.19839281085285 * a2;
            a2 = a1;
            a1 = u;
            var v = y + 1.99004745483398 * b1 - 0.99007225036621 * b2;
            var z = v - 2 * b1 + b2;
            b2 = b1;
            b1 = v;
            return z;
        }
    }

    /// <summary>Loudness of the whole, with pauses and very soft passages left out.</summary>
    public static float Integrated(Clip clip)
    {
        var steps = Energies(clip.Left, clip.Right);
        var blocks = new List<double>();
        for (var i = 0; i + 4 <= steps.Length; i++) blocks.Add((steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) / 4);
        return Gated(blocks);
    }

    /// <summary>The loudest 400 ms: the figure for a short sound.</summary>
    public static float Momentary(Clip clip)
    {
        var padded = new Clip(clip.Length + 8 * Step);
        padded.Add(clip, 1, 4 * Step);
        var steps = Energies(padded.Left, padded.Right);
        var most = 0.0;
        for (var i = 0; i + 4 <= steps.Length; i++) most = Math.Max(most, (steps[i] + steps[i + 1] + steps[i + 2] + steps[i + 3]) / 4);
        return ToLufs(most);
    }

    /// <summary>A quick estimate from some forty half seconds that are not silent, to balance the parts of a mix.</summary>
    public static float Sampled(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        var blocks = new List<double>();
        const int length = Clip.Rate / 2, settle = Clip.Rate / 50;
        var sounding = new List<int>();
        for (var at = 0; at + length <= left.Length; at += length)
            if (left.Slice(at, length).ContainsAnyExceptInRange(-1e-5f, 1e-5f)) sounding.Add(at);
        for (var k = 0; k < sounding.Count; k += 1 + sounding.Count / 40)
        {
            var at = sounding[k];
            Ear a = default, b = default;
            var sum = 0.0;
            for (var i = 0; i < length; i++)
            {
                var l = a.Next(left[at + i]);
                var r = b.Next(right[at + i]);
                if (i >= settle) sum += l * l + r * r;
            }
            blocks.Add(sum / (length - settle));
        }
        return Gated(blocks);
    }

    static float Gated(List<double> blocks)
    {
        var heard = blocks.Where(energy => ToLufs(energy) > -70).ToList();
        if (heard.Count == 0) return -90;
        var gate = ToLufs(heard.Average()) - 10;
        return ToLufs(heard.Where(energy => ToLufs(energy) > gate).Average());
    }

    static float ToLufs(double energy) => (float)(-0.691 + 10 * Math.Log10(energy + 1e-12));

    /// <summary>Mean energy of every 100 ms, both channels summed.</summary>
    static double[] Energies(float[] left, float[] right)
    {
        var result = new double[left.Length / Step];
        Ear a = default, b = default;
        for (var i = 0; i < result.Length; i++)
        {
            var sum = 0.0;
            for (var k = i * Step; k < (i + 1) * Step; k++)
            {
                var l = a.Next(left[k]);
                var r = b.Next(right[k]);
                sum += l * l + r * r;
            }
            result[i] = sum / Step;
        }
        return result;
    }
}
