namespace Brimvale.Engine.Sound.Score;

/// <summary>A chord by its usual name, such as D, Bm7, Gmaj7, A7sus4 or C/E.</summary>
public sealed class Chord
{
    // Semitones above the root of the second, third, ... seventh; 0 stands for a step that the chord lacks.
    static readonly Dictionary<string, (int[] Tones, int Third, int Fifth, int Seventh)> Kinds = new()
    {
        [""] = ([0, 4, 7], 4, 7, 0),
        ["m"] = ([0, 3, 7], 3, 7, 0),
        ["5"] = ([0, 7], 7, 7, 0),
        ["7"] = ([0, 4, 7, 10], 4, 7, 10),
        ["m7"] = ([0, 3, 7, 10], 3, 7, 10),
        ["maj7"] = ([0, 4, 7, 11], 4, 7, 11),
        ["6"] = ([0, 4, 7, 9], 4, 7, 9),
        ["m6"] = ([0, 3, 7, 9], 3, 7, 9),
        ["add9"] = ([0, 2, 4, 7], 4, 7, 0),
        ["madd9"] = ([0, 2, 3, 7], 3, 7, 0),
        ["sus2"] = ([0, 2, 7], 2, 7, 0),
        ["sus4"] = ([0, 5, 7], 5, 7, 0),
        ["7sus4"] = ([0, 5, 7, 10], 5, 7, 10),
        ["dim"] = ([0, 3, 6], 3, 6, 0),
        ["m7b5"] = ([0, 3, 6, 10], 3, 6, 10),
        ["dim7"] = ([0, 3, 6, 9], 3, 6, 9),
    };

    readonly (int[] Tones, int Third, int Fifth, int Seventh) kind;

    public Chord(string name)
    {
        Name = name;
        var at = 0;
        Root = Pitch.ReadClass(name, ref at);
        var slash = name.IndexOf('/');
        var kind = slash < 0 ? name[at..] : name[at..slash];
        if (Root < 0 || !Kinds.TryGetValue(kind, out this.kind)) throw new FormatException($"unknown chord '{name}'");
        Bass = Root;
        if (slash >= 0)
        {
            at = slash + 1;
            Bass = Pitch.ReadClass(name, ref at);
        }
    }

    public string Name { get; }
    public int Root { get; }
    public int Bass { get; }

    /// <summary>The chord's notes, each as 0 to 11.</summary>
    public IEnumerable<int> Tones => kind.Tones.Select(tone => (Root + tone) % 12);

    public bool Has(int note) => note % 12 == Bass || Tones.Contains(note % 12);

    /// <summary>Semitones above the root of a step counted as musicians do: 1 root, 3 third, 8 octave, 10 the third above it.</summary>
    public int Step(int step)
    {
        var octave = (step - 1) / 7 * 12;
        return octave + ((step - 1) % 7) switch
        {
            0 => 0,
            1 => 2,
            2 => kind.Third,
            3 => 5,
            4 => kind.Fifth,
            5 => 9,
            _ => kind.Seventh > 0 ? kind.Seventh : 12,
        };
    }
}
