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
    float phase = phase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step)
    {
        phase += step;
        if (phase >= 1) phase -= 1;
        return 2 * phase - 1 - Wave.Corner(phase, step);
    }
}

/// <summary>Band-limited pulse; a width of 0.5 is a square.</summary>
public struct Pulse(float phase, float width)
{
    float phase = phase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step)
    {
        phase += step;
        if (phase >= 1) phase -= 1;
        var fall = phase + 1 - width;
        if (fall >= 1) fall -= 1;
        return (phase < width ? 1f : -1f) + Wave.Corner(phase, step) - Wave.Corner(fall, step) - (2 * width - 1);
    }
}

/// <summary>Two-operator frequency modulation: bells, glass, spells.</summary>
public struct Fm(float ratio)
{
    float carrier, modulator;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float step, float index)
    {
        carrier += step;
        if (carrier >= 1) carrier -= 1;
        modulator += step * ratio;
        if (modulator >= 1) modulator -= MathF.Floor(modulator);
        return Wave.Sine(carrier + index * (1 / MathF.Tau) * Wave.Sine(modulator));
    }
}

/// <summary>A sine that rings down by itself: one mode of a struck bar, skin or body.</summary>
public struct Mode
{
    readonly double a, b;
    double y1, y2;

    /// <param name="ring">Seconds until it is 60 dB softer.</param>
    public Mode(float hz, float ring, float level)
    {
        var w = Math.Tau * hz / Clip.Rate;
        var r = Math.Pow(0.001, 1 / (Math.Max(ring, 0.002) * Clip.Rate));
        a = 2 * r * Math.Cos(w);
        b = -r * r;
        y1 = 0;
        y2 = hz < Clip.Rate * 0.45f ? -level * Math.Sin(w) / (r * r) : 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        var y = a * y1 + b * y2;
        y2 = y1;
        y1 = y;
        return (float)y;
    }
}
