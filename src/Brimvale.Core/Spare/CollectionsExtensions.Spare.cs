/*
 * Copies, indexes, swaps and randomly picks from arrays and lists. Swap, Shuffle and
 * RemoveRandomElement change the list they are given.
 */
using System.Diagnostics.CodeAnalysis;

namespace KYR.Core;

// The random helpers here draw from the process's generator and are not for the simulation.
public static partial class CollectionsExtensions
{
    public static List<T> ToList<T>(this T[] array) => [.. array];

    [return: NotNullIfNotNull(nameof(array))]
    public static T[]? GetCopy<T>(this T[]? array) => array is null ? null : [.. array];

    /// <summary>
    /// Index 4 in an array of 3 gives element 1. The index must not be negative and the array not
    /// empty.
    /// </summary>
    public static T Modulo<T>(this T[] array, int index) => array[index % array.Length];

    public static IList<T> Swap<T>(this IList<T> list, int indexA, int indexB)
    {
        (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
        return list;
    }

    public static IList<T> Shuffle<T>(this IList<T> list)
    {
        // Each place draws from itself and those after it, never from places already settled,
        // which keeps all orders equally likely.
        for (var i = 0; i < list.Count; i++) list.Swap(i, Random.Shared.Next(i, list.Count));
        return list;
    }

    public static T GetElementAtRandomIndex<T>(this IReadOnlyList<T> list) => list[Random.Shared.Next(list.Count)];

    public static T RemoveRandomElement<T>(this IList<T> list)
    {
        var index = Random.Shared.Next(list.Count);
        var element = list[index];
        list.RemoveAt(index);
        return element;
    }
}
