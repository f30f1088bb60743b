using System.Collections.Concurrent;
using Brimvale.Server.Players;
using Brimvale.Server.Social;
using KYR.Core.Records;
using Orleans;
using Orleans.Core.Internal;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.Matchmaking;
using Veltrane.Plugins.RaidGroupNs.Dto;
using static Brimvale.Harness.LobbyBot;
using static BVModels.CareerType;
using static Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Tests;

/// <summary>Friends, groups and searches over the real wire. The matchmaker's clock stands still, so no search starts by waiting.</summary>
public sealed class SocialTests : IAsyncLifetime
{
    readonly Scratch scratch = new();
    readonly Troop troop = [];
    GameServer server = null!;
    LobbyBot ann = null!, bob = null!, cat = null!;

    public async ValueTask InitializeAsync()
    {
        server = await GameServer.Start(
            new() { WebPort = 0, GamePort = 0, Store = scratch["store.db"], GameData = scratch.GameData }, raidClock: new StandStill());
        ann = await New("Ann", Knight);
        bob = await New("Bob", Wizard);
        cat = await New("Cat", Cook);
    }

    public async ValueTask DisposeAsync()
    {
        troop.Dispose();
        await server.DisposeAsync();
        scratch.Dispose();
    }

    [Fact]
    public async Task An_invitation_waits_for_an_absent_player_and_shows_no_presence_until_it_is_accepted()
    {
        bob.Dispose();
        foreach (var (id, code) in new[] { ("", -1), (ann.Id, -2), ("../x", -3), (new('0', 32), -3), (bob.Id, 0), (bob.Id, 0) })
            Assert.Equal(code, await ann.Friends.InviteFriend(id));
        await ann.Friends.SetStatus(FriendListStatusConfig.Away, "a\n\u2028b" + new string('c', 100));
        await Assert.ThrowsAsync<ClientException>(() => ann.Friends.AnswerFriendInvitation(bob.Id, accept: true));

        bob = await Again(bob);
        await Until(() => bob.EntryOf(ann) is { Status: FriendStatus.Pending, Name: "Ann", Details: "" });
        Assert.Empty(ann.Friends.Friends);
        await bob.Friends.AnswerFriendInvitation(ann.Id, accept: true);
        await Until(
            () => bob.EntryOf(ann)?.Status == FriendStatus.Away && ann.EntryOf(bob) is { Status: FriendStatus.Online, Name: "Bob" });
        Assert.Equal("ab" + new string('c', 62), bob.EntryOf(ann)!.Details);

        await ann.Friends.SetStatus(FriendListStatusConfig.Invisible, "here");
        await Until(() => bob.EntryOf(ann) is { Status: FriendStatus.Disconnected, Details: "" });
        bob.Dispose();
        await Until(() => ann.EntryOf(bob)?.Status == FriendStatus.Disconnected);

        bob = await Again(bob);
        await Until(() => bob.EntryOf(ann) is not null);
        await bob.Friends.RemoveFriend(ann.Id);
        await Until(() => !ann.Friends.Friends.Any() && !bob.Friends.Friends.Any());
    }

