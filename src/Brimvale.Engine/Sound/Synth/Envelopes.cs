using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Sound.Synth;

/// <summary>Added where a value dies away: numbers near zero slow a processor down a hundredfold.</summary>
static class Tiny
{
    public const float Level = 1e-20f;
}

/// <summary>Rises to 1, sinks to a held level, and fades after the note's end. All curves are soft.</summary>
public struct Envelope(float attack, float decay, float hold, float seconds, float release)
{
    readonly float rise = Reach(attack), sink = Reach(decay), fade = Reach(release);
    readonly int top = Clip.Samples(attack), end = Clip.Samples(seconds);
    float level;
    int time;

    /// <summary>The share of the way to go in each sample to be 99 % there after so many seconds.</summary>
    static float Reach(float seconds) => 1 - MathF.Exp(-4.6f / MathF.Max(1, seconds * Clip.Rate));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        if (time >= end) level += Tiny.Level - level * fade;
        else if (time < top) level += (1 - level) * rise;
        else level += (hold - level) * sink;
        time++;
        return level;
    }
}

/// <summary>Falls by itself from 1; 60 dB softer after the given seconds.</summary>
public struct Decay(float ring)
{
    readonly float keep = MathF.Pow(0.001f, 1 / (MathF.Max(ring, 0.001f) * Clip.Rate));
    float level = 1;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        var now = level;
        level = level * keep + Tiny.Level;
        return now;
    }
}

public static class Shape
{
    /// <summary>Soft saturation: near 1:1 when quiet, never beyond 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saturate(float x)
    {
        x = Math.Clamp(x, -3, 3);
        var s = x * x;
        return x * (27 + s) / (27 + 9 * s);
    }

    /// <summary>Takes the clicks off both ends.</summary>
    public static void SoftenEnds(Span<float> sound, float start = 0.0005f, float end = 0.01f)
    {
        var a = Math.Min(Clip.Samples(start), sound.Length / 2);
        var b = Math.Min(Clip.Samples(end), sound.Length / 2);
        for (var i = 0; i < a; i++) sound[i] *= (float)i / a;
        for (var i = 0; i < b; i++) sound[sound.Length - 1 - i] *= (float)i / b;
    }
}
