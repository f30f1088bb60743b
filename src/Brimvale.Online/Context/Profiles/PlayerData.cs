/*
 * Stores named values per profile behind static methods, which turn a caller's key into a full key
 * and hand it to the current Data object. Saving also enters the key in the profile's list;
 * strings, ints and floats are then read back and compared. The current index sits in the same
 * store under an unscoped key, so it is read afresh for each call and changing it redirects all
 * later loads and saves. Changes of profile and name are announced through GameEventSystem after
 * they are stored.
 */
namespace KYR;

/// <summary>
/// Lets several local profiles share one preference store: every key is scoped to the current profile, which lists the keys it wrote,
/// so that it can be deleted whole. An instance is the place where they are stored.
/// </summary>
public abstract partial class PlayerData
{
    /// <summary>
    /// Parts the keys in the stored list, so a key that gets listed must not contain it.
    /// </summary>
    const char KeySeparator = '#';
    /// <summary>
    /// The index is stored under its bare key, the other two once per profile. Callers' keys must
    /// not take these names, or they would overwrite this bookkeeping.
    /// </summary>
    const string IndexKey = "PROFILE_INDEX", NameKey = "PROFILE_NAME", KeyListKey = "PROFILE_KEYS";
    const float FloatTolerance = 0.00001f, SaveErrorSeconds = 3600;

    /// <summary>
    /// A reset discards whatever Data was set to and goes back to local storage.
    /// </summary>
    static PlayerData() => FrameLoop.Resetting += () => Data = new PlayerDataLocal();

    public static PlayerData Data { get; set; } = new PlayerDataLocal();

    public static int CurrentProfileIndex
    {
        get => Data.LoadIntInternal(IndexKey, 0);
        set
        {
            // Selecting the current profile again neither writes nor raises. Otherwise the index
            // is saved first, so listeners already read from the new profile.
            if (value == CurrentProfileIndex) return;
            Data.SaveIntInternal(IndexKey, value);
            GameEventSystem.Events.onProfileSelected.Invoke(value);
        }
    }

    public static string CurrentProfileName
    {
        get => GetProfileName(CurrentProfileIndex);
        set => SetProfileName(CurrentProfileIndex, value);
    }

    /// <summary>
    /// Profile 0 uses bare keys: "gold" stays "gold", while profile 3 gives "Profile_03gold" and
    /// profile 12 "Profile_12gold".
    /// </summary>
    public static string GetKeyForProfile(string key, int profileIndex) => profileIndex < 1 ? key : $"Profile_{profileIndex:00}{key}";

    public static string GetProfileName(int profileIndex) => Data.LoadStringInternal(GetKeyForProfile(NameKey, profileIndex), "");
    public static string GetRawProfileKeys(int profileIndex) => Data.LoadStringInternal(GetKeyForProfile(KeyListKey, profileIndex), "");
    /// <summary>
    /// An empty list needs its own case: splitting "" would give one empty key instead of none.
    /// </summary>
    public static HashSet<string> GetProfileKeys(int profileIndex) =>
        GetRawProfileKeys(profileIndex) is { Length: > 0 } list ? [.. list.Split(KeySeparator)] : [];

    public static void SetProfileName(int profileIndex, string name)
    {
        // The old name must be read before the save, or the comparison would never see a change.
        var before = GetProfileName(profileIndex);
        Data.SaveStringInternal(GetKeyForProfile(NameKey, profileIndex), name);
        if (name != before) GameEventSystem.Events.onProfileRenamed.Invoke(profileIndex);
    }

    /// <summary>
    /// With addToSet, "gold" in profile 2 is entered unscoped in the list at
    /// "Profile_02PROFILE_KEYS", and "Profile_02gold" is returned. Loads leave addToSet off, so
    /// reading a key never lists it.
    /// </summary>
    public static string GetKeyForCurrentProfile(string key, bool addToSet = false)
    {
        if (addToSet && key.Contains(KeySeparator))
            throw new ArgumentException($"A key cannot hold '{KeySeparator}', which parts the list of keys.", nameof(key));
        // Add is false for a key already listed, which spares rewriting the list at every save.
        if (addToSet && GetProfileKeys(CurrentProfileIndex) is var keys && keys.Add(key)) SaveCurrentProfileKeys(keys);
        return GetKeyForProfile(key, CurrentProfileIndex);
    }

    public static void SaveString(string key, string value) =>
        SaveChecked("STRING", key, value, Data.SaveStringInternal, full => Data.LoadStringInternal(full, ""), read => read == value);

