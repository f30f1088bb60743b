using System.Diagnostics.CodeAnalysis;

namespace KYR.Core;

/// <summary>The random helpers here draw from the process's generator and are not for the simulation.</summary>
public static partial class CollectionsExtensions
{
    public static bool InRange<T>([NotNullWhen(true)] this IReadOnlyList<T>? list, int index) =>
        list != null && (uint)index < (uint)list.Count;
}
