namespace KYR;

/// <summary>A collection kept as one JSON text, which every change writes anew.</summary>
public abstract partial class SavedCollection<T>(string key, T? defaultValue)
    : SavedPlayerData<T>(key, defaultValue ?? new(), SaveJson, LoadJson) where T : class, new()
{
    protected void Change(Action<T> change)
    {
        var collection = Value;
        change(collection);
        Value = collection;
    }

    protected static void SaveJson(string key, T? collection) => Preferences.Store.SetString(key, GameJson.Write(collection ?? new()));

    /// <summary>The default, too, goes through its text, so that changes never reach the caller's collection.</summary>
    protected static T LoadJson(string key, T? absent) =>
        Preferences.Store.GetString(key, GameJson.Write(absent ?? new())) is { Length: > 0 } text ? GameJson.Read<T>(text) : new();
}

public partial class SavedListInt(string key, List<int>? defaultValue = null) : SavedCollection<List<int>>(key, defaultValue)
{
    public bool Contains(int val) => Value.Contains(val);
    public void Add(int val) => Change(list => list.Add(val));
    public void Remove(int val) => Change(list => list.Remove(val));
    public void Clear() => Change(list => list.Clear());
}

public partial class SavedDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue>? defaultValue = null)
    : SavedCollection<Dictionary<TKey, TValue>>(key, defaultValue) where TKey : notnull
{
    public bool ContainsKey(TKey key) => Value.ContainsKey(key);
    public TValue GetValue(TKey key) => Value[key];
    public void Add(TKey key, TValue value) => Change(entries => entries.Add(key, value));
    public void SetValue(TKey key, TValue value) => Change(entries => entries[key] = value);
    public void Remove(TKey key) => Change(entries => entries.Remove(key));

    /// <summary>An absent key is stored with the default.</summary>
    public TValue SafeGetValue(TKey key, TValue defaultValue)
    {
        if (!ContainsKey(key)) Add(key, defaultValue);
        return GetValue(key);
    }
}

public class SavedStringDateTimeDictionary(string key, Dictionary<string, DateTime>? defaultValue = null)
    : SavedDictionary<string, DateTime>(key, defaultValue);
