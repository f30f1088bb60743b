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
    protected override object? LoadObjectInternal(string key, object? defaultValue) =>
        PlayerPrefsSerializer.Load(Preferences.Store, key) ?? defaultValue;
    protected override bool InternalHasKey(string key) => Preferences.Store.HasKey(key);
    protected override void InternalDelete(string key) => Preferences.Store.DeleteKey(key);
}

/// <summary>There is no cloud to keep profiles in: whoever installs this learns so at the first call.</summary>
public sealed class PlayerDataCloud : PlayerData
{
    protected override void SaveStringInternal(string key, string value) => throw new NotImplementedException();
    protected override void SaveIntInternal(string key, int value) => throw new NotImplementedException();
    protected override void SaveFloatInternal(string key, float value) => throw new NotImplementedException();
    protected override void SaveObjectInternal(string key, object value) => throw new NotImplementedException();
    protected override string LoadStringInternal(string key, string defaultValue) => throw new NotImplementedException();
    protected override int LoadIntInternal(string key, int defaultValue) => throw new NotImplementedException();
    protected override float LoadFloatInternal(string key, float defaultValue) => throw new NotImplementedException();
    protected override object? LoadObjectInternal(string key, object? defaultValue) => throw new NotImplementedException();
    protected override bool InternalHasKey(string key) => throw new NotImplementedException();
    protected override void InternalDelete(string key) => throw new NotImplementedException();
}