    [Fact]
    public async Task Invitations_can_be_shut_out_refused_for_a_day_or_cross_and_one_in_the_middle_of_a_full_list_gives_way()
    {
        Assert.False(await bob.Friends.SwitchAcceptInviteFlag());
        Assert.Equal((false, true), (await ann.Friends.GetAcceptInviteFlag(bob.Id), await bob.Friends.GetAcceptInviteFlag(ann.Id)));
        Assert.Equal(-5, await ann.Friends.InviteFriend(bob.Id));

        await bob.Friends.InviteFriend(ann.Id);
        await Until(() => ann.EntryOf(bob) is not null);
        await ann.Friends.AnswerFriendInvitation(bob.Id, accept: false);
        await Until(() => ann.EntryOf(bob) is null);
        Assert.Equal(-5, await bob.Friends.InviteFriend(ann.Id));
        await server.MoveClock(PlayerRules.RefusalHolds);
        Assert.Equal(0, await bob.Friends.InviteFriend(ann.Id));

        await Task.WhenAll(ann.Friends.InviteFriend(cat.Id), cat.Friends.InviteFriend(ann.Id));
        await Until(() => (ann.EntryOf(cat)?.Status, cat.EntryOf(ann)?.Status) is (FriendStatus.Online, FriendStatus.Online));

        for (var i = 0; i < PlayerRules.MaxFriends; i++) await Row(bob).SetTie($"{i}", Tie.Friend, "Somebody");
        for (var i = 0; i < PlayerRules.MaxInvitations; i++) await Row(cat).SetTie($"{i}", Tie.Invitation, "Somebody");
        await Assert.ThrowsAsync<ClientException>(() => ann.Friends.AnswerFriendInvitation(bob.Id, accept: true));
        Assert.Equal(0, await (await New("Dan", Cook)).Friends.InviteFriend(cat.Id));
        await Until(() => cat.Friends.Friends.Any(friend => friend.Name == "Dan"));
        const int Last = PlayerRules.MaxInvitations - 1, Middle = PlayerRules.MaxInvitations / 2;
        foreach (var (place, tie) in new[] { (0, Tie.Invitation), (Middle, Tie.Refused), (Last, Tie.Invitation) })
            Assert.Equal(tie, (await Row(cat).StandingWith($"{place}")).Tie);
    }

    [Fact]
    public async Task A_friendship_that_a_crash_has_cut_in_half_shows_nothing_and_can_be_finished_or_begun_again()
    {
        await BefriendByHalf();
        await ann.Friends.RemoveFriend(bob.Id);
        await BefriendByHalf();
        var id = (await bob.Groups.CreateGroup()).RaidGroupId;
        await Gives(RaidGroupNotFound, ann.Groups.JoinGroup(id));
        await Until(() => ann.EntryOf(bob) is not null);
        Assert.Equal((FriendStatus.Disconnected, 0), (ann.EntryOf(bob)!.Status, ann.Groups.RaidGroups.Count()));

        await bob.Friends.AnswerFriendInvitation(ann.Id, accept: true);
        await Until(() => ann.EntryOf(bob)?.Status == FriendStatus.Online && ann.Groups.RaidGroups.Any());

        async Task BefriendByHalf()
        {
            Assert.Equal(0, await ann.Friends.InviteFriend(bob.Id));
            await Row(ann).SetTie(bob.Id, Tie.Friend, "Bob");
        }
    }

    [Fact]
    public async Task A_friend_who_begins_anew_is_known_by_his_new_name_while_he_is_away()
    {
        await ann.Befriend(bob);
        var profiles = await bob.Bot.Get<ProfileService>();
        await profiles.DeleteProfile("Bob");
        await profiles.CreateProfile("Robert", Cook);
        bob.Dispose();
        await Until(() => ann.EntryOf(bob) is { Status: FriendStatus.Disconnected, Name: "Robert" });
    }

    [Fact]
    public async Task A_group_is_listed_to_its_members_friends_and_ends_with_its_leader()
    {
        var knight = await New("Dan", Knight);
        await ann.Lead(bob);
        var id = ann.Group!.RaidGroupId;
        await Gives(RaidGroupNotFound, cat.Groups.JoinGroup(id));
        Assert.Equal((-2, -1), ((await ann.Groups.CreateGroup()).ErrorCode, (await bob.Groups.CreateGroup()).ErrorCode));
        await Assert.ThrowsAsync<ClientException>(() => ann.Groups.SetRaidInfo(Packaged.FirstRaid with { RaidGateID = 99 }));

        await bob.Befriend(cat);
        await bob.Befriend(knight);
        await Gives(RaidGroupFull, knight.Groups.JoinGroup(id));
        var heard = Listen(cat);
        await Gives(Success, cat.Groups.JoinGroup(id));
        await Gives(Success, ann.Groups.KickMember(cat.Id));
        await (await bob.Bot.Get<ProfileService>()).SwitchCareer(Cook);
        await Until(() => heard.Contains("remove") && !knight.Groups.RaidGroups.Any());
        Assert.Equal(["update Ann+Bob+Cat ", $"update Ann+Bob k:{cat.Id}", "update Ann ", "remove"], heard);

        await Gives(Success, bob.Groups.JoinGroup(id));
        await Until(() => bob.Group?.RaidGroupCustom.MemberCustomList is [_, { Career: Cook }]);
        ann.Dispose();
        await Until(() => !bob.Groups.RaidGroups.Any());
    }

