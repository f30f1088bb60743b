using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Instruments;
using Brimvale.Engine.Sound.Score;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Sketches;

/// <summary>A short sound built from layers. Every layer says when it starts, how long it lasts and how loud it is.</summary>
public sealed class Sketch(Variation variation)
{
    /// <summary>A sound is over sooner than a bell would be: notes and the hall ring on for so long.</summary>
    const float RingSeconds = 0.7f;

    Clip clip = new(Clip.Samples(0.5f));
    Dice dice = new(variation.Seed);

    /// <summary>Counted from 0.</summary>
    public int Version => variation.Index;

    /// <summary>From 0 to 1; another row of numbers for each version.</summary>
    public float Chance() => dice.Share();

    /// <summary>Noise in a band that moves: swings, gusts, flames. It is loudest at <paramref name="peak"/> of its length.</summary>
    public Sketch Wind(float at, float length, float fromHz, float toHz, float level, float q = 1.2f, float peak = 0.25f, float pan = 0)
    {
        // Two filters in a row: one alone leaves a hiss that hides other sounds.
        var first = new Resonant(fromHz, q);
        var second = new Resonant(fromHz, q);
        return Layer(at, length, level, pan, sound =>
        {
            for (var i = 0; i < sound.Length; i++)
            {
                var t = (float)i / sound.Length;
                if ((i & 15) == 0)
                {
                    var hz = Glide(fromHz, toHz, t) * variation.Pitch;
                    first.Tune(hz, q);
                    second.Tune(hz * 1.1f, q);
                }
                sound[i] = 2.4f * second.Band(first.Band(dice.Next())) * Swell(t, peak);
            }
        });
    }

    /// <summary>A sine that slides and dies away; the start of every thump, chirp and pop.</summary>
    /// <param name="bend">Above 1 the slide is over sooner.</param>
    public Sketch Slide(float at, float length, float fromHz, float toHz, float level, float bend = 3, float drive = 1, float pan = 0)
    {
        return Layer(at, length, level, pan, sound =>
        {
            var decay = new Decay(length * 1.1f);
            var phase = 0f;
            for (var i = 0; i < sound.Length; i++)
            {
                var t = 1 - MathF.Exp(-bend * i / sound.Length);
                phase += Glide(fromHz, toHz, t) * variation.Pitch / Clip.Rate;
                phase -= MathF.Floor(phase);
                sound[i] = Shape.Saturate(drive * Wave.Sine(phase) * decay.Next());
            }
        });
    }

    /// <summary>Struck metal, glass, wood: ringing modes over a ground tone.</summary>
    public Sketch Ring(float at, float hz, float ring, ReadOnlySpan<float> ratios, float level, float pan = 0)
    {
        var modes = new Mode[ratios.Length];
        for (var i = 0; i < modes.Length; i++)
            modes[i] = new Mode(dice.Around(hz * ratios[i], 0.004f) * variation.Pitch, ring / (1 + 0.6f * i), 1f / (1 + 0.7f * i));
        return Layer(at, ring * 0.8f, level, pan, sound =>
        {
            foreach (var mode in modes)
            {
                var m = mode;
                for (var i = 0; i < sound.Length; i++) sound[i] += m.Next() * 0.6f;
            }
        });
    }

    /// <summary>Many tiny clicks in a band: crackle, gravel, sparks, leaves.</summary>
    public Sketch Grains(float at, float length, float lowHz, float highHz, int count, float level, float ring = 0.012f)
    {
        for (var i = 0; i < count; i++)
        {
            var place = dice.Share();
            var mode = new Mode(lowHz * MathF.Pow(highHz / lowHz, dice.Share()) * variation.Pitch, ring, 1);
            Layer(at + length * place * place, ring, level * (0.3f + 0.7f * dice.Share()) * (1 - 0.7f * place), dice.Next() * 0.5f, sound =>
            {
                for (var k = 0; k < sound.Length; k++) sound[k] = mode.Next();
            });
        }
        return this;
    }

    /// <summary>A creature's voice: a rough tone through a mouth that opens and closes.</summary>
    /// <param name="mouth">Centre of the vowel in Hz: large beasts 350, small ones 1100.</param>
    public Sketch Voice(float at, float length, float fromHz, float toHz, float mouth, float level, float rough = 0.3f)
    {
        return Layer(at, length, level, 0, sound =>
        {
            var tone = new Pulse(0, 0.3f);
            var first = new Resonant(mouth, 3);
            var second = new Resonant(mouth * 2.3f, 4);
            var growl = 0f;
            for (var i = 0; i < sound.Length; i++)
            {
                var t = (float)i / sound.Length;
                growl += 0.004f * (dice.Next() - growl);
                if ((i & 15) == 0)
                {
                    var open = mouth * (0.75f + 0.6f * MathF.Sin(MathF.PI * MathF.Sqrt(t))) * MathF.Sqrt(variation.Pitch);
                    first.Tune(open, 3);
                    second.Tune(open * 2.3f, 4);
                }
                var x = tone.Next(Glide(fromHz, toHz, t) * variation.Pitch * (1 + rough * 4 * growl) / Clip.Rate)
                    + rough * dice.Next();
                sound[i] = Shape.Saturate(first.Band(x) * 1.6f + 0.5f * second.Band(x)) * Swell(t, 0.15f);
            }
        });
    }

