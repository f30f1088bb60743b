namespace HUD;

/// <summary>Has its owner arrange itself now and whenever the window turns wide or narrow: a wide HUD spreads sideways.</summary>
public sealed class WindowShape(Action<bool> arrange) : Component
{
    const float LeastWideWidth = 3050;

    bool wide;

    public static bool IsWide => UiScale.Window.Width >= LeastWideWidth;

    protected override void OnCreate() => arrange(wide = IsWide);

    protected override void Step()
    {
        if (wide != IsWide) arrange(wide = IsWide);
    }
}
