using System.Reflection;
using System.Runtime.Loader;

namespace KYR;

/// <summary>One who wants to see every type, once.</summary>
/// <param name="FilterOut">Tells the assemblies to skip; null: none.</param>
/// <param name="Processor">Named in errors in place of the first, which only calls it.</param>
public sealed record ScanParameters(Action<Type> ProcessType, Predicate<Assembly>? FilterOut = null, Delegate? Processor = null)
{
    public override string ToString()
    {
        var method = (Processor ?? ProcessType).Method;
        return $"Process method {method.DeclaringType?.Name}.{method.Name}";
    }

    public void Scan(Type type)
    {
        try
        {
            ProcessType(type);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{this} on type {type}:\n{failure.Message}\n{failure.StackTrace}");
        }
    }
}

/// <summary>
/// Shows the types of the loaded assemblies to those who have registered, and at the first scan to every static method that is marked with
/// <see cref="ProcessTypeAttribute"/>.
/// </summary>
public static partial class AssemblyScanner
{
    const BindingFlags OwnStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static List<ScanParameters> next = [];
    static bool autoScanDone, scanning;

    static AssemblyScanner() => FrameLoop.Resetting += () =>
    {
        next = [];
        autoScanDone = false;
        scanning = false;
        onScanDone = null;
    };

    /// <summary>Heard once.</summary>
    public static event Action? onScanDone;

    public static void Register(Action<Type> processType, Predicate<Assembly>? filterOut = null) => next.Add(new(processType, filterOut));

    /// <summary>It is over when the call returns.</summary>
    public static void Scan(Action? onDone = null)
    {
        onScanDone += onDone;
        if (scanning)
        {
            EngineLog.Error("Already scanning");
            return;
        }
        scanning = true;
        if (!autoScanDone)
        {
            autoScanDone = true;
            var marked = new List<ScanParameters>();
            Register(type => marked.AddRange(FindProcessors(type)), OnlyProject);
            Pass();
            next.AddRange(marked);
        }
        Pass();
        scanning = false;
        var done = onScanDone;
        onScanDone = null;
        done?.Invoke();
    }

    /// <summary>A filter that leaves the game's own assemblies.</summary>
    public static bool OnlyProject(Assembly assembly)
    {
        var own = typeof(AssemblyScanner).Assembly.GetName().Name!;
        return assembly.GetName().Name?.StartsWith(own, StringComparison.OrdinalIgnoreCase) != true;
    }

    static void Pass()
    {
        var processors = next;
        next = [];
        // Another game in this process has its own copies.
        foreach (var assembly in AssemblyLoadContext.GetLoadContext(typeof(AssemblyScanner).Assembly)!.Assemblies.ToArray())
        {
            if (processors.FindAll(processor => processor.FilterOut?.Invoke(assembly) != true) is not { Count: > 0 } interested) continue;
            foreach (var type in TypesOf(assembly)) interested.ForEach(processor => processor.Scan(type));
        }
    }

    static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException partly)
        {
            return partly.Types.OfType<Type>();
        }
    }

    static IEnumerable<ScanParameters> FindProcessors(Type type) =>
        from method in type.GetMethods(OwnStatic)
        let mark = method.GetCustomAttribute<ProcessTypeAttribute>()
        where mark is not null
        let filter = mark.FilterName is { } name ? type.GetMethod(name, OwnStatic) : null
        select new ScanParameters(method.CreateDelegate<Action<Type>>(), filter?.CreateDelegate<Predicate<Assembly>>());

    /// <summary>Marks a static method that takes a type.</summary>
    /// <param name="filterName">A method of the same class that tells the assemblies to skip.</param>
    [AttributeUsage(AttributeTargets.Method)]
    public sealed class ProcessTypeAttribute(string? filterName = null) : Attribute
    {
        public string? FilterName { get; } = filterName;
    }
}
