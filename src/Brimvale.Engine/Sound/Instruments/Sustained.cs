/*
 * Two bowed or sung timbres built from slightly detuned saws, shaped by resonant filters and an
 * envelope. Play renders one tone from its seed, refreshing pitch only once per 32 samples, while
 * Colour later widens the whole part with a chorus across both sides.
 */
using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Instruments;

/// <summary>A small string section: four players, each a little off in pitch and time.</summary>
public sealed class Strings : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 0.55f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        // All chance comes from the tone's seed in a fixed order, so an added or moved draw
        // changes every later one.
        var dice = new Dice(tone.Seed);
        var a = new Saw(dice.Share());
        var b = new Saw(dice.Share());
        var c = new Saw(dice.Share());
        var d = new Saw(dice.Share());
        // Harder playing speaks sooner, 0.42 s down to 0.12 s, but a short note caps it: 0.2 s at
        // level 0.5 gets 0.12 s, not 0.27 s.
        var attack = MathF.Min(0.42f - 0.3f * tone.Level, tone.Seconds * 0.6f);
        var envelope = new Envelope(attack, 0.8f, 0.85f, tone.Seconds, 0.45f);
        var filter = new Resonant(900, 0.65f);
        var shake = dice.Around(5.1f, 0.1f) / Clip.Rate;
        var wave = dice.Share();
        float step = 0, drift = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var e = envelope.Next();
            // True at sample 0 too, which sets the first step; the 32 below must match this mask
            // or the vibrato changes speed.
            if ((i & 31) == 0)
            {
                wave += shake * 32;
                drift += 0.03f * (dice.Next() * 0.0016f - drift);
                step = tone.Hz / Clip.Rate * (1 + drift + 0.0017f * Wave.Sine(wave));
                filter.Tune(MathF.Min(700 + tone.Hz * 2 + 4200 * tone.Level * e, 6500), 0.6f);
            }
            // The four ratios average almost exactly 1, so the section beats without going sharp
            // or flat.
            var x = a.Next(step * 1.0031f) + b.Next(step * 0.9971f) + c.Next(step * 1.0009f) + d.Next(step * 0.9990f);
            sound[i] = filter.Low(x) * e * tone.Level * 0.12f;
        }
        Shape.SoftenEnds(sound, 0.002f, 0.04f);
    }

    public override void Colour(Span<float> left, Span<float> right)
    {
        Chorus.Spread(left, right, 0.0065f, 0.0022f, 0.55f);
        base.Colour(left, right);
    }

    protected override void Filter(Span<float> side)
    {
        // Made anew per call, so left and right never share filter state.
        var filter = Equaliser.Bell(2800, -2, 0.7f);
        foreach (ref var x in side) x = filter.Next(x);
    }
}

/// <summary>Voices on "oh": saws through the three resonances of a mouth.</summary>
public sealed class Choir : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 0.6f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var a = new Saw(dice.Share());
        var b = new Saw(dice.Share());
        // Runs from 0.75 to 1.25, moving the throat from about 322 to 537 Hz; the teeth stay put.
        var open = 0.75f + 0.5f * tone.Level;
        var throat = new Resonant(dice.Around(430 * open, 0.04f), 3.2f);
        var mouth = new Resonant(dice.Around(820 * open, 0.04f), 4.5f);
        var teeth = new Resonant(2650, 5);
        var envelope = new Envelope(MathF.Min(0.3f - 0.12f * tone.Level, tone.Seconds * 0.6f), 1, 0.88f, tone.Seconds, 0.5f);
        var shake = dice.Around(5, 0.12f) / Clip.Rate;
        var wave = dice.Share();
        var step = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            if ((i & 31) == 0)
            {
                wave += shake * 32;
                step = tone.Hz / Clip.Rate * (1 + 0.0035f * Wave.Sine(wave));
            }
            var x = a.Next(step * 1.0025f) + b.Next(step * 0.9975f);
            var voice = throat.Band(x) + 0.55f * mouth.Band(x) + 0.1f * teeth.Band(x);
            sound[i] = voice * envelope.Next() * tone.Level * 0.4f;
        }
        Shape.SoftenEnds(sound, 0.002f, 0.04f);
    }

    /// <summary>
    /// Skips the base, so a Filter override here would not run.
    /// </summary>
    public override void Colour(Span<float> left, Span<float> right) =>
        Chorus.Spread(left, right, 0.011f, 0.003f, 0.6f);
}
