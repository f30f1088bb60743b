using System.Globalization;

namespace Brimvale.Engine.Sound.Score;

/// <summary>Splits a bar into its signs and gives each its place and length.</summary>
public static class BarReader
{
    static readonly string[] Dynamics = ["pp", "p", "mp", "mf", "f", "ff", "<"];

    public static bool IsDynamic(string sign) => Dynamics.Contains(sign);

    /// <summary>
    /// Lengths count eighths. Where no sign has a length, all share the bar evenly;
    /// else a sign without one lasts an eighth, and the sum must fill the bar.
    /// </summary>
    public static List<(double At, double Length, string Text)> Split(string bar, double full)
    {
        var signs = Signs(bar);
        var timed = signs.Where(sign => !IsDynamic(sign)).ToList();
        var anyLength = timed.Any(sign => sign.Contains(':'));
        var share = full / Math.Max(1, timed.Count);
        if (!anyLength && timed.Count is 5 or 7 or > 16) throw new FormatException($"{timed.Count} signs cannot share a bar");

        var result = new List<(double, double, string)>();
        double at = 0;
        foreach (var sign in signs)
        {
            if (IsDynamic(sign))
            {
                result.Add((at, 0, sign));
                continue;
            }
            var colon = sign.LastIndexOf(':');
            var length = colon >= 0 ? double.Parse(sign[(colon + 1)..], CultureInfo.InvariantCulture) : anyLength ? 1 : share;
            result.Add((at, length, colon >= 0 ? sign[..colon] : sign));
            at += length;
        }
        if (Math.Abs(at - full) > 0.01) throw new FormatException($"the bar '{bar}' holds {at} eighths, not {full}");
        return result;
    }

    /// <summary>Words, with [a b c] kept together.</summary>
    static List<string> Signs(string bar)
    {
        var signs = new List<string>();
        var start = -1;
        var depth = 0;
        for (var i = 0; i <= bar.Length; i++)
        {
            var space = i == bar.Length || bar[i] == ' ' && depth == 0;
            if (!space)
            {
                if (start < 0) start = i;
                if (bar[i] == '[') depth++;
                if (bar[i] == ']') depth--;
            }
            else if (start >= 0)
            {
                signs.Add(bar[start..i]);
                start = -1;
            }
        }
        return signs;
    }
}
