using System.Collections.Immutable;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Paints = System.Collections.Immutable.ImmutableDictionary<string, string>;

namespace Brimvale.Art.Interface;

public enum PartKind
{
    /// <summary>An own body with an outline.</summary>
    Solid,
    /// <summary>Lies on the solid before it and is cut off at its edge.</summary>
    Inlay,
    /// <summary>An inlay in one plain colour: pupils, spots, engraved strokes.</summary>
    Flat,
    /// <summary>One plain colour wherever it lies.</summary>
    Line,
    /// <summary>Light without an outline.</summary>
    Glow,
}

/// <summary>One shape of an icon and what it is made of. Light and line work are the painter's business.</summary>
public sealed record IconPart(SKPath Path, string Material, PartKind Kind = PartKind.Solid);

/// <summary>An icon's parts from back to front, in a square whose side is <paramref name="Grid"/>.</summary>
/// <param name="Rimmed">A light rim around the outline keeps it from sinking into a ground of its own colour.</param>
public sealed record IconDrawing(IReadOnlyList<IconPart> Parts, float Grid, bool Rimmed = false);

/// <summary>Reads the icons: the symbols of the SVG sheets in Interface/Icons. docs/icons.md tells how they are written.</summary>
public static class IconFile
{
    const float UsualGrid = 128;
    const string Prefix = "icons/";

    static readonly SKMatrix Mirror = SKMatrix.CreateScale(-1, 1, UsualGrid / 2, 0);

    static readonly Dictionary<string, XElement> Symbols = typeof(IconFile).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(Prefix, StringComparison.Ordinal))
        .SelectMany(name => Sheet(name).Descendants().Where(element => element.Name.LocalName == "symbol"))
        .ToDictionary(symbol => symbol.Text("id"));

    /// <summary>Symbols that begin with an underscore are only parts of others.</summary>
    public static IReadOnlySet<string> Names { get; } = Symbols.Keys.Where(name => name[0] != '_')
        .ToImmutableSortedSet(StringComparer.Ordinal);

    public static IconDrawing Load(string name)
    {
        var symbol = Symbol(name);
        var paints = symbol.Ancestors().Reverse().Aggregate(Paints.Empty, Repaint);
        return new(
            [.. Read(symbol, paints)], symbol.Numbers("viewBox") is [_, _, var side, _] ? side : UsualGrid,
            Rimmed: symbol.Document!.Root!.Words("class").Contains("rimmed"));
    }

    static XDocument Sheet(string resource)
    {
        using var file = typeof(IconFile).Assembly.GetManifestResourceStream(resource)!;
        try
        {
            return XDocument.Load(file);
        }
        catch (XmlException slip)
        {
            throw new FormatException($"{resource}.svg: {slip.Message}", slip);
        }
    }

    static XElement Symbol(string name) =>
        Symbols.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"No sheet in Interface/Icons has a symbol \"{name}\".");

    /// <summary>Adds an element's data-paint="main:leaf trim:gold" to what holds around it.</summary>
    static Paints Repaint(Paints outer, XElement element) => outer.SetItems(element.Words("data-paint")
        .Select(pair => pair.Split(':'))
        .Select(pair => KeyValuePair.Create(pair[0], outer.GetValueOrDefault(pair[1], pair[1]))));

    static List<IconPart> Read(XElement element, Paints outer)
    {
        var paints = Repaint(outer, element);
        string[] classes = element.Words("class");
        List<IconPart> parts = element.Name.LocalName switch
        {
            "use" => Read(Symbol(element.Text("href").TrimStart('#')), paints),
            "symbol" or "g" => [.. element.Elements().SelectMany(child => Read(child, paints))],
            _ => [new(SvgShapes.Area(element), "stone")],
        };
        if (classes is not ([] or ["pair"])) parts = [Merge(parts, classes, paints)];

        var transform = SvgShapes.Transform(element);
        foreach (var part in parts) part.Path.Transform(transform);
        return classes.Contains("pair") ? [.. parts, .. parts.Select(part => part with { Path = Mirrored(part.Path) })] : parts;
    }

    /// <summary>Whatever names a material is one part, however many shapes it holds.</summary>
    static IconPart Merge(List<IconPart> shapes, string[] classes, Paints paints)
    {
        var path = shapes.Select(shape => shape.Path).Aggregate((all, next) => all.Op(next, SKPathOp.Union));
        var kind = PartKind.Solid;
        foreach (string word in classes.Skip(1))
        {
            if (word == "half") path = path.Op(Mirrored(path), SKPathOp.Union);
            else if (word != "pair") kind = Enum.Parse<PartKind>(word, ignoreCase: true);
        }
        return new(path, paints.GetValueOrDefault(classes[0], classes[0]), kind);
    }

    static SKPath Mirrored(SKPath path)
    {
        var other = new SKPath(path);
        other.Transform(Mirror);
        return other;
    }
}
