namespace BV;

public sealed partial class UserDataController
{
    public string? GetString(string key, string? defaultValue) => multitypeDictionary.GetString(key, defaultValue);
}
