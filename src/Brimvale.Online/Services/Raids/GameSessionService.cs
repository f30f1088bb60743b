using System.Collections.Concurrent;
using Veltrane.Plugins.GameSession;

namespace KYR.Online;

public sealed class GameSessionPlugin() : ServicePlugin<GameSessionService>(Routes.GameSession.Plugin, scene => new(scene));

public sealed record SessionPlayer(string UserId, PlayerStatus Status);

/// <summary>Who is in a match's scene. The game only asks for this service, which is what joins the scene.</summary>
public sealed partial class GameSessionService
{
    readonly Scene scene;
    readonly TaskCompletionSource serverStarted = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly ConcurrentDictionary<string, SessionPlayer> users = new(concurrencyLevel: 1, capacity: 3);

    public GameSessionService(Scene scene)
    {
        this.scene = scene;
        scene.AddRoute(Routes.GameSession.ServerStarted, _ => serverStarted.TrySetResult());
        scene.AddRoute<PlayerUpdate?>(Routes.GameSession.PlayerUpdate, OnPlayerUpdate);
        scene.AddRoute<HeroRoleSelectionUpdate>(Routes.GameSession.HeroesSelection, update =>
        {
            if (OnHeroRoleSelectionEvent is not null) scene.Post(() => OnHeroRoleSelectionEvent?.Invoke(update));
        });
    }

    /// <summary>On the main thread.</summary>
    public event Action<HeroRoleSelectionUpdate>? OnHeroRoleSelectionEvent;

    /// <summary>On the receiving thread.</summary>
    public Action<SessionPlayer>? OnConnectedPlayersChanged { get; set; }

    /// <summary>Those who have left too.</summary>
    public ICollection<SessionPlayer> ConnectedPlayers => users.Values;

    /// <summary>Somebody else has loaded the raid, and he has not.</summary>
    public bool WaitsFor(string userId) =>
        ConnectedPlayers.Any(player => player.Status == PlayerStatus.Ready)
        && users.GetValueOrDefault(userId)?.Status != PlayerStatus.Ready;

    public Task WaitServerReady() => serverStarted.Task;

    void OnPlayerUpdate(PlayerUpdate? update)
    {
        if (update?.UserId is not { } id)
        {
            scene.Logger.Log(LogLevel.Error, "gamesession", "A player update names no player. Ignored");
            return;
        }
        var player = users[id] = new(id, (PlayerStatus)update.Status);
        OnConnectedPlayersChanged?.Invoke(player);
    }
}
