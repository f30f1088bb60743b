namespace BV;

/// <summary>The game's end of <see cref="PlatformServices.Notifications"/>.</summary>
public static class SystemNotificationManager
{
    /// <returns>Its id: a random one, since saved ids outlive the run.</returns>
    public static int SendSystemNotification(TimeSpan delay, string title, string message)
    {
        var id = Random.Shared.Next();
        Platform.Notifications.Schedule(id, delay, title, message);
        return id;
    }

    public static void CancelNotification(int notificationID) => Platform.Notifications.Cancel(notificationID);

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void CancelAllNotifications() => Platform.Notifications.CancelAll();

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void SendNotificationIn1Minute() => SendTest(TimeSpan.FromMinutes(1));

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void SendNotificationIn5Seconds() => SendTest(TimeSpan.FromSeconds(5));

    static void SendTest(TimeSpan delay) => SendSystemNotification(delay, "Brimvale", "This is what a reminder looks like.");
}

/// <summary>One kind of reminder, of which one at most is waiting. Its id is saved, so that a later run can cancel it.</summary>
public sealed class Reminder(string key)
{
    const int None = -1;

    readonly SavedInt id = new(key, None);

    public void Schedule(TimeSpan delay, string title, string message)
    {
        Cancel();
        id.Value = SystemNotificationManager.SendSystemNotification(delay, title, message);
    }

    public void Cancel()
    {
        if (id < 0) return;
        try
        {
            SystemNotificationManager.CancelNotification(id);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"CancelNotification:{failure}");
        }
        id.Value = None;
    }
}
