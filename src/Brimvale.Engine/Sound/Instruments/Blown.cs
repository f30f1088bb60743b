using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Instruments;

/// <summary>Wooden flute: a sine with a few soft harmonics, breath, and a vibrato that comes late.</summary>
public sealed class Flute : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 0.16f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var breath = new Resonant(tone.Hz * 2, 1.5f);
        var air = new Slope(2600);
        var attack = tone.Slurred ? 0.03f : 0.075f - 0.035f * tone.Level;
        var envelope = new Envelope(attack, 0.4f, 0.86f, tone.Seconds, 0.11f);
        var chiff = new Decay(tone.Slurred ? 0.02f : 0.12f);
        var glide = new Decay(tone.Slurred ? 0.045f : 0.14f);
        var from = tone.Slurred ? MathF.Log2(tone.FromHz / tone.Hz) : -0.03f;
        var shake = dice.Around(4.9f, 0.07f) / Clip.Rate;
        var wave = dice.Share();
        var phase = 0f;
        var step = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            var seconds = (float)i / Clip.Rate;
            var depth = Math.Clamp((seconds - 0.22f) * 2.2f, 0, 1);
            wave += shake;
            var vibrato = Wave.Sine(wave) * depth;
            if ((i & 15) == 0)
            {
                var bend = from * glide.Next() + vibrato * 0.0085f;
                for (var k = 1; k < 16; k++) glide.Next();
                step = tone.Hz / Clip.Rate * (1 + 0.6931f * bend * (1 + 0.3466f * bend));
            }
            phase += step;
            if (phase >= 1) phase -= 1;
            var x = Wave.Sine(phase);
            var square = 2 * x * x - 1;
            var e = envelope.Next() * (1 + 0.07f * vibrato);
            var strength = e * (0.45f + 0.55f * tone.Level);
            var noise = dice.Next();
            var wind = breath.Band(noise) * (0.09f + 0.5f * chiff.Next()) + air.Low(noise) * 0.012f;
            sound[i] = e * tone.Level * 0.42f
                * (x - 0.36f * strength * square + 0.24f * strength * strength * x * (1 - 2 * square)
                    + 0.11f * strength * strength * (2 * square * square - 1) + wind);
        }
        Shape.SoftenEnds(sound);
    }

    /// <summary>Takes away the constant that the even harmonics leave, and the rumble of breath.</summary>
    protected override void Filter(Span<float> side)
    {
        var filter = new Resonant(150);
        foreach (ref var x in side) x = filter.High(x);
    }
}

/// <summary>Horns in the low: saws behind a filter that opens with the breath.</summary>
public sealed class Brass : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 0.22f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var one = new Saw(dice.Share());
        var two = new Saw(dice.Share());
        var first = new Resonant(400, 0.8f);
        var second = new Resonant(400, 0.6f);
        var attack = tone.Slurred ? 0.04f : 0.095f - 0.05f * tone.Level;
        var envelope = new Envelope(attack, 0.5f, 0.78f, tone.Seconds, 0.16f);
        var scoop = new Decay(0.13f);
        var shake = dice.Around(4.6f, 0.1f) / Clip.Rate;
        var wave = dice.Share();
        var step = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            var e = envelope.Next();
            var s = scoop.Next();
            if ((i & 15) == 0)
            {
                wave += shake * 16;
                var depth = Math.Clamp((float)i / Clip.Rate - 0.35f, 0, 1) * 0.003f;
                step = tone.Hz / Clip.Rate * (1 - 0.014f * s + depth * Wave.Sine(wave));
                var open = 260 + tone.Hz * (1 + 9 * e * tone.Level);
                first.Tune(MathF.Min(open, 5200), 0.75f);
                second.Tune(MathF.Min(open * 1.5f, 7000), 0.6f);
            }
            var x = one.Next(step * 1.0012f) + two.Next(step * 0.9988f);
            sound[i] = Shape.Saturate(second.Low(first.Low(x)) * 0.75f) * e * tone.Level * 0.5f;
        }
        Shape.SoftenEnds(sound);
    }
}
