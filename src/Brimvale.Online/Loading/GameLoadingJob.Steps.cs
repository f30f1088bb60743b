using BV.Scripts.Misc;
using BV.UI;
using LoadingContext = KYR.Online.JobContextWithResult<BV.GameLoadingJobResult>;

namespace BV;

public static partial class GameLoadingJob
{
    /// <summary>In their order. A step ends the run early by a failure, or by a success that names another scene.</summary>
    static readonly Step[] Steps =
    [
        new(0, "", _ => Connect(), "OnlineInitializeAndConnect"),
        new(0.5f, "Before GetServerInfos", _ => GetServerInfosAndSetServerTime(), "GetServerInfosAndSetServerTime"),
        new(0, "", _ => GetServerGameVersion(), "GetServerGameVersion"),
        new(0.6f, "before UpdatingClientFiles", UpdateGameData, "UpdatingClientFiles", Patiences: 10),
        new(0.7f, "", _ => SetUpCharacterController(), "CharacterController"),
        new(0.71f, "Downloading userData", _ => UserDataController.Instance!.DownloadFromServer(), "DownloadUserData"),
        new(0.72f, "Loading character", LoadCharacter, "Load/Reload Character"),
        new(0.74f, "Loading custo", _ => LoadCusto(), "LoadingCusto"),
        new(0.81f, "SilentAuthenticationThirdParty", _ => SignInSilently(), "SilentAuthenticationThirdParty"),
        new(0.82f, "Friends Init", _ => Job.WaitFor(Online.Friends.AsyncInitialize())),
        new(0.83f, "MM Init", _ => Online.Matchmaking.AsyncInitialize()),
        new(0.84f, "RaidGroups Init", _ => Job.WaitFor(Online.RaidGroups.AsyncInitialize())),
        new(0.845f, "RaidService Init", _ => Online.Raid.AsyncInitialize()),
        // The store has 10 s of its own to answer in, and the game starts without it.
        new(0.85f, "Shop Init", _ => Online.Shop.AsyncInitialize(), Patiences: 2),
        new(0.86f, "player transaction init", _ => Online.PlayerTransaction.AsyncInitialize()),
        new(0.87f, "FetchDailyRaidScores", _ => Controller.FetchDailyRaidScores()),
        new(0.88f, "RefreshDailyRaidRewardsStates", _ => BVCharacterController.RefreshDailyRaidRewardsStates()),
    ];

    public static IEnumerator GetServerInfosAndSetServerTime()
    {
        EngineLog.Info($"GetServerManifest .Time: {Time.RealNow}");
        var asked = Time.UtcNow;
        var manifest = Online.ServerPublicInfos.GetServerManifest();
        yield return manifest.WaitUntilFinished();
        if (!manifest.IsSuccessful)
        {
            Fail(DisconnectionMessage.Unreachable);
            yield break;
        }
        var roundTrip = Time.UtcNow - asked;
        var server = manifest.Result!;
        EngineLog.Info($"Version:{server.GameVersion} - ServerTime:{server.ServerTime}  Debug.Time: {Time.RealNow}");
        ServerTime.SetServerTime(DateTimeExtension.CompactFormToDateTime(server.ServerTime) + roundTrip);
        ServerPings.AddRoundTrip((int)roundTrip.TotalMilliseconds);
        EngineLog.Info($"RoundtripDuration:{roundTrip.TotalMilliseconds} ms");
    }

    static IEnumerator Connect()
    {
        EngineLog.Info($"** InitializeOnlineServicesInterface** .Time: {Time.RealNow}".InColor("#25003E"));
        var result = new JobResult();
        yield return Online.AsyncInitialize(result);
        if (result.Success) UserDataController.Instance!.Initialize();
        else
        {
            CoreDebug.LogError($"CONNECTION ERROR .Time: {Time.RealNow}");
            Fail(result.Message);
        }
    }

    static IEnumerator GetServerGameVersion()
    {
        const int Ours = OnlineConstantValues.GameVersionNumber;
        var theirs = Online.ServerPublicInfos.GetServerGameVersion();
        yield return theirs.WaitUntilFinished();
        if (!theirs.IsSuccessful)
        {
            Fail(DisconnectionMessage.Unreachable);
            yield break;
        }
        if (theirs.Result == Ours) EngineLog.Info($"[Ok] Server/Client version matched:{Ours}*** Time: {Time.RealNow}".InBold());
        else CoreDebug.LogError($"Server Game Version: {theirs.Result} Game Client Version: {Ours} Time: {Time.RealNow}");
        if (theirs.Result < Ours) Fail(DisconnectionMessage.OldServer);
        else if (theirs.Result > Ours) Fail(DisconnectionReason.OutdatedClient, $"Outdated Client (game version {Ours})");
    }

    static IEnumerator UpdateGameData(LoadingContext run)
    {
        var update = Online.RemoteAssetsService.UpdateClientAssets();
        yield return update.WaitUntilFinished();
        if (!update.Result)
        {
            Fail(DisconnectionMessage.NoGameData);
            yield break;
        }
        var data = Online.GameAssetsService.Tables;
        if (!SingletonBVAPI.HasInstance) SingletonBVAPI.Create(data.Parameters, data.Catalogue, data.Misc);
        FakeSpecialOffers.Instance.Initialize();
        if (data.Misc.MaintenanceNotice is { HasBegun: true }) Fail(DisconnectionReason.Maintenance);
        else if (SingletonBVAPI.API.objectMapper != data.Catalogue)
        {
            // Screens read the context as well as the tables, and both must be of one edition.
            run.FailWithResult(new(failReason: DisconnectionReason.NewGameData));
            OnlineConnectionState.Instance!.HardRestart();
        }
    }
}
