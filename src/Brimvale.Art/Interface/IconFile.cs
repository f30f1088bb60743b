using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Brimvale.Art.Interface;

public enum PartKind
{
    /// <summary>An own body with an outline.</summary>
    Solid,
    /// <summary>Lies on the solid before it and is cut off at its edge.</summary>
    Inlay,
    /// <summary>An engraved stroke.</summary>
    Line,
    /// <summary>Light without an outline.</summary>
    Glow,
}

/// <summary>One shape of an icon and what it is made of. Light and line work are the painter's business.</summary>
public sealed record IconPart(SKPath Path, string Material, PartKind Kind = PartKind.Solid, float StrokeWidth = 5);

/// <summary>
/// Reads an icon: a plain SVG file on a grid of 128 x 128 whose shapes say with their class what they are
/// (class="steel", class="gold inlay"). Known: path, circle, ellipse, rect, polygon, polyline, line and g, with transform.
/// </summary>
public static class IconFile
{
    public const float Grid = 128;
    const string Prefix = "icons/";

    public static IReadOnlySet<string> Names { get; } = new SortedSet<string>(
        typeof(IconFile).Assembly.GetManifestResourceNames().Where(name => name.StartsWith(Prefix, StringComparison.Ordinal)).Select(name => name[Prefix.Length..]));

    public static List<IconPart> Load(string name)
    {
        var parts = new List<IconPart>();
        using var file = typeof(IconFile).Assembly.GetManifestResourceStream(Prefix + name) ?? throw new FileNotFoundException($"There is no Icons/{name}.svg.");
        Read(XDocument.Load(file).Root!, SKMatrix.Identity, parts);
        return parts;
    }

    static void Read(XElement element, SKMatrix matrix, List<IconPart> parts)
    {
        foreach (var child in element.Elements())
        {
            var transform = matrix.PreConcat(Transform((string?)child.Attribute("transform") ?? ""));
            if (child.Name.LocalName == "g") Read(child, transform, parts);
            else if (Shape(child) is { } path)
            {
                path.Transform(transform);
                var classes = ((string?)child.Attribute("class") ?? "stone").Split(' ');
                var kind = classes.Length > 1 ? Enum.Parse<PartKind>(classes[1], ignoreCase: true) : PartKind.Solid;
                parts.Add(new IconPart(path, classes[0], kind, Number(child, "stroke-width", 5)));
            }
        }
    }

    static SKPath? Shape(XElement e)
    {
        using var path = new SKPathBuilder();
        switch (e.Name.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData((string)e.Attribute("d")!);
            case "circle":
                path.AddCircle(Number(e, "cx"), Number(e, "cy"), Number(e, "r"));
                break;
            case "ellipse":
                float rx = Number(e, "rx"), ry = Number(e, "ry");
                path.AddOval(SKRect.Create(Number(e, "cx") - rx, Number(e, "cy") - ry, 2 * rx, 2 * ry));
                break;
            case "rect":
                path.AddRoundRect(SKRect.Create(Number(e, "x"), Number(e, "y"), Number(e, "width"), Number(e, "height")), Number(e, "rx"), Number(e, "rx"));
                break;
            case "line":
                path.MoveTo(Number(e, "x1"), Number(e, "y1"));
                path.LineTo(Number(e, "x2"), Number(e, "y2"));
                break;
            case "polygon" or "polyline":
                var n = Numbers((string)e.Attribute("points")!);
                var points = Enumerable.Range(0, n.Length / 2).Select(i => new SKPoint(n[2 * i], n[2 * i + 1])).ToArray();
                path.AddPoly(points, e.Name.LocalName == "polygon");
                break;
            default:
                return null;
        }
        return path.Detach();
    }

    static SKMatrix Transform(string text)
    {
        var result = SKMatrix.Identity;
        foreach (var step in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int open = step.IndexOf('(');
            var n = Numbers(step[(open + 1)..]);
            result = result.PreConcat(step[..open].Trim(' ', ',') switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.ElementAtOrDefault(1)),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => SKMatrix.CreateRotationDegrees(n[0], n.ElementAtOrDefault(1), n.ElementAtOrDefault(2)),
                "matrix" => new SKMatrix(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
                var other => throw new NotSupportedException(other),
            });
        }
        return result;
    }

    static float[] Numbers(string text) =>
        text.Split([' ', ',', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(t => float.Parse(t, CultureInfo.InvariantCulture)).ToArray();

    static float Number(XElement e, string attribute, float missing = 0) =>
        e.Attribute(attribute) is { } a ? float.Parse(a.Value, CultureInfo.InvariantCulture) : missing;
}
