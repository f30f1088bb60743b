/*
 * Lets callers list, find, read and write members by reflection without caring whether they are
 * fields or properties. GetMembers and GetMember supply the MemberInfo that GetRealType, GetValue
 * and SetValue then sort by its kind. MakeDelegate stands apart and binds static methods.
 */
using System.Reflection;

namespace KYR;

/// <summary>Treats fields and properties alike.</summary>
public static class ReflectionExtensions
{
    public static MemberInfo[] GetMembers(Type type, BindingFlags bindingFlags) =>
        [.. type.GetFields(bindingFlags), .. type.GetProperties(bindingFlags)];

    /// <summary>
    /// The lookup is not limited to fields and properties: it finds methods as well, and overloads
    /// of one name count as many and throw.
    /// </summary>
    public static MemberInfo? GetMember(Type type, string member, BindingFlags bindingFlags) => type.GetMember(member, bindingFlags) switch
    {
        [] => null,
        [var only] => only,
        var many => throw new ArgumentException($"{type.Name} has {many.Length} members named '{member}'"),
    };

    /// <summary>
    /// A method counts by its return type here, while GetValue and SetValue refuse methods with an
    /// exception.
    /// </summary>
    public static Type GetRealType(this MemberInfo memberInfo) => memberInfo switch
    {
        FieldInfo field => field.FieldType,
        PropertyInfo property => property.PropertyType,
        MethodInfo method => method.ReturnType,
        _ => throw new ArgumentOutOfRangeException(nameof(memberInfo)),
    };

    /// <summary>
    /// For a static member outer is ignored and may be null.
    /// </summary>
    public static object? GetValue(this MemberInfo memberInfo, object? outer) => memberInfo switch
    {
        FieldInfo field => field.GetValue(outer),
        PropertyInfo property => property.GetValue(outer),
        _ => throw new ArgumentOutOfRangeException(nameof(memberInfo)),
    };

    public static void SetValue(this MemberInfo memberInfo, object? outer, object? value)
    {
        if (memberInfo is FieldInfo field) field.SetValue(outer, value);
        else if (memberInfo is PropertyInfo property) property.SetValue(outer, value);
        else throw new ArgumentOutOfRangeException(nameof(memberInfo));
    }

    /// <summary>null: the method is not static or does not fit <typeparamref name="T"/>.</summary>
    public static T? MakeDelegate<T>(this MethodInfo mi) where T : Delegate =>
        mi.IsStatic ? (T?)Delegate.CreateDelegate(typeof(T), mi, throwOnBindFailure: false) : null;
}
