namespace KYR;

/// <summary>One entry of the preferences: read once, on first use, and written through at every change.</summary>
public class SavedType<T>(string key, T defaultValue, SavedType<T>.SaveDelegate save, SavedType<T>.LoadDelegate load)
{
    public delegate void SaveDelegate(string key, T value);
    public delegate T LoadDelegate(string key, T defaultValue);

    T value = defaultValue;

    // Saved values live in static fields, and so outlast a run and its store.
    (IPreferenceStore, int)? readFrom;

    public string Key { get; } = key;
    protected T DefaultValue { get; } = defaultValue;

    public virtual bool HasValue
    {
        get => readFrom == (Preferences.Store, Preferences.Wipes);
        set => readFrom = value ? (Preferences.Store, Preferences.Wipes) : null;
    }

    public T Value
    {
        get
        {
            if (!HasValue)
            {
                value = load(Key, DefaultValue);
                HasValue = true;
            }
            return value;
        }
        set
        {
            this.value = value;
            HasValue = true;
            save(Key, value);
            CommitSave();
        }
    }

    public static implicit operator T(SavedType<T> saved) => saved.Value;

    /// <summary>It is too easily taken for a comparison of the values: use <see cref="Equals(SavedType{T})"/>.</summary>
    public static bool operator ==(SavedType<T>? left, SavedType<T>? right) => throw new InvalidOperationException("Don't use that");
    public static bool operator !=(SavedType<T>? left, SavedType<T>? right) => !(left == right);

    public bool Equals(SavedType<T> other) => EqualityComparer<T>.Default.Equals(Value, other.Value);
    public override bool Equals(object? obj) => ReferenceEquals(this, obj) || (obj?.GetType() == GetType() && Equals((SavedType<T>)obj));
    public override int GetHashCode() => Key.GetHashCode();
    public override string ToString() => $"{Key} {$"{Value}".InGreen()}";

    protected virtual void CommitSave() { }
}

/// <summary>A value straight in the preference store, which is on disk when a write returns: there is nothing left to commit.</summary>
public class SavedPlayerData<T>(string key, T defaultValue, SavedType<T>.SaveDelegate save, SavedType<T>.LoadDelegate load)
    : SavedType<T>(key, defaultValue, save, load);

public class SavedBool(string key, bool defaultValue = false) : SavedPlayerData<bool>(
    key, defaultValue, (k, value) => Preferences.Store.SetInt(k, value ? 1 : 0),
    (k, absent) => Preferences.Store.GetInt(k, absent ? 1 : 0) == 1);

public class SavedInt(string key, int defaultValue = 0) : SavedPlayerData<int>(
    key, defaultValue, (k, value) => Preferences.Store.SetInt(k, value), (k, absent) => Preferences.Store.GetInt(k, absent));

public class SavedFloat(string key, float defaultValue = 0) : SavedPlayerData<float>(
    key, defaultValue, (k, value) => Preferences.Store.SetFloat(k, value), (k, absent) => Preferences.Store.GetFloat(k, absent));

public class SavedString(string key, string defaultValue = "") : SavedPlayerData<string>(
    key, defaultValue, (k, value) => Preferences.Store.SetString(k, value), (k, absent) => Preferences.Store.GetString(k, absent));
