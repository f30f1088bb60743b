/*
 * Reads the outline and the transform of an SVG element for Skia. Area builds the shape and, if
 * asked, replaces it by its stroke; it doesn't apply the transform, which the caller gets
 * separately from Transform. Missing attributes count as empty text and missing numbers as 0,
 * while unknown elements and transforms throw.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>As much of SVG's geometry as the icons use.</summary>
static class SvgShapes
{
    /// <summary>Strokes are turned into areas this much finer than the grid, so that they stay round on a large icon.</summary>
    const float StrokePrecision = 8;

    public static string Text(this XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";
    public static string[] Words(this XElement element, string attribute) => Split(element.Text(attribute));
    public static float[] Numbers(this XElement element, string attribute) => Numbers(element.Text(attribute));

    /// <summary>What a shape covers; with a stroke-width, what a round pen covers along it.</summary>
    public static SKPath Area(XElement element)
    {
        var shape = Shape(element);
        // Without exactly one number the shape itself is the area. The caller owns the returned
        // path in either case.
        if (element.Numbers("stroke-width") is not [var width]) return shape;
        using var pen = new SKPaint
        {
            IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round,
        };
        using (shape) return pen.GetFillPath(shape, StrokePrecision);
    }

    public static SKMatrix Transform(XElement element)
    {
        var result = SKMatrix.Identity;
        foreach (string step in element.Text("transform")
            .Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int open = step.IndexOf('(');
            var n = Numbers(step[(open + 1)..]);
            // PreConcat makes the rightmost step act first, as in SVG: "translate(10) scale(2)"
            // takes x = 3 to 16. A single scale factor serves both axes, since n[0] and n[^1] are
            // then the same.
            result = result.PreConcat(step[..open] switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.ElementAtOrDefault(1)),
                "scale" => SKMatrix.CreateScale(n[0], n[^1]),
                "rotate" => SKMatrix.CreateRotationDegrees(n[0], n.ElementAtOrDefault(1), n.ElementAtOrDefault(2)),
                var other => throw new NotSupportedException($"Icons know translate, scale and rotate, but not {other}."),
            });
        }
        return result;
    }

    static SKPath Shape(XElement element)
    {
        using var path = new SKPathBuilder();
        switch (element.Name.LocalName)
        {
            case "path":
                return SKPath.ParseSvgPathData(element.Text("d")) ?? throw new FormatException($"This is no path: {element}");
            case "circle":
                path.AddCircle(Number("cx"), Number("cy"), Number("r"));
                break;
            case "ellipse":
                path.AddOval(SKRect.Create(Number("cx") - Number("rx"), Number("cy") - Number("ry"), 2 * Number("rx"), 2 * Number("ry")));
                break;
            case "rect":
                // Both corner radii come from rx; ry isn't read.
                path.AddRoundRect(SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height")), Number("rx"), Number("rx"));
                break;
            default:
                // A g or use ends here too: it has no outline of its own, so the caller must
                // resolve it first.
                throw new NotSupportedException($"Icons are made of path, circle, ellipse, rect, g and use: {element}");
        }
        return path.Detach();

        float Number(string attribute) => element.Numbers(attribute).FirstOrDefault();
    }

    static string[] Split(string text) => text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The invariant culture keeps "1.5" from being read differently where a comma is the decimal
    /// sign.
    /// </summary>
    static float[] Numbers(string text) => Array.ConvertAll(Split(text), word => float.Parse(word, CultureInfo.InvariantCulture));
}
