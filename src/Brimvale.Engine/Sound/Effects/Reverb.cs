using System.Runtime.CompilerServices;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Effects;

/// <summary>
/// A small warm hall: the sound is smeared by all-passes, then runs through eight delay lines
/// that feed each other and lose their highs with every round.
/// </summary>
public sealed class Reverb
{
    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2903];
    private static readonly int[] Smears = [142, 379, 107, 277];

    private readonly Line[] _lines;
    private readonly Smear[] _left = [.. Smears.Select(n => new Smear(n))];
    private readonly Smear[] _right = [.. Smears.Select(n => new Smear(n + 23))];
    private readonly float[] _early = new float[2048];
    private readonly int _delay;
    private Slope _rumbleLeft = new(220), _rumbleRight = new(220);
    private int _time;

    /// <param name="seconds">Until it is 60 dB softer.</param>
    /// <param name="warmth">Where the highs begin to die, in Hz.</param>
    public Reverb(float seconds = 1.7f, float warmth = 5200, float delay = 0.018f)
    {
        _delay = Clip.Samples(delay);
        _lines = [.. Lengths.Select(n => new Line(n, MathF.Pow(0.001f, n / (seconds * Clip.Rate)), warmth))];
    }

    /// <summary>Adds the hall's answer to <paramref name="send"/> onto the output.</summary>
    public void Process(Clip send, Clip output, float gain = 1)
    {
        Span<float> taps = stackalloc float[8];
        for (var i = 0; i < send.Length; i++)
        {
            var (l, r) = Early(_rumbleLeft.High(send.Left[i]), _rumbleRight.High(send.Right[i]));
            foreach (var smear in _left) l = smear.Next(l);
            foreach (var smear in _right) r = smear.Next(r);

            var sum = 0f;
            for (var k = 0; k < 8; k++) sum += taps[k] = _lines[k].Read();
            sum *= 0.25f;
            for (var k = 0; k < 8; k++) _lines[k].Write(taps[k] - sum + ((k & 1) == 0 ? l : r));

            // The smeared sound itself is the near walls, the lines are the hall.
            output.Left[i] += gain * (0.3f * l + 0.5f * (taps[0] - taps[2] + taps[4] - taps[6]));
            output.Right[i] += gain * (0.3f * r + 0.5f * (taps[1] - taps[3] + taps[5] - taps[7]));
        }
    }

    private (float Left, float Right) Early(float left, float right)
    {
        // Left and right share one line in turn: both are short.
        _early[_time & 1023] = left;
        _early[1024 + (_time & 1023)] = right;
        var then = _time - _delay & 1023;
        _time++;
        return (_early[then], _early[1024 + then]);
    }

    private sealed class Line(int length, float keep, float warmth)
    {
        private readonly float[] _memory = new float[length];
        private Slope _dull = new(warmth);
        private int _at;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Read() => _dull.Low(_memory[_at]) * keep;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Write(float x)
        {
            _memory[_at] = x;
            if (++_at == _memory.Length) _at = 0;
        }
    }

    private sealed class Smear(int length)
    {
        private readonly float[] _memory = new float[length];
        private int _at;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Next(float x)
        {
            var old = _memory[_at];
            var y = old - 0.62f * x;
            _memory[_at] = x + 0.62f * y;
            if (++_at == _memory.Length) _at = 0;
            return y;
        }
    }
}
