using System.Text.RegularExpressions;

namespace KYR;

public sealed record ColorName(string Name, Color Color);

/// <summary>The colours that a translator may name: "%c:gold%now%ce%".</summary>
public sealed partial class TextColors(params ColorName[] colorNames)
{
    public string GetRGB(string name) => Array.Find(colorNames, entry => entry.Name == name)?.Color.ToHex() ?? "FFFFFF";

    public string Colorize(string text) =>
        Markup.Replace(text, match => $"<color=#{GetRGB(match.Groups[1].Value)}>{match.Groups[2].Value}</color>");

    [GeneratedRegex("%c:([a-z]*?)%(.+?)%ce%", RegexOptions.None, matchTimeoutMilliseconds: 1000)]
    internal static partial Regex Markup { get; }
}
