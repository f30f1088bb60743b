using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Tweens;

namespace Brimvale.Engine.Ui;

/// <summary>Sinks in when pressed, springs back when released, and reports a click. Its look is its picture and its children.</summary>
public class Button(Picture? picture = null, Action? clicked = null) : Image(picture), IPressable
{
    const float SinkSeconds = 0.07f, RiseSeconds = 0.32f;

    float heldFor, nextRepeat;
    bool inside, repeated;

    /// <summary>Any button was clicked: the game plays its sound here.</summary>
    public static event Action<Button>? AnyClicked;

    public event Action? Clicked = clicked;
    public event Action? Pressed;

    /// <summary>The press ended, wherever; before <see cref="Clicked"/>.</summary>
    public event Action? Released;

    /// <summary>The held pointer left the button.</summary>
    public event Action? Exited;

    /// <summary>1: it does not move.</summary>
    public float PressedScale { get; set; } = 0.93f;

    /// <summary>What sinks in; null: the whole button.</summary>
    public RectNode? Moving { get; set; }

    /// <summary>While held it clicks again and again, ever faster.</summary>
    public Repeat? Repeat { get; set; }

    /// <summary>What a click sounds like; null: like any button of its kind.</summary>
    public SoundPlan? Sound { get; set; }

    public CursorShape Cursor { get; set; } = CursorShape.Hand;

    /// <summary>For a button that is hit in haste: it clicks also when the pointer has slipped off.</summary>
    public bool KeepsPointer { get; set; }

    public bool IsPressed { get; private set; }

    public void RemoveAllListeners() => Clicked = null;

    /// <summary>As if the player had clicked: for keys that stand for a button.</summary>
    public void Click()
    {
        if (!ActiveInTree || !IsInteractable) return;
        AnyClicked?.Invoke(this);
        OnClick();
    }

    void IPressable.Press(Vector2 pixel)
    {
        IsPressed = true;
        inside = true;
        repeated = false;
        heldFor = 0;
        nextRepeat = Repeat?.Delay ?? 0;
        Sink(true);
        Pressed?.Invoke();
    }

    void IPressable.Hover(bool inside)
    {
        this.inside = inside;
        Sink(inside);
        if (!inside) Exited?.Invoke();
    }

    void IPressable.Release(bool tapped)
    {
        IsPressed = false;
        Sink(false);
        Released?.Invoke();
        if (tapped && !repeated) Click();
    }

    protected virtual void OnClick() => Clicked?.Invoke();

    protected override void Step(float realSeconds)
    {
        if (!IsPressed || !inside || Repeat is not { } repeat || (heldFor += realSeconds) < nextRepeat) return;
        nextRepeat = heldFor
            + float.Lerp(repeat.FirstInterval, repeat.LastInterval, MathF.Min(1, (heldFor - repeat.Delay) / repeat.RampSeconds));
        repeated = true;
        Click();
    }

    void Sink(bool down)
    {
        if (PressedScale == 1) return;
        (Moving ?? this).ScaleTo(down ? PressedScale : 1, down ? SinkSeconds : RiseSeconds)
            .Eased(down ? Ease.OutQuad : Ease.OutBack).InRealTime();
    }
}

/// <summary>After the delay the interval shrinks from the first to the last. All in seconds.</summary>
public sealed record Repeat(float Delay = 0.4f, float FirstInterval = 0.2f, float LastInterval = 0.04f, float RampSeconds = 2);
