namespace Brimvale.Engine.Sound.Instruments;

/// <param name="Level">How hard it is played, from 0 to 1; changes colour as well as loudness.</param>
/// <param name="FromHz">The note it is slurred from, or 0 when it is played anew.</param>
public readonly record struct Tone(float Hz, float Seconds, float Level, uint Seed, float FromHz = 0)
{
    public bool Slurred => FromHz > 0;
}

public abstract class Instrument
{
    /// <summary>Seconds that the tone sounds, with all that rings on.</summary>
    public abstract float Length(in Tone tone);

    /// <summary>Writes the tone from the first sample on; the span is as long as <see cref="Length"/> says.</summary>
    public abstract void Play(in Tone tone, Span<float> sound);

    /// <summary>Treats all tones of a part together: the body of a lute, the hall of a choir.</summary>
    public virtual void Colour(Span<float> left, Span<float> right)
    {
        Filter(left);
        Filter(right);
    }

    /// <summary>What a part's colour does to each side for itself.</summary>
    protected virtual void Filter(Span<float> side) { }

    static readonly Dictionary<string, Func<Instrument>> Makers = new()
    {
        ["marimba"] = () => new Marimba(),
        ["kalimba"] = () => new Kalimba(),
        ["bell"] = () => new Bell(),
        ["lute"] = () => new Lute(),
        ["bass"] = () => new Bass(),
        ["flute"] = () => new Flute(),
        ["strings"] = () => new Strings(),
        ["choir"] = () => new Choir(),
        ["brass"] = () => new Brass(),
        ["dum"] = () => HandDrum.Dum,
        ["tek"] = () => HandDrum.Tek,
        ["tom"] = () => HandDrum.Tom,
        ["great"] = () => HandDrum.Great,
        ["shaker"] = () => new Shaker(),
        ["block"] = () => new Block(),
        ["wash"] = () => new Wash(),
    };

    public static Instrument Named(string name) =>
        Makers.TryGetValue(name, out var make)
            ? make()
            : throw new ArgumentException($"no instrument '{name}'; there are {string.Join(", ", Makers.Keys)}");
}
