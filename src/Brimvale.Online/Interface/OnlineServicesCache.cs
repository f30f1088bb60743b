namespace KYR.Online;

/// <summary>The services that are needed without waiting. They go with the connection. For the main thread.</summary>
public sealed class OnlineServicesCache
{
    readonly Dictionary<Type, object> typeToService = [];

    /// <summary>The first failure ends it; what was found before stays.</summary>
    public async Task LoadServices()
    {
        await Load<ProfileService>();
        await Load<InventoryServices>();
        await Load<RewardServices>();
        await Load<CareerServices>();
        await Load<FriendsService>();
        await Load<RaidService>();
    }

    /// <summary>Null, and logged, once the connection is lost.</summary>
    public T? GetService<T>() where T : class
    {
        if (typeToService.TryGetValue(typeof(T), out var service)) return (T)service;
        EngineLog.Error($"Cache not complete.Need type:'{typeof(T).FullName}'");
        return null;
    }

    /// <exception cref="OnlineException">The connection is lost.</exception>
    public T Require<T>() where T : class => GetService<T>() ?? throw new OnlineException("The server cannot be reached.");

    public void Clear() => typeToService.Clear();

    async Task Load<T>() where T : class => typeToService[typeof(T)] = await OnlineServices.Get<T>();
}
