/*
 * Renders a song to a finished clip. Each part is played note by note into a scratch clip,
 * coloured, filtered and measured, then added at its own gain to the dry mix and, by its share of
 * hall, to the reverb's input. Once all parts are in, the reverb runs, the result is folded into a
 * loop or trimmed to its tail, and mastering comes last. Random choices are seeded from the song's
 * seed and the part's index.
 */
using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Instruments;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Score;

/// <summary>Plays a song: every part on its own, set to its loudness, then all in one hall.</summary>
public sealed class Performance
{
    /// <summary>Room before the first beat for notes that a human plays early.</summary>
    static readonly int Lead = Clip.Samples(0.05f);

    const float LeadLoudness = -23;

    readonly Song song;
    /// <summary>
    /// The song's length in samples, without the lead and the ringing after it.
    /// </summary>
    readonly int loop;
    /// <summary>
    /// All three have the same length. The part's clip is scratch space, cleared for each part.
    /// </summary>
    readonly Clip mix, send, part;

    Performance(Song song)
    {
        this.song = song;
        loop = Clip.Samples((float)song.Seconds);
        var length = Lead + loop + Clip.Samples(song.HallSeconds + 1.6f);
        mix = new Clip(length);
        send = new Clip(length);
        part = new Clip(length);
    }

    /// <param name="only">Plays this part alone, dry: for measurements.</param>
    public static Clip Render(Song song, string? only = null)
    {
        var performance = new Performance(song);
        // The index counts skipped parts too, so a part played alone gets the same seed as in the
        // full song.
        for (var i = 0; i < song.Parts.Count; i++)
            if (only is null || song.Parts[i].Name == only)
                performance.Play(song.Parts[i], (uint)i);
        if (only is null) new Reverb(song.HallSeconds).Process(performance.send, performance.mix);
        var clip = song.Loops ? performance.CloseLoop() : performance.RingOut();
        return Mastering.Finish(clip, song.Loudness, song.Air, song.Loops);
    }

    void Play(Part part, uint index)
    {
        Array.Clear(this.part.Left);
        Array.Clear(this.part.Right);
        var instrument = Instrument.Named(part.Instrument);
        var seed = Dice.Mix(song.Seed, index);
        var dice = new Dice(seed);
        var sound = new float[Clip.Rate];
        Note before = default;
        var together = 0;
        foreach (var note in part.Notes.OrderBy(note => note.Start).ThenBy(note => note.Number))
        {
            // Counts the notes struck with this one before it, lowest first: with a strum of 10,
            // three notes start 0, 10 and 20 ms late. A length of 0 means that there was no note
            // before.
            together = Math.Abs(note.Start - before.Start) < 0.01 && before.Length > 0 ? together + 1 : 0;
            var slurred = part.Legato && !note.Accent && before.Length > 0 && before.Number != note.Number
                && Math.Abs(before.Start + before.Length - note.Start) < 0.01;
            var late = part.Human * 0.001f * dice.Human() * (slurred ? 0.5f : 1) + together * part.Strum * 0.001f;
            var start = song.ToSeconds(note.Start);
            var tone = new Tone(
                note.Number > 0 ? Pitch.ToHz(note.Number) : 0,
                (float)(song.ToSeconds(note.Start + note.Length) - start),
                Math.Clamp(note.Level * Pulse(note.Start) + 0.035f * dice.Next(), 0.08f, 1),
                Dice.Mix(seed, (uint)(note.Start * 8) + (uint)note.Number * 977),
                slurred ? Pitch.ToHz(before.Number) : 0);
            var length = Clip.Samples(instrument.Length(tone));
            // The buffer is kept from note to note and only grows, so the last note's samples must
            // be cleared before playing.
            if (sound.Length < length) sound = new float[length * 2];
            var span = sound.AsSpan(0, length);
            span.Clear();
            instrument.Play(tone, span);
            // At most 45 ms early, which stays within the 50 ms lead, so the index cannot fall
            // below 0. Notes above 66 move right and lower ones left, if the spread is positive.
            Place(span, Lead + Clip.Samples(MathF.Max((float)start + late, -0.045f)), part.Pan + part.Spread * (note.Number - 66) / 24f);
            before = note;
        }
        instrument.Colour(this.part.Left, this.part.Right);
        if (part.Cut > 0)
        {
            Soften(this.part.Left, part.Cut);
            Soften(this.part.Right, part.Cut);
        }
        var loudness = Loudness.Sampled(this.part.Left, this.part.Right);
        // A silent part has no level to correct; the gain below would become huge.
        if (loudness < -80) return;
        // Measured after colour and filter, so that these do not shift the balance: Loud -3 and a
        // measured -20 give -23 - 3 + 20 = -6 dB.
        var gain = Decibel.ToGain(LeadLoudness + part.Loud - loudness);
        mix.Add(this.part, gain);
        if (part.Hall > 0) send.Add(this.part, gain * part.Hall);
    }

    /// <summary>First beats weigh a little more than those between.</summary>
    float Pulse(double start)
    {
        var at = start % song.EighthsPerBar;
        return at < 0.01 ? 1.05f : at % 2 < 0.01 ? 1 : 0.94f;
    }

    void Place(ReadOnlySpan<float> sound, int at, float pan)
    {
        // The squares of both gains add up to 1, so the power stays the same across the field; in
        // the middle each is about 0.71.
        pan = Math.Clamp(pan, -0.9f, 0.9f);
        var left = MathF.Cos((pan + 1) * MathF.PI / 4);
        var right = MathF.Sin((pan + 1) * MathF.PI / 4);
        // What would run past the clip's end is dropped. The start itself must lie within the
        // clip, or the slice throws.
        var end = Math.Min(sound.Length, part.Length - at);
        Clip.Add(sound[..end], part.Left.AsSpan(at, end), left);
        Clip.Add(sound[..end], part.Right.AsSpan(at, end), right);
    }

    static void Soften(Span<float> side, float hz)
    {
        var filter = new Slope(hz);
        foreach (ref var x in side) x = filter.Low(x);
    }

    /// <summary>What rings past the end sounds on over the start, so that the seam cannot be heard.</summary>
    Clip CloseLoop()
    {
        var clip = new Clip(loop);
        for (var i = 0; i < mix.Length; i++)
        {
            // The first beat, at index Lead, lands on 0, and notes played early land at the loop's
            // end. This needs a loop no shorter than the lead, or the index turns negative.
            var at = (i - Lead + loop) % loop;
            clip.Left[at] += mix.Left[i];
            clip.Right[at] += mix.Right[i];
        }
        return clip;
    }

    Clip RingOut()
    {
        // It ends where the hall is 50 dB below the loudest moment.
        var quiet = mix.Peak() * 0.003f;
        // Both sides must be quiet for the end to move back, and it stops at the first beat at the
        // latest.
        var end = mix.Length - 1;
        while (end > Lead && MathF.Max(MathF.Abs(mix.Left[end]), MathF.Abs(mix.Right[end])) < quiet) end--;
        // Half the lead is kept, so the first beat falls 25 ms into the clip.
        var clip = new Clip(mix.Left[(Lead / 2)..end], mix.Right[(Lead / 2)..end]);
        Shape.SoftenEnds(clip.Left, 0.002f, 0.6f);
        Shape.SoftenEnds(clip.Right, 0.002f, 0.6f);
        return clip;
    }
}
