/*
 * Starts and cancels a raid search and turns the server's pushes into callbacks. The constructor
 * registers the routes, so the handlers exist before a search can be asked for through this
 * object. FindMatch ends with the request, while the outcome arrives later through
 * OnMatchUpdateCallback, which stores the state and forwards only final ones. Readiness requests
 * take their own route and are converted to a model before the listener sees them.
 */
using Veltrane.Plugins.Matchmaking;

namespace KYR.Online;

public sealed class MatchmakingPlugin() : ServicePlugin<MatchmakingService>(Routes.Match.Plugin, scene => new(scene));

/// <summary>Asks for a raid and hears the answer. Its callbacks run on the network's thread.</summary>
public sealed partial class MatchmakingService
{
    readonly Scene scene;

    public MatchmakingService(Scene scene)
    {
        this.scene = scene;
        scene.AddRoute(Routes.Match.Update, OnMatchUpdateCallback);
        scene.AddRoute(Routes.Match.ParametersUpdate, _ => scene.Log(LogLevel.Info, $"{"Not Used ".InRed()}{MatchState}"));
        scene.AddRoute<ReadyVerificationRequestDto>(Routes.Match.ReadyUpdate, request =>
        {
            scene.Log(LogLevel.Info, $"{"OnMatchReadyUpdateCallBack".InRed()}{MatchState}");
            OnMatchReadyUpdate?.Invoke(request.ToModel());
        });
    }

    public MatchState MatchState { get; private set; } = MatchState.Unknown;

    /// <summary>Told how a search has ended: with a success, a failure or a cancellation.</summary>
    public Action<MatchState, MatchmakingResponse>? OnMatchUpdateV2 { get; set; }

    public Action<ReadyVerificationRequest>? OnMatchReadyUpdate { get; set; }

    /// <summary>Ends when the server has taken the request; the match comes later.</summary>
    public async Task FindMatch(string provider, string? pseudo, List<int> careerPreferenceList, MMRequestInfo mmRequestData)
    {
        scene.Log(LogLevel.Info, "MM.CallFindMatch".InCyan());
        try
        {
            var call = scene.Call(Routes.Match.Find).With(provider).With(pseudo).With(careerPreferenceList).With(mmRequestData);
            // The awaited flag only picks the log text; with either value the task ends normally.
            scene.Log(LogLevel.Info, await call.FirstReply().ConfigureAwait(false) ? "FindMatch." : "MM.Completed.");
        }
        catch
        {
            // Logged and rethrown, so the caller still receives the failure.
            scene.Log(LogLevel.Info, "MM.FindMatch");
            throw;
        }
    }

    /// <summary>The search ends with a cancellation, unless a match was found first.</summary>
    public async Task CancelMatch() => await scene.Call(Routes.Match.Cancel).Completion().ConfigureAwait(false);

    void OnMatchUpdateCallback(Packet<IScenePeer> packet)
    {
        // The state is the first byte and must be read before the optional response that follows
        // it in the stream.
        var state = MatchState = (MatchState)packet.Stream.ReadByte();
        scene.Log(LogLevel.Info, $"MatchmakingService.OnMatchUpdateCallback.State:{state}");
        if (OnMatchUpdateV2 is null) scene.Log(LogLevel.Error, "MatchmakingService.OnMatchUpdateCallback.No callback defined ! ");
        if (state == MatchState.SearchStart) return;
        if (state is not (MatchState.Success or MatchState.Failed or MatchState.Canceled))
        {
            scene.Log(LogLevel.Error, $"OnMatchUpdateCallback.Need callback for:{state}");
            return;
        }

        // A packet may end after the state byte. Missing or null responses become an empty one, so
        // the callback always gets an object.
        var response = (packet.Stream.Position < packet.Stream.Length ? packet.ReadObject<MatchmakingResponse?>() : null) ?? new();
        if (state == MatchState.Canceled) (response.OptionalParameters ??= []).Add("Matchmaking canceled.");
        // A success without a GameId is reported as Failed, since there is no game to join. Only
        // the callback's argument changes; MatchState keeps the value that was read.
        OnMatchUpdateV2?.Invoke(state == MatchState.Success && response.GameId is null ? MatchState.Failed : state, response);
    }
}

public sealed record ReadyVerificationRequest(Dictionary<string, Readiness> Members, string? MatchId, int Timeout);

public static class MatchmakingExtensions
{
    /// <summary>
    /// Null Members gives an empty dictionary. The cast to Readiness does not check that the number
    /// has a name in the enum.
    /// </summary>
    public static ReadyVerificationRequest ToModel(this ReadyVerificationRequestDto dto) =>
        new((dto.Members ?? []).ToDictionary(member => member.Key, member => (Readiness)member.Value), dto.MatchId, dto.Timeout);
}
