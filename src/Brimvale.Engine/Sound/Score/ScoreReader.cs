using System.Globalization;

namespace Brimvale.Engine.Sound.Score;

/// <summary>Reads a song from its plain text; docs/sound.md explains the notation.</summary>
public sealed class ScoreReader
{
    readonly Song song;
    readonly Func<string, string> textOf;
    readonly Dictionary<string, Section> sections = [];
    readonly Dictionary<Part, Voicing> voicings = [];
    Section? section;
    string line = "";

    ScoreReader(string name, Func<string, string> textOf)
    {
        song = new Song { Name = name };
        this.textOf = textOf;
    }

    /// <summary>The bars of each line of a section, by the part's name.</summary>
    sealed class Section
    {
        public Dictionary<string, List<string>> Lines { get; init; } = [];
        public HashSet<string> Inherited { get; init; } = [];
    }

    /// <param name="textOf">The text of a score, by its name.</param>
    public static Song Read(string name, Func<string, string> textOf)
    {
        var reader = new ScoreReader(name, textOf);
        reader.ReadScore(name, plays: true);
        return reader.song;
    }

    /// <param name="plays">False for a score that another one only takes its parts and sections from.</param>
    void ReadScore(string name, bool plays)
    {
        var number = 0;
        foreach (var raw in textOf(name).Split('\n'))
        {
            number++;
            var comment = raw.IndexOf("//", StringComparison.Ordinal);
            var line = (comment < 0 ? raw : raw[..comment]).Trim();
            if (line.Length == 0 || !plays && line.StartsWith("play ", StringComparison.Ordinal)) continue;
            try
            {
                ReadLine(line);
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or KeyNotFoundException)
            {
                throw new FormatException($"{name}.score, line {number}: {fault.Message}", fault);
            }
        }
    }

    void ReadLine(string line)
    {
        if (line.Contains('|'))
        {
            AddBars(line);
            return;
        }
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "from": ReadScore(words[1], plays: false); break;
            case "tempo": song.Tempo = Number(words[1]); break;
            case "meter": song.EighthsPerBar = int.Parse(words[1].Split('/')[0]) * 8 / int.Parse(words[1].Split('/')[1]); break;
            case "swing":
                song.Swing = Number(words[1]);
                song.SwingUnit = words.Length > 2 && words[2] == "1/16" ? 0.5 : 1;
                break;
            case "seed": song.Seed = uint.Parse(words[1]); break;
            case "hall": song.HallSeconds = Number(words[1]); break;
            case "loudness": song.Loudness = Number(words[1]); break;
            case "air": song.Air = Number(words[1]); break;
            case "once": song.Loops = false; break;
            case "part": AddPart(words); break;
            case "section": OpenSection(words); break;
            case "play":
                foreach (var name in words[1..]) Play(name);
                break;
            default: throw new FormatException($"'{words[0]}' is not understood");
        }
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    void AddPart(string[] words)
    {
        var part = new Part(words[1], words[2]);
        for (var i = 3; i < words.Length; i++)
            switch (words[i])
            {
                case "loud": part.Loud = Number(words[++i]); break;
                case "pan": part.Pan = Number(words[++i]); break;
                case "spread": part.Spread = Number(words[++i]); break;
                case "hall": part.Hall = Number(words[++i]); break;
                case "human": part.Human = Number(words[++i]); break;
                case "cut": part.Cut = Number(words[++i]); break;
                case "low": part.Low = Pitch.Read(words[++i]); break;
                case "strum": part.Strum = Number(words[++i]); break;
                case "legato": part.Legato = true; break;
                default: throw new FormatException($"a part has no '{words[i]}'");
            }
        song.Parts.RemoveAll(earlier => earlier.Name == part.Name);
        song.Parts.Add(part);
        voicings[part] = new Voicing(part.Low, part.Low + 17);
    }

    void OpenSection(string[] words)
    {
        section = new Section();
        if (words.Length == 4 && words[2] == "=")
        {
            var model = sections[words[3]];
            section = new Section
            {
                Lines = model.Lines.ToDictionary(line => line.Key, line => line.Value.ToList()),
                Inherited = [.. model.Lines.Keys],
            };
        }
        sections[words[1]] = section;
    }

    void AddBars(string line)
    {
        if (section is null) throw new FormatException("a line of notes before the first section");
        var fields = line.Split('|', StringSplitOptions.TrimEntries);
        // A line that starts with a bar goes on with the part above it.
        var name = this.line = fields[0].Length > 0 ? fields[0] : this.line;
        if (name != "chords" && song.Parts.All(part => part.Name != name)) throw new FormatException($"no part '{name}'");
        if (section.Inherited.Remove(name) || !section.Lines.ContainsKey(name)) section.Lines[name] = [];
        var bars = section.Lines[name];
        foreach (var bar in fields[1..].Where(bar => bar.Length > 0)) bars.Add(bar == "%" ? bars[^1] : bar);
    }

    void Play(string name)
    {
        var section = sections[name];
        var chords = section.Lines["chords"];
        var start = song.Length;
        song.Sections.Add((name, start));
        for (var bar = 0; bar < chords.Count; bar++)
            foreach (var (at, length, text) in BarReader.Split(chords[bar], song.EighthsPerBar))
                song.Chords.Add((start + bar * song.EighthsPerBar + at, length, new Chord(text)));

        foreach (var part in song.Parts)
        {
            if (!section.Lines.TryGetValue(part.Name, out var bars)) continue;
            var writer = new PartWriter(song, part, voicings[part]);
            for (var bar = 0; bar < chords.Count; bar++)
                try
                {
                    writer.WriteBar(bars[bar % bars.Count], start + bar * song.EighthsPerBar);
                }
                catch (FormatException fault)
                {
                    throw new FormatException($"section {name}, {part.Name}, bar {bar + 1}: {fault.Message}", fault);
                }
        }
        song.Length += chords.Count * song.EighthsPerBar;
    }
}
