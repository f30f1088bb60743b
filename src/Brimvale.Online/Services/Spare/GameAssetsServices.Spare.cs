/*
 * Gives access to the loaded game tables and to raw asset text. The getters read the shared tables
 * field without starting a load, so they depend on loading having happened first.
 */
namespace KYR.Online;

public partial class GameAssetsServices
{
    // Each of these is null until the data is loaded, and for an identifier that it lacks.
    public GameParameters? GetGameParameters() => tables?.Parameters;
    public MiscGameDatasDictionary? GetMiscGameDatasDictionary() => tables?.Misc;
    public AllResources? GetAllResources() => tables?.Resources;
    public PlayerLevels? GetPlayerLevels() => tables?.Levels;
    public ObjectMapper? GetCurrentObjectMapper() => tables?.Catalogue;
    public ObjectMapper? GetObjectMapper(int objectMapperVersion) => tables?.Catalogues.GetValueOrDefault(objectMapperVersion);
    public SpellUpgrades? GetSpellUpgradesForSpell(int spellID) => tables?.SpellUpgrades.GetUpgradesForSpellID(spellID);

    /// <summary>
    /// Never null: before loading, each call makes a fresh default object, so changes to it are not
    /// kept.
    /// </summary>
    public MetagameSettings GetCurrentMetagameSettings() => tables?.Metagame ?? new();

    public async Task<T?> ExtractDataFromAsset<T>(string assetName)
    {
        // Null and empty text are treated alike: both are logged and give the default value.
        if (await GetLocalAssetContent(assetName).ConfigureAwait(false) is { Length: > 0 } text)
            return GameDataReader.Read<T>(assetName, text);
        GameLog.Write(LogLevel.Info, $"ExtractDataFromAsset:'{assetName} is null' ".InRed());
        return default;
    }

    /// <summary>One after another; the first failure ends it.</summary>
    public virtual async Task<bool> DownloadAssetsZip33(List<MetaFileRequest> metafilesToDownload)
    {
        // The whole list is announced before the first download starts.
        Announce(metafilesToDownload);
        // Awaited in turn, so an exception skips the rest and reaches the caller; otherwise the
        // result is true.
        foreach (var request in metafilesToDownload) await Download(request).ConfigureAwait(false);
        return true;
    }
}
