using Brimvale.Engine.Sound.Score;

namespace Brimvale.Dev.Listening;

/// <summary>Reads a song like a teacher: do the notes fit the chords, and do parts rub against each other?</summary>
public static class HarmonyCheck
{
    public static (int Strong, int InChord, List<string> Clashes) Of(Song song)
    {
        int strong = 0, inChord = 0;
        var clashes = new List<string>();
        var notes = song.Parts.SelectMany(part => part.Notes.Where(n => n.Number > 0).Select(note => (part.Name, Note: note))).ToList();

        for (double beat = 0; beat < song.Length; beat += song.EighthsPerBar == 6 ? 6 : 4)
        {
            var chord = song.ChordAt(beat);
            var sounding = notes.Where(n => n.Note.Start <= beat + 0.01 && n.Note.Start + n.Note.Length > beat + 0.01).ToList();
            foreach (var (_, note) in sounding)
            {
                strong++;
                if (chord.Has(note.Number)) inChord++;
            }
        }

        // Half steps and minor ninths that last grate, unless both notes belong to the chord (a major seventh).
        for (var i = 0; i < notes.Count; i++)
            for (var k = i + 1; k < notes.Count; k++)
            {
                var (a, b) = (notes[i], notes[k]);
                var from = Math.Max(a.Note.Start, b.Note.Start);
                var together = Math.Min(a.Note.Start + a.Note.Length, b.Note.Start + b.Note.Length) - from;
                if (together < 1.4 || Math.Abs(a.Note.Number - b.Note.Number) is not (1 or 13)) continue;
                var chord = song.ChordAt(from);
                if (chord.Has(a.Note.Number) && chord.Has(b.Note.Number)) continue;
                clashes.Add(
                    $"{Place(song, from)} {chord.Name}: {a.Name} {Pitch.Name(a.Note.Number)} against {b.Name} {Pitch.Name(b.Note.Number)}");
            }
        return (strong, inChord, clashes);
    }

    static string Place(Song song, double time)
    {
        var (name, start) = song.Sections.Last(s => s.Start <= time);
        var bar = (int)((time - start) / song.EighthsPerBar);
        return $"{name} bar {bar + 1} eighth {(time - start) % song.EighthsPerBar + 1}";
    }
}
