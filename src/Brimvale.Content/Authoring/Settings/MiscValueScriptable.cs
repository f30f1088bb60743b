/*
 * Writes notification and analytics settings as JSON texts. Reading result asks the subclass for
 * its Problem first; only when that is null does ToJson build the plain record and serialise it,
 * otherwise the error word is returned. The Generate methods skip that check, so a caller that
 * uses them directly gets the record even from a form with a problem.
 */
using BV.UI;
using KYR;
using Kyr.Analytics;

namespace Brimvale.Content.Authoring;

/// <summary>A record that travels as one JSON text among the miscellaneous settings.</summary>
public abstract partial class MiscValueScriptable(string name, string file) : DataAsset(name, file)
{
    /// <summary>
    /// Each dd, MM, HH, mm and ss asks for two digits, so a day written 05 parses where 5 does not.
    /// </summary>
    protected const string DateFormat = "dd/MM/yyyy HH:mm:ss";

    /// <summary>What stands in a setting whose form is filled in wrongly; the checks look for it.</summary>
    internal const string Unwritten = "Error";

    /// <summary>The text to put under the setting's key.</summary>
    public string result => Problem is null ? ToJson() : Unwritten;

    /// <summary>
    /// Null means the form is in order. A subclass that doesn't override this has its JSON written
    /// without a check.
    /// </summary>
    protected virtual string? Problem => null;

    protected abstract string ToJson();

    /// <summary>
    /// Gives the message rather than a bool, so that callers can chain several checks with ??.
    /// </summary>
    protected static string? ProblemWithDate(string date) =>
        DateTime.TryParseExact(date, DateFormat, null, default, out _)
            ? null
            : $"{WarningMarker}'{date}' is not a date of the form {DateFormat}.";
}

/// <summary>An announcement that the banner repeats between two dates, in universal time.</summary>
public sealed class UINotificationScriptable(string name, [CallerFilePath] string file = "") : MiscValueScriptable(name, file)
{
    public string notificationTypeName { get; init; } = "Default";
    public required string text { get; init; }
    public float displayDuration { get; init; } = 5;
    public float minimumDelayBetweenDisplays { get; init; } = 20;
    public required string startDate { get; init; }
    public required string endDate { get; init; }

    /// <summary>
    /// The end date's problem shows only once the start date parses, as ?? stops at the first
    /// message.
    /// </summary>
    protected override string? Problem => ProblemWithDate(startDate) ?? ProblemWithDate(endDate);

    public DisplayDuringDateTimeNotificationData GenerateNotificationData() =>
        new(notificationTypeName, text, displayDuration, minimumDelayBetweenDisplays, startDate, endDate);

    protected override string ToJson() => GameJson.Write(GenerateNotificationData());
}

public sealed class ServerMaintenanceNotificationScriptable(string name, [CallerFilePath] string file = "")
    : MiscValueScriptable(name, file)
{
    public string notificationTypeName { get; init; } = "Default";
    /// <summary>{0} stands for the time of the maintenance.</summary>
    public required string text { get; init; }
    public float displayDuration { get; init; } = 6;
    public required string maintenanceDate { get; init; }
    /// <summary>
    /// In seconds, so 3600 is one hour.
    /// </summary>
    public int notificationAheadDuration { get; init; } = 3600;
    public int minimumDelayBetweenDisplaysWhenAhead { get; init; } = 60;
    public int minimumDelayBetweenDisplaysWhenClose { get; init; } = 4;
    public int timeCloseOffset { get; init; } = 60;

    protected override string? Problem => ProblemWithDate(maintenanceDate);

    /// <summary>
    /// The last four arguments are all int and matched by position, so two of them swapped would
    /// still compile. Keep them in the record's order.
    /// </summary>
    public ServerMaintenanceNotificationData GenerateNotificationData() => new(
        notificationTypeName, text, displayDuration, maintenanceDate, notificationAheadDuration,
        minimumDelayBetweenDisplaysWhenAhead, minimumDelayBetweenDisplaysWhenClose, timeCloseOffset);

    protected override string ToJson() => GameJson.Write(GenerateNotificationData());
}

public sealed class NotificationManagerParamsScriptable(string name, [CallerFilePath] string file = "") : MiscValueScriptable(name, file)
{
    public required ColorPaletteScriptable notificationsColorPalette { get; init; }
    public float notificationTransitionDuration { get; init; } = 0.2f;
    public float minimumDelayBetweenNotifications { get; init; } = 2;

    /// <summary>
    /// The palette travels as its ID, not with its colours.
    /// </summary>
    public NotificationManagerParams GenerateParams() =>
        new(notificationsColorPalette.colorPaletteID, notificationTransitionDuration, minimumDelayBetweenNotifications);

    protected override string ToJson() => GameJson.Write(GenerateParams());
}

public sealed class DTEventSenderParamsScriptable(string name, [CallerFilePath] string file = "") : MiscValueScriptable(name, file)
{
    public int maxEventsInOneMessage { get; init; } = 10;
    public int maxTimeBeforeFlush { get; init; } = 30;
    public int maxEventsInQueue { get; init; } = 40;
    /// <summary>
    /// In milliseconds, unlike maxTimeBeforeFlush, which is in seconds: 10000 is ten seconds.
    /// </summary>
    public int uploadTimeout { get; init; } = 10000;

    /// <summary>
    /// A single value below 1 is enough to turn result into the error word.
    /// </summary>
    protected override string? Problem => maxEventsInOneMessage < 1 || maxTimeBeforeFlush < 1 || maxEventsInQueue < 1
        ? "maxEventsInOneMessage, maxTimeBeforeFlush and maxEventsInQueue must have a value greater than 0.".InRed()
        : null;

    /// <summary>
    /// Passes all four values, so the defaults of EventSenderConfig don't apply here: an untouched
    /// form sends 10 events a message, not 40.
    /// </summary>
    public EventSenderConfig GenerateParams() => new(maxEventsInOneMessage, maxTimeBeforeFlush, maxEventsInQueue, uploadTimeout);

    protected override string ToJson() => GameJson.Write(GenerateParams());
}
