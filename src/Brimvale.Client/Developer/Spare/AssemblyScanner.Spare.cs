using System.Reflection;

namespace KYR;

public static partial class AssemblyScanner
{
    /// <summary>For a processor that serves several scans, and must know which this is.</summary>
    public static void Register(Action<Type, object?> processType, object? userData, Predicate<Assembly>? filterOut = null) =>
        next.Add(new(type => processType(type, userData), filterOut, processType));

    /// <summary>The engine is one of the game's own assemblies. What it stands on is skipped.</summary>
    public static bool OnlyProjectAndEngine(Assembly assembly) => OnlyProject(assembly);
}
