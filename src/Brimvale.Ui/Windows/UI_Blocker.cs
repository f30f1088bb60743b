namespace KYR;

/// <summary>The one layer that dims and shields what lies below a pop-up that has no backdrop of its own.</summary>
public sealed partial class UI_Blocker : PopupBaseWindow
{
    readonly Image backgroundImage = new Image(Picture.Solid) { BlocksTouches = true }.FillWindow();

    public UI_Blocker()
    {
        reuseWindow = true;
        myCanvas.Add(backgroundImage);
    }

    public void SetColor(Color color) => backgroundImage.Tint = color;

    public override void Open()
    {
        // A full-screen pop-up may have hidden it.
        SetVisible(true);
        base.Open();
        PopupManager.SetUnblocableWindowsOnTop();
    }

    protected internal override void OnOpened()
    {
        base.OnOpened();
        BlockPointables(true);
    }

    protected internal override void OnClosed()
    {
        base.OnClosed();
        BlockPointables(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (IsShown) BlockPointables(false);
    }

    static partial void BlockPointables(bool block);
}
