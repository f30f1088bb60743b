namespace BV.UI;

/// <summary>
/// Shows the queued notifications on the banner, one at a time and the youngest first. Each start of the menu empties it.
/// </summary>
public sealed class NotificationManager(NotificationBar notificationBar) : Singleton<NotificationManager>
{
    const string DefaultColorName = "Default";

    /// <summary>Each with the game time from which it may show.</summary>
    readonly List<(UINotification Notification, float Due)> notificationList = [];
    NotificationManagerParams managerParams = ServerNotices.UsualBannerParams;
    ColorPalette? notificationsColorPalette;

    /// <summary>A full screen has the player's attention, and a headline where the banner would be.</summary>
    public bool IsHeldBack { get; set; }

    public float notificationTransitionDuration => managerParams.notificationTransitionDuration;
    public float minimumDelayBetweenNotifications => managerParams.minimumDelayBetweenNotifications;

    /// <summary>In the current scene. It begins its work at <c>metagameAboutToStart</c>.</summary>
    public static NotificationManager Build()
    {
        var bar = new NotificationBar();
        return bar.Attach(new NotificationManager(bar));
    }

    /// <summary>Fifty invitations are one piece of news: the same text does not wait twice.</summary>
    public static void SafeQueueNotification(UINotification notification)
    {
        if (Instance is not { } manager) EngineLog.Error("Notification manager is not ready yet");
        else if (!manager.notificationList.Exists(one => !one.Notification.HasBeenDisplayed && one.Notification.text == notification.text))
            manager.QueueNotification(notification);
    }

    public void QueueNotification(UINotification notification) => notificationList.Add((notification, 0));

    public void Initialize()
    {
        StopAllRoutines();
        notificationList.Clear();
        HideNotificationBar();

        var misc = SingletonBVAPI.API.miscGameDatasDictionary ?? new();
        managerParams = misc.BannerParams;
        notificationsColorPalette = managerParams.notificationsColorPaletteID is not 0 and var id
            ? SingletonBVAPI.API.GetMappedObject<ColorPalette>(id)
            : null;
        if (misc.MaintenanceNotice is { } maintenance) QueueNotification(maintenance);
        if (misc.Announcement is { } announcement) QueueNotification(announcement);
        StartRoutine(WorkOffQueue());
    }

    public void HideNotificationBar() => notificationBar.Display(false);

    public Color GetNotificationColor(string name) => PaletteColor(name) ?? PaletteColor(DefaultColorName) ?? Theme.Night.Base;

    public Color GetNotificationBackgroundColor(UINotification notification) => GetNotificationColor(notification.notificationTypeName);
    public Color GetNotificationProgressBarBackgroundColor(UINotification notification) =>
        GetNotificationColor($"{notification.notificationTypeName}_ProgressionBarBackground");
    public Color GetNotificationProgressBarForegroundColor(UINotification notification) =>
        GetNotificationColor($"{notification.notificationTypeName}_ProgressionBarForeground");

    protected override void OnEnable() => this.Listen(SingletonBVAPI.Events.metagameAboutToStart, Initialize);

    Color? PaletteColor(string name) =>
        notificationsColorPalette?.GetColorByName(name) is { } color && !color.IsNoColor() ? color.ToEngineColor() : null;

    IEnumerator WorkOffQueue()
    {
        while (true)
        {
            yield return Wait.Seconds(minimumDelayBetweenNotifications);
            UINotification? next;
            while (IsHeldBack || (next = TakeNext()) is null) yield return null;
            yield return Display(next);
            float delay = MathF.Max(next.GetMinimumDelayBetweenDisplays(), minimumDelayBetweenNotifications);
            notificationList.Insert(0, (next, Time.Now + delay));
        }
    }

    UINotification? TakeNext()
    {
        for (int i = notificationList.Count - 1; i >= 0; i--)
        {
            var (notification, due) = notificationList[i];
            bool finished = notification.IsFinished(), ready = !finished && due <= Time.Now && notification.CanBeDisplayed();
            if (finished || ready) notificationList.RemoveAt(i);
            if (ready) return notification;
        }
        return null;
    }

    // What a notification's actions throw must not end the queue.
    IEnumerator Display(UINotification notification)
    {
        notificationBar.SetNotification(
            notification.icon, notification.GetText(), GetNotificationBackgroundColor(notification), notification.OnClicked);
        notificationBar.SetProgressionBarColors(
            GetNotificationProgressBarBackgroundColor(notification), GetNotificationProgressBarForegroundColor(notification));
        notificationBar.Display(true);
        EngineLog.Guard(notification.OnDisplayed);

        yield return notificationBar.Slide(show: true, notificationTransitionDuration);
        yield return notificationBar.StartProgressionBar(notification.GetDisplayDuration());
        yield return notificationBar.Slide(show: false, notificationTransitionDuration);
        HideNotificationBar();
        EngineLog.Guard(notification.OnHidden);
    }
}
