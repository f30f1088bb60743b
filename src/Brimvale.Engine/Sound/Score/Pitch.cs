namespace Brimvale.Engine.Sound.Score;

/// <summary>Note names and numbers; middle C is C4, number 60.</summary>
public static class Pitch
{
    const string Steps = "C D EF G A B";

    public static float ToHz(float number) => 440 * MathF.Pow(2, (number - 69) / 12);

    public static string Name(int number) =>
        "C C# D Eb E F F# G G# A Bb B".Split(' ')[(number % 12 + 12) % 12] + (number / 12 - 1);

    /// <summary>Reads "F#" or "Bb" from <paramref name="at"/> on, as 0 to 11; -1 if there is no note.</summary>
    public static int ReadClass(string text, ref int at)
    {
        if (at >= text.Length || text[at] is < 'A' or > 'G') return -1;
        var step = Steps.IndexOf(text[at++]);
        if (at < text.Length && text[at] == '#')
        {
            step++;
            at++;
        }
        else if (at < text.Length && text[at] == 'b')
        {
            step--;
            at++;
        }
        return (step + 12) % 12;
    }

    /// <summary>Reads "F#4" as a number.</summary>
    public static int Read(string text)
    {
        var at = 0;
        var step = ReadClass(text, ref at);
        if (step < 0 || at != text.Length - 1 || !char.IsDigit(text[at])) throw new FormatException($"'{text}' is no note like F#4");
        var octave = text[at] - '0';
        if (text.StartsWith("Cb")) octave--;
        if (text.StartsWith("B#")) octave++;
        return 12 * (octave + 1) + step;
    }
}
