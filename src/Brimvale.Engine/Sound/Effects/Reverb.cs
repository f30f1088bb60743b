using System.Runtime.CompilerServices;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Effects;

/// <summary>
/// A small warm hall: the sound is smeared by all-passes, then runs through eight delay lines
/// that feed each other and lose their highs with every round.
/// </summary>
public sealed class Reverb
{
    static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2903];
    static readonly int[] Smears = [142, 379, 107, 277];

    readonly Line[] lines;
    readonly Smear[] left = [.. Smears.Select(n => new Smear(n))];
    readonly Smear[] right = [.. Smears.Select(n => new Smear(n + 23))];
    readonly float[] early = new float[2048];
    readonly int delay;
    Slope rumbleLeft = new(220), rumbleRight = new(220);
    int time;

    /// <param name="seconds">Until it is 60 dB softer.</param>
    /// <param name="warmth">Where the highs begin to die, in Hz.</param>
    public Reverb(float seconds = 1.7f, float warmth = 5200, float delay = 0.018f)
    {
        this.delay = Clip.Samples(delay);
        lines = [.. Lengths.Select(n => new Line(n, MathF.Pow(0.001f, n / (seconds * Clip.Rate)), warmth))];
    }

    /// <summary>Adds the hall's answer to <paramref name="send"/> onto the output.</summary>
    public void Process(Clip send, Clip output, float gain = 1)
    {
        Span<float> taps = stackalloc float[8];
        for (var i = 0; i < send.Length; i++)
        {
            var (l, r) = Early(rumbleLeft.High(send.Left[i]), rumbleRight.High(send.Right[i]));
            foreach (var smear in left) l = smear.Next(l);
            foreach (var smear in right) r = smear.Next(r);

            var sum = 0f;
            for (var k = 0; k < 8; k++) sum += taps[k] = lines[k].Read();
            sum *= 0.25f;
            for (var k = 0; k < 8; k++) lines[k].Write(taps[k] - sum + ((k & 1) == 0 ? l : r));

            // The smeared sound itself is the near walls, the lines are the hall.
            output.Left[i] += gain * (0.3f * l + 0.5f * (taps[0] - taps[2] + taps[4] - taps[6]));
            output.Right[i] += gain * (0.3f * r + 0.5f * (taps[1] - taps[3] + taps[5] - taps[7]));
        }
    }

    (float Left, float Right) Early(float left, float right)
    {
        // Left and right share one line in turn: both are short.
        early[time & 1023] = left;
        early[1024 + (time & 1023)] = right;
        var then = time - delay & 1023;
        time++;
        return (early[then], early[1024 + then]);
    }

    sealed class Line(int length, float keep, float warmth)
    {
        readonly float[] memory = new float[length];
        Slope dull = new(warmth);
        int at;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Read() => dull.Low(memory[at]) * keep;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Write(float x)
        {
            memory[at] = x;
            if (++at == memory.Length) at = 0;
        }
    }

    sealed class Smear(int length)
    {
        readonly float[] memory = new float[length];
        int at;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Next(float x)
        {
            var old = memory[at];
            var y = old - 0.62f * x;
            memory[at] = x + 0.62f * y;
            if (++at == memory.Length) at = 0;
            return y;
        }
    }
}
