using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>The icons by file name, as pictures that are painted for the size they are shown at.</summary>
public static class Icons
{
    const string Unknown = "unknown";

    static readonly Dictionary<string, Picture> Made = [];

    /// <summary>A name without a file shows a question mark: a server may know things that this client does not.</summary>
    public static Picture Get(string name)
    {
        if (Made.TryGetValue(name, out var picture)) return picture;
        string file = IconFile.Names.Contains(name) ? name : Unknown;
        return Made[name] = Of(file);
    }

    static Picture Of(string file) =>
        new("icon " + file, (canvas, size) => IconPainter.Paint(canvas, IconFile.Load(file), MathF.Min(size.Width, size.Height))) { Bleed = 4 };
}
