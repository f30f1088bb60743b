namespace BV.Scripts.Misc;

/// <summary>Instants as whole seconds since 1970, the form in which the server's manifest tells its time.</summary>
public static class DateTimeExtension
{
    public static long ToCompactFormat(this DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static DateTime CompactFormToDateTime(long seconds) => DateTime.UnixEpoch + TimeSpan.FromSeconds(seconds);
}
