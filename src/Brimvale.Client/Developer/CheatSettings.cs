using System.Reflection;

namespace KYR;

/// <summary>How the developer menu looks and which keys it knows; and the catalogue of what it offers.</summary>
public sealed class CheatSettings : ScriptableObjectSingleton<CheatSettings>
{
    static List<CheatInfo>? cheatInfos;

    static CheatSettings() => FrameLoop.Resetting += () => cheatInfos = null;

    public CheatShortcut[] cheatShortcuts { get; init; } = [];

    /// <summary>Names of methods that the menu leaves out.</summary>
    public string[] cheatsToHide { get; init; } = [];

    public Vector2 menuItemSizeInInch { get; init; } = new(3, 1);

    /// <summary>The distance from the upper left corner. In spite of its name, in pixels.</summary>
    public Vector2 menuItemPosInInch { get; init; } = new(150, 0);

    /// <summary>By name; the first reading finds them.</summary>
    public static IReadOnlyList<CheatInfo> CheatInfos
    {
        get
        {
            if (cheatInfos is null) Setup();
            return cheatInfos!;
        }
    }

    public static void Setup()
    {
        cheatInfos ??= [];
        AssemblyScanner.Scan(Finish);
    }

    public static bool FilterAssemblyOut(Assembly assembly) => AssemblyScanner.OnlyProject(assembly);

    [AssemblyScanner.ProcessType(nameof(FilterAssemblyOut))]
    public static void ProcessType(Type type)
    {
        if (CheatInfo.GetCheatInfos(type) is { } found) (cheatInfos ??= []).AddRange(found);
    }

    public CheatShortcut? GetCheatShortcutForMethod(string methodName) =>
        Array.Find(cheatShortcuts, shortcut => shortcut.name == methodName);

    static void Finish()
    {
        foreach (var twins in cheatInfos!.GroupBy(info => info.label).Where(group => group.Count() > 1))
        {
            var classes = string.Join(" and ", twins.Select(info => info.method.DeclaringType));
            EngineLog.Error($"Duplicated cheat named {twins.Key} in classes {classes}");
        }
        cheatInfos!.Sort(static (one, other) => string.CompareOrdinal(one.label, other.label));
    }
}

/// <param name="name">The method that the key runs.</param>
public sealed record CheatShortcut(Key key, string name)
{
    /// <summary>null: no such method is marked.</summary>
    public CheatInfo? cheatInfo { get; set; }

    public string Label() => $"({key})";
}
