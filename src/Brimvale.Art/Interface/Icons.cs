using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>The icons by name, as pictures that are painted for the size they are shown at.</summary>
public static class Icons
{
    const string Unknown = "unknown";

    static readonly Dictionary<string, Picture> Made = [];

    /// <summary>A name without a drawing shows a question mark: a server may know things that this client does not.</summary>
    public static Picture Get(string name)
    {
        if (Made.TryGetValue(name, out var picture)) return picture;
        string drawn = IconFile.Names.Contains(name) ? name : Unknown;
        return Made[name] = Of(drawn);
    }

    static Picture Of(string name) =>
        new("icon " + name,
            (canvas, size) => IconPainter.Paint(canvas, IconFile.Load(name), MathF.Min(size.Width, size.Height)))
        { Bleed = 8 };
}
