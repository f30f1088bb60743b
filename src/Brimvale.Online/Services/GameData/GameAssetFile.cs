using System.Diagnostics;
using Brimvale.Net.Web;

namespace KYR.Online;

/// <summary>
/// One game-data file in its three places: packaged with the game, cached in the preferences, and in memory.
/// Its routines run on the main thread; one that fails ends its task, and those that ran it then stop too.
/// </summary>
public sealed partial class GameAssetFile(string fileName, string assetPath)
{
    const string ext = "_v01";

    sealed record Text(string Content, string Hash);

    /// <summary>Text and hash change together, because other threads read them. Null: nothing is loaded.</summary>
    volatile Text? loaded;

    public string FileName => fileName;

    /// <summary>Without a profile's prefix: all local profiles share the cache.</summary>
    public string PlayerPrefsKey => $"GameData.{FileName}.{ext}";

    public bool FileCached => loaded is not null;

    bool IsCachedCompressed => FileName.Contains("ObjectMappers", StringComparison.Ordinal);

    public string? GetCachedAssetContent() => loaded?.Content;
    public string? GetCachedContentMD5Hash() => loaded?.Hash;

    public IEnumerator GetAssetContent(TaskCompletionSource<string?> tcs)
    {
        if (!FileCached) yield return RefreshAssetContentFromPlayerPrefs(tcs);
        tcs.TrySetResult(loaded?.Content ?? "");
    }

    public IEnumerator GetContentMD5Hash(TaskCompletionSource<string?> tcs)
    {
        if (!FileCached) yield return RefreshAssetContentFromPlayerPrefs(tcs);
        tcs.TrySetResult(loaded?.Hash);
    }

    public IEnumerator RefreshAssetContentFromPlayerPrefs(TaskCompletionSource<string?> tcs)
    {
        if (GetAssetContentFromPlayerPrefs() is { Length: > 0 } cached) Load(cached);
        else yield return RefreshAssetContentFromFileAndRefreshPlayerPrefs(tcs, endTaskOnSuccess: false);
    }

    public IEnumerator RefreshAssetContentFromFile(TaskCompletionSource<string?> tcs)
    {
        var path = Path.Join(assetPath, FileName);
        var reading = ReadPackaged(path);
        if (!reading.IsCompleted) yield return reading;
        if (reading.IsCompletedSuccessfully) Load(reading.Result);
        else tcs.TrySetException(
            new IOException($"Unable to Refresh Content of asset '{path}', Error: {reading.Exception?.InnerException?.Message}"));
    }

    public IEnumerator RefreshAssetContentFromFileAndRefreshPlayerPrefs(TaskCompletionSource<string?> tcs, bool endTaskOnSuccess)
    {
        yield return RefreshAssetContentFromFile(tcs);
        if (tcs.Task.IsCompleted) yield break;
        WriteAssetContentToPlayerPrefs();
        if (endTaskOnSuccess) tcs.TrySetResult(loaded?.Content ?? "");
    }

    /// <summary>The packaged copy becomes the text in memory; the cache stays as it is.</summary>
    public IEnumerator RefreshContentMD5HashFromFile(TaskCompletionSource<string?> tcs)
    {
        yield return RefreshAssetContentFromFile(tcs);
        tcs.TrySetResult(loaded?.Hash);
    }

    public IEnumerator WriteAssetContent(string newAssetContent, TaskCompletionSource<bool> tcs)
    {
        Load(newAssetContent);
        // Hashing a large file and compressing it are enough for a frame each.
        yield return null;
        WriteAssetContentToPlayerPrefs();
        tcs.TrySetResult(true);
    }

    /// <returns>Null or empty: there is no cached copy. A damaged one is logged and deleted.</returns>
    public string? GetAssetContentFromPlayerPrefs()
    {
        var store = Preferences.Store;
        try
        {
            return IsCachedCompressed
                ? PlayerPrefsDataSaver.Save.ZipGetData<string>(store, PlayerPrefsKey)
                : store.GetString(PlayerPrefsKey);
        }
        catch (Exception failure)
        {
            EngineLog.Error(failure.ToString());
            store.DeleteKey(PlayerPrefsKey);
            return null;
        }
    }

    public void WriteAssetContentToPlayerPrefs() => DirectWriteContentToPlayerPrefs(loaded?.Content ?? "");

    public void DirectWriteContentToPlayerPrefs(string content)
    {
        EngineLog.Info($"WritePlayerPrefs:'{FileName}'...");
        if (!IsCachedCompressed)
        {
            Preferences.Store.SetString(PlayerPrefsKey, content);
            return;
        }
        var watch = Stopwatch.StartNew();
        var stored = PlayerPrefsDataSaver.Save.ZipSaveData(Preferences.Store, PlayerPrefsKey, content);
        var percent = content.Length == 0 ? 0 : (int)((float)stored / content.Length * 100);
        EngineLog.Info(($"Compress ObjectMappers.Success. Percent of the original: {percent}% "
            + $"Compression time: {watch.ElapsedMilliseconds}ms").InGreen());
    }

    void Load(string content) => loaded = content.Length == 0 ? null : new(content, MD5Tools.GetMD5Hash(content));

    static async Task<string> ReadPackaged(string path) => path.Contains("://", StringComparison.Ordinal)
        ? await WebAccess.Shared.GetText(path).ConfigureAwait(false)
        : File.ReadAllText(path);
}
