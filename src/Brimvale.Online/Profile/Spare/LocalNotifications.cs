namespace BV;

public static class LocalNotifications
{
    /// <summary>Leaves the menu open, unlike the manager's own entry.</summary>
    [CheatFunction(CheatCategory.Global, autoClose: false)]
    public static void CancelAllAndroidNotifications() => Platform.Notifications.CancelAll();
}
