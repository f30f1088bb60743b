using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>Average spectrum in third octaves.</summary>
public sealed class Spectrum
{
    const int Size = 8192;

    /// <summary>Centre in Hz and level in dB of each third octave, as density: pink noise falls by 3 dB an octave.</summary>
    public IReadOnlyList<(float Hz, float Level)> Bands { get; }

    public Spectrum(Clip clip)
    {
        var power = new double[Size / 2];
        var block = new Complex[Size];
        var hop = Math.Max(Size / 2, clip.Length / 400);
        for (var at = 0; at == 0 || at + Size <= clip.Length; at += hop)
        {
            for (var i = 0; i < Size; i++)
                block[i] = at + i < clip.Length
                    ? (clip.Left[at + i] + clip.Right[at + i]) * 0.5 * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Size))
                    : 0;
            Transform(block);
            for (var k = 0; k < power.Length; k++) power[k] += block[k].Magnitude * block[k].Magnitude;
        }
        var bands = new List<(float, float)>();
        for (var centre = 50f; centre < 16500; centre *= MathF.Pow(2, 1 / 3f))
        {
            var from = (int)(centre / 1.1225f * Size / Clip.Rate);
            var to = Math.Max(from + 1, (int)(centre * 1.1225f * Size / Clip.Rate));
            var sum = 0.0;
            for (var k = from; k < to; k++) sum += power[k];
            bands.Add((centre, (float)(10 * Math.Log10(sum / (to - from) + 1e-12))));
        }
        Bands = bands;
    }

    /// <summary>Fall in dB per octave between two frequencies, by least squares.</summary>
    public float Slope(float from = 60, float to = 10000)
    {
        var (slope, _) = Fit(from, to);
        return slope;
    }

    /// <summary>How far a region lies above the fitted line, in dB: positive in 2 to 4 kHz tires the ear.</summary>
    public float Bump(float from, float to)
    {
        var (slope, start) = Fit(60, 10000);
        return Bands.Where(b => b.Hz >= from && b.Hz <= to).Average(b => b.Level - start - slope * MathF.Log2(b.Hz));
    }

    (float Slope, float Start) Fit(float from, float to)
    {
        var points = Bands.Where(b => b.Hz >= from && b.Hz <= to).Select(b => (X: MathF.Log2(b.Hz), Y: b.Level)).ToList();
        var x = points.Average(p => p.X);
        var y = points.Average(p => p.Y);
        var slope = points.Sum(p => (p.X - x) * (p.Y - y)) / points.Sum(p => (p.X - x) * (p.X - x));
        return (slope, y - slope * x);
    }

    /// <summary>Fast Fourier transform in place; the length is a power of two.</summary>
    public static void Transform(Complex[] x)
    {
        var n = x.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            var bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (var length = 2; length <= n; length <<= 1)
        {
            var turn = Complex.FromPolarCoordinates(1, -Math.Tau / length);
            for (var i = 0; i < n; i += length)
            {
                var w = Complex.One;
                for (var k = 0; k < length / 2; k++)
                {
                    var a = x[i + k];
                    var b = x[i + k + length / 2] * w;
                    x[i + k] = a + b;
                    x[i + k + length / 2] = a - b;
                    w *= turn;
                }
            }
        }
    }
}
