using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Instruments;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Score;

/// <summary>Plays a song: every part on its own, set to its loudness, then all in one hall.</summary>
public sealed class Performance
{
    /// <summary>Room before the first beat for notes that a human plays early.</summary>
    private static readonly int Lead = Clip.Samples(0.05f);

    private const float LeadLoudness = -23;

    private readonly Song _song;
    private readonly int _loop;
    private readonly Clip _mix, _send, _part;

    private Performance(Song song)
    {
        _song = song;
        _loop = Clip.Samples((float)song.Seconds);
        var length = Lead + _loop + Clip.Samples(song.HallSeconds + 1.6f);
        _mix = new Clip(length);
        _send = new Clip(length);
        _part = new Clip(length);
    }

    /// <param name="only">Plays this part alone, dry: for measurements.</param>
    public static Clip Render(Song song, string? only = null)
    {
        var performance = new Performance(song);
        for (var i = 0; i < song.Parts.Count; i++)
            if (only == null || song.Parts[i].Name == only)
                performance.Play(song.Parts[i], (uint)i);
        if (only == null) new Reverb(song.HallSeconds).Process(performance._send, performance._mix);
        var clip = song.Loops ? performance.CloseLoop() : performance.RingOut();
        return Mastering.Finish(clip, song.Loudness, song.Air, song.Loops);
    }

    private void Play(Part part, uint index)
    {
        Array.Clear(_part.Left);
        Array.Clear(_part.Right);
        var instrument = Instrument.Named(part.Instrument);
        var seed = Dice.Mix(_song.Seed, index);
        var dice = new Dice(seed);
        var sound = new float[Clip.Rate];
        Note before = default;
        var together = 0;
        foreach (var note in part.Notes.OrderBy(note => note.Start).ThenBy(note => note.Number))
        {
            together = Math.Abs(note.Start - before.Start) < 0.01 && before.Length > 0 ? together + 1 : 0;
            var slurred = part.Legato && !note.Accent && before.Length > 0 && before.Number != note.Number
                && Math.Abs(before.Start + before.Length - note.Start) < 0.01;
            var late = part.Human * 0.001f * dice.Human() * (slurred ? 0.5f : 1) + together * part.Strum * 0.001f;
            var start = _song.ToSeconds(note.Start);
            var tone = new Tone(
                note.Number > 0 ? Pitch.ToHz(note.Number) : 0,
                (float)(_song.ToSeconds(note.Start + note.Length) - start),
                Math.Clamp(note.Level * Pulse(note.Start) + 0.035f * dice.Next(), 0.08f, 1),
                Dice.Mix(seed, (uint)(note.Start * 8) + (uint)note.Number * 977),
                slurred ? Pitch.ToHz(before.Number) : 0);
            var length = Clip.Samples(instrument.Length(tone));
            if (sound.Length < length) sound = new float[length * 2];
            var span = sound.AsSpan(0, length);
            span.Clear();
            instrument.Play(tone, span);
            Place(span, Lead + Clip.Samples(MathF.Max((float)start + late, -0.045f)), part.Pan + part.Spread * (note.Number - 66) / 24f);
            before = note;
        }
        instrument.Colour(_part.Left, _part.Right);
        if (part.Cut > 0) Soften(part.Cut);
        var loudness = Loudness.Sampled(_part.Left, _part.Right);
        if (loudness < -80) return;
        var gain = Decibel.ToGain(LeadLoudness + part.Loud - loudness);
        _mix.Add(_part, gain);
        if (part.Hall > 0) _send.Add(_part, gain * part.Hall);
    }

    /// <summary>First beats weigh a little more than those between.</summary>
    private float Pulse(double start)
    {
        var at = start % _song.EighthsPerBar;
        return at < 0.01 ? 1.05f : at % 2 < 0.01 ? 1 : 0.94f;
    }

    private void Place(ReadOnlySpan<float> sound, int at, float pan)
    {
        pan = Math.Clamp(pan, -0.9f, 0.9f);
        var left = MathF.Cos((pan + 1) * MathF.PI / 4);
        var right = MathF.Sin((pan + 1) * MathF.PI / 4);
        var end = Math.Min(sound.Length, _part.Length - at);
        Clip.Add(sound[..end], _part.Left.AsSpan(at, end), left);
        Clip.Add(sound[..end], _part.Right.AsSpan(at, end), right);
    }

    private void Soften(float hz)
    {
        var left = new Slope(hz);
        var right = new Slope(hz);
        for (var i = 0; i < _part.Length; i++)
        {
            _part.Left[i] = left.Low(_part.Left[i]);
            _part.Right[i] = right.Low(_part.Right[i]);
        }
    }

    /// <summary>What rings past the end sounds on over the start, so that the seam cannot be heard.</summary>
    private Clip CloseLoop()
    {
        var clip = new Clip(_loop);
        for (var i = 0; i < _mix.Length; i++)
        {
            var at = (i - Lead + _loop) % _loop;
            clip.Left[at] += _mix.Left[i];
            clip.Right[at] += _mix.Right[i];
        }
        return clip;
    }

    private Clip RingOut()
    {
        // It ends where the hall is 50 dB below the loudest moment.
        var quiet = _mix.Peak() * 0.003f;
        var end = _mix.Length - 1;
        while (end > Lead && MathF.Max(MathF.Abs(_mix.Left[end]), MathF.Abs(_mix.Right[end])) < quiet) end--;
        var clip = new Clip(_mix.Left[(Lead / 2)..end], _mix.Right[(Lead / 2)..end]);
        Shape.SoftenEnds(clip.Left, 0.002f, 0.6f);
        Shape.SoftenEnds(clip.Right, 0.002f, 0.6f);
        return clip;
    }
}
