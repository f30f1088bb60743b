/*
 * Adds bulk edits and static load and save shortcuts to the saved collections. Edits go through
 * Change, while the static methods pass key and collection straight to SaveJson and LoadJson.
 */
namespace KYR;

public abstract partial class SavedCollection<T>
{
    /// <summary>
    /// An action that alters nothing, run just to pass through Change.
    /// </summary>
    public void ForceSave() => Change(static _ => { });
}

public partial class SavedListInt
{
    public static void SaveList(string key, List<int>? list) => SaveJson(key, list);
    public static List<int> LoadList(string key, List<int>? defaultList) => LoadJson(key, defaultList);

    /// <summary>
    /// One Change covers the whole range.
    /// </summary>
    public void AddRange(IEnumerable<int> collection) => Change(list => list.AddRange(collection));
}

public partial class SavedDictionary<TKey, TValue>
{
    public static void SaveDictionary(string key, Dictionary<TKey, TValue>? dictionary) => SaveJson(key, dictionary);
    public static Dictionary<TKey, TValue> LoadDictionary(string key, Dictionary<TKey, TValue>? defaultDictionary) =>
        LoadJson(key, defaultDictionary);

    public void Clear() => Change(entries => entries.Clear());
}
