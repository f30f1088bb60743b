using System.Text.Json.Serialization;
using Scripts.InAppPurchase.ClientServerShared;

namespace BVModels;

/// <summary>The content of MetagameSettings.json.</summary>
public sealed class MetagameSettings
{
    /// <summary>A stamp such as "2019/07/02(08:04)". It names a version and is never parsed.</summary>
    public string? Date;
    public List<GeneratorSettings> GeneratorSettingsList = [];
    public ShopSettings? ShopSettings;

    public GeneratorSettings? FindByType(TokenGeneratorType tokenGeneratorType) =>
        GeneratorSettingsList.Find(settings => settings.TokenGeneratorType == tokenGeneratorType);
}

/// <summary>The content of MiscGameDatasDictionary.json: named settings that the server can change without a new client.</summary>
public sealed partial class MiscGameDatasDictionary
{
    [JsonRequired] public Dictionary<string, string> keyValuePairs = [];

    public string SafeGetValue(string key) => keyValuePairs.GetValueOrDefault(key) ?? "";

    public int SafeGetValueAsInt(string key) => MultitypeDictionary.IntegerOrZero(SafeGetValue(key));
}
