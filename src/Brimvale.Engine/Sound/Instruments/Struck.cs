using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Instruments;

/// <summary>One mode of a struck thing: its pitch and level against the ground tone, and how long it rings.</summary>
public readonly record struct Overtone(float Ratio, float Level, float Ring);

/// <summary>Bars and tines: a few ringing modes and the soft knock of the mallet.</summary>
public abstract class Struck : Instrument
{
    protected abstract ReadOnlySpan<Overtone> Overtones { get; }

    /// <summary>Seconds that the ground tone rings at 262 Hz; higher tones ring shorter.</summary>
    protected abstract float Ring { get; }

    /// <summary>How fast ringing shortens with pitch.</summary>
    protected virtual float Shortening => 0.7f;

    protected abstract float KnockHz { get; }
    protected abstract float KnockLevel { get; }

    float RingAt(float hz) => Math.Clamp(Ring * MathF.Pow(262 / hz, Shortening), 0.25f, Ring * 1.8f);

    public override float Length(in Tone tone) => RingAt(tone.Hz) * 0.85f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var dice = new Dice(tone.Seed);
        var ring = RingAt(tone.Hz);
        foreach (var overtone in Overtones)
        {
            // A harder stroke wakes the high modes more than the low ones.
            var bright = overtone.Ratio > 1.5f ? MathF.Pow(tone.Level, 0.9f) * 1.25f : 1;
            var hz = tone.Hz * overtone.Ratio;
            if (hz > 12000) continue;
            var mode = new Mode(hz, ring * overtone.Ring, dice.Around(overtone.Level * bright, 0.12f));
            var end = Math.Min(sound.Length, Clip.Samples(ring * overtone.Ring));
            for (var i = 0; i < end; i++) sound[i] += mode.Next();
        }
        Knock(tone, sound, ref dice);
        var gain = tone.Level * 0.5f;
        for (var i = 0; i < sound.Length; i++) sound[i] *= gain;
        Shape.SoftenEnds(sound, 0.001f, 0.03f);
    }

    void Knock(in Tone tone, Span<float> sound, ref Dice dice)
    {
        var filter = new Resonant(dice.Around(KnockHz, 0.08f), 1.2f);
        var decay = new Decay(0.035f);
        var end = Math.Min(sound.Length, Clip.Samples(0.05f));
        for (var i = 0; i < end; i++)
            sound[i] += filter.Band(dice.Next()) * decay.Next() * KnockLevel * (0.5f + tone.Level);
    }
}

public sealed class Marimba : Struck
{
    static readonly Overtone[] Bar = [new(1, 1, 1), new(3.98f, 0.32f, 0.3f), new(9.4f, 0.13f, 0.1f)];
    protected override ReadOnlySpan<Overtone> Overtones => Bar;
    protected override float Ring => 1.5f;
    protected override float KnockHz => 420;
    protected override float KnockLevel => 0.55f;
}

public sealed class Kalimba : Struck
{
    static readonly Overtone[] Tine =
        [new(1, 1, 1), new(2.01f, 0.16f, 0.5f), new(5.3f, 0.2f, 0.24f), new(8.7f, 0.08f, 0.1f)];
    protected override ReadOnlySpan<Overtone> Overtones => Tine;
    protected override float Ring => 2.6f;
    protected override float Shortening => 0.55f;
    protected override float KnockHz => 260;
    protected override float KnockLevel => 0.6f;
}

/// <summary>Small warm bell by frequency modulation: bright at the stroke, then almost a sine.</summary>
public sealed class Bell : Instrument
{
    static float Ring(float hz) => Math.Clamp(3.2f * MathF.Pow(523 / hz, 0.5f), 1, 4.5f);

    public override float Length(in Tone tone) => Ring(tone.Hz) * 0.85f;

    public override void Play(in Tone tone, Span<float> sound)
    {
        var low = new Fm(3.5f);
        var high = new Fm(1.4f);
        var step = tone.Hz / Clip.Rate;
        var ring = Ring(tone.Hz);
        var body = new Decay(ring);
        var shine = new Decay(ring * 0.35f);
        var strike = new Decay(ring * 0.16f);
        var index = 0.5f + 0.9f * tone.Level;
        for (var i = 0; i < sound.Length; i++)
        {
            var s = shine.Next();
            sound[i] = tone.Level * 0.4f * (body.Next() * low.Next(step, index * strike.Next())
                + 0.22f * s * high.Next(step * 2.003f, 0.6f * s));
        }
        Shape.SoftenEnds(sound, 0.001f, 0.05f);
    }
}
