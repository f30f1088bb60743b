namespace ClientServerShared.RaidServiceNs;

public static class RaidNotificationRoutes
{
    public const string RAIDER_STATUS = "raid.raiderstatusnotification";
}

public enum RaiderStatus { Na, WaitingForOtherPlayer }

public sealed class RaiderStatusNotification : IRecord<RaiderStatusNotification>
{
    public RaiderStatus RaiderStatus;

    public static RecordLayout<RaiderStatusNotification> Layout => new() { r => ref r.RaiderStatus };
}
