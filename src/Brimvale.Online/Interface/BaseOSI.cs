namespace KYR.Online;

public enum NetworkModeType { Offline, Online }

public readonly record struct NetworkMode(NetworkModeType networkModeEnum)
{
    public bool OfflineMode => networkModeEnum == NetworkModeType.Offline;
}

/// <summary>One subject of <see cref="OnlineServicesInterface"/>: it asks the server or, offline, the substitute backend.</summary>
public abstract partial class BaseOSI(NetworkMode networkMode, OnlineServicesCache onlineServicesCache)
{
    public bool OfflineMode => networkMode.OfflineMode;

    protected OnlineServicesCache onlineServicesCache { get; } = onlineServicesCache;

    public virtual void Stop() { }
}
