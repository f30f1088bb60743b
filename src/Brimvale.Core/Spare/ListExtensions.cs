/*
 * Clears repeated elements from a list in place, and makes shortened or resized copies of arrays.
 * The lists [a, null, a] become [a, null, null] or [a, null].
 */
namespace KYR;

/// <summary>Both keep the first of equal elements, and leave empty places alone.</summary>
public static class ListExtensions
{
    public static List<T?> EmptyDuplicates<T>(this List<T?> list) where T : class
    {
        HashSet<T> seen = [];
        for (var i = 0; i < list.Count; i++)
            if (list[i] is { } element && !seen.Add(element)) list[i] = null;
        return list;
    }

    public static List<T?> RemoveDuplicates<T>(this List<T?> list) where T : class
    {
        HashSet<T> seen = [];
        // The test changes seen as it goes, which works because RemoveAll asks about elements in
        // list order.
        list.RemoveAll(element => element is not null && !seen.Add(element));
        return list;
    }
}

public static class ArrayExtension
{
    public static T[] RemoveAt<T>(this T[] array, int index) => [.. array.AsSpan(0, index), .. array.AsSpan(index + 1)];

    public static T[] ResizeArray<T>(this T[] oldArray, int newSize)
    {
        var resized = new T[newSize];
        // Copying the smaller length serves both ways: growing leaves default values at the end,
        // shrinking drops the tail.
        Array.Copy(oldArray, resized, Math.Min(oldArray.Length, newSize));
        return resized;
    }
}
