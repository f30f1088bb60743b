using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Instruments;

/// <param name="Hz">Ground tone.</param>
/// <param name="Ring">Seconds to 60 dB below.</param>
/// <param name="Fall">How far above its pitch a hard stroke starts, as a share.</param>
/// <param name="Slap">Level of the noise of the stroke, which lies around <paramref name="SlapHz"/>.</param>
/// <param name="Overtones">Level of the upper modes.</param>
public sealed record Skin(float Hz, float Ring, float Fall, float Slap, float SlapHz, float Overtones);

/// <summary>A drum under hand or mallet: modes of a membrane that fall a little in pitch, and a slap.</summary>
public sealed class HandDrum(Skin skin) : Instrument
{
    public static HandDrum Dum => new(new(88, 0.5f, 0.5f, 0.45f, 700, 0.45f));
    public static HandDrum Tek => new(new(330, 0.16f, 0.1f, 0.75f, 2100, 0.5f));
    public static HandDrum Tom => new(new(138, 0.45f, 0.35f, 0.35f, 900, 0.35f));
    public static HandDrum Great => new(new(62, 1.1f, 0.65f, 0.6f, 480, 0.65f));

    public override float Length(in Tone tone) => skin.Ring * 0.9f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var hz = dice.Around(skin.Hz, 0.015f);
        var ground = new Decay(skin.Ring);
        var upper = new Decay(skin.Ring * 0.45f);
        var fall = new Decay(0.09f);
        var slap = new Decay(0.03f + skin.Ring * 0.09f);
        var hand = new Resonant(dice.Around(skin.SlapHz, 0.06f), 0.8f);
        float phase = 0, bright = skin.Overtones * (0.4f + 0.8f * tone.Level);
        for (var i = 0; i < sound.Length; i++)
        {
            phase += hz * (1 + skin.Fall * tone.Level * fall.Next()) / Clip.Rate;
            var u = upper.Next();
            var s = slap.Next();
            var x = ground.Next() * Wave.Sine(phase);
            if (u > 0.002f)
                x += u * bright * (Wave.Sine(1.594f * phase) + 0.6f * Wave.Sine(2.136f * phase) + 0.4f * Wave.Sine(2.653f * phase));
            if (s > 0.001f) x += s * skin.Slap * (0.3f + tone.Level) * 1.6f * hand.Band(dice.Next());
            // Driven a little: the harmonics carry the drum over small speakers.
            sound[i] = Shape.Saturate(1.7f * x) * tone.Level * 0.6f;
        }
        Shape.SoftenEnds(sound, 0.0006f, 0.03f);
    }
}

/// <summary>Seeds in a gourd: a swish of many small grains.</summary>
public sealed class Shaker : Instrument
{
    public override float Length(in Tone tone) => 0.13f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var shell = new Resonant(dice.Around(4700, 0.05f), 1.1f);
        var top = new Slope(7500);
        var swish = 0.018f + 0.012f * (1 - tone.Level);
        var grain = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            var t = (float)i / Clip.Rate;
            var e = t < swish ? t / swish : MathF.Exp((swish - t) * 48);
            if (dice.Share() < 0.09f) grain = dice.Next();
            grain *= 0.86f;
            sound[i] = top.Low(shell.Band(grain + 0.1f * dice.Next())) * e * e * tone.Level * 0.6f;
        }
        Shape.SoftenEnds(sound, 0.001f, 0.01f);
    }
}

/// <summary>Hollow wood.</summary>
public sealed class Block : Instrument
{
    public override float Length(in Tone tone) => 0.16f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var hz = dice.Around(tone.Hz > 0 ? tone.Hz : 620, 0.01f);
        var low = new Mode(hz, 0.12f, 1);
        var high = new Mode(hz * 1.52f, 0.06f, 0.4f * tone.Level);
        for (var i = 0; i < sound.Length; i++) sound[i] = (low.Next() + high.Next()) * tone.Level * 0.5f;
        Shape.SoftenEnds(sound, 0.0012f, 0.02f);
    }
}

/// <summary>A soft cymbal rolled with mallets: swells through the note's length, then washes out.</summary>
public sealed class Wash : Instrument
{
    public override float Length(in Tone tone) => tone.Seconds + 1.6f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var low = new Resonant(1800, 0.7f);
        var high = new Resonant(5200, 0.8f);
        var swell = Clip.Samples(tone.Seconds);
        var after = new Decay(1.7f);
        for (var i = 0; i < sound.Length; i++)
        {
            var rise = (float)i / swell;
            var e = i < swell ? rise * rise * rise : after.Next();
            var noise = dice.Next();
            sound[i] = (low.Band(noise) * 0.5f + high.Band(noise) * (0.2f + 0.5f * e)) * e * tone.Level * 0.35f;
        }
        Shape.SoftenEnds(sound, 0.005f, 0.1f);
    }
}
