namespace KYR;

/// <summary>One entry of the preferences: read once, on first use, and written through at every change.</summary>
public class SavedType<T>(string key, T defaultValue, SavedType<T>.SaveDelegate save, SavedType<T>.LoadDelegate load)
{
    public delegate void SaveDelegate(string key, T value);
    public delegate T LoadDelegate(string key, T defaultValue);

    T value = defaultValue;

    // Saved values live in static fields, and so outlast a run and its stores.
    (IPreferenceStore, IPreferenceStore, int)? readFrom;

    public string Key { get; } = key;
    protected T DefaultValue { get; } = defaultValue;

    /// <summary>What is read or written beyond them becomes the nearer one.</summary>
    public (T Least, T Most)? Limits { get; init; }

    public virtual bool HasValue
    {
        get => readFrom == (Preferences.Store, Preferences.Shared, Preferences.Wipes);
        set => readFrom = value ? (Preferences.Store, Preferences.Shared, Preferences.Wipes) : null;
    }

    public T Value
    {
        get
        {
            if (!HasValue)
            {
                value = Limited(load(Key, DefaultValue));
                HasValue = true;
            }
            return value;
        }
        set
        {
            this.value = Limited(value);
            HasValue = true;
            save(Key, this.value);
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

    T Limited(T wanted) =>
        Limits is not var (least, most) ? wanted
        : Comparer<T>.Default.Compare(wanted, least) < 0 ? least
        : Comparer<T>.Default.Compare(wanted, most) > 0 ? most
        : wanted;
}

/// <summary>A value straight in the preference store, which is on disk when a write returns: there is nothing left to commit.</summary>
public class SavedPlayerData<T>(string key, T defaultValue, SavedType<T>.SaveDelegate save, SavedType<T>.LoadDelegate load)
    : SavedType<T>(key, defaultValue, save, load);

// A "shared" one is the person's, and the same for all his heroes; the others are the hero's.

public class SavedBool(string key, bool defaultValue = false, bool shared = false) : SavedPlayerData<bool>(
    key, defaultValue,
    (k, value) => Preferences.Of(shared).SetInt(k, value ? 1 : 0),
    (k, absent) => Preferences.Of(shared).GetInt(k, absent ? 1 : 0) == 1);

public class SavedInt(string key, int defaultValue = 0, bool shared = false) : SavedPlayerData<int>(
    key, defaultValue,
    (k, value) => Preferences.Of(shared).SetInt(k, value),
    (k, absent) => Preferences.Of(shared).GetInt(k, absent));

public class SavedFloat(string key, float defaultValue = 0, bool shared = false) : SavedPlayerData<float>(
    key, defaultValue,
    (k, value) => Preferences.Of(shared).SetFloat(k, value),
    (k, absent) => Preferences.Of(shared).GetFloat(k, absent));

public class SavedString(string key, string defaultValue = "", bool shared = false) : SavedPlayerData<string>(
    key, defaultValue,
    (k, value) => Preferences.Of(shared).SetString(k, value),
    (k, absent) => Preferences.Of(shared).GetString(k, absent));
