using Raylib_cs;

namespace Brimvale.Engine;

/// <summary>
/// Turns mouse and keyboard into <see cref="Input"/>. The left button is a finger; with Control a second one mirrors it, for pinching.
/// </summary>
sealed class WindowInput
{
    const int MirrorFinger = 1;
    const uint SetGestureEvent = 17;

    readonly List<KeyboardKey> held = [];
    Vector2 lastPosition;
    bool down, mirrored;

    public void Collect()
    {
        CollectMouse(Input.Feed);
        CollectKeys(Input.Feed);
    }

    void CollectMouse(InputFeed feed)
    {
        // Raylib still tells the full screen's size when the desktop has ended that. A Mac's pointer counts in larger units than pixels.
        var size = OperatingSystem.IsMacOS() ? new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) : Screen.Size;
        var onWindow = Raylib.GetMousePosition() / size;
        var position = new Vector2(onWindow.X, 1 - onWindow.Y) * Screen.Size;
        var mirror = Screen.Size - position;
        if (position != lastPosition)
        {
            feed.Move(lastPosition = position);
            if (mirrored) feed.Move(mirror, MirrorFinger);
        }

        bool isDown = Raylib.IsMouseButtonDown(MouseButton.Left), clickedBetweenPolls = TakeUnseenClick();
        // Linux ends a quick tap on a touchpad only when the next one comes: both at once.
        if (down && isDown && clickedBetweenPolls)
        {
            feed.Release(position);
            feed.Press(position);
        }
        if (!down && (isDown || clickedBetweenPolls))
        {
            down = true;
            mirrored = Raylib.IsKeyDown(KeyboardKey.LeftControl);
            feed.Press(position);
            if (mirrored) feed.Press(mirror, MirrorFinger);
        }
        if (down && !isDown)
        {
            feed.Release(position);
            if (mirrored) feed.Release(mirror, MirrorFinger);
            down = false;
            mirrored = false;
        }
        feed.Scroll(Raylib.GetMouseWheelMoveV());
    }

    /// <summary>
    /// Raylib tells only how a button stands at a poll, so a touchpad's tap, over within a frame, would be lost. But every button
    /// event overwrites its gesture: we leave a mark there and look whether it is gone.
    /// </summary>
    static unsafe bool TakeUnseenClick()
    {
        var markIsGone = Raylib.GetGestureDetected() != Gesture.PinchIn;
        var mark = new AutomationEvent { Type = SetGestureEvent };
        mark.Params[0] = (int)Gesture.PinchIn;
        Raylib.PlayAutomationEvent(mark);

        var otherButton = false;
        for (var button = MouseButton.Right; button <= MouseButton.Back; button++)
            otherButton |= Raylib.IsMouseButtonDown(button) || Raylib.IsMouseButtonReleased(button);
        return markIsGone && !otherButton && Time.FrameCount > 0;
    }

    void CollectKeys(InputFeed feed)
    {
        for (KeyboardKey key; (key = (KeyboardKey)Raylib.GetKeyPressed()) != KeyboardKey.Null;)
        {
            feed.Press(Translate(key));
            held.Add(key);
        }
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (Raylib.IsKeyPressedRepeat(held[i])) feed.Press(Translate(held[i]));
            if (Raylib.IsKeyDown(held[i])) continue;
            feed.Release(Translate(held[i]));
            held.RemoveAt(i);
        }
        for (int character; (character = Raylib.GetCharPressed()) != 0;) feed.Type(char.ConvertFromUtf32(character));
    }

    static Key Translate(KeyboardKey key) => key switch
    {
        KeyboardKey.RightShift => Key.Shift,
        KeyboardKey.RightControl or KeyboardKey.LeftSuper or KeyboardKey.RightSuper => Key.Control,
        KeyboardKey.RightAlt => Key.Alt,
        KeyboardKey.KpEnter => Key.Enter,
        _ => (Key)key,
    };
}
