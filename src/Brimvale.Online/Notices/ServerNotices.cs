/*
 * Turns text records in the game's misc data into banner notices and banner settings. Each
 * property hands its key and a converter to Read, which looks the record up, parses it and
 * converts it. The results are not kept: every access parses again, and a notice comes back as a
 * new object whose HasBeenDisplayed is false. A caller that relies on that state must hold on to
 * the object.
 */
namespace BV.UI;

/// <summary>What the server's keeper has to say. A record that cannot be read is logged, and is none.</summary>
public static class ServerNotices
{
    public const string MaintenanceKey = "ServerMaintenanceNotification", AnnouncementKey = "Notification_v1";

    public static NotificationManagerParams UsualBannerParams { get; } = new(0, 0.2f, 2);

    extension(MiscGameDatasDictionary misc)
    {
        public ServerMaintenanceNotification? MaintenanceNotice =>
            Read(misc, MaintenanceKey, static (ServerMaintenanceNotificationData data) => data.ToNotification());

        // An empty text means no announcement. It is tested before the dates are parsed, so a
        // blanked record with malformed dates logs no warning.
        public DisplayDuringDateTimeNotification? Announcement => Read(misc, AnnouncementKey,
            static (DisplayDuringDateTimeNotificationData data) => string.IsNullOrEmpty(data.text) ? null : data.ToNotification());

        // The key is the type's own name, so renaming the type changes which record is looked up.
        // UsualBannerParams steps in for a blank record as well as an unreadable one.
        public NotificationManagerParams BannerParams =>
            Read(misc, nameof(NotificationManagerParams), static (NotificationManagerParams data) => data) ?? UsualBannerParams;
    }

    /// <exception cref="FormatException">A date is malformed.</exception>
    public static DisplayDuringDateTimeNotification ToNotification(this DisplayDuringDateTimeNotificationData data) =>
        new(Date(data.startDate), Date(data.endDate))
        {
            notificationTypeName = data.notificationTypeName ?? "", text = data.text ?? "",
            displayDuration = data.displayDuration, minimumDelayBetweenDisplays = data.minimumDelayBetweenDisplays,
        };

    /// <exception cref="FormatException">The date is malformed.</exception>
    public static ServerMaintenanceNotification ToNotification(this ServerMaintenanceNotificationData data) =>
        new(Date(data.maintenanceDate))
        {
            notificationTypeName = data.notificationTypeName ?? "", text = data.text ?? "", icon = "wrench",
            displayDuration = data.displayDuration, minimumDelayBetweenDisplays = data.minimumDelayBetweenDisplaysWhenClose,
            notificationAheadDuration = data.notificationAheadDuration, timeCloseOffset = data.timeCloseOffset,
            minimumDelayBetweenDisplaysWhenAhead = data.minimumDelayBetweenDisplaysWhenAhead,
            minimumDelayBetweenDisplaysWhenClose = data.minimumDelayBetweenDisplaysWhenClose,
        };

    /// <summary>
    /// A null date ends in a FormatException, as a malformed one does. ParseExact would answer null
    /// with an ArgumentNullException, which Read does not catch.
    /// </summary>
    static DateTime Date(string? text) => DateTime.ParseExact(text ?? "", UINotification.DateFormat, provider: null);

    static T? Read<TData, T>(MiscGameDatasDictionary misc, string key, Func<TData, T?> convert) where T : class
    {
        var json = misc.SafeGetValue(key);
        try
        {
            return string.IsNullOrWhiteSpace(json) ? null : convert(GameDataReader.Read<TData>(key, json));
        }
        catch (Exception failure) when (failure is GameDataException or FormatException)
        {
            // Only these two kinds of failure become a warning and null; any other exception
            // reaches whoever read the property.
            EngineLog.Warning($"The server's {key} cannot be read: {failure.Message}");
            return null;
        }
    }
}
