using BV.Scripts.Misc;

namespace KYR.Online;

/// <summary>What the server says of itself, and how it sees this client.</summary>
public sealed class ServerPublicInfos(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>Both are null until a manifest has come from a server.</summary>
    public string? ClientPublicIp { get; private set; }
    public string? ClientCountry { get; private set; }

    public JobContextWithResult<int> GetServerGameVersion() => OfflineMode
        ? JobContextWithResult<int>.Success(OnlineConstantValues.GameVersionNumber)
        : Job.Jobifier!.CreateSeqJob(async () => await (await OnlineServices.Get<ProfileService>()).GetServerGameVersionNumber());

    public JobContextWithResult<ServerManifest> GetServerManifest() => OfflineMode
        ? JobContextWithResult<ServerManifest>.Success(new()
        {
            GameVersion = OnlineConstantValues.GameVersionNumber, ServerTime = Time.UtcNow.ToCompactFormat(), ClientPublicIp = "0.0.0.0",
        })
        : Job.Jobifier!.CreateSeqJob(async () =>
        {
            var manifest = await (await OnlineServices.Get<ProfileService>()).GetServerManifest()
                ?? throw new OnlineException("The server has no manifest.");
            ClientPublicIp = manifest.ClientPublicIp;
            ClientCountry = manifest.ClientCountry;
            return manifest;
        });
}

/// <summary>The game's tables, once <see cref="RemoteAssetsService"/> has loaded them. An unknown identifier gives null.</summary>
public sealed partial class GameAssetsServiceOSI(
    NetworkMode mode, OnlineServicesCache cache, OfflineGameAssetsServices? offlineGameAssetsServices, OnlineServices onlineServices)
    : BaseOSI(mode, cache)
{
    public GameTables Tables => Source.Tables;

    /// <summary>Kept, since screens still look things up behind the panel that follows a stop.</summary>
    GameAssetsServices Source => field = offlineGameAssetsServices ?? onlineServices.GameAssetsServices ?? field
        ?? throw new InvalidOperationException("There is no game data before the login.");

    public Spell? GetSpell(int spellID) => Source.GetSpell(spellID);
    public Resource? GetResource(int id) => Source.GetResource(id);
    public ChestData? GetChestData(int id) => Source.GetChestData(id);
    public PlayerLevels GetPlayerLevels() => Tables.Levels;
    public MetagameSettings GetCurrentMetagameSettings() => Tables.Metagame;
}
