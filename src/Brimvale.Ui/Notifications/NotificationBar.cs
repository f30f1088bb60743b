namespace BV.UI;

/// <summary>The banner's place over the top bar. Its canvas is on only while a notification shows.</summary>
public sealed partial class NotificationBar : Canvas
{
    readonly Banner banner = new();

    public NotificationBar()
    {
        SortingLayer = CanvasLayer.Popups;
        Enabled = false;
        Add(banner);
    }

    public void Display(bool show) => Enabled = show;

    public void SetNotification(string icon, string text, Color backgroundColor, Action? onClick)
    {
        banner.TimeLeft.KillTweens();
        banner.TimeLeft.FillAmount = 1;
        banner.Show(icon, text, backgroundColor, onClick);
        RebuildLayout();
    }

    public void SetProgressionBarColors(Color backgroundColor, Color foregroundColor)
    {
        banner.Track.Tint = backgroundColor;
        banner.TimeLeft.Tint = foregroundColor;
    }

    public void ShowProgressionBar(bool show) => banner.Track.Active = show;

    public Tween StartProgressionBar(float duration)
    {
        ShowProgressionBar(true);
        banner.TimeLeft.FillAmount = 1;
        return banner.TimeLeft.FillTo(0, duration).Eased(Ease.Linear);
    }

    /// <summary>In from above the window, or out again.</summary>
    public Tween Slide(bool show, float seconds)
    {
        Vector2 shown = new(0, -Banner.Margin), hidden = new(0, banner.Size.Y + Gap.Usual);
        banner.AnchoredPosition = show ? hidden : shown;
        return banner.SlideTo(show ? shown : hidden, seconds).Eased(show ? Ease.OutBack : Ease.InQuad);
    }
}
