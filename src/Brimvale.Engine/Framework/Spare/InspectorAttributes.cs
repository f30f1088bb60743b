using System.Reflection;

namespace KYR;

// How an editor is to show a field. The game has no editor; the conditions and texts can be asked for all the same.

[AttributeUsage(AttributeTargets.Field)]
public abstract class FieldMarkAttribute : Attribute;

/// <summary>A mark that asks a method without parameters, of the object that has the field or of its class.</summary>
public abstract class AskingMarkAttribute(string method) : FieldMarkAttribute
{
    const BindingFlags AnyAccess = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

    /// <summary>The object to ask; null: there is none.</summary>
    public delegate object? InstanceProviderDelegate();

    protected string Method => method;

    public MethodInfo? GetInstanceMethod(Type declaringType) => declaringType.GetMethod(method, AnyAccess | BindingFlags.Instance, []);
    public MethodInfo? GetStaticMethod(Type declaringType) => declaringType.GetMethod(method, AnyAccess | BindingFlags.Static, []);

    /// <param name="otherwise">The answer when there is nobody to ask, or asking fails.</param>
    protected T Ask<T>(Type declaringType, InstanceProviderDelegate? instanceProvider, T otherwise)
    {
        if (method == "") return otherwise;
        var asked = GetInstanceMethod(declaringType);
        object? owner = null;
        if (asked is not null)
        {
            owner = instanceProvider?.Invoke();
            if (!asked.DeclaringType!.IsInstanceOfType(owner)) return otherwise;
        }
        else if ((asked = GetStaticMethod(declaringType)) is null) return otherwise;

        try
        {
            return (T)asked.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, null, null)!;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"Paye ton foutage de gueule {owner} {method}");
            EngineLog.Exception(failure);
            return otherwise;
        }
    }
}

/// <summary>Shown only while a field of the same object is true.</summary>
/// <param name="hideInInspector">Hidden rather than greyed out.</param>
public sealed class ConditionalHideAttribute(string conditionalSourceField, bool hideInInspector = false) : FieldMarkAttribute
{
    public string ConditionalSourceField => conditionalSourceField;
    public bool HideInInspector => hideInInspector;

    public bool PropertyIsVisible(object owner) =>
        owner.GetType().GetField(conditionalSourceField, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            ?.GetValue(owner) is not false;
}

/// <summary>Shown only while a method answers true.</summary>
public class ConditionalHideFunctionAttribute(string methodName, bool hide) : AskingMarkAttribute(methodName)
{
    public string ConditionalMethod => Method;
    public bool HideInInspector => hide;

    public bool GetConditionalHideAttributeResult(Type declaringType, InstanceProviderDelegate? instanceProvider) =>
        Ask(declaringType, instanceProvider, otherwise: true);
}

/// <summary>Shows the text that a method answers.</summary>
public sealed class DisplayInfosAttribute(string methodName) : AskingMarkAttribute(methodName)
{
    public const string redSign = @"<b><color=red>/!\</color></b>", redSigns = $"{redSign}{redSign}{redSign}\n", OKMessage = "OK";

    public string InfosMethod => Method;

    public string GetInfosToDisplay(Type declaringType, InstanceProviderDelegate? instanceProvider) =>
        Ask(declaringType, instanceProvider, otherwise: "");
}

/// <summary>A setting of the editor's own tools.</summary>
public sealed class EditorPrefsAttribute(string? label = null) : FieldMarkAttribute
{
    public string? label { get; } = label;
    public bool showGUI { get; init; } = true;

    /// <summary>The method to call when it changes.</summary>
    public string? onChangeCallback { get; init; }
}

/// <param name="types">A filter; -1: none.</param>
public class SelectedField(int types = -1) : FieldMarkAttribute
{
    public int showFor => types;
}

/// <summary>The choices come from a method.</summary>
public sealed class FieldSelectorAttribute : SelectedField
{
    public string SelectionFunction { get; init; } = "";
}

public sealed class LayerAttribute : FieldMarkAttribute;

public sealed class SceneAttribute : FieldMarkAttribute;

public sealed class MinValue(float minFloat) : FieldMarkAttribute
{
    public float minFloat { get; } = minFloat;
    public int minInt { get; } = (int)minFloat;
}

public sealed class MaxValue(float maxFloat) : FieldMarkAttribute
{
    public float maxFloat { get; } = maxFloat;
    public int maxInt { get; } = (int)maxFloat;
}

/// <summary>The limits of a <see cref="MinMaxRange"/>.</summary>
public sealed class MinMaxRangeAttribute(float minLimit, float maxLimit) : FieldMarkAttribute
{
    public float minLimit { get; } = minLimit;
    public float maxLimit { get; } = maxLimit;
}

/// <summary>A choice among the types that derive from one.</summary>
public sealed class TypeSelectorAttribute(Type baseType) : FieldMarkAttribute
{
    public Type baseType { get; } = baseType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class OnCreateAttribute : Attribute;
