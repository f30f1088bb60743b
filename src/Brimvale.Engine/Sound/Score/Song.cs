namespace Brimvale.Engine.Sound.Score;

/// <summary>One note of a part. Times count in eighths from the song's start.</summary>
public readonly record struct Note(double Start, double Length, int Number, float Level, bool Accent = false);

/// <summary>Who plays, and where it sits in the mix.</summary>
public sealed class Part(string name, string instrument)
{
    public string Name { get; } = name;
    public string Instrument { get; } = instrument;

    /// <summary>Loudness against the lead, in dB; the mixer measures and sets it.</summary>
    public float Loud { get; set; }

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; set; }

    /// <summary>How far low notes lie left and high ones right, as on a keyboard.</summary>
    public float Spread { get; set; }

    /// <summary>Share sent to the hall.</summary>
    public float Hall { get; set; } = 0.25f;

    /// <summary>Milliseconds of human unevenness.</summary>
    public float Human { get; set; } = 5;

    /// <summary>Highs above this are softened.</summary>
    public float Cut { get; set; }

    /// <summary>Chord steps and chords are placed from here up.</summary>
    public int Low { get; set; } = 48;

    /// <summary>Milliseconds between the notes of a chord.</summary>
    public float Strum { get; set; }

    /// <summary>Neighbouring notes are slurred.</summary>
    public bool Legato { get; set; }

    public List<Note> Notes { get; } = [];
}

public sealed class Song
{
    public string Name { get; init; } = "";
    public float Tempo { get; set; } = 100;
    public int EighthsPerBar { get; set; } = 8;

    /// <summary>Share of a pair of short notes that the first one takes; 0.5 is straight.</summary>
    public float Swing { get; set; } = 0.5f;

    /// <summary>Length of the swung notes in eighths.</summary>
    public double SwingUnit { get; set; } = 1;

    public uint Seed { get; set; } = 1;
    public float HallSeconds { get; set; } = 1.8f;
    public float Loudness { get; set; } = -20;

    /// <summary>Lift of the highs in dB; full scores need more of it than thin ones.</summary>
    public float Air { get; set; } = 5;

    /// <summary>False for a stinger, which ends and rings out.</summary>
    public bool Loops { get; set; } = true;

    public double Length { get; set; }
    public List<Part> Parts { get; } = [];
    public List<(double Start, double Length, Chord Chord)> Chords { get; } = [];
    public List<(string Name, double Start)> Sections { get; } = [];

    public double SecondsPerEighth => 30.0 / Tempo;
    public double Seconds => Length * SecondsPerEighth;

    public Chord ChordAt(double time) => Chords.Last(c => c.Start <= time + 1e-6).Chord;

    /// <summary>Where a place in the score lies in time, with swing.</summary>
    public double ToSeconds(double time)
    {
        var pair = 2 * SwingUnit;
        var whole = Math.Floor(time / pair + 1e-9);
        var part = Math.Max(0, time / pair - whole);
        var swung = part < 0.5 ? part * 2 * Swing : Swing + (part - 0.5) * 2 * (1 - Swing);
        return (whole + swung) * pair * SecondsPerEighth;
    }
}
