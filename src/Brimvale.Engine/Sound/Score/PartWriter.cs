/*
 * Turns the text of a part's bars into notes appended to the part, with times and lengths in
 * eighths. A bar of hit signs alone becomes evenly spaced notes without pitch; any other is split
 * into signs that set the level or write notes. The level and an open swell outlast the bar, and
 * holds and legato chords reach back to earlier notes, so bars must be written in playing order.
 */
namespace Brimvale.Engine.Sound.Score;

/// <summary>Turns the bars of one part into notes, with the help of the chords that sound.</summary>
sealed class PartWriter(Song song, Part part, Voicing voicing)
{
    const float Mezzoforte = 0.64f;

    static readonly Dictionary<string, float> Levels = new()
    {
        ["pp"] = 0.3f, ["p"] = 0.42f, ["mp"] = 0.53f, ["mf"] = Mezzoforte, ["f"] = 0.77f, ["ff"] = 0.9f,
    };

    float level = Mezzoforte;
    /// <summary>
    /// Index of the first note after "&lt;"; -1 while no swell is open.
    /// </summary>
    int swellFrom = -1;
    float swellLevel;

    public void WriteBar(string bar, double start)
    {
        if (bar.All(c => c is 'X' or 'x' or 'o' or '.' or ' '))
        {
            WriteHits(bar.Replace(" ", ""), start);
            return;
        }
        foreach (var (at, length, text) in BarReader.Split(bar, song.EighthsPerBar))
            if (BarReader.IsDynamic(text)) SetDynamic(text);
            else WriteSign(text, start + at, length);
    }

    void WriteHits(string hits, double start)
    {
        // 16 signs in eight eighths make steps of 0.5. An empty bar also lands here and adds
        // nothing, since the loop does not run.
        var step = (double)song.EighthsPerBar / hits.Length;
        for (var i = 0; i < hits.Length; i++)
            if (hits[i] != '.')
                part.Notes.Add(new Note(start + i * step, step, 0, hits[i] switch { 'X' => 0.95f, 'x' => 0.68f, _ => 0.4f }));
    }

    void SetDynamic(string text)
    {
        if (text == "<")
        {
            swellFrom = part.Notes.Count;
            swellLevel = level;
            return;
        }
        level = Levels[text];
        if (swellFrom < 0) return;
        // The notes since "<" grow or fade towards the new level.
        for (var i = swellFrom; i < part.Notes.Count; i++)
        {
            // Shares count notes, not time: from 0.42 to 0.77, three notes gain a quarter, half
            // and three quarters of 0.35, and the next note has the full level.
            var share = (i - swellFrom + 1f) / (part.Notes.Count - swellFrom + 1);
            part.Notes[i] = part.Notes[i] with { Level = part.Notes[i].Level + share * (level - swellLevel) };
        }
        swellFrom = -1;
    }

    void WriteSign(string text, double start, double length)
    {
        if (text == "-") return;
        if (text == "_")
        {
            Hold(start, length);
            return;
        }
        var accent = text.EndsWith('!');
        var clipped = text.EndsWith('\'');
        // The mark goes first, as it stands outside the brackets: "[D4 A4]!".
        if (accent || clipped) text = text[..^1];
        var level = accent ? MathF.Min(1, this.level + 0.14f) : this.level;
        var sounding = clipped ? length * 0.5 : length;

        if (text == "*") WriteChord(start, sounding, level);
        else
            foreach (var sign in text.Trim('[', ']').Split(' ', StringSplitOptions.RemoveEmptyEntries))
                part.Notes.Add(new Note(start, sounding, Read(sign, start), level, accent));
    }

    void Hold(double start, double length)
    {
        // Goes back over all notes that last until here, so a whole chord is held. A clipped note
        // ended earlier, so after it the sign acts as a rest.
        for (var i = part.Notes.Count - 1; i >= 0 && part.Notes[i].Start + part.Notes[i].Length > start - 0.01; i--)
            part.Notes[i] = part.Notes[i] with { Length = part.Notes[i].Length + length };
    }

    /// <summary>A note's name, a step of the chord, or "b" for the chord's bass.</summary>
    int Read(string sign, double time)
    {
        if (char.IsAsciiLetterUpper(sign[0])) return Pitch.Read(sign);
        var chord = song.ChordAt(time);
        if (sign == "b") return FromLow(chord.Bass);
        return int.TryParse(sign, out var step)
            ? FromLow(chord.Root) + chord.Step(step)
            : throw new FormatException($"'{sign}' is neither a note nor a step of the chord");
    }

    /// <summary>
    /// The lowest such note from part.Low up: Low 40 and note 2 give 40 + (2 - 4 + 12) % 12 = 50.
    /// </summary>
    int FromLow(int note) => part.Low + (note - part.Low % 12 + 12) % 12;

    /// <summary>The whole chord. Notes that two chords share are held on: under one sign, or everywhere in a legato part.</summary>
    void WriteChord(double start, double length, float level)
    {
        // Held notes are sought from here on: among the last eight in a legato part, else only
        // among those this sign adds.
        var first = part.Legato ? Math.Max(0, part.Notes.Count - 8) : part.Notes.Count;
        foreach (var (from, lasts, chord) in song.Chords)
        {
            var a = Math.Max(start, from);
            var b = Math.Min(start + length, from + lasts);
            // Chords that do not overlap the sign, or merely touch it, are passed over.
            if (b - a < 0.01) continue;
            foreach (var number in voicing.Next(chord))
            {
                var held = part.Notes.FindIndex(
                    first, n => n.Number == number && Math.Abs(n.Start + n.Length - a) < 0.01 && MathF.Abs(n.Level - level) < 0.02f);
                if (held >= 0) part.Notes[held] = part.Notes[held] with { Length = b - part.Notes[held].Start };
                else part.Notes.Add(new Note(a, b - a, number, level));
            }
        }
    }
}
