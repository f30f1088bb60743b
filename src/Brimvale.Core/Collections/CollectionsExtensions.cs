using System.Diagnostics.CodeAnalysis;

namespace KYR.Core;

public static partial class CollectionsExtensions
{
    public static bool InRange<T>([NotNullWhen(true)] this IReadOnlyList<T>? list, int index) =>
        list is not null && (uint)index < (uint)list.Count;
}
