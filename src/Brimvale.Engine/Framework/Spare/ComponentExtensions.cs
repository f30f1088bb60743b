using System.Reflection;

namespace KYR;

public static class ComponentExtensions
{
    const BindingFlags OwnMembers = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Copies what the exact type declares, nothing inherited. null: the two are of different types.</summary>
    public static T? GetCopyOf<T>(this Component comp, T other) where T : Component
    {
        var type = comp.GetType();
        if (type != other.GetType()) return null;
        foreach (var property in type.GetProperties(OwnMembers).Where(p => p.CanRead && p.CanWrite && p.GetIndexParameters().Length == 0))
        {
            try
            {
                property.SetValue(comp, property.GetValue(other));
            }
            catch (TargetInvocationException)
            {
                // A setter may refuse; the fields behind it follow below.
            }
        }
        foreach (var field in type.GetFields(OwnMembers)) field.SetValue(comp, field.GetValue(other));
        return (T)comp;
    }

    public static T? AddComponent<T>(this Node node, T toAdd) where T : Component, new() => node.Attach<T>().GetCopyOf(toAdd);
}
