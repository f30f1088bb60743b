using Brimvale.Server.GameData;
using Brimvale.Server.Storage;
using Veltrane;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Server.Players;

/// <summary>One player, by user id, on whichever silo: one call at a time, and each change stored before it is answered.</summary>
public partial interface IPlayerGrain : IGrainWithStringKey
{
    /// <summary>Runs one of <see cref="PlayerRoutes"/> on the client's own bytes, and gives the bytes of the answer.</summary>
    /// <param name="rules">Those of the caller's game; null if it has never asked for them.</param>
    /// <param name="seat">Where the player himself is calling from; null if somebody else is.</param>
    /// <returns>Null: it is a trade, and his game shows other figures than those that hold.</returns>
    Task<Reply?> Call(string route, [Immutable] byte[] arguments, string? rules, Seat? seat);

    /// <summary>Whether anything is stored of him.</summary>
    Task<bool> IsKnown();

    /// <summary>A login. It takes the place of an earlier one, which is told so.</summary>
    /// <returns>The hero's name.</returns>
    Task<string?> Arrive(Seat seat);

    /// <summary>Repeated while the player is connected, for a grain that has moved to another silo since the login.</summary>
    Task Remind(Seat seat);

    Task Depart(Seat seat);

    /// <summary>Passes a record on to the player's client, if he is in that scene. News of friends and groups goes by the lobby.</summary>
    Task Push(string sceneId, string route, [Immutable] byte[] payload);
}

public sealed partial class PlayerGrain([PersistentState("player")] IPersistentState<PlayerState> stored, PlayerRoutes routes,
    GameDataShelf shelf, GameClock clock, Random luck)
    : Grain, IPlayerGrain
{
    static readonly StoredJson Json = new();
    static readonly TimeSpan PlayTimeWait = TimeSpan.FromMinutes(5);

    Seat? seat;

    /// <summary>Since when the state holds play time that the store lacks.</summary>
    DateTime? unstoredSince;

    public async Task<Reply?> Call(string route, byte[] arguments, string? rules, Seat? seat)
    {
        // What an earlier login has left to be done would change a profile that the game of the later one has loaded.
        if (seat is not null && this.seat is not null && this.seat != seat) return new([], AuthenticationService.LoggedInElsewhere);
        var (changes, isTrade, run) = routes.Find(route);
        LeaveIfNobody();
        if (route == Routes.Profiles.GetProfile) await LeaveRaid();
        // His gateway may have read an edit before this silo.
        if (isTrade && rules is not null && rules != shelf.Rules) shelf.Refresh();
        var data = shelf.Latest;
        if (isTrade && rules is not null && rules != data.Rules) return null;
        try
        {
            var answer = changes ? await Change(player => run(player, arguments), data.Tables) : run(Player(data.Tables), arguments);
            if (route == Routes.Profiles.CreateProfile) TellFriendsHisName();
            return new(answer);
        }
        catch (ClientException refusal)
        {
            // Thrown any further it would cost more than all the rest of the call.
            return new([], refusal.Message);
        }
    }

    public Task<bool> IsKnown()
    {
        LeaveIfNobody();
        return Task.FromResult(stored.RecordExists);
    }

    public async Task<string?> Arrive(Seat seat)
    {
        var earlier = this.seat;
        this.seat = seat;
        if (earlier is not null && earlier != seat) await Dismiss(earlier);
        return stored.State.Profile?.Hero.Name;
    }

    public Task Remind(Seat seat)
    {
        if ((this.seat ??= seat) != seat) return Dismiss(seat);
        OfferCard();
        return Task.CompletedTask;
    }

    public Task Depart(Seat seat)
    {
        if (this.seat == seat) this.seat = null;
        return StorePlayTime();
    }

    public override Task OnDeactivateAsync(DeactivationReason reason, CancellationToken cancellationToken) => StorePlayTime();

    public Task Push(string sceneId, string route, byte[] payload) =>
        seat?.Gateway.Push(seat.Session, sceneId, route, payload) ?? Task.CompletedTask;

    static Task Dismiss(Seat seat) => seat.Gateway.Close(seat.Session, AuthenticationService.LoggedInElsewhere);

    // Anybody can ask about any id; that must not fill the silo with players who do not exist.
    void LeaveIfNobody()
    {
        if (seat is null && !stored.RecordExists) DeactivateOnIdle();
    }

    PlayerRules Player(GameTables? data = null) =>
        new(this.GetPrimaryKeyString(), stored.State, data ?? shelf.Tables, clock.UtcNow, luck);

    Task StorePlayTime() => unstoredSince is null ? Task.CompletedTask : Store();

    Task Store()
    {
        unstoredSince = null;
        return stored.WriteStateAsync();
    }

    bool IsStill(BinaryData state) => Json.Serialize(stored.State).ToMemory().Span.SequenceEqual(state);

    /// <summary>All or nothing: a rule that fails half-way, or a write that fails, leaves the player as he was.</summary>
    async Task<T> Change<T>(Func<PlayerRules, T> change, GameTables? data = null)
    {
        var before = Json.Serialize(stored.State);
        var writing = false;
        try
        {
            var player = Player(data);
            player.SetDatesRight();
            var result = change(player);
            writing = player.ChangedOnlyPlayTime
                ? (clock.UtcNow - (unstoredSince ??= clock.UtcNow)).Duration() >= PlayTimeWait
                : !IsStill(before);
            if (writing) await Store();
            if (writing) OfferCard();
            return result;
        }
        catch
        {
            if (writing || !IsStill(before)) stored.State = Json.Deserialize<PlayerState>(before);
            // Only the store knows whether the write got there.
            if (writing) DeactivateOnIdle();
            throw;
        }
    }
}
