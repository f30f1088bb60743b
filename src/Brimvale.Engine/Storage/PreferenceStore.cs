using Veltrane;

namespace Brimvale.Engine;

public enum PreferenceTrouble
{
    /// <summary>What could be read is kept, and a copy of the file lies beside it.</summary>
    Damaged,

    /// <summary>Nothing outlasts this run.</summary>
    Unusable,
}

/// <summary>
/// Preferences in memory and, if it has a file, on disk by the time a write returns. Any thread may use it.
/// A disk that refuses does not stop the game: the player is told, and the next change that the disk takes brings all others along. So does
/// the game's end.
/// </summary>
public sealed class PreferenceStore : IPreferenceStore, IDisposable
{
    readonly Dictionary<string, object> values = [];
    readonly Lock gate = new();
    PreferenceJournal? journal;

    /// <summary>The disk refused the latest change.</summary>
    bool isBehind;

    /// <summary>What the player should hear about the opening of the file; null: all is well.</summary>
    public PreferenceTrouble? Trouble { get; private set; }

    /// <summary>Never fails: where the file cannot be used, that is logged and nothing outlasts this run.</summary>
    public static PreferenceStore Open(string path)
    {
        var store = new PreferenceStore();
        try
        {
            store.journal = new PreferenceJournal(path, store.values);
            if (store.journal.WasDamaged) store.Trouble = PreferenceTrouble.Damaged;
            store.journal.Rewrite(store.values);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            store.Trouble = PreferenceTrouble.Unusable;
            // If the file is ours and only this write was refused, the next change makes up for it.
            store.isBehind = true;
            EngineLog.Error(
                $"The preferences in {path} cannot be used (is the game running twice?), so changes will not be kept: {failure.Message}");
        }
        return store;
    }

    public bool HasKey(string key) => Get<object?>(key, null) is not null;

    public int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);
    public float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);
    public string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    public void SetInt(string key, int value) => Change(key, value);
    public void SetFloat(string key, float value) => Change(key, value);
    public void SetString(string key, string value) => Change(key, value ?? "");
    public void DeleteKey(string key) => Change(key, null);

    public void DeleteAll()
    {
        lock (gate)
        {
            values.Clear();
            Record(journal => journal.Rewrite(values));
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            // By now the disk may have room again.
            if (isBehind) Record(journal => journal.Rewrite(values));
        }
        journal?.Dispose();
    }

    T Get<T>(string key, T fallback)
    {
        lock (gate) return values.GetValueOrDefault(key) is T value ? value : fallback;
    }

    void Change(string key, object? value)
    {
        lock (gate)
        {
            if (Equals(values.GetValueOrDefault(key), value)) return;
            if (value is null) values.Remove(key);
            else values[key] = value;
            Record(journal => journal.Append(key, value));
        }
    }

    void Record(Action<PreferenceJournal> change)
    {
        if (journal is null) return;
        try
        {
            if (isBehind || journal.IsBloated) journal.Rewrite(values);
            else change(journal);
            isBehind = false;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"A change of the preferences was not stored: {refusal.Message}");
            if (!isBehind && MainThread.IsInitialized)
                MainThread.Post(() => Platform.Toaster.Toast("Your settings cannot be saved. Is the disk full?"));
            isBehind = true;
        }
    }
}

/// <summary>A run begins with empty stores in memory; the game's start puts in those on disk.</summary>
public static class Preferences
{
    static Preferences() => FrameLoop.Resetting += () =>
    {
        Store = new PreferenceStore();
        Shared = new PreferenceStore();
    };

    /// <summary>What belongs to the hero. A player has one on each server, and so one of these.</summary>
    public static IPreferenceStore Store { get; set; } = new PreferenceStore();

    /// <summary>What belongs to the person, wherever he plays: his consent, the volume, a finished tutorial.</summary>
    public static IPreferenceStore Shared { get; set; } = new PreferenceStore();

    /// <summary>How often <see cref="Store"/> was wiped: whoever keeps a copy of a value reads it again when this has changed.</summary>
    public static int Wipes { get; private set; }

    internal static IPreferenceStore Of(bool shared) => shared ? Shared : Store;

    /// <summary>For a hero who was deleted or is newly made.</summary>
    public static void ForgetHero()
    {
        Store.DeleteAll();
        Wipes++;
    }
}
