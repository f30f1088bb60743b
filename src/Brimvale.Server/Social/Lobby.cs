using Brimvale.Server.Players;
using Brimvale.Server.Raids;

namespace Brimvale.Server.Social;

/// <summary>Who is online, the groups they form and the raids they look for. It stores nothing and waits for nothing.</summary>
/// <param name="tell">Must keep the order of what it is given for one seat.</param>
/// <param name="host">Takes a line-up, whose players the lobby no longer answers for.</param>
public sealed partial class Lobby(TimeSpan matchWait, TimeProvider clock, Action<Seat, News> tell, Action<LineUp> host)
{
    sealed class Guest(Seat seat, Card card)
    {
        public readonly Seat Seat = seat;
        public Card Card = card;
        public Status Status = Status.Offline;
        public Group? Group;

        /// <summary>Gone with his group's start, and not yet back in the menu.</summary>
        public bool Started;

        public Search? Search;

        public string Id => Card.UserId;
        public bool IsAway => Started || Card.InRaid;
        public bool CouldSearch => Card is { InRaid: false, Name: not null };
    }

    readonly Dictionary<string, Guest> guests = [];

    /// <summary>For whom it may be worth waiting. Each search looks at them, so they are not counted anew.</summary>
    readonly HashSet<Guest> free = [];

    /// <summary>A login, and again whenever his card or status may have changed.</summary>
    public void Report(Seat seat, Card card, Status status)
    {
        if (guests.TryGetValue(card.UserId, out var earlier) && earlier.Seat != seat)
        {
            if (earlier.Card.Number > card.Number) return;
            Remove(earlier);
        }
        if (!guests.TryGetValue(card.UserId, out var guest)) guests[card.UserId] = guest = new(seat, card);

        var old = guest.Card;
        var oldStatus = guest.Status;
        // A group has one seat for each career, and none for a player without a hero.
        if ((card.Career, card.Name) != (old.Career, old.Name)) LeaveGroup(guest);
        guest.Card = card;
        guest.Status = status;
        if (guest.CouldSearch) free.Add(guest);
        else free.Remove(guest);

        Tell(guest, ListsOf(guest));
        if (guest.Group is { } group && card.Rank != old.Rank) Publish(group);
        if (status == oldStatus && card.ReadsLike(old) && guest == earlier) return;
        foreach (var friend in Online(old.Friends.Keys.Union(card.Friends.Keys))) Introduce(guest.Id, friend);
    }

    public void Depart(string userId, Seat seat)
    {
        if (guests.TryGetValue(userId, out var guest) && guest.Seat == seat) Remove(guest);
    }

    /// <summary>All players of a gateway that is lost.</summary>
    public void Forget(IGateway gateway)
    {
        foreach (var guest in guests.Values.Where(guest => guest.Seat.Gateway.Equals(gateway)).ToList()) Remove(guest);
    }

    void Remove(Guest guest)
    {
        LeaveGroup(guest);
        EndSearch(guest, Refusals.Interrupted);
        guests.Remove(guest.Id);
        free.Remove(guest);
        foreach (var friend in Online(guest.Card.Friends.Keys)) Introduce(guest.Id, friend);
    }

    /// <summary>Brings up to date what one player sees of another: his entry, and his group.</summary>
    void Introduce(string userId, Guest to)
    {
        if (!to.Card.Friends.ContainsKey(userId)) return;
        Tell(to, EntryOf(userId, to));
        if (guests.GetValueOrDefault(userId)?.Group is { } group) Tell(to, IsListed(group, to) ? group.Entry() : new GroupGone(group.Id));
    }

    Lists ListsOf(Guest guest) => new(
        [
            .. guest.Card.Friends.Keys.Select(id => EntryOf(id, guest)),
            .. guest.Card.Invitations.Select(from => new FriendEntry(from.Key, from.Value, Status.Pending)),
        ],
        [.. FriendsOf(guest).Prepend(guest).Select(one => one.Group).OfType<Group>().Distinct().Select(group => group.Entry())]);

    FriendEntry EntryOf(string friendId, Guest of) => guests.TryGetValue(friendId, out var friend) && AreFriends(friend, of)
        ? new(friendId, friend.Card.Name ?? of.Card.Friends[friendId], friend.Status)
        : new(friendId, of.Card.Friends[friendId], Status.Offline);

    IEnumerable<Guest> Online(IEnumerable<string> userIds) => userIds.Select(guests.GetValueOrDefault).OfType<Guest>();

    IEnumerable<Guest> FriendsOf(Guest guest) => Online(guest.Card.Friends.Keys).Where(friend => AreFriends(guest, friend));

    // The two rows are written one after the other, and a crash may come between them.
    static bool AreFriends(Guest one, Guest other) => one.Card.Friends.ContainsKey(other.Id) && other.Card.Friends.ContainsKey(one.Id);

    void Tell(Guest guest, News news) => tell(guest.Seat, news);
}
