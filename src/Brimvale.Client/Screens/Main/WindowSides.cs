namespace BV.UI;

/// <summary>What a wide window shows beside the column. In any other it would only cost.</summary>
public sealed class WindowSides : RectNode
{
    public WindowSides() => this.With(
        new Image(Backdrops.Valley) { Tint = Theme.Night.Light }.FillWindow(),
        new Image(Picture.Solid) { Tint = Theme.Ink }.Fill(-12, 0, -12, 0),
        new Image(Picture.Solid) { Tint = Theme.Gold.Shade }.Fill(-6, 0, -6, 0));

    protected override void Step(float realSeconds) => Opacity = UiScale.Window.Width > UiScale.Portrait.Width + 1 ? 1 : 0;
}
