/*
 * Holds helpers for developer tools: labels for methods, sizes in bytes as text, and shortcuts for
 * attributes and calls by name. They share no state and don't call each other. The reflection
 * shortcuts return null where nothing is found, but throw where a name or attribute is ambiguous.
 */
using System.Reflection;

namespace KYR;

public static partial class SystemExtensions
{
    /// <summary>A method's label for the developer menus.</summary>
    public static (string Text, string Tooltip) GUIContent(this MethodInfo? methodInfo, bool withDeclaringType)
    {
        if (methodInfo is null) return ("<none>", "");
        var owner = methodInfo.DeclaringType;
        var parameters = methodInfo.GetParameters();
        var prefix = withDeclaringType && owner is not null ? $"{owner.Name}." : "";
        return (
            $"{prefix}{methodInfo.Name}({string.Join(", ", parameters.Select(p => p.ParameterType.Name))})",
            $"{owner?.FullName}.{methodInfo.Name}({string.Join(", ", parameters.Select(p => $"{p.ParameterType.FullName} {p.Name}"))})");
    }

    /// <summary>A size in bytes: 1536 gives "1K 512B".</summary>
    public static string LongToMemory(this long l)
    {
        // Int128 is needed because the lowest long has no positive counterpart in 64 bits.
        var size = Int128.Abs(l);
        // Units above the size are left out, but zeros below the first are kept: 1 << 30 gives "1G
        // 0M 0K 0B". G has no mask, so it counts on past 1023.
        return (l < 0 ? "-" : "")
            + (size >= 1 << 30 ? $"{size >> 30}G " : "")
            + (size >= 1 << 20 ? $"{size >> 20 & 1023}M " : "")
            + (size >= 1 << 10 ? $"{size >> 10 & 1023}K " : "")
            + $"{size & 1023}B";
    }

    public static T? GetCustomAttribute<T>(this Type type, bool inherit) where T : Attribute =>
        type.GetCustomAttributes(typeof(T), inherit) switch
        {
            [] => null,
            [var only] => (T)only,
            _ => throw new AmbiguousMatchException($"Don't use this function on a type that has multiple {typeof(T).Name} attributes"),
        };

    /// <summary>
    /// An unknown name gives null, just like a method that returns null. What the method throws
    /// arrives wrapped in a TargetInvocationException.
    /// </summary>
    public static T? ReflectionInvoke<T>(this object obj, string methodName, params object?[] callParameters) where T : class =>
        (T?)obj.GetType()
            .GetMethod(methodName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)?.Invoke(obj, callParameters);
}
