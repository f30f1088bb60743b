namespace BV.UI;

/// <summary>A message for the banner. It says itself when it may be shown; a plain one shows once. Times are seconds, dates UTC.</summary>
public class UINotification
{
    public const string DateFormat = "dd/MM/yyyy HH:mm:ss";

    /// <summary>Names its colours in the banner's palette.</summary>
    public string notificationTypeName { get; init; } = "";
    public string text { get; init; } = "";
    public string icon { get; init; } = "horn";
    public float displayDuration { get; init; }
    public float minimumDelayBetweenDisplays { get; init; }

    public Action<UINotification>? OnDisplayedAction { get; init; }
    public Action<UINotification>? OnClickedAction { get; init; }
    public Action<UINotification>? OnHiddenAction { get; init; }

    public bool HasBeenDisplayed { get; private set; }

    /// <summary>The menu's own kind of news.</summary>
    public static UINotification Info(string icon, string text, Action? clicked = null) =>
        new() { notificationTypeName = "Info", icon = icon, text = text, displayDuration = 5, OnClickedAction = _ => clicked?.Invoke() };

    public virtual string GetText() => text;
    public virtual float GetDisplayDuration() => displayDuration;
    public virtual float GetMinimumDelayBetweenDisplays() => minimumDelayBetweenDisplays;
    public virtual bool CanBeDisplayed() => !HasBeenDisplayed;
    public virtual bool IsFinished() => !CanBeDisplayed();

    public virtual void OnDisplayed()
    {
        HasBeenDisplayed = true;
        OnDisplayedAction?.Invoke(this);
    }

    public virtual void OnClicked()
    {
        EngineLog.Info("Notification clicked!");
        OnClickedAction?.Invoke(this);
    }

    public virtual void OnHidden() => OnHiddenAction?.Invoke(this);
}

/// <summary>Shows again and again while its period lasts.</summary>
public sealed class DisplayDuringDateTimeNotification(DateTime startDate, DateTime endDate) : UINotification
{
    public override bool CanBeDisplayed() => startDate <= ServerTime.Now() && ServerTime.Now() < endDate;
    public override bool IsFinished() => ServerTime.Now() > endDate;
}

/// <summary>Shows ever more often as the maintenance draws near. In its text "{0}" stands for the local time of that.</summary>
public sealed class ServerMaintenanceNotification(DateTime maintenanceDate) : UINotification
{
    public int notificationAheadDuration { get; init; }
    public int minimumDelayBetweenDisplaysWhenAhead { get; init; }
    public int minimumDelayBetweenDisplaysWhenClose { get; init; }
    public int timeCloseOffset { get; init; }

    public bool HasBegun => SecondsLeft < 0;

    double SecondsLeft => (maintenanceDate - ServerTime.Now()).TotalSeconds;

    // Not a format: the text is the server's, and a stray brace must not throw.
    public override string GetText() =>
        text.Replace("{0}", $"{TimeZoneInfo.ConvertTimeFromUtc(maintenanceDate, Time.Clock.LocalTimeZone):HH:mm}");

    public override bool CanBeDisplayed() => HasBegun || SecondsLeft <= notificationAheadDuration;
    public override bool IsFinished() => false;

    public override float GetMinimumDelayBetweenDisplays() => float.Lerp(
        minimumDelayBetweenDisplaysWhenClose, minimumDelayBetweenDisplaysWhenAhead,
        (float)Math.Clamp((SecondsLeft - timeCloseOffset) / Math.Max(1, notificationAheadDuration), 0, 1));
}
