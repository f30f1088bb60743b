namespace KYR.Online;

public sealed class GameAssetsPlugin() : ServicePlugin<GameAssetsServices>(Routes.GameAssets.Plugin, scene => new(scene));

/// <summary>The game's tables. Its tasks need the main thread's frames: never block that thread on one.</summary>
/// <param name="scene">Null offline.</param>
public partial class GameAssetsServices(Scene? scene)
{
    readonly GameAssetsStorage storage = new();
    volatile GameTables? tables;
    string[] textsOfTables = [];

    public GameTables Tables =>
        tables ?? throw new InvalidOperationException($"The game data is not loaded: await {nameof(UpdateClientAssets)} first.");

    public void Initialize(string streamingAssetsPath) => storage.Initialize(streamingAssetsPath);

    public T? GetMappedObject<T>(int objectID) => tables is { } loaded ? loaded.Catalogue.SafeGet<T>(objectID) : default;
    public Spell? GetSpell(int spellID) => GetMappedObject<Spell>(spellID);
    public ChestData? GetChestData(int id) => GetMappedObject<ChestData>(id);
    public Resource? GetResource(int id) => tables?.Resources.GetResourceByID(id);

    /// <summary>Reads all seven texts off the main thread. If one is broken, the earlier tables stay.</summary>
    public async Task LoadData()
    {
        GameLog.Write(LogLevel.Info, "LoadData.Unserialize game database into cache.".InBold());
        Dictionary<string, string> texts = [];
        foreach (var name in GameTables.FileNames)
            texts[name] = await GetLocalAssetContent(GameAssetsStorage.AssetNameOf(name)).ConfigureAwait(false) ?? "";
        // Every return to the menu comes by here, and hardly ever finds news.
        if (textsOfTables.SequenceEqual(texts.Values)) return;
        tables = await Task.Run(() => new GameTables(name => texts[name])).ConfigureAwait(false);
        textsOfTables = [.. texts.Values];
    }

    /// <summary>From memory, else from the cache, else from the packaged copy.</summary>
    public Task<string?> GetLocalAssetContent(string assetName) => Ask<string?>(tcs => storage.GetAssetContent(assetName, tcs));

    public Task<string?> GetAssetHash(string assetName) => Ask<string?>(tcs => storage.GetAssetHash(assetName, tcs));

    /// <summary>Of the packaged copy, which is the text in memory from then on.</summary>
    public Task<string?> GetAssetFileHash(string assetName) => Ask<string?>(tcs => storage.GetAssetFileHash(assetName, tcs));

    public Task<string?> RefreshAssetContentFromFileAndRefreshPlayerPrefs(string assetName) =>
        Ask<string?>(tcs => storage.RefreshAssetContentFromFileAndRefreshPlayerPrefs(assetName, tcs));

    public Task<bool> WriteLocalAssetContent(string assetName, string assetContent) =>
        Ask<bool>(tcs => storage.WriteAssetContent(assetName, assetContent, tcs));

    protected Task ForEachAsset(Func<string, Task> step) => Task.WhenAll(storage.GetAssetItems().Select(item => step(item.AssetName!)));

    static Task<T> Ask<T>(Action<TaskCompletionSource<T>> request)
    {
        var tcs = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        request(tcs);
        return tcs.Task;
    }
}

/// <summary>The same tables without a server: always from the packaged copies.</summary>
public sealed class OfflineGameAssetsServices() : GameAssetsServices(null)
{
    public override Task UpdateClientAssets() => LoadLocalData();
    public override Task LoadLocalAssets() => ForEachAsset(RefreshAssetContentFromFileAndRefreshPlayerPrefs);
    public override Task<string> DownloadFile(string url) => throw new OnlineException("DownloadFile is not available in OfflineMode.");

    public async Task LoadLocalData()
    {
        try
        {
            await LoadLocalAssets().ConfigureAwait(false);
            await LoadData().ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            GameLog.Write(LogLevel.Error, $"GameAssetsService.An error occur while check database updates : \n{failure}");
            throw;
        }
    }
}
