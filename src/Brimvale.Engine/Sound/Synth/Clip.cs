using System.Runtime.InteropServices;

namespace Brimvale.Engine.Sound.Synth;

/// <summary>A piece of sound: two channels of samples at 48 kHz, full scale at 1.</summary>
public sealed class Clip(float[] left, float[] right)
{
    public const int Rate = 48000;

    public Clip(int length) : this(new float[length], new float[length]) { }

    public float[] Left { get; } = left;
    public float[] Right { get; } = right;
    public int Length => Left.Length;
    public float Seconds => (float)Length / Rate;

    public static int Samples(float seconds) => (int)MathF.Round(seconds * Rate);

    public float Peak()
    {
        var peak = 0f;
        for (var i = 0; i < Length; i++)
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(Left[i]), MathF.Abs(Right[i])));
        return peak;
    }

    public Clip Scale(float gain)
    {
        for (var i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
        return this;
    }

    public void Add(Clip other, float gain = 1, int at = 0)
    {
        var length = Math.Min(other.Length, Length - at);
        Add(other.Left.AsSpan(0, length), Left.AsSpan(at, length), gain);
        Add(other.Right.AsSpan(0, length), Right.AsSpan(at, length), gain);
    }

    /// <summary>As 16-bit samples, left and right in turn.</summary>
    public short[] ToInterleaved()
    {
        var samples = new short[2 * Length];
        var dice = new Dice(1);
        for (var i = 0; i < Length; i++) (samples[2 * i], samples[2 * i + 1]) = (Round(Left[i], ref dice), Round(Right[i], ref dice));
        return samples;
    }

    /// <summary>A dither of one step turns rounding errors into faint even noise.</summary>
    static short Round(float x, ref Dice dice) =>
        (short)MathF.Round(
            Math.Clamp(x * short.MaxValue + (x == 0 ? 0 : 0.5f * (dice.Next() + dice.Next())), short.MinValue, short.MaxValue));

    /// <summary>Adds one row of samples onto another, several at a time.</summary>
    public static void Add(ReadOnlySpan<float> from, Span<float> to, float gain)
    {
        var wideFrom = MemoryMarshal.Cast<float, Vector<float>>(from);
        var wideTo = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < wideTo.Length; i++) wideTo[i] += wideFrom[i] * gain;
        for (var i = wideTo.Length * Vector<float>.Count; i < to.Length; i++) to[i] += from[i] * gain;
    }
}
