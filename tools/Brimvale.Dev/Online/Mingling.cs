using System.Diagnostics;
using Brimvale.Server.Players;
using KYR.Online;
using Npgsql;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Dev.Online;

/// <summary>Players who make and lose friends and groups at random, and the check of what their lists say then.</summary>
public sealed class Mingling(IEnumerable<Bot> bots, string database)
{
    /// <summary>Each keeps to so many neighbours, or hardly two would share a group.</summary>
    const int Circle = 4;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(90), Pause = TimeSpan.FromMilliseconds(250);

    sealed class Mingler(Bot bot)
    {
        public Bot Bot => bot;
        public string Id { get; } = bot.Login.UserId!;
        public LobbyBot? Lists { get; set; }
        public string Says { get; set; } = "";
        public long LastSuccessBegan { get; set; }
    }

    readonly List<Mingler> crowd = [.. bots.Select(bot => new Mingler(bot))];
    int wishes;

    public IEnumerable<LobbyBot> Players => crowd.Select(one => one.Lists!);

    /// <summary>As their leaders list them.</summary>
    public List<RaidGroup> Groups =>
        [.. Players.Select(one => one.Group is { } own && own.UserId == one.Id ? own : null).OfType<RaidGroup>()];

    public override string ToString() => $"{wishes} wishes, {Groups.Count} groups";

    /// <summary>They mingle for a while; then that happens, and they go on until each has been heard since.</summary>
    public async Task Run(TimeSpan before, Action? then = null)
    {
        using var stop = new CancellationTokenSource(before + Patience);
        var mingling = Task.WhenAll(crowd.Select((one, place) => Task.Run(() => Mingle(one, place, stop.Token))));
        await Task.Delay(before);
        then?.Invoke();
        for (var now = Stopwatch.GetTimestamp(); crowd.Exists(one => one.LastSuccessBegan < now) && !stop.IsCancellationRequested;)
            await Task.Delay(Pause);
        await stop.CancelAsync();
        await mingling;
    }

    /// <summary>Waits until all lists are right, or for a minute and a half.</summary>
    /// <param name="ended">Groups that nobody may list any more.</param>
    /// <returns>How many players' lists are wrong.</returns>
    public async Task<int> Settle(IEnumerable<RaidGroup>? ended = null)
    {
        for (var since = Stopwatch.GetTimestamp(); ; await Task.Delay(Pause))
        {
            var wrong = CountWrong(await StoredRows(), [.. (ended ?? []).Select(group => group.RaidGroupId)]);
            if (wrong == 0 || Stopwatch.GetElapsedTime(since) > Patience) return wrong;
        }
    }

    /// <summary>Friends are held against the store, and groups against their leaders' lists.</summary>
    int CountWrong(Dictionary<string, PlayerState> rows, HashSet<long> ended)
    {
        var online = crowd.ToDictionary(one => one.Id);
        var groups = Groups.FindAll(group => !ended.Contains(group.RaidGroupId) && group.Members.TrueForAll(online.ContainsKey));
        return crowd.Count(one =>
        {
            var friends = rows[one.Id].Friends.Keys.Select(id => online.TryGetValue(id, out var friend) && AreFriends(id, one.Id)
                ? (id, FriendStatus.Online, friend.Says)
                : (id, FriendStatus.Disconnected, ""));
            var invitations = rows[one.Id].Invitations.Keys.Select(id => (id, FriendStatus.Pending, ""));
            var listed = groups.Where(group => group.Members.Exists(member => member == one.Id || AreFriends(member, one.Id)));
            return one.Lists is not { } lists
                || !Same(friends.Concat(invitations), lists.Friends.Friends.Select(entry => (entry.UserId!, entry.Status, entry.Details!)))
                || !Same(listed.Select(Describe), lists.Groups.RaidGroups.Select(Describe));
        });

        bool AreFriends(string one, string other) => rows[one].Friends.ContainsKey(other) && rows[other].Friends.ContainsKey(one);
        static bool Same<T>(IEnumerable<T> one, IEnumerable<T> other) => one.ToHashSet().SetEquals(other);
        static string Describe(RaidGroup group) =>
            $"{group.RaidGroupId} {string.Join(' ', group.Members)} {group.RaidGroupCustom.MMParams}";
    }

    async Task<Dictionary<string, PlayerState>> StoredRows()
    {
        await using var source = NpgsqlDataSource.Create(database);
        await using var query =
            source.CreateCommand("SELECT key_high, key_low, convert_from(payload, 'UTF8') FROM grain_state WHERE name = 'player'");
        await using var reader = await query.ExecuteReaderAsync();
        var rows = new Dictionary<string, PlayerState>();
        while (await reader.ReadAsync())
        {
            // A user id has the form of a GUID, and Orleans stores it as one.
            var id = new Guid([.. BitConverter.GetBytes(reader.GetInt64(0)), .. BitConverter.GetBytes(reader.GetInt64(1))]);
            rows[$"{id:N}"] = GameJson.Read<PlayerState>(reader.GetString(2));
        }
        return rows;
    }

    async Task Mingle(Mingler one, int place, CancellationToken stop)
    {
        var dice = new Random(place + wishes);
        for (; !stop.IsCancellationRequested; await Task.Delay(dice.Next(1, 6) * Pause, CancellationToken.None))
        {
            try
            {
                var began = Stopwatch.GetTimestamp();
                var me = await LobbyBot.Of(one.Bot);
                // A new connection begins without a status.
                if (me != one.Lists) await me.Friends.SetStatus(FriendListStatusConfig.Online, one.Says);
                one.Lists = me;
                await Wish(one, me, crowd[(place + dice.Next(1, Circle + 1)) % crowd.Count].Id, dice);
                one.LastSuccessBegan = began;
                Interlocked.Increment(ref wishes);
            }
            catch (Exception failure) when (Toilers.IsCutOff(failure))
            {
                // Cut off or refused; the check does not depend on which wishes got through.
            }
        }
    }

    static async Task Wish(Mingler one, LobbyBot me, string neighbour, Random dice) => await (dice.Next(20) switch
    {
        < 12 when me.Friends.Friends.FirstOrDefault(entry => entry.Status == FriendStatus.Pending) is { } invitation =>
            me.Friends.AnswerFriendInvitation(invitation.UserId!, accept: dice.Next(6) > 0),
        < 8 when me.Group is null && me.Groups.RaidGroups.ToArray() is [_, ..] open =>
            me.Groups.JoinGroup(open[dice.Next(open.Length)].RaidGroupId),
        < 3 => me.Groups.CreateGroup(),
        < 12 => me.Friends.InviteFriend(neighbour),
        12 => me.Friends.RemoveFriend(neighbour),
        13 => me.Groups.LeaveGroup(),
        14 => me.Groups.KickMember(neighbour),
        15 => (await me.Bot.Get<ProfileService>()).SwitchCareer((CareerType)dice.Next(Career.AllTypes.Count)),
        16 => me.Groups.SetRaidInfo(Packaged.FirstRaid),
        17 => me.Groups.RequestRefresh(),
        _ => me.Friends.SetStatus(FriendListStatusConfig.Online, one.Says = $"{dice.Next()}"),
    });
}
