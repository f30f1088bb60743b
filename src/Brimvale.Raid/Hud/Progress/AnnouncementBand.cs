namespace HUD;

/// <summary>A band across the upper part of the window, for an announcement between fights.</summary>
sealed class AnnouncementBand : Image
{
    const float Duration = 0.18f;

    public AnnouncementBand(float height) : base(HudPictures.Band) => this.At(Point.Top, 0, -140, 1080, height).Opacity = 0;

    public void Show()
    {
        Scale = new(1, 0.4f);
        this.FadeTo(1, Duration);
        this.ScaleTo(1, 2 * Duration).Eased(Ease.OutBack);
    }

    public void Hide() => this.FadeTo(0, Duration);
}
