namespace BV.UI;

// What the banner reads from the miscellaneous settings. Times are seconds; dates are "dd/MM/yyyy HH:mm:ss" in universal time.

public sealed record NotificationManagerParams(
    int notificationsColorPaletteID, float notificationTransitionDuration, float minimumDelayBetweenNotifications);

public sealed record DisplayDuringDateTimeNotificationData(
    string notificationTypeName, string text, float displayDuration, float minimumDelayBetweenDisplays, string startDate, string endDate);

public sealed record ServerMaintenanceNotificationData(
    string notificationTypeName, string text, float displayDuration, string maintenanceDate, int notificationAheadDuration,
    int minimumDelayBetweenDisplaysWhenAhead, int minimumDelayBetweenDisplaysWhenClose, int timeCloseOffset);
