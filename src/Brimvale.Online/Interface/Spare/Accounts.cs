namespace KYR.Online;

public abstract partial class BaseOSI
{
    /// <summary>For a subject that must know at once. Until one does, nobody calls it.</summary>
    public virtual void OnDisconnected() { }
}

public sealed class Authentication(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>Not for logs or analytics.</summary>
    public static string GetLogin() => DeviceIdentifierLogin.GetIdentifier();
}

/// <summary>The accounts that a phone's own system would know. There is no phone.</summary>
public sealed class Accounts : AutoSingleton<Accounts>
{
    public static string GetAccount() => AndroidGetAccount();
    public static string AndroidGetAccount() => "Implementme#Android";
    public static string IPhoneGetAccount() => "Implementme#IPhone";
    public static bool IsAndroid() => true;
    public static bool IsIPhone() => false;
}

public sealed class Account
{
    public static string? DeviceUniqueIdentifier => null;
}

/// <summary>A service that is looked up once.</summary>
public sealed class CachedService<T> where T : class
{
    T? service;

    public async Task<T> GetService()
    {
        if (service is not null) return service;
        service = await OnlineServices.Get<T>();
        MainThread.Post(() => EngineLog.Error("NULL".InYellow()));
        return service;
    }
}
