namespace KYR;

/// <summary>Finds live objects by their exact type, without a search through the scene.</summary>
public static class ServiceProvider
{
    static readonly Dictionary<Type, List<object>> Services = [];

    static ServiceProvider() => FrameLoop.Resetting += Services.Clear;

    /// <summary>One that is added twice has to be removed twice.</summary>
    public static void AddService<T>(T service) where T : notnull
    {
        if (!Services.TryGetValue(service.GetType(), out var list)) Services[service.GetType()] = list = [];
        list.Add(service);
    }

    public static void RemoveService<T>(T service) where T : notnull => Services.GetValueOrDefault(service.GetType())?.Remove(service);

    public static T? GetService<T>() where T : class => GetService<T>(static _ => true);
    public static T? GetService<T>(Predicate<T> match) where T : class => GetServices<T>()?.Find(match);

    /// <returns>null: there never was one of that type.</returns>
    public static List<T>? GetServices<T>() where T : class =>
        Services.TryGetValue(typeof(T), out var list) ? [.. list.Cast<T>()] : null;
}

/// <summary>Offers another component for as long as this one lives.</summary>
public sealed class ServiceSubscriber(Component service) : Component
{
    protected override void OnCreate() => ServiceProvider.AddService(service);
    protected override void OnDestroy() => ServiceProvider.RemoveService(service);
}