    [Fact]
    public async Task A_group_and_three_strangers_each_get_a_raid_of_their_own()
    {
        LobbyBot[] strangers = [cat, await New("Dan", Knight), await New("Eve", Wizard)];
        await ann.Lead(bob);
        await ann.Groups.SetRaidInfo(Packaged.FirstRaid);
        await Until(() => bob.Group!.RaidGroupCustom.MMParams.InRaidGroup);
        var heard = Listen(bob);
        var raid = bob.Group!.RaidGroupCustom.MMParams;
        Assert.Equal(Packaged.FirstRaid with { RaidGroupId = bob.Group.RaidGroupId, InRaidGroup = true }, raid);

        var first = await cat.Bot.Search(Packaged.FirstRaid);
        await Gives(Success, ann.Groups.StartGroup());
        var group = await Task.WhenAll(await bob.Bot.Search(raid), await ann.Bot.Search(raid));
        var others = await Task.WhenAll(
            first, await strangers[1].Bot.Search(Packaged.FirstRaid), await strangers[2].Bot.Search(Packaged.FirstRaid));

        Assert.Equal(["update Ann+Bob ", "start Ann+Bob "], heard);
        Assert.Equal(["Ann", "Bob"], Assert.Single(group.DistinctBy(match => match.GameId)).Team1!.Select(player => player.Pseudo));
        Assert.Equal(["Cat", "Dan", "Eve"], Assert.Single(others.DistinctBy(match => match.GameId)).Team1!.Select(player => player.Pseudo));

        // Clearing the flags does not hide the ticket.
        await Task.WhenAll(ann.Groups.ChangeMemberFlags(0), bob.Groups.ChangeMemberFlags(0));
        await Gives(RaidGroupNotFound_Locked, ann.Groups.StartGroup());
    }

    [Fact]
    public async Task A_new_lobby_ends_groups_and_searches_and_learns_the_rest_from_the_gateways()
    {
        await ann.Lead(bob);
        await bob.Friends.SetStatus(FriendListStatusConfig.Away, "tea");
        await Until(() => ann.EntryOf(bob)!.Details == "tea");
        var search = await cat.Bot.Search(Packaged.FirstRaid);

        await server.Grains.GetGrain<ILobbyGrain>(0).AsReference<IGrainManagementExtension>()
            .DeactivateOnIdle(TestContext.Current.CancellationToken);

        Assert.Equal(Refusals.Interrupted, (await search).OptionalParameters![0]);
        await Until(() => ann.Group is null && bob.Group is null && ann.EntryOf(bob) is { Status: FriendStatus.Away, Details: "tea" });
        await bob.Groups.CreateGroup();
        await Until(() => ann.Groups.RaidGroups.Any());
    }