    public static void SaveInt(string key, int value) =>
        SaveChecked("INT", key, value, Data.SaveIntInternal, full => Data.LoadIntInternal(full, 0), read => read == value);

    /// <summary>
    /// Compared within an absolute tolerance, so a small loss in storage passes. NaN agrees with
    /// nothing and is reported.
    /// </summary>
    public static void SaveFloat(string key, float value) =>
        SaveChecked("FLOAT", key, value, Data.SaveFloatInternal, full => Data.LoadFloatInternal(full, 0),
            read => MathF.Abs(read - value) <= FloatTolerance);

    /// <summary>
    /// Listed like the other kinds, but not read back.
    /// </summary>
    public static void SaveObject(string key, object value) => Data.SaveObjectInternal(GetKeyForCurrentProfile(key, addToSet: true), value);

    public static string LoadString(string key, string defaultValue = "") =>
        Data.LoadStringInternal(GetKeyForCurrentProfile(key), defaultValue);
    public static int LoadInt(string key, int defaultValue = 0) => Data.LoadIntInternal(GetKeyForCurrentProfile(key), defaultValue);
    public static float LoadFloat(string key, float defaultValue = 0) => Data.LoadFloatInternal(GetKeyForCurrentProfile(key), defaultValue);
    public static object? LoadObject(string key, object? defaultValue = null) =>
        Data.LoadObjectInternal(GetKeyForCurrentProfile(key), defaultValue);
    public static bool HasKey(string key) => Data.InternalHasKey(GetKeyForCurrentProfile(key));

    /// <summary>
    /// Removes the value and then its entry in the list. Removing the last key leaves an empty
    /// string, which GetProfileKeys reads as no keys.
    /// </summary>
    public static void Delete(string key)
    {
        Data.InternalDelete(GetKeyForCurrentProfile(key));
        SaveCurrentProfileKeys(GetProfileKeys(CurrentProfileIndex).Where(listed => listed != key));
    }

    public static void LogSaveError(string text)
    {
        EngineLog.Error(text);
        CheatMessages.Display(text.InRed(), SaveErrorSeconds);
    }

    /// <summary>
    /// Shows profiles 0 to 4, the current one in brighter green, then logs the current profile's
    /// keys whatever its index.
    /// </summary>
    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void ShowProfileKeys()
    {
        const int profilesShown = 5, seconds = 30;
        var dimGreen = new Color(0, 0.66f, 0, 0.66f);
        for (var i = 0; i < profilesShown; i++)
        {
            var name = GetProfileName(i).InColor(i == CurrentProfileIndex ? Color.Green : dimGreen);
            CheatMessages.Display($"Profile {i} {name} = {GetRawProfileKeys(i)}", seconds);
        }
        EngineLog.Info("Current profile keys".InMagenta());
        foreach (var key in GetProfileKeys(CurrentProfileIndex)) EngineLog.Info(key);
    }

    /// <summary>
    /// Keys arrive here already scoped, so a store must use them as they are. Loads must return the
    /// given default for a missing key: a fresh store relies on it for index 0 and empty names.
    /// </summary>
    protected abstract void SaveStringInternal(string key, string value);
    protected abstract void SaveIntInternal(string key, int value);
    protected abstract void SaveFloatInternal(string key, float value);
    protected abstract void SaveObjectInternal(string key, object value);
    protected abstract string LoadStringInternal(string key, string defaultValue);
    protected abstract int LoadIntInternal(string key, int defaultValue);
    protected abstract float LoadFloatInternal(string key, float defaultValue);
    protected abstract object? LoadObjectInternal(string key, object? defaultValue);
    protected abstract bool InternalHasKey(string key);
    protected abstract void InternalDelete(string key);

    /// <summary>
    /// Must not ask for addToSet: the list would then enter itself and call back into this method.
    /// </summary>
    static void SaveCurrentProfileKeys(IEnumerable<string> keys) =>
        Data.SaveStringInternal(GetKeyForCurrentProfile(KeyListKey), string.Join(KeySeparator, keys));

    static void SaveChecked<T>(string kind, string key, T value, Action<string, T> save, Func<string, T> load, Predicate<T> agrees)
    {
        // The key is listed before the value is written, so a save that throws leaves a listed key
        // without a value, not a value missing from the list.
        var fullKey = GetKeyForCurrentProfile(key, addToSet: true);
        save(fullKey, value);
        // A mismatch is reported, not thrown, and what was written stays.
        if (load(fullKey) is var read && !agrees(read))
            LogSaveError($"ERROR CHECKING SAVED {kind} FOR {fullKey} saved \"{value}\" got \"{read}");
    }
}
