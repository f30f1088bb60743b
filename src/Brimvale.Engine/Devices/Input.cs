namespace Brimvale.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended }

/// <summary>A finger, in pixels from the lower left corner. <paramref name="Delta"/> is its way since the last frame.</summary>
public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Delta, TouchPhase Phase);

/// <summary>Letters and digits have their ASCII codes.</summary>
public enum Key
{
    Space = 32,
    Digit0 = 48, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Escape = 256, Enter, Tab, Backspace, Insert, Delete, Right, Left, Down, Up, PageUp, PageDown, Home, End,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Shift = 340, Control, Alt,
}

/// <summary>What the player does, as it stands for the length of a frame.</summary>
public static partial class Input
{
    /// <summary>Where the window, or a test, puts in what happens.</summary>
    public static InputFeed Feed { get; private set; } = new();

    /// <summary>
    /// In the order of their coming: when the first finger lifts, the second becomes the first. The left button is a finger.
    /// </summary>
    public static IReadOnlyList<Touch> Touches => Feed.Touches;

    /// <summary>Off: a second finger is not felt.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>The first finger or the hovering mouse.</summary>
    public static Vector2 Pointer => Feed.Pointer;
    public static bool PointerPressed => Touches is [{ Phase: TouchPhase.Began }, ..];
    public static bool PointerHeld => Touches is [{ Phase: not TouchPhase.Ended }, ..];

    /// <summary>Notches in this frame; to the left and away from the player are positive. Two fingers on a touchpad go any way.</summary>
    public static Vector2 Wheel => Feed.Wheel;

    /// <summary>The characters typed in this frame.</summary>
    public static string Text => Feed.Text;

    public static bool IsHeld(Key key) => Feed.Held.Contains(key);
    public static bool WasPressed(Key key) => Feed.Pressed.Contains(key);
    /// <summary>Pressed in this frame, or held so long that it repeats.</summary>
    public static bool WasTyped(Key key) => WasPressed(key) || Feed.Repeated.Contains(key);

    internal static void BeginFrame() => Feed.BeginFrame();

    internal static void Reset()
    {
        Feed = new();
        MultiTouch = true;
    }
}
