namespace KYR;

/// <summary>Keeps an object in the preference store as base64 of its binary form.</summary>
public static class PlayerPrefsSerializer
{
    public static void Save(IPreferenceStore store, string prefKey, object serializableObject) =>
        store.SetString(prefKey, Convert.ToBase64String(BinaryObjectForm.Write(serializableObject)));

    public static object? Load(IPreferenceStore store, string prefKey) =>
        store.GetString(prefKey) is { Length: > 0 } stored
            ? BinaryObjectForm.Read(new MemoryStream(Convert.FromBase64String(stored)))
            : null;
}
