namespace Veltrane;

public interface IDependencyResolver
{
    T Resolve<T>() where T : class;
    bool TryResolve<T>(out T? dependency) where T : class;
    void Register<T>(Func<T> component) where T : class;
    void Register<T>(Func<IDependencyResolver, T> factory) where T : class;
    void RegisterComponent<T>(T component) where T : class;
}

/// <summary>Finds collaborators by type. Filled while its client or scene is built; afterwards any thread may read it.</summary>
public sealed class VeltraneResolver(VeltraneResolver? parent = null) : IDependencyResolver
{
    readonly Dictionary<Type, Func<IDependencyResolver, object>> _registrations = [];

    public T Resolve<T>() where T : class => TryResolve<T>(out var dependency)
        ? dependency!
        : throw new InvalidOperationException($"The requested component of type {typeof(T).FullName} was not registered.");

    public bool TryResolve<T>(out T? dependency) where T : class
    {
        // A parent's factory is handed this resolver, so that it sees what the asking scene has registered.
        var factory = GetComponentFactory(typeof(T));
        dependency = (T?)factory?.Invoke(this);
        return factory is not null;
    }

    public void Register<T>(Func<T> component) where T : class => Register(_ => component());
    public void Register<T>(Func<IDependencyResolver, T> factory) where T : class => _registrations[typeof(T)] = factory;
    public void RegisterComponent<T>(T component) where T : class => Register(_ => component);

    Func<IDependencyResolver, object>? GetComponentFactory(Type type) =>
        _registrations.GetValueOrDefault(type) ?? parent?.GetComponentFactory(type);
}
