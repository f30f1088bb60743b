namespace Brimvale.Engine;

public static partial class Input
{
    /// <summary>A key or the pointer went down in this frame.</summary>
    public static bool AnyPressed => PointerPressed || Feed.Pressed.Count > 0;
    public static bool AnyHeld => PointerHeld || Feed.Held.Count > 0;
}
