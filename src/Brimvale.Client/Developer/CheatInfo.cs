using System.Reflection;

namespace KYR;

/// <summary>One entry of the developer menu: a static method that carries the <see cref="CheatFunctionAttribute"/>.</summary>
public sealed class CheatInfo
{
    const BindingFlags OwnStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    const int ShortcutSize = 26;

    readonly Func<string>? liveLabel;
    readonly string shortcut = "";

    CheatInfo(MethodInfo method, CheatFunctionAttribute mark)
    {
        this.method = method;
        category = mark.category;
        autoCloseMenu = mark.autoClose;
        if (mark.CustomMenuDisplay is { } name && method.DeclaringType!.GetMethod(name, OwnStatic, []) is { } display
            && display.ReturnType == typeof(string))
            liveLabel = display.CreateDelegate<Func<string>>();
        if (CheatSettings.Instance?.GetCheatShortcutForMethod(label) is not { } cheatShortcut) return;
        cheatShortcut.cheatInfo = this;
        if (!Platform.HasTouchScreen) shortcut = $" {cheatShortcut.Label()}".InSize(ShortcutSize).InColor(Theme.Plain.Light);
    }

    public MethodInfo method { get; }
    public CheatCategory category { get; }
    public bool autoCloseMenu { get; }
    public string label => method.Name;

    /// <summary>null: the type has none.</summary>
    public static List<CheatInfo>? GetCheatInfos(Type type)
    {
        List<CheatInfo>? found = null;
        foreach (var method in type.GetMethods(OwnStatic))
            if (method.GetCustomAttribute<CheatFunctionAttribute>() is { } mark) (found ??= []).Add(new(method, mark));
        return found;
    }

    /// <summary>What its button says now.</summary>
    public string GetContent() => (liveLabel?.Invoke() ?? label.BeautifyName()) + shortcut;

    public void Execute(params object[] arguments)
    {
        CheatMessages.Display(ToString(arguments));
        method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    public override string ToString() => ToString([]);
    public string ToString(object[] arguments) => $"{label}({string.Join(", ", arguments)})";
}