    /// <summary>A warm tone with a wobble: magic that holds for a moment.</summary>
    public Sketch Hum(float at, float length, float hz, float level, float ratio = 2, float index = 1.2f,
        float wobble = 0, float peak = 0.2f, float pan = 0)
    {
        return Layer(at, length, level, pan, sound =>
        {
            var tone = new Fm(ratio);
            for (var i = 0; i < sound.Length; i++)
            {
                var t = (float)i / sound.Length;
                var shake = 1 + wobble * Wave.Sine(7.5f * i / Clip.Rate) * (1 - t);
                sound[i] = tone.Next(hz * shake / Clip.Rate, index * (1 - t)) * Swell(t, peak);
            }
        });
    }

    /// <summary>A tone that glides and flutters, ever faster: power that gathers, springs, sirens.</summary>
    /// <param name="flutter">Beats a second at the start; twice as many at the end.</param>
    /// <param name="ratio">Whole numbers sound warm, others uneasy.</param>
    public Sketch Sweep(float at, float length, float fromHz, float toHz, float level, float flutter = 0,
        float ratio = 2, float peak = 0.85f)
    {
        return Layer(at, length, level, 0, sound =>
        {
            var tone = new Fm(ratio);
            var beat = 0f;
            for (var i = 0; i < sound.Length; i++)
            {
                var t = (float)i / sound.Length;
                beat = (beat + flutter * (1 + t) / Clip.Rate) % 1;
                var hz = Glide(fromHz, toHz, t) * variation.Pitch;
                sound[i] = tone.Next(hz / Clip.Rate, 0.5f + t) * Swell(t, peak) * (0.6f + 0.4f * Wave.Sine(beat));
            }
        });
    }

    /// <summary>Notes of an instrument, such as "D5 A5 D6", one after the other.</summary>
    public Sketch Play(string instrument, string notes, float at, float gap, float level, float length = 0.25f, float pan = 0)
    {
        var player = Instrument.Named(instrument);
        foreach (var name in notes.Split(' '))
        {
            var tone = new Tone(Pitch.ToHz(Pitch.Read(name)), length, 0.75f, Dice.Mix(variation.Seed, (uint)(at * 1000)));
            var whole = new float[Clip.Samples(player.Length(tone))];
            player.Play(tone, whole);
            Layer(at, MathF.Min(player.Length(tone), length + RingSeconds), level * 1.6f, pan, sound =>
            {
                whole.AsSpan(0, sound.Length).CopyTo(sound);
                if (sound.Length < whole.Length) Shape.SoftenEnds(sound, 0.0004f, RingSeconds);
            });
            at += gap * variation.Pace;
            pan = -pan;
        }
        return this;
    }

    /// <summary>Sends all layers so far to a small hall.</summary>
    public Sketch Hall(float share)
    {
        MakeRoom(clip.Length + Clip.Samples(RingSeconds));
        var send = new Clip(clip.Length);
        send.Add(clip, share);
        new Reverb(0.9f, 4500, 0.006f).Process(send, clip);
        return this;
    }

    /// <summary>Brings the sound to the loudness of its class and cuts off the silence at its end.</summary>
    /// <param name="peak">Highest sample in dB.</param>
    public Clip Finish(float lufs, float peak)
    {
        var left = new Resonant(45);
        var right = new Resonant(45);
        for (var i = 0; i < this.clip.Length; i++)
        {
            this.clip.Left[i] = left.High(this.clip.Left[i]);
            this.clip.Right[i] = right.High(this.clip.Right[i]);
        }
        var quiet = this.clip.Peak() * 0.006f;
        var end = this.clip.Length;
        while (end > 480 && MathF.Max(MathF.Abs(this.clip.Left[end - 1]), MathF.Abs(this.clip.Right[end - 1])) < quiet) end--;
        var clip = new Clip(this.clip.Left[..end], this.clip.Right[..end]);
        Shape.SoftenEnds(clip.Left, 0.0005f, 0.03f);
        Shape.SoftenEnds(clip.Right, 0.0005f, 0.03f);
        // Up to 3 dB of a peak may be rounded off; beyond that the whole sound is made softer.
        var ceiling = Decibel.ToGain(peak);
        clip.Scale(MathF.Min(Decibel.ToGain(lufs - Loudness.Momentary(clip)), 1.41f * ceiling / clip.Peak()));
        Mastering.Limit(clip, ceiling);
        return clip;
    }

    delegate void Fill(Span<float> sound);

    Sketch Layer(float at, float length, float level, float pan, Fill fill)
    {
        var start = Clip.Samples(at * variation.Pace);
        var sound = new float[Clip.Samples(length)];
        fill(sound);
        Shape.SoftenEnds(sound, 0.0004f, MathF.Min(0.02f, length * 0.2f));
        MakeRoom(start + sound.Length);
        Clip.Add(sound, clip.Left.AsSpan(start, sound.Length), level * MathF.Min(1, 1 - pan));
        Clip.Add(sound, clip.Right.AsSpan(start, sound.Length), level * MathF.Min(1, 1 + pan));
        return this;
    }

    void MakeRoom(int length)
    {
        if (length <= clip.Length) return;
        var longer = new Clip(length + length / 4);
        longer.Add(clip);
        clip = longer;
    }

    static float Glide(float from, float to, float t) => from * MathF.Pow(to / from, t);

    /// <summary>Up to 1 at the peak, then softly down.</summary>
    static float Swell(float t, float peak)
    {
        if (t < peak) return MathF.Sin(MathF.PI / 2 * t / peak);
        var fall = 1 - (t - peak) / (1 - peak);
        return fall * fall;
    }
}
