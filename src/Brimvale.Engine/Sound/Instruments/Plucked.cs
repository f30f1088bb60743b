using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Instruments;

/// <summary>Lute with double strings (Karplus-Strong: a burst of noise that runs round a tuned loop).</summary>
public sealed class Lute : Instrument
{
    const float PluckPoint = 0.17f;

    static float Ring(float hz) => Math.Clamp(3.4f * MathF.Pow(196 / hz, 0.6f), 0.8f, 4);

    public override float Length(in Tone tone) => MathF.Min(tone.Seconds + 0.35f, Ring(tone.Hz));

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var spread = MathF.Pow(2, 2.2f / 1200);
        String(tone.Hz / spread, tone.Level, sound, ref dice, 0);
        String(tone.Hz * spread, tone.Level * 0.7f, sound, ref dice, Clip.Samples(0.004f + 0.004f * dice.Share()));
        Damp(tone.Seconds, sound);
        Shape.SoftenEnds(sound, 0.0015f, 0.03f);
    }

    static void String(float hz, float level, Span<float> sound, ref Dice dice, int start)
    {
        // The loop's filter delays by its own share of a sample; the all-pass adds the rest of the period.
        var soft = 0.32f + 0.12f * (1 - level);
        var period = Clip.Rate / hz - soft;
        var length = (int)(period - 0.1f);
        var rest = period - length;
        var tune = (1 - rest) / (1 + rest);
        var keep = MathF.Pow(0.001f, 1 / (Ring(hz) * hz));

        Span<float> loop = stackalloc float[length];
        Excite(loop, level, ref dice);

        float before = 0, passIn = 0, passOut = 0;
        for (int i = start, at = 0; i < sound.Length; i++)
        {
            var now = loop[at];
            sound[i] += now * level;
            var damped = keep * ((1 - soft) * now + soft * before);
            before = now;
            passOut = tune * (damped - passOut) + passIn;
            passIn = damped;
            loop[at] = passOut;
            if (++at == length) at = 0;
        }
    }

    /// <summary>A finger's burst: softer when played softly, with the dip of the place where it plucks.</summary>
    static void Excite(Span<float> loop, float level, ref Dice dice)
    {
        Span<float> burst = stackalloc float[loop.Length];
        var finger = new Slope(800 + 2400 * level * level);
        var second = new Slope(1800 + 2800 * level);
        var sum = 0f;
        for (var i = 0; i < burst.Length; i++) sum += burst[i] = second.Low(finger.Low(dice.Next()));
        var energy = 0f;
        var shift = Math.Max(1, (int)(loop.Length * PluckPoint));
        for (var i = 0; i < loop.Length; i++)
        {
            loop[i] = burst[i] - burst[(i + shift) % loop.Length];
            energy += loop[i] * loop[i];
        }
        var gain = 0.3f / MathF.Sqrt(energy / loop.Length + 1e-9f);
        foreach (ref var x in loop) x *= gain;
    }

    static void Damp(float seconds, Span<float> sound)
    {
        var fade = new Decay(0.5f);
        for (var i = Clip.Samples(seconds); i < sound.Length; i++) sound[i] *= fade.Next();
    }

    /// <summary>The wooden body: two low resonances, and less of the wire's edge.</summary>
    protected override void Filter(Span<float> side)
    {
        var air = Equaliser.Bell(125, 3.5f, 1.6f);
        var top = Equaliser.Bell(270, 3, 1.4f);
        var edge = Equaliser.Bell(2900, -3, 0.8f);
        foreach (ref var x in side) x = edge.Next(top.Next(air.Next(x)));
    }
}

/// <summary>Round plucked bass: three harmonics, the upper ones short, and a finger's thud.</summary>
public sealed class Bass : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 0.12f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var step = tone.Hz / Clip.Rate;
        var body = new Decay(4.5f);
        var upper = new Decay(2.4f);
        var edge = new Decay(0.5f);
        var thud = new Resonant(310, 1);
        var envelope = new Envelope(0.006f, 0.3f, 0.85f, tone.Seconds, 0.09f);
        var phase = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            phase += step;
            if (phase >= 1) phase -= 1;
            var e = edge.Next();
            // Small speakers lose the ground tone: the ear finds it again from the harmonics above.
            var u = upper.Next();
            var (sine, cosine) = (Wave.Sine(phase), Wave.Sine(phase + 0.25f));
            var second = 2 * sine * cosine;
            var secondCosine = 1 - 2 * sine * sine;
            var third = sine * secondCosine + cosine * second;
            var fourth = 2 * second * secondCosine;
            var x = 0.8f * body.Next() * sine + 0.75f * u * second
                + tone.Level * ((0.35f * u + 0.4f * e) * third + (0.15f * u + 0.6f * e) * fourth);
            if (i < 2400) x += thud.Band(dice.Next()) * e * e * 0.8f;
            sound[i] = Shape.Saturate(x * 1.2f) * envelope.Next() * tone.Level * 0.6f;
        }
        Shape.SoftenEnds(sound);
    }
}
