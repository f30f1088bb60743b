namespace KYR.Online;

/// <summary>A game-data file by its key and by its name; both are null for one that is unknown.</summary>
public readonly record struct GameAssetItem(string? AssetName, string? FileName);

/// <summary>The seven game-data files, for callers on any thread: it answers from memory, or through a job on the main thread.</summary>
public sealed partial class GameAssetsStorage
{
    volatile OrderedDictionary<string, GameAssetFile> files = [];

    public static string AssetNameOf(string fileName) => Path.GetFileNameWithoutExtension(fileName);

    /// <summary>Drops the texts in memory; cached copies stay.</summary>
    public void Initialize(string rootAssetsStoragePath) =>
        files = new(
            GameTables.FileNames.Select(name => KeyValuePair.Create(AssetNameOf(name), new GameAssetFile(name, rootAssetsStoragePath))));

    public List<GameAssetItem> GetAssetItems() => [.. files.Select(entry => new GameAssetItem(entry.Key, entry.Value.FileName))];
    public GameAssetItem GetGameAssetItemFromFileName(string? fileName) => GetAssetItems().Find(item => item.FileName == fileName);

    public AsyncJob GetAssetContent(string assetName, TaskCompletionSource<string?> tcs) =>
        AtOnce(files.GetValueOrDefault(assetName)?.GetCachedAssetContent(), tcs)
            ?? Queue(assetName, tcs, file => file.GetAssetContent(tcs));

    public AsyncJob GetAssetHash(string assetName, TaskCompletionSource<string?> tcs) =>
        AtOnce(files.GetValueOrDefault(assetName)?.GetCachedContentMD5Hash(), tcs)
            ?? Queue(assetName, tcs, file => file.GetContentMD5Hash(tcs));

    public AsyncJob GetAssetFileHash(string assetName, TaskCompletionSource<string?> tcs) =>
        Queue(assetName, tcs, file => file.RefreshContentMD5HashFromFile(tcs));

    public AsyncJob RefreshAssetContentFromFileAndRefreshPlayerPrefs(string assetName, TaskCompletionSource<string?> tcs) =>
        Queue(assetName, tcs, file => file.RefreshAssetContentFromFileAndRefreshPlayerPrefs(tcs, endTaskOnSuccess: true));

    public AsyncJob WriteAssetContent(string assetName, string assetContent, TaskCompletionSource<bool> tcs)
    {
        if (!files.ContainsKey(assetName))
            GameLog.Write(LogLevel.Error, $"Tried to write asset content into non existing game asset '{assetName}'.");
        return Queue(assetName, tcs, file => file.WriteAssetContent(assetContent, tcs));
    }

    static AsyncJob? AtOnce(string? known, TaskCompletionSource<string?> tcs) =>
        known is not null && tcs.TrySetResult(known) ? AsyncJob.SuccessJob : null;

    AsyncJob Queue<T>(string assetName, TaskCompletionSource<T> tcs, Func<GameAssetFile, IEnumerator> routine,
        [System.Runtime.CompilerServices.CallerMemberName] string operation = "")
    {
        if (!files.TryGetValue(assetName, out var file))
        {
            tcs.TrySetCanceled();
            return AsyncJob.FailedJob;
        }
        var context = new JobContext();
        var job = new AsyncJob(context, ToTheEnd(routine(file), tcs, context), $"{operation}.{assetName}");
        JobScheduler.Instance.PushParallelizedJob(job);
        return job;
    }

    /// <summary>A routine that throws or is stopped must not leave its caller waiting.</summary>
    static IEnumerator ToTheEnd<T>(IEnumerator routine, TaskCompletionSource<T> tcs, JobContext context)
    {
        try
        {
            yield return routine;
        }
        finally
        {
            tcs.TrySetCanceled();
            context.SetStateFromTask(tcs.Task);
        }
    }
}
