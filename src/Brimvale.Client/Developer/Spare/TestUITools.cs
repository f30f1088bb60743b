using Brimvale.Client.Developer;

namespace KYR;

/// <summary>
/// Places the controls of a tool from left to right and line by line, in units from the upper left corner. Call it while an
/// <see cref="ImmediateGui"/> draws.
/// </summary>
public static class TestUITools
{
    const float Inset = 10, SliderInset = 15, Gap = 20;

    static ImmediateGui? gui;
    static Vector2 cursor;

    static TestUITools() => FrameLoop.Resetting += () => gui = null;

    static ImmediateGui Gui => gui ?? throw new InvalidOperationException($"Call {nameof(BeginUI)} first.");

    public static void BeginUI(ImmediateGui drawing)
    {
        gui = drawing;
        cursor = Vector2.Zero;
    }

    public static void NewLine(int lineHeight) => cursor = new(0, cursor.Y + lineHeight);

    /// <returns>Whether it was clicked.</returns>
    public static bool DisplayButton(int width, int height, string title) =>
        Place(width, height, Inset, size => Gui.Button(title, size, Theme.Night));

    public static bool DisplayToggle(int width, int height, bool value, string title) =>
        Place(width, height, Inset, size => Gui.Toggle(title, size, value));

    public static void DisplayLabel(int width, int height, string value) => Place(width, height, Inset, size =>
    {
        Gui.Label(value, size.X);
        return true;
    });

    public static float DisplayHorizontalSlider(int width, int height, float value, float leftValue, float rightValue) =>
        Place(width, height, SliderInset, size => Gui.Slider(size, value, leftValue, rightValue));

    static T Place<T>(int width, int height, float down, Func<Vector2, T> draw)
    {
        var corner = cursor + new Vector2(Inset, down);
        var size = new Vector2(width, height);
        T answer = default!;
        Gui.Area(corner, size, () => answer = draw(size));
        cursor.X += width + Gap;
        return answer;
    }
}
