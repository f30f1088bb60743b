using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Sound.Synth;

/// <summary>Gentle filter of 6 dB per octave; <see cref="High"/> gives what <see cref="Low"/> takes away.</summary>
public struct Slope(float hz)
{
    private readonly float _k = 1 - MathF.Exp(-MathF.Tau * hz / Clip.Rate);
    private float _low;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Low(float x) => _low += _k * (x - _low) + Tiny.Level;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float High(float x) => x - Low(x);
}

/// <summary>Filter of 12 dB per octave that may be retuned while it runs.</summary>
public struct Resonant
{
    private float _a1, _a2, _a3, _k, _s1, _s2;

    public Resonant(float hz, float q = 0.707f) => Tune(hz, q);

    public void Tune(float hz, float q = 0.707f)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(hz, 10, Clip.Rate * 0.45f) / Clip.Rate);
        _k = 1 / q;
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Step(float x, out float low, out float band)
    {
        var v = x - _s2;
        band = _a1 * _s1 + _a2 * v;
        low = _s2 + _a2 * _s1 + _a3 * v;
        _s1 = 2 * band - _s1 + Tiny.Level;
        _s2 = 2 * low - _s2;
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
        return x - _k * band - low;
    }

    /// <summary>Band pass with a gain of 1 at its centre.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Band(float x)
    {
        Step(x, out _, out var band);
        return _k * band;
    }
}

/// <summary>Tone control: lifts or lowers a region by decibels.</summary>
public struct Equaliser
{
    private float _b0, _b1, _b2, _a1, _a2, _x1, _x2, _y1, _y2;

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

    public static Equaliser LowShelf(float hz, float decibel)
    {
        var (a, cos, alpha) = Common(hz, decibel, 0.6f);
        var s = 2 * MathF.Sqrt(a) * alpha;
        return Normal(
            a * (a + 1 - (a - 1) * cos + s), 2 * a * (a - 1 - (a + 1) * cos), a * (a + 1 - (a - 1) * cos - s),
            a + 1 + (a - 1) * cos + s, -2 * (a - 1 + (a + 1) * cos), a + 1 + (a - 1) * cos - s);
    }

    private static (float A, float Cos, float Alpha) Common(float hz, float decibel, float q)
    {
        var w = MathF.Tau * hz / Clip.Rate;
        return (MathF.Pow(10, decibel / 40), MathF.Cos(w), MathF.Sin(w) / (2 * q));
    }

    private static Equaliser Normal(float b0, float b1, float b2, float a0, float a1, float a2) =>
        new() { _b0 = b0 / a0, _b1 = b1 / a0, _b2 = b2 / a0, _a1 = a1 / a0, _a2 = a2 / a0 };

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float x)
    {
        var y = Tiny.Level + _b0 * x + _b1 * _x1 + _b2 * _x2 - _a1 * _y1 - _a2 * _y2;
        _x2 = _x1;
        _x1 = x;
        _y2 = _y1;
        _y1 = y;
        return y;
    }
}
