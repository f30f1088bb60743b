using Brimvale.Net.Web;
using Profiles;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Online;

/// <summary>How a start ended. Failures carry a reason for the game and a message for the player.</summary>
/// <param name="Hero">Null after a start that went well: the player has no profile yet.</param>
public sealed record OnlineStartResult(string? FailReason = null, string? Message = null, Character? Hero = null)
{
    public const string FailedInit = "failedInit", OutdatedClient = "outdatedClient", Maintenance = "Server maintenance in progress";

    public bool Succeeded => FailReason is null;
}

/// <summary>
/// From nothing to a player who is logged in, with current game data and his profile. Start it on the main thread; it needs frames.
/// </summary>
public sealed class OnlineStart(OnlineServices services)
{
    public const string Unreachable = "The server does not answer. Check your connection and try again.";
    public const string OldServer = "The server is too old for this game. Ask its host to update it.";
    public const string BadAddress = "The server's address must begin with https://";

    const string MaintenanceKey = "ServerMaintenanceNotification";
    const string MaintenanceDateFormat = "dd/MM/yyyy HH:mm:ss";

    /// <summary>
    /// For learning whether the server will have us, however long the single attempts would wait. Downloads may take longer.
    /// It leaves a slow machine five seconds to open its window, and is enough to fall back from IPv6 to IPv4.
    /// </summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Never fails: whatever goes wrong is logged and comes back as a result.</summary>
    public async Task<OnlineStartResult> Run()
    {
        if (!OnlineConstantValues.ServerEndpoints.TrueForAll(IsUsable)) return new(OnlineStartResult.FailedInit, BadAddress);
        var message = "The game could not prepare its connection.";
        try
        {
            if (OnlineConstantValues.ServerEndpoints.Count == 0) await OnlineHooks.StartOwnServer();
            services.PrepareClient(Task.FromResult<AuthParameters?>(DeviceIdentifierLogin.Identity.LoginParameters()));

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
    async Task<OnlineStartResult?> AskAdmission()
    {
        await services.TaskInit(Folders.PackagedGameData);
        var (assets, profiles) = (services.GameAssetsServices!, await OnlineServices.Get<ProfileService>());
        var (ours, theirs) = (OnlineConstantValues.GameVersionNumber, await profiles.GetServerGameVersionNumber());
        if (theirs < ours) return new(OnlineStartResult.FailedInit, OldServer);
        if (theirs > ours) return new(OnlineStartResult.OutdatedClient, $"Outdated Client (game version {ours})");
        // This one small file ahead of the others, so that nobody downloads for minutes only to be sent away.
        var miscText = await assets.GetServerText(GameTables.MiscFile);
        return InMaintenance(miscText) ? new(OnlineStartResult.Maintenance, OnlineStartResult.Maintenance) : null;
    }

    static bool IsUsable(string address) => Uri.TryCreate(address, UriKind.Absolute, out var parsed) && WebAccess.IsSafe(parsed);

    static bool InMaintenance(string miscText)
    {
        var notice = GameDataReader.Read<MiscGameDatasDictionary>(GameTables.MiscFile, miscText).SafeGetValue(MaintenanceKey);
        if (string.IsNullOrWhiteSpace(notice)) return false;
        try
        {
            var begins = GameDataReader.Read<Notice>(MaintenanceKey, notice).maintenanceDate ?? "";
            return DateTime.ParseExact(begins, MaintenanceDateFormat, provider: null) < Time.Clock.GetUtcNow().UtcDateTime;
        }
        catch (Exception failure) when (failure is GameDataException or FormatException)
        {
            EngineLog.Warning($"The server's maintenance notice cannot be read: {failure.Message}");
            return false;
        }
    }

    static OnlineStartResult GiveUp(OnlineStartResult result)
    {
        // Or an attempt that is still under way could log in behind the message.
        ClientProvider.CloseClient();
        return result;
    }

    sealed record Notice(string? maintenanceDate);
}
