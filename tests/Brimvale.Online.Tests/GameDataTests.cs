using Veltrane;

namespace Brimvale.Online.Tests;

public sealed class GameDataTests : IDisposable
{
    const string CacheKey = "GameData.MiscGameDatasDictionary.json._v01";

    readonly Scratch scratch = new();
    readonly OnlineRun run;

    public GameDataTests()
    {
        run = new OnlineRun(scratch["home"], server: null);
        File.WriteAllText(Path.Combine(scratch.GameData, GameTables.MiscFile), Misc("packaged"));
    }

    public void Dispose()
    {
        run.Dispose();
        scratch.Dispose();
    }

    [Theory]
    [InlineData(null, "packaged", null, "packaged", "packaged", 0)]
    [InlineData("new", "new", null, "new", "new", 0)]
    [InlineData("old", "packaged", null, "packaged", "packaged", 0)]
    [InlineData("old", "new", "new", "new", "new", 1)]
    [InlineData("old", "new", "tampered", "packaged", "old", 1)]
    [InlineData("old", "new", null, "packaged", "old", 1)]
    public void A_file_is_downloaded_only_when_no_copy_matches_and_kept_only_when_it_arrives_as_announced(
        string? cached, string announced, string? served, string used, string cachedAfter, int downloads)
    {
        if (cached is not null) Preferences.Store.SetString(CacheKey, Misc(cached));
        var assets = new Served(Misc(announced), served is null ? null : Misc(served));
        assets.Initialize(scratch.GameData);

        run.Await(assets.UpdateClientAssets);

        Assert.Equal(used == announced, assets.HasServersData);
        Assert.Equal((used, Misc(cachedAfter), downloads),
            (assets.Tables.Misc.SafeGetValue("edition"), Preferences.Store.GetString(CacheKey), assets.Downloads));
    }

    [Fact]
    public void The_catalogue_is_cached_compressed_and_a_damaged_cache_is_replaced()
    {
        const string Key = "GameData.ObjectMappers.json._v01";
        var path = Path.Combine(scratch.GameData, GameDataReader.CatalogueFile);
        var packaged = File.ReadAllText(path);
        Preferences.Store.SetString(Key, "not base64!");
        var assets = new OfflineGameAssetsServices();
        assets.Initialize(scratch.GameData);
        run.Await(() => assets.GetLocalAssetContent("ObjectMappers"));

        File.Delete(path);
        assets.Initialize(scratch.GameData);

        Assert.Equal(packaged, run.Await(() => assets.GetLocalAssetContent("ObjectMappers")));
        Assert.InRange(Preferences.Store.GetString(Key).Length, 1, packaged.Length / 2);
        Assert.Single(run.Engine.Logged(LogType.Error));
    }

    [Theory]
    [InlineData("{ broken", typeof(GameDataException))]
    [InlineData(null, typeof(IOException))]
    public void A_broken_or_missing_file_fails_the_update_and_leaves_the_earlier_tables(string? text, Type failure)
    {
        var assets = new OfflineGameAssetsServices();
        assets.Initialize(scratch.GameData);
        run.Await(assets.UpdateClientAssets);
        var earlier = assets.GetGameParameters();
        var path = Path.Combine(scratch.GameData, GameTables.LevelsFile);
        if (text is null) File.Delete(path);
        else File.WriteAllText(path, text);

        Assert.Contains(GameTables.LevelsFile, Assert.Throws(failure, () => run.Await(assets.UpdateClientAssets)).Message);
        Assert.Same(earlier, assets.GetGameParameters());
    }

    static string Misc(string edition) => $$$"""{"keyValuePairs":{"edition":"{{{edition}}}"}}""";

    sealed class Served(string announced, string? served) : GameAssetsServices(null)
    {
        public int Downloads { get; private set; }

        public override Task<List<MetafileDTO?>?> GetMetafilesFromDB(string branch, List<string> assetsNames) =>
            Task.FromResult<List<MetafileDTO?>?>(
            [
                new() { FileName = "OfANewerServer.json" },
                new() { FileName = GameTables.MiscFile, ContentMD5Hash = MD5Tools.GetMD5Hash(announced) },
            ]);

        public override Task<string> DownloadFile(string url)
        {
            Downloads++;
            return served is null ? Task.FromException<string>(new HttpRequestException()) : Task.FromResult(served);
        }
    }
}
