namespace Veltrane;

public static class Buffers
{
    public static ArraySegment<T> Offset<T>(this ArraySegment<T> segment, int offset) => segment[offset..];
}

public static class DictionaryExtension
{
    /// <returns>The value that is stored now.</returns>
    public static TValue AddOrUpdate<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary, TKey key, TValue addValue, Func<TKey, TValue, TValue> updateValueFactory) =>
        dictionary[key] = dictionary.TryGetValue(key, out var known) ? updateValueFactory(key, known) : addValue;
}
