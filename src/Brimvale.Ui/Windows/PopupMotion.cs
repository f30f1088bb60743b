namespace BV.UI;

/// <summary>How every pop-up comes and goes.</summary>
public static class PopupMotion
{
    public static readonly AnimationCurve Opening = new(new(0, 0, 0, 11), new(0.18f, 1.06f), new(0.28f, 1));
    public static readonly AnimationCurve Closing = new(new(0, 1), new(0.16f, 0, -12));

    public static void Show(float value, Canvas canvas, RectNode? frame)
    {
        frame?.Scale = new(value);
        canvas.Opacity = Math.Clamp(value, 0, 1);
    }
}
