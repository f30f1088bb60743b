using BV.UI;

namespace BV;

/// <summary>The server's notice that it closes for a while.</summary>
public static class Maintenance
{
    public const string Key = ServerNotices.MaintenanceKey;

    public static bool HasBegun(MiscGameDatasDictionary misc) => misc.MaintenanceNotice is { HasBegun: true };
}
