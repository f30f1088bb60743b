using System.Globalization;
using Brimvale.Client.Developer;

namespace KYR;

/// <summary>Asks for the parameters of a cheat one after another, and then runs it.</summary>
public class CallBuilder(CheatInfo cheatInfo)
{
    static List<Type>? availableTypes;

    /// <summary>The letter whose types are listed.</summary>
    static char? openLetter;

    readonly List<object> buildParameters = [];
    string stringParam = "";

    static CallBuilder() => FrameLoop.Resetting += () =>
    {
        availableTypes = null;
        openLetter = null;
    };

    /// <summary>Whether it ran; one that was ended with Escape cannot be repeated.</summary>
    public bool HasRun { get; private set; }

    public override string ToString() => cheatInfo.ToString([.. buildParameters]);

    /// <returns>Whether the builder is done: the call ran, or the player pressed Escape.</returns>
    public bool GatherParametersForCall(ImmediateGui gui, Vector2 size)
    {
        var parameters = cheatInfo.method.GetParameters();
        if (buildParameters.Count < parameters.Length)
        {
            var missing = parameters[buildParameters.Count];
            return GetParameterOfType(gui, missing.ParameterType, size, missing.Name!);
        }
        HasRun = true;
        ExecuteAgain();
        return true;
    }

    public void ExecuteAgain() => EngineLog.Guard(() => cheatInfo.Execute([.. buildParameters]));

    /// <returns>Whether the player gave up, as he can wherever he types.</returns>
    protected virtual bool GetParameterOfType(ImmediateGui gui, Type type, Vector2 size, string name)
    {
        if (type == typeof(int)) return Get(static text => int.TryParse(text, out var whole) ? whole : null);
        if (type == typeof(float)) return Get(static text => Parse(text) is { } number && float.IsFinite(number) ? number : null);
        if (type == typeof(string)) return Get(static text => text);
        if (type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(TypeFilter<>))
            ChooseType(gui, type, size, name);
        else gui.Label($"I don't how to get a parameter of type {type.Name}".InRed(), size.X);
        return false;

        static float? Parse(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

        bool Get(Func<string, object?> parse)
        {
            var validated = gui.Button($"Enter {name}", size, Theme.Go);
            validated |= gui.TextField(ref stringParam, size);
            if (validated && parse(stringParam) is { } value)
            {
                buildParameters.Add(value);
                stringParam = "";
            }
            return Input.WasPressed(Key.Escape);
        }
    }

    void ChooseType(ImmediateGui gui, Type filter, Vector2 size, string name)
    {
        if (gui.Button($"Select type for {name}", size, Theme.Go))
        {
            openLetter = null;
            availableTypes ??= FindTypes(filter.GenericTypeArguments[0]);
        }
        if (availableTypes is null) return;
        gui.Row(() =>
        {
            foreach (var letter in availableTypes.Select(type => type.Name[0]).Distinct())
                if (gui.Button($"{letter}", new(size.Y), Theme.Night)) openLetter = letter;
        });
        gui.Column(() =>
        {
            foreach (var type in availableTypes.Where(type => type.Name[0] == openLetter))
            {
                if (!gui.Button(type.Name, size, Theme.Night)) continue;
                buildParameters.Add(Activator.CreateInstance(filter, type)!);
                openLetter = null;
            }
        });
    }

    static List<Type> FindTypes(Type baseType)
    {
        var found = new List<Type>();
        AssemblyScanner.Register(type =>
        {
            if (type.DerivesFrom(baseType)) found.Add(type);
        });
        AssemblyScanner.Scan();
        return [.. found.OrderBy(type => type.Name, StringComparer.Ordinal)];
    }

    /// <summary>A parameter that stands for one of the types that derive from <typeparamref name="T"/>.</summary>
    public readonly record struct TypeFilter<T>(Type type);
}
