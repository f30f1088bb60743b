namespace Brimvale.Engine;

/// <summary>
/// Collects what happens between two frames and makes it the next frame's <see cref="Input"/>. Nothing is lost:
/// a tap shorter than a frame is spread over two.
/// </summary>
public sealed class InputFeed
{
    readonly Queue<Touch> comingTouches = new();
    readonly Queue<(Key Key, bool Down)> comingKeys = new();
    string comingText = "";
    Vector2 comingWheel;

    internal List<Touch> Touches { get; } = [];
    internal HashSet<Key> Held { get; } = [];
    internal HashSet<Key> Pressed { get; } = [];
    internal HashSet<Key> Repeated { get; } = [];
    internal Vector2 Pointer { get; private set; }
    internal string Text { get; private set; } = "";
    internal Vector2 Wheel { get; private set; }

    public void Press(Vector2 pixel, int finger = 0) => comingTouches.Enqueue(new Touch(finger, pixel, default, TouchPhase.Began));
    public void Move(Vector2 pixel, int finger = 0) => comingTouches.Enqueue(new Touch(finger, pixel, default, TouchPhase.Moved));
    public void Release(Vector2 pixel, int finger = 0) => comingTouches.Enqueue(new Touch(finger, pixel, default, TouchPhase.Ended));

    /// <summary>Pressing a key that is held repeats it.</summary>
    public void Press(Key key) => comingKeys.Enqueue((key, true));
    public void Release(Key key) => comingKeys.Enqueue((key, false));

    public void Tap(Key key)
    {
        Press(key);
        Release(key);
    }

    public void Type(string text) => comingText += text;
    public void Scroll(Vector2 notches) => comingWheel += notches;

    internal void BeginFrame()
    {
        Text = comingText;
        comingText = "";
        Wheel = comingWheel;
        comingWheel = default;
        TakeKeys();
        Touches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        for (var i = 0; i < Touches.Count; i++) Touches[i] = Touches[i] with { Delta = default, Phase = TouchPhase.Stationary };
        while (comingTouches.TryPeek(out var next) && TryApply(next)) comingTouches.Dequeue();
        if (Touches.Count > 0) Pointer = Touches[0].Position;
    }

    void TakeKeys()
    {
        Pressed.Clear();
        Repeated.Clear();
        while (comingKeys.TryPeek(out var next) && !Pressed.Contains(next.Key))
        {
            comingKeys.Dequeue();
            if (next.Down) (Held.Add(next.Key) ? Pressed : Repeated).Add(next.Key);
            else Held.Remove(next.Key);
        }
    }

    /// <summary>False: this finger has begun or ended in this frame, and the rest must wait for the next.</summary>
    bool TryApply(Touch next)
    {
        var index = IndexOf(next.Finger);
        if (index < 0)
        {
            if (next.Finger == 0) Pointer = next.Position;
            if (next.Phase == TouchPhase.Began && (Input.MultiTouch || Touches.Count == 0)) Touches.Add(next);
            return true;
        }

        var touch = Touches[index];
        if (touch.Phase is TouchPhase.Began or TouchPhase.Ended) return false;
        var delta = touch.Delta + next.Position - touch.Position;
        var phase = next.Phase == TouchPhase.Ended ? TouchPhase.Ended : delta == default ? TouchPhase.Stationary : TouchPhase.Moved;
        Touches[index] = next with { Delta = delta, Phase = phase };
        return true;
    }

    int IndexOf(int finger)
    {
        for (var i = 0; i < Touches.Count; i++)
            if (Touches[i].Finger == finger) return i;
        return -1;
    }
}
