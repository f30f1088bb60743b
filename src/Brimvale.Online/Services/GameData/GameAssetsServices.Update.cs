using Brimvale.Net.Web;

namespace KYR.Online;

/// <summary>One file to download.</summary>
public sealed record MetaFileRequest(MetafileDTO MetafileDto, string AssetName, string FileName);

public partial class GameAssetsServices
{
    public const string GET_ASSETS_METAFILES = Routes.GameAssets.GetAssetsMetafileDTOs;

    /// <summary>False: a download has failed, so a packaged file stands in whose prices may not be the server's.</summary>
    public bool HasServersData { get; private set; } = true;

    /// <summary>
    /// Brings the files in line with the server's and loads the tables. A file whose download fails is taken as it was packaged.
    /// </summary>
    public virtual async Task UpdateClientAssets()
    {
        List<MetaFileRequest> outdated = [];
        await LoadLocalAssets().ConfigureAwait(false);
        await FindMetafilesToDownload(outdated).ConfigureAwait(false);
        await obsolete_DownloadAssets(outdated).ConfigureAwait(false);
        HasServersData = true;
        foreach (var (metafile, asset, _) in outdated)
            HasServersData &= await GetAssetHash(asset).ConfigureAwait(false) == metafile.ContentMD5Hash;
        await LoadData().ConfigureAwait(false);
    }

    public virtual Task LoadLocalAssets() => ForEachAsset(GetLocalAssetContent);

    public virtual async Task FindMetafilesToDownload(List<MetaFileRequest> outMetafilesToDownload)
    {
        outMetafilesToDownload.Clear();
        foreach (var metafile in await GetMetafilesFromDB(Protocol.GameDataBranch, [.. GameTables.FileNames]).ConfigureAwait(false) ?? [])
        {
            if (storage.GetGameAssetItemFromFileName(metafile?.FileName) is not { AssetName: { } asset, FileName: { } file })
            {
                // A newer server may know files that this game has no use for.
                GameLog.Write(LogLevel.Warn, $"The server lists '{metafile?.FileName}', which is no game-data file of ours.");
                continue;
            }
            var wanted = metafile!.ContentMD5Hash;
            if (await GetAssetHash(asset).ConfigureAwait(false) == wanted) continue;
            if (await GetAssetFileHash(asset).ConfigureAwait(false) == wanted)
                await RefreshAssetContentFromFileAndRefreshPlayerPrefs(asset).ConfigureAwait(false);
            else outMetafilesToDownload.Add(new(metafile, asset, file));
        }
    }

    /// <summary>All at once. It ends when each has ended, and fails for none of them.</summary>
    public virtual async Task obsolete_DownloadAssets(List<MetaFileRequest> metafilesToDownload)
    {
        Announce(metafilesToDownload);
        await ((Task)Task.WhenAll(metafilesToDownload.Select(Download))).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    }

    public virtual async Task<string> DownloadFile(string url)
    {
        try
        {
            var address = scene is null ? url : scene.OnServer(new(url))?.AbsoluteUri
                ?? throw new InvalidDataException("Game data comes only from the server that we play on.");
            return await WebAccess.Shared.GetText(address).ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            GameLog.Write(LogLevel.Warn, failure.Message);
            GameLog.Write(LogLevel.Info, $"DownloadFile.Error.Url:'{url}'".InRed());
            throw;
        }
    }

    public virtual Task<List<MetafileDTO?>?> GetMetafilesFromDB(string branch, List<string> assetsNames) =>
        (scene ?? throw new OnlineException("There is no server in OfflineMode.")).Call(GET_ASSETS_METAFILES).With(branch).With(assetsNames)
            .Answer<List<MetafileDTO?>?>();

    async Task<bool> Download(MetaFileRequest request)
    {
        var text = await DownloadFile(request.MetafileDto.URL ?? "").ConfigureAwait(false);
        if (MD5Tools.GetMD5Hash(text) != request.MetafileDto.ContentMD5Hash)
            throw new InvalidDataException($"{request.FileName} did not arrive as announced.");
        GameLog.Write(LogLevel.Info, $"Writing local asset content.Asset:'{request.AssetName}'");
        return await WriteLocalAssetContent(request.AssetName, text).ConfigureAwait(false);
    }

    static void Announce(List<MetaFileRequest> downloads)
    {
        if (downloads.Count > 0) MainThread.Post(() => OnlineHooks.ShowLoadingText("Downloading update..."));
    }
}
