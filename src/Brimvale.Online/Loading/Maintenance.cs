namespace BV;

/// <summary>The server's notice that it closes for a while.</summary>
public static class Maintenance
{
    public const string Key = "ServerMaintenanceNotification";

    /// <summary>A notice that cannot be read is logged, and is none.</summary>
    public static bool HasBegun(MiscGameDatasDictionary misc)
    {
        var notice = misc.SafeGetValue(Key);
        if (string.IsNullOrWhiteSpace(notice)) return false;
        try
        {
            var begins = GameDataReader.Read<Notice>(Key, notice).maintenanceDate ?? "";
            return DateTime.ParseExact(begins, "dd/MM/yyyy HH:mm:ss", provider: null) < ServerTime.Now();
        }
        catch (Exception failure) when (failure is GameDataException or FormatException)
        {
            EngineLog.Warning($"The server's maintenance notice cannot be read: {failure.Message}");
            return false;
        }
    }

    sealed record Notice(string? maintenanceDate);
}
