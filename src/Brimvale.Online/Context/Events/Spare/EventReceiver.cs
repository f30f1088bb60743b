/*
 * Connects stored method references to named events as a component is enabled and disabled.
 * EventReceiver passes both moments to its EventTarget entries, and each entry registers with
 * GameEventSystem under itself as context, so that it can later drop just its own subscriptions.
 * SerializableMethodInfo supplies the method, finding it again from stored names when it is first
 * needed.
 */
using System.Reflection;
using System.Text.Json.Serialization;

namespace KYR;

/// <summary>Subscribes methods to events, both by name, while it is enabled. An entry that fails is logged, and the others go on.</summary>
public sealed class EventReceiver : KYRMono
{
    public List<EventTarget> targets { get; init; } = [];

    protected override void OnEnable()
    {
        foreach (var (index, entry) in targets.Index())
            if (!entry.Register()) EngineLog.Error($"target {index} failed to register in scene {Node.Scene?.Name}");
    }

    protected override void OnDisable() => targets.ForEach(entry => entry.Unregister());
}

public sealed class EventTarget(string eventName, EngineObject target, SerializableMethodInfo method)
{
    public bool Register()
    {
        // Registration has to happen while this context is open, since Unregister finds the
        // subscription by the same object. It is closed on success and failure alike.
        using var context = GameEventSystem.Context(this);
        if (GameEventSystem.Instance.Register(eventName, target, method.Info)) return true;
        EngineLog.Error($"Couldn't Register to event {eventName} for target {target} ");
        return false;
    }

    public void Unregister() => GameEventSystem.UnregisterFromAllEvents(this);

    public override string ToString() =>
        $"Event Target:\n<b>eventName</b> {eventName}\n<b>target</b> {target}\n<b>method</b> {method.methodName}";
}

/// <summary>A method in a form that can be stored.</summary>
public sealed class SerializableMethodInfo
{
    public string methodName = "", declaringTypeName = "";
    public List<string> paramsTypesNames = [];
    /// <summary>
    /// Used only when the method is looked up by name; setting Info leaves it unchanged.
    /// </summary>
    public int bindingFlags = (int)(BindingFlags.Instance | BindingFlags.Public);

    /// <summary>null: the method, or one of the types that name it, is gone.</summary>
    [JsonIgnore]
    public MethodInfo? Info
    {
        // A method once found is kept, so later edits to the name fields go unnoticed. A failed
        // lookup is not kept and is tried again at the next read.
        get => field ??= Resolve();
        set
        {
            field = value;
            methodName = value?.Name ?? "";
            declaringTypeName = value?.DeclaringType?.AssemblyQualifiedName ?? "";
            paramsTypesNames = [.. (value?.GetParameters() ?? []).Select(parameter => parameter.ParameterType.AssemblyQualifiedName!)];
        }
    }

    MethodInfo? Resolve()
    {
        // OfType drops the types that were not found. With two names and one type found, 1 < 2
        // gives null, rather than a search for an overload with fewer parameters.
        Type[] parameters = [.. paramsTypesNames.Select(TypeNamed).OfType<Type>()];
        return parameters.Length < paramsTypesNames.Count ? null
            : TypeNamed(declaringTypeName)?.GetMethod(methodName, (BindingFlags)bindingFlags, parameters);
    }

    /// <summary>
    /// A name without an assembly part reaches the last function with a null assembly and is
    /// searched for everywhere.
    /// </summary>
    static Type? TypeNamed(string name) =>
        Type.GetType(name, AssemblyOrNull, (named, type, _) => named is not null ? named.GetType(type) : Anywhere(type));

    /// <summary>
    /// Compares simple names only, so a stored name still matches after the assembly's version
    /// changes.
    /// </summary>
    static Assembly? AssemblyOrNull(AssemblyName name) =>
        Array.Find(AppDomain.CurrentDomain.GetAssemblies(), loaded => loaded.GetName().Name == name.Name);

    /// <summary>
    /// This code's own assembly comes first and wins when several hold a type of that name.
    /// </summary>
    static Type? Anywhere(string type) =>
        AppDomain.CurrentDomain.GetAssemblies().Prepend(typeof(EventTarget).Assembly)
            .Select(assembly => assembly.GetType(type)).FirstOrDefault(found => found is not null);
}

/// <summary>Something to point a receiver at.</summary>
public sealed class EventTester : Component
{
    public void IntFunction(int intParam)
    {
        if (IsRunning) EngineLog.Info($"Received int {intParam}");
    }
}
