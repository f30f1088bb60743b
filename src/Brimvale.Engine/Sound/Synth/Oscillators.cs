using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Sound.Synth;

public static class Wave
{
    /// <summary>Sine of a phase counted in turns; error below 1e-5.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sine(float turns)
    {
        var x = turns - MathF.Round(turns);
        if (x > 0.25f) x = 0.5f - x;
        else if (x < -0.25f) x = -0.5f - x;
        var r = x * MathF.Tau;
        var s = r * r;
        return r * (0.9999966f + s * (-0.16664824f + s * (0.00830629f + s * -0.00018363f)));
    }

    /// <summary>Rounds the corner of a jump so that it makes no harmonics above half the sample rate.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}

/// <summary>Band-limited sawtooth.</summary>
public struct Saw(float phase)
{
    private float _phase = phase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step)
    {
        _phase += step;
        if (_phase >= 1) _phase -= 1;
        return 2 * _phase - 1 - Wave.Corner(_phase, step);
    }
}

/// <summary>Band-limited pulse; a width of 0.5 is a square.</summary>
public struct Pulse(float phase, float width)
{
    private float _phase = phase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step)
    {
        _phase += step;
        if (_phase >= 1) _phase -= 1;
        var fall = _phase + 1 - width;
        if (fall >= 1) fall -= 1;
        return (_phase < width ? 1f : -1f) + Wave.Corner(_phase, step) - Wave.Corner(fall, step) - (2 * width - 1);
    }
}

/// <summary>Two-operator frequency modulation: bells, glass, spells.</summary>
public struct Fm(float ratio)
{
    private float _carrier, _modulator;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step, float index)
    {
        _carrier += step;
        if (_carrier >= 1) _carrier -= 1;
        _modulator += step * ratio;
        if (_modulator >= 1) _modulator -= MathF.Floor(_modulator);
        return Wave.Sine(_carrier + index * (1 / MathF.Tau) * Wave.Sine(_modulator));
    }
}

/// <summary>A sine that rings down by itself: one mode of a struck bar, skin or body.</summary>
public struct Mode
{
    private readonly double _a, _b;
    private double _y1, _y2;

    /// <param name="ring">Seconds until it is 60 dB softer.</param>
    public Mode(float hz, float ring, float level)
    {
        var w = Math.Tau * hz / Clip.Rate;
        var r = Math.Pow(0.001, 1 / (Math.Max(ring, 0.002) * Clip.Rate));
        _a = 2 * r * Math.Cos(w);
        _b = -r * r;
        _y1 = 0;
        _y2 = hz < Clip.Rate * 0.45f ? -level * Math.Sin(w) / (r * r) : 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        var y = _a * _y1 + _b * _y2;
        _y2 = _y1;
        _y1 = y;
        return (float)y;
    }
}
