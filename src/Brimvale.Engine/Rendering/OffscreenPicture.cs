using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>What a camera draws into in place of the window. It keeps its content when the camera is switched off.</summary>
public sealed class OffscreenPicture(int width, int height) : IDisposable
{
    static int editions;

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>A line round everything in it, twice as thick below; its width in pixels.</summary>
    public (KYR.Core.Color Color, float Width)? Ink { get; init; }

    /// <summary>
    /// Premultiplied, with the bottom row first. Without ink it is larger than asked, so that edges come out smooth.
    /// null until it has been drawn.
    /// </summary>
    public Texture2D? Texture
    {
        get;
        internal set
        {
            field = value;
            Edition = ++editions;
        }
    }

    /// <summary>Another after each drawing, and never that of another picture.</summary>
    internal int Edition { get; private set; }

    internal bool Disposed { get; private set; }

    public void Dispose()
    {
        Disposed = true;
        Texture = null;
    }
}
