using Brimvale.Engine;
using BV.Gameplay;
using BVModels;
using KYR.Core;
using KYR.Online;
using Profiles;
using Veltrane;
using Character = BVModels.Character;

namespace Brimvale.Client.Online;

/// <summary>How a start ended. Failures carry a reason for the game and a message for the player.</summary>
/// <param name="Hero">Null after a start that went well: the player has no profile yet.</param>
public sealed record OnlineStartResult(string? FailReason = null, string? Message = null, Character? Hero = null)
{
    public const string FailedInit = "failedInit", OutdatedClient = "outdatedClient", Maintenance = "Server maintenance in progress";

    public bool Succeeded => FailReason is null;
}

/// <summary>From nothing to a player who is logged in, with current game data and his profile. Start it on the main thread; it needs frames.</summary>
public sealed class OnlineStart(OnlineServices services)
{
    public const string Unreachable = "The server does not answer. Check your connection and try again.";
    public const string OldServer = "The server is too old for this game. Ask its host to update it.";

    private const string MaintenanceKey = "ServerMaintenanceNotification";
    private const string MaintenanceDateFormat = "dd/MM/yyyy HH:mm:ss";

    /// <summary>For learning whether the server will have us, however long the single attempts would wait. Downloads may take longer.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(12);

    /// <summary>Never fails: whatever goes wrong is logged and comes back as a result.</summary>
    public async Task<OnlineStartResult> Run()
    {
        var message = "The game could not prepare its connection.";
        try
        {
            if (OnlineConstantValues.ServerEndpoints.Count == 0) await LocalServer.Start();
            services.PrepareClient(Task.FromResult<Veltrane.Plugins.Authentication.AuthParameters?>(DeviceIdentifierLogin.Identity.LoginParameters()));

            message = Unreachable;
            if (await AskAdmission().WaitAsync(Patience) is { } refusal) return GiveUp(refusal);

            message = "Couldn't update client files !";
            await services.GameAssetsServices!.UpdateClientAssets();

            message = "Your hero could not be loaded. Try again.";
            var profile = await (await OnlineServices.Get<ProfileService>()).GetProfile();
            return new(Hero: profile?.ToCharacter(new FakeData(services.GameAssetsServices.Tables).CreateFakeItemsDeck));
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{message} ({failure.Message})");
            return GiveUp(new(OnlineStartResult.FailedInit, message));
        }
    }

    /// <returns>Null when nothing speaks against playing.</returns>
    private async Task<OnlineStartResult?> AskAdmission()
    {
        await services.TaskInit(Folders.PackagedGameData);
        var assets = services.GameAssetsServices!;
        return await (await OnlineServices.Get<ProfileService>()).GetServerGameVersionNumber() switch
        {
            < OnlineConstantValues.GameVersionNumber => new(OnlineStartResult.FailedInit, OldServer),
            > OnlineConstantValues.GameVersionNumber => new(OnlineStartResult.OutdatedClient, $"Outdated Client (game version {OnlineConstantValues.GameVersionNumber})"),
            // This one small file ahead of the others, so that nobody downloads for minutes only to be sent away.
            _ when InMaintenance(await assets.GetServerText(GameTables.MiscFile)) => new(OnlineStartResult.Maintenance, OnlineStartResult.Maintenance),
            _ => null,
        };
    }

    private static bool InMaintenance(string miscText)
    {
        var notice = GameDataReader.Read<MiscGameDatasDictionary>(GameTables.MiscFile, miscText).SafeGetValue(MaintenanceKey);
        if (string.IsNullOrWhiteSpace(notice)) return false;
        try
        {
            var begins = DateTime.ParseExact(GameDataReader.Read<Notice>(MaintenanceKey, notice).maintenanceDate ?? "", MaintenanceDateFormat, provider: null);
            return begins < Time.Clock.GetUtcNow().UtcDateTime;
        }
        catch (Exception failure) when (failure is GameDataException or FormatException)
        {
            EngineLog.Warning($"The server's maintenance notice cannot be read: {failure.Message}");
            return false;
        }
    }

    private static OnlineStartResult GiveUp(OnlineStartResult result)
    {
        // Or an attempt that is still under way could log in behind the message.
        ClientProvider.CloseClient();
        return result;
    }

    private sealed record Notice(string? maintenanceDate);
}
