namespace KYR;

/// <summary>A record kept as its JSON text. An absent key, an empty text and "null" all read as the type's default.</summary>
public class SavedJson<T>(string key) : SavedPlayerData<T?>(key, default, Save, Load)
{
    /// <summary>Writes what was changed inside the value. One that was never read cannot have changed.</summary>
    public void ForceSave()
    {
        if (HasValue) Save(Key, Value);
    }

    static void Save(string key, T? value) => Preferences.Store.SetString(key, GameJson.Write(value));

    static T? Load(string key, T? absent) => Preferences.Store.GetString(key) is not ("" or "null") and var text
        ? GameJson.Read<T>(text)
        : absent;
}
