/*
 * Passes each of PlayerData's storage calls to Preferences.Store under the full key it is given;
 * objects go through PlayerPrefsSerializer. It keeps no state, so the fresh instance that
 * PlayerData makes at a reset works just like the one before.
 */
namespace KYR;

/// <summary>Profiles in this device's preferences.</summary>
public sealed class PlayerDataLocal : PlayerData
{
    protected override void SaveStringInternal(string key, string value) => Preferences.Store.SetString(key, value);
    protected override void SaveIntInternal(string key, int value) => Preferences.Store.SetInt(key, value);
    protected override void SaveFloatInternal(string key, float value) => Preferences.Store.SetFloat(key, value);
    protected override void SaveObjectInternal(string key, object value) => PlayerPrefsSerializer.Save(Preferences.Store, key, value);
    protected override string LoadStringInternal(string key, string defaultValue) => Preferences.Store.GetString(key, defaultValue);
    protected override int LoadIntInternal(string key, int defaultValue) => Preferences.Store.GetInt(key, defaultValue);
    protected override float LoadFloatInternal(string key, float defaultValue) => Preferences.Store.GetFloat(key, defaultValue);
    /// <summary>
    /// The serializer takes no default, so a null result is replaced here; the other loads hand the
    /// default to the store.
    /// </summary>
    protected override object? LoadObjectInternal(string key, object? defaultValue) =>
        PlayerPrefsSerializer.Load(Preferences.Store, key) ?? defaultValue;
    protected override bool InternalHasKey(string key) => Preferences.Store.HasKey(key);
    protected override void InternalDelete(string key) => Preferences.Store.DeleteKey(key);
}
