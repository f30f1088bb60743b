/*
 * Filters a stream one sample at a time; each output depends on the samples before it.
 * Coefficients are worked out from hertz and Clip.Rate when a filter is made or tuned, so a sample
 * costs only sums and products. Each struct holds its own history: keep one per stream, in a
 * writable field, since a copy would advance on its own.
 */
using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Sound.Synth;

/// <summary>Gentle filter of 6 dB per octave; <see cref="High"/> gives what <see cref="Low"/> takes away.</summary>
public struct Slope(float hz)
{
    /// <summary>
    /// The share of the gap to x that low closes per sample: 0 at 0 Hz, nearing 1 as hz grows.
    /// </summary>
    readonly float k = 1 - MathF.Exp(-MathF.Tau * hz / Clip.Rate);
    float low;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Low(float x) => low += k * (x - low) + Tiny.Level;

    /// <summary>
    /// Low moves the state on, so call one of the two per sample, not both.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float High(float x) => x - Low(x);
}

/// <summary>Filter of 12 dB per octave that may be retuned while it runs.</summary>
public struct Resonant
{
    float a1, a2, a3, k, s1, s2;

    public Resonant(float hz, float q = 0.707f) => Tune(hz, q);

    /// <summary>
    /// Leaves s1 and s2 alone, so the sound runs on through a retune. q must not be 0.
    /// </summary>
    public void Tune(float hz, float q = 0.707f)
    {
        // The tangent shoots up towards half the rate; the clamp holds g to about 6.3.
        var g = MathF.Tan(MathF.PI * Math.Clamp(hz, 10, Clip.Rate * 0.45f) / Clip.Rate);
        k = 1 / q;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Step(float x, out float low, out float band)
    {
        var v = x - s2;
        band = a1 * s1 + a2 * v;
        low = s2 + a2 * s1 + a3 * v;
        // Only now may the state move: band and low both need the old s1 and s2.
        s1 = 2 * band - s1 + Tiny.Level;
        s2 = 2 * low - s2;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Low(float x)
    {
        Step(x, out var low, out _);
        return low;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float High(float x)
    {
        Step(x, out var low, out var band);
        return x - k * band - low;
    }

    /// <summary>Band pass with a gain of 1 at its centre.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Band(float x)
    {
        Step(x, out _, out var band);
        return k * band;
    }
}

/// <summary>Tone control: lifts or lowers a region by decibels.</summary>
public struct Equaliser
{
    float b0, b1, b2, a1, a2, x1, x2, y1, y2;

    public static Equaliser Bell(float hz, float decibel, float q = 0.9f)
    {
        var (a, cos, alpha) = Common(hz, decibel, q);
        return Normal(1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a);
    }

    public static Equaliser HighShelf(float hz, float decibel)
    {
        var (a, cos, alpha) = Common(hz, decibel, 0.6f);
        var s = 2 * MathF.Sqrt(a) * alpha;
        return Normal(
            a * (a + 1 + (a - 1) * cos + s), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - s),
            a + 1 - (a - 1) * cos + s, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - s);
    }

    static (float A, float Cos, float Alpha) Common(float hz, float decibel, float q)
    {
        var w = MathF.Tau * hz / Clip.Rate;
        // A is the square root of the gain: 6 dB give 1.41, and a gain of 2 at the bell's centre
        // or at the top of the shelf.
        return (MathF.Pow(10, decibel / 40), MathF.Cos(w), MathF.Sin(w) / (2 * q));
    }

    static Equaliser Normal(float b0, float b1, float b2, float a0, float a1, float a2) =>
        new() { b0 = b0 / a0, b1 = b1 / a0, b2 = b2 / a0, a1 = a1 / a0, a2 = a2 / a0 };

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float x)
    {
        var y = Tiny.Level + b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        // Oldest first, or x1 would be lost before x2 has it.
        x2 = x1;
        x1 = x;
        y2 = y1;
        y1 = y;
        return y;
    }
}
