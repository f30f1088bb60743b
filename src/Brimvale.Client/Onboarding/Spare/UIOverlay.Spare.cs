namespace Brimvale.Client.Onboarding;

public sealed partial class UIOverlay
{
    public void SetColor(Color color) => shade.Color = color;

    /// <summary>In the layout that is 1080 units wide and lies in the window's middle, from its lower left corner.</summary>
    public void SetOverlayInsidePositionAndSize(Vector2 position, Vector2 size) =>
        Uncover(position with { X = position.X + (Size.X - Screen.Reference.X) / 2 }, size);

    public void SetOverlayInsidePosition(Vector2 position) => SetOverlayInsidePositionAndSize(position, shade.Hole.Size);
    public void SetOverlayInsideSize(Vector2 size) => Uncover(shade.Hole.Center, size);
}
