using Brimvale.Engine;
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>The icons by name, as pictures that are painted for the size they are shown at.</summary>
public static class Icons
{
    public const string UnknownWarning = "There is no icon named ";

    const string Unknown = "unknown";

    /// <summary>From this side on the usual outline would be clumsy.</summary>
    const float LargeSide = 170;

    static readonly Dictionary<(string Name, bool Large), Picture> Made = [];

    /// <summary>A name without a drawing shows a question mark: a server may know things that this client does not.</summary>
    /// <param name="side">At which it will be shown, where that is large: it then gets a finer outline.</param>
    public static Picture Get(string name, float side = 0)
    {
        if (!IconFile.Names.Contains(name))
        {
            EngineLog.Warning($"{UnknownWarning}\"{name}\".");
            name = Unknown;
        }
        var key = (name, Large: side >= LargeSide);
        return Made.TryGetValue(key, out var picture) ? picture : Made[key] = key.Large ? Large(name) : Usual(name);
    }

    /// <summary>Null for a name without a drawing.</summary>
    public static Picture? Find(string name) => IconFile.Names.Contains(name) ? Get(name) : null;

    static Picture Usual(string name) => new("icon " + name, (canvas, size) =>
        IconPainter.Paint(canvas, IconFile.Load(name), MathF.Min(size.Width, size.Height)))
    { Bleed = 8 };

    static Picture Large(string name) => new("large icon " + name, (canvas, size) =>
    {
        var drawing = IconFile.Load(name);
        var side = MathF.Min(size.Width, size.Height);
        float finer = MathF.Sqrt(side / drawing.Grid);
        foreach (var part in drawing.Parts) part.Path.Transform(SKMatrix.CreateScale(finer, finer));
        IconPainter.Paint(canvas, drawing with { Grid = drawing.Grid * finer }, side);
    })
    { Bleed = 12 };
}
