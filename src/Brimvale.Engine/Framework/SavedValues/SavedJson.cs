namespace KYR;

/// <summary>A record kept as its JSON text. An empty text and "null" read as the type's default.</summary>
/// <param name="absent">What an absent key reads as: a copy.</param>
public class SavedJson<T>(string key, T? absent = default) : SavedPlayerData<T?>(key, absent, Save, Load)
{
    /// <summary>Writes what was changed inside the value. One that was never read cannot have changed.</summary>
    public void ForceSave()
    {
        if (HasValue) Save(Key, Value);
    }

    static void Save(string key, T? value) => Preferences.Store.SetString(key, GameJson.Write(value));

    static T? Load(string key, T? absent) =>
        Preferences.Store.GetString(key, GameJson.Write(absent)) is not ("" or "null") and var text ? GameJson.Read<T>(text) : default;
}
