namespace Brimvale.Engine.Sound.Sketches;

/// <summary>Rules that a kind of sound follows in the mix.</summary>
/// <param name="Lufs">Loudest 400 ms of each sound.</param>
/// <param name="Peak">No sample is higher, in dB: very short sounds would otherwise be made too loud.</param>
/// <param name="Voices">How many may sound at once; one more takes the place of the oldest.</param>
/// <param name="Rank">When all voices are taken, a sound may replace one of lower rank.</param>
/// <param name="Duck">How far the music steps back, in dB, for <paramref name="DuckSeconds"/>.</param>
/// <param name="Gap">The same sound does not start again within so many seconds, unless it is nearer to the player.</param>
/// <param name="Spread">Random pitch at each start, in semitones up or down.</param>
public sealed record SoundClass(
    string Name, float Lufs, float Peak, int Voices, int Rank, float Duck, float DuckSeconds, float Gap, float Spread)
{
    public static readonly SoundClass Step = new("step", -29, -13, 3, 0, 0, 0, 0.09f, 0.6f);
    public static readonly SoundClass Light = new("light", -25, -10, 5, 1, 0, 0, 0.05f, 0.5f);
    public static readonly SoundClass Cry = new("cry", -23, -8.5f, 2, 1, 0, 0, 0.35f, 0.6f);
    public static readonly SoundClass Status = new("status", -26, -11, 3, 1, 0, 0, 0.8f, 0);
    public static readonly SoundClass Casting = new("casting", -26, -11, 3, 2, 0, 0, 0.1f, 0);
    public static readonly SoundClass Hit = new("hit", -22.5f, -7, 4, 2, 0, 0, 0.05f, 0.4f);
    public static readonly SoundClass Spell = new("spell", -21.5f, -8, 4, 3, 1, 0.3f, 0.08f, 0);
    public static readonly SoundClass Blast = new("blast", -18.5f, -5, 3, 4, 3, 0.5f, 0.1f, 0.4f);
    public static readonly SoundClass Warning = new("warning", -22.5f, -8, 3, 5, 1.5f, 1, 0.25f, 0);
    public static readonly SoundClass Signal = new("signal", -20, -7, 2, 5, 2, 0.4f, 0.15f, 0);
    public static readonly SoundClass Reward = new("reward", -18, -6, 1, 6, 5, 1.2f, 0.3f, 0);
    public static readonly SoundClass Button = new("button", -26, -12, 3, 5, 0, 0, 0.04f, 0.15f);
}
