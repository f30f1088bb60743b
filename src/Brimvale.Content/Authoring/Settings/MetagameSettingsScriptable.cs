/*
 * Gathers the generator settings and the optional shop into one MetagameSettings record,
 * unwrapping each asset through its own GetValue.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed record GeneratorSettingsScriptable(GeneratorSettings GeneratorSettings)
{
    public GeneratorSettings GetValue() => GeneratorSettings;
}

public sealed class MetagameSettingsScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    /// <summary>A label for this edition of the settings; nothing parses it.</summary>
    public string Date { get; init; } = "2019/07/02(08:04)";
    public GeneratorSettingsScriptable[] GeneratorSettingsList { get; init; } = [];
    public ShopSettingsScriptable? ShopSettingsScriptable { get; init; }

    public MetagameSettings GetValue()
    {
        // A missing shop only warns, and ShopSettings is then null. It is also null when the
        // shop's own GetValue gives up, which has been reported there.
        if (ShopSettingsScriptable is null) CoreDebug.LogWarning("You don't have any ShopSettings !!! ");
        return new()
        {
            Date = Date,
            GeneratorSettingsList = [.. GeneratorSettingsList.Select(generator => generator.GetValue())],
            ShopSettings = ShopSettingsScriptable?.GetValue(),
        };
    }
}
