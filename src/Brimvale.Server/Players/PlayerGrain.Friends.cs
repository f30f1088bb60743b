using Brimvale.Server.Social;

namespace Brimvale.Server.Players;

public partial interface IPlayerGrain
{
    /// <summary>Also a reminder of the seat.</summary>
    /// <returns>Null if a later login has taken its place.</returns>
    Task<Card?> GetCard(Seat seat);

    Task<Standing> StandingWith(string other);

    /// <inheritdoc cref="PlayerRules.SetTie"/>
    Task<bool> SetTie(string other, Tie tie, string? name = null);

    /// <returns>False if the other is no friend.</returns>
    Task<bool> Rename(string friend, string name);
}

public sealed partial class PlayerGrain
{
    Card? fetched;

    /// <summary>Of the last card. The next is newer even if the clock has been set back.</summary>
    long number;

    public async Task<Card?> GetCard(Seat seat)
    {
        var card = Card();
        if ((this.seat ??= seat) == seat) return fetched = card;
        await Dismiss(seat);
        return null;
    }

    public Task<Standing> StandingWith(string other)
    {
        LeaveIfNobody();
        return Task.FromResult(Player().StandingWith(other));
    }

    public Task<bool> SetTie(string other, Tie tie, string? name) => Change(player => player.SetTie(other, tie, name));
    public Task<bool> Rename(string friend, string name) => Change(player => player.Rename(friend, name));

    /// <summary>While he is away they see the name in their own rows. Not awaited: one of them may be calling him.</summary>
    void TellFriendsHisName()
    {
        foreach (var friend in stored.State.Friends.Keys)
        {
            GrainFactory.GetGrain<IPlayerGrain>(friend)
                .Rename(this.GetPrimaryKeyString(), stored.State.Profile!.Hero.Name).Ignore();
        }
    }

    /// <summary>His gateway fetches the card and takes it to the lobby, so that nothing overtakes his arrival or departure.</summary>
    void OfferCard()
    {
        if (seat is not null && !Card().ReadsLike(fetched)) seat.Gateway.CardChanged(seat.Session).Ignore();
    }

    Card Card()
    {
        var state = stored.State;
        var hero = state.Profile?.Hero;
        number = Math.Max(number + 1, DateTime.UtcNow.Ticks);
        return new(this.GetPrimaryKeyString(), number, hero?.Name, hero?.CurrentActiveCareerType ?? default,
            hero?.ActiveCareer?.Rank ?? 0, InRaid: state.Ticket is not null, new(state.Friends), new(state.Invitations));
    }
}
