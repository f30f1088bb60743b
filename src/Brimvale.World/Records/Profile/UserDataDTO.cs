namespace BVModels;

/// <summary>What the server keeps for a player beside the profile, without knowing what it means.</summary>
public sealed class UserDataDTO : IRecord<UserDataDTO>
{
    public List<int> KnownGameVersionList = [];
    public long CreationTime;
    /// <summary>Seconds of play, over all runs of the game.</summary>
    public int AccumulatedActiveSessionTime;
    public Dictionary<string, string?> KeyValues = [];

    public static RecordLayout<UserDataDTO> Layout => new()
    {
        r => ref r.KnownGameVersionList,
        r => ref r.CreationTime,
        r => ref r.AccumulatedActiveSessionTime,
        r => ref r.KeyValues,
    };

    public string? SafeGetValue(string key) => KeyValues?.GetValueOrDefault(key);

    public int SafeGetInt(string key) => MultitypeDictionary.IntegerOrZero(SafeGetValue(key));
}

/// <summary>A typed view of a map of texts. Reading an absent key stores the default, so that it is uploaded with the rest.</summary>
public readonly partial struct MultitypeDictionary(Dictionary<string, string?> dic)
{
    public bool ContainsKey(string key) => dic.ContainsKey(key);

    public string? GetString(string key, string? defaultValue) => dic.TryAdd(key, defaultValue) ? defaultValue : dic[key];

    public void SetString(string key, string? value) => dic[key] = value;

    public int GetInt(string key, int defaultValue) => IntegerOrZero(GetString(key, defaultValue.ToString()));

    internal static int IntegerOrZero(string? text) => int.TryParse(text, out var number) ? number : 0;
}