    [Fact]
    public async Task Nobody_gets_a_raid_on_other_game_data_than_he_downloaded()
    {
        await Download(ann);
        var waiting = Task.WhenAll(await ann.Bot.Search(Packaged.FirstRaid), await bob.Bot.Search(Packaged.FirstRaid));
        File.AppendAllText(Path.Combine(scratch.GameData, GameDataReader.ParametersFile), " ");
        await Download(ann);

        // With her gone there is nobody left to wait for.
        cat.Dispose();
        Assert.All(await waiting, answer => Assert.Equal(Refusals.OtherData, answer.OptionalParameters![0]));
        var ended = await Assert.ThrowsAsync<DisconnectedException>(() => ann.Bot.Search(Packaged.FirstRaid));
        Assert.Contains(Protocol.NewGameData, ended.Message);
        ann.Dispose();
        bob.Dispose();
        Assert.NotNull((await await (await Again(ann)).Bot.Search(Packaged.FirstRaid)).GameId);

        static async Task Download(LobbyBot player) =>
            await (await player.Bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", []);
    }

    [Fact]
    public async Task A_restless_player_does_not_flood_his_friends()
    {
        await ann.Befriend(bob);
        var pushes = 0;
        var watch = System.Diagnostics.Stopwatch.StartNew();
        bob.Friends.FriendUpdated += _ => pushes++;
        for (var i = 1; i <= 1000; i++) await ann.Friends.SetStatus(FriendListStatusConfig.Online, $"{i}");
        await Until(() => bob.EntryOf(ann)!.Details == "1000");
        Assert.InRange(pushes, 1, 52 + 10 * watch.Elapsed.TotalSeconds);
    }

    [Fact]
    public async Task Friends_who_are_here_stand_before_those_who_are_away()
    {
        await cat.Befriend(ann);
        await cat.Befriend(bob);
        await Until(() => Shown() == "Ann Bob");
        ann.Dispose();
        await Until(() => Shown() == "Bob Ann");

        string Shown() => string.Join(' ', cat.Friends.Friends.Select(friend => friend.Name));
    }

    [Fact]
    public async Task Pushes_that_this_server_never_sends_change_only_what_they_name()
    {
        await ann.Lead(bob);
        var id = ann.Group!.RaidGroupId;
        var search = await ann.Bot.Search(Packaged.FirstRaid);
        foreach (var operation in new[] { null, "add", "update", "update.status" })
        {
            var hasData = operation is null or "update.status";
            await Push(Routes.Friends.Notification, new FriendListUpdateDto
            {
                ItemId = bob.Id, Operation = operation, Data = hasData ? new() { Status = FriendStatus.Away, Details = "x" } : null,
            });
            await Push(Routes.RaidGroups.Notification, new RaidGroupUpdate
            {
                RaidGroupId = id, Operation = operation, Data = hasData ? new() { Status = RaidGroupStatus.Locked } : null,
            });
        }
        await Row(ann).Push(Protocol.MatchmakerScene, Routes.Match.Update, [(byte)MatchState.Failed]);

        await Until(() => ann.EntryOf(bob) is { Status: FriendStatus.Away, Details: "", Name: "Bob" }
            && ann.Group is { Status: RaidGroupStatus.Locked, Members.Count: 2 });
        Assert.Null((await search).GameId);

        Task Push<T>(string route, T news) => Row(ann).Push(Protocol.ServicesScene, route, server.Scenes.Serializer.Serialize(news));
    }

    static async Task Gives(ErrorCode code, Task<int> call) => Assert.Equal(code, (ErrorCode)await call);

    static ConcurrentQueue<string> Listen(LobbyBot player)
    {
        var heard = new ConcurrentQueue<string>();
        player.Groups.RaidGroupUpdated += Note("update");
        player.Groups.RaidGroupStarted += Note("start");
        player.Groups.RaidGroupRemoved += _ => heard.Enqueue("remove");
        return heard;

        Action<RaidGroup> Note(string operation) => group => heard.Enqueue(
            $"{operation} {string.Join('+', group.RaidGroupCustom.MemberCustomList.Select(member => member.MemberName))} {group.Details}");
    }

    IPlayerGrain Row(LobbyBot player) => server.Grains.GetGrain<IPlayerGrain>(player.Id);

    async Task<LobbyBot> New(string name, CareerType career)
    {
        var player = await Enter(server.Url, name, career);
        troop.Add(player.Bot);
        return player;
    }

    async Task<LobbyBot> Again(LobbyBot player)
    {
        troop.Add(new(server.Url, player.Bot.Identity));
        await troop[^1].Enter();
        return await Of(troop[^1]);
    }

    sealed class StandStill : TimeProvider
    {
        public override long GetTimestamp() => 0;
    }
}
