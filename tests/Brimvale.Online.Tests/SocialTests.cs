using Brimvale.Client.Startup;
using Brimvale.Engine.Ui;
using Microsoft.Extensions.Time.Testing;
using Veltrane;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Online.Tests;

/// <summary>The game's own sub-services as the screens use them, with a bot as the other player.</summary>
public sealed class SocialTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly List<string> heard = [];
    readonly OnlineRun run;
    readonly LobbyBot bob;
    readonly string me;

    public SocialTests()
    {
        run = new(scratch["home"], server: null);
        var server = run.Await(() => LocalServer.Start(scratch.GameData)).Url;
        using var maker = new Bot(server, DeviceIdentifierLogin.IdentityIn(scratch["home"]));
        run.Await(() => maker.Enter("Pip", CareerType.Cook));
        me = maker.Login.UserId!;
        bob = run.Await(() => LobbyBot.Enter(server, "Bob", CareerType.Knight));
    }

    static CoreEventHolder Events => SingletonBVAPI.Events;

    Friends Friends => run.Online.Friends;
    RaidGroups Groups => run.Online.RaidGroups;

    public void Dispose()
    {
        bob.Dispose();
        run.Dispose();
        scratch.Dispose();
    }

    [Fact]
    public void An_invitation_that_waited_is_announced_once_and_the_friend_then_sees_what_the_player_does()
    {
        run.Await(() => bob.Friends.InviteFriend(me));
        run.Start();
        Until(() => Friends.ContainsFriendInviteWithId(bob.Id));
        run.Start();
        Hear(Events.receivedFriendRequest, friend => $"{friend.Status}");
        Hear(Events.friendInvitationAnswered, answer => answer.answer);
        Events.metagameStarted.Invoke();
        Events.metagameStarted.Invoke();
        Assert.Equal(["Pending"], heard);

        Assert.True(run.Await(() => Friends.AnswerFriendInvitation(bob.Id, accept: true)));
        Until(() => Friends.ContainsFriendWithId(bob.Id) && bob.Friends.Friends.Any(friend => friend.Details == "Not in raid"));
        Assert.Contains("yes", heard);
        Assert.Empty(Friends.GetInviteList());
        run.Await(() => bob.Friends.SetStatus(FriendListStatusConfig.Online, "<size=999>"));
        Until(() => Friends.GetFriendsList()[0].ShownDetails == RichText.Neutralise("<size=999>"));
        Events.quitRaidCoroutine.Invoke();
        Until(() => bob.Friends.Friends.Single().Details == "Ending a raid...");
        Assert.Empty(run.Engine.Errors);

        Assert.False(run.Await(() => Friends.AnswerFriendInvitation(new('0', 32), accept: true)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, "Pending")]
    public void Only_an_invitation_that_came_during_the_raid_is_announced_by_the_next_menu_and_by_no_later_one(
        bool isInRaid, params string[] announced)
    {
        run.Start();
        Events.metagameStarted.Invoke();
        if (isInRaid) Events.MMFound.Invoke(new());
        Hear(Events.receivedFriendRequest, friend => $"{friend.Status}");
        run.Await(() => bob.Friends.InviteFriend(me));
        Until(() => heard.Count > 0);
        heard.Clear();

        if (!isInRaid) Events.MMFound.Invoke(new());
        Events.metagameStarted.Invoke();
        Events.metagameStarted.Invoke();

        Assert.Equal(announced, heard);
    }

    [Fact]
    public void Whom_the_player_has_invited_and_who_accepts_invitations_is_remembered_for_minutes()
    {
        var clock = new FakeTimeProvider(DateTimeOffset.UtcNow);
        Time.Clock = clock;
        run.Start();
        Hear(Events.friendInviteSent, sent => sent.result);
        run.Await(() => Friends.InviteFriend(me));
        run.Await(() => Friends.InviteFriend(bob.Id));
        Assert.Equal(["YouCannotInviteYourselfAsFriend", "Success"], heard);
        Assert.Equal([bob.Id], Friends.GetInvitedFriends().Keys);

        Assert.False(Friends.GetCachedAcceptInviteFlag(bob.Id));
        Until(() => Friends.GetCachedAcceptInviteFlag(bob.Id));
        run.Await(bob.Friends.SwitchAcceptInviteFlag);
        Assert.False(run.Await(Friends.SwitchAcceptInviteFlag));
        clock.Advance(TimeSpan.FromSeconds(179));
        Assert.True(Friends.HasRecentlyInvitedFriendWithId(bob.Id));
        Until(() => !Friends.GetCachedAcceptInviteFlag(bob.Id));
        Assert.True(Friends.GetFriendCache(me) is { acceptFriendInviteFlag: false } own && own.CacheIsUsable());
        clock.Advance(TimeSpan.FromSeconds(2));
        Assert.False(Friends.HasRecentlyInvitedFriendWithId(bob.Id));
    }

    [Fact]
    public void The_list_of_groups_follows_joins_kicks_and_an_end_that_crosses_a_refresh()
    {
        var id = run.Await(bob.Groups.CreateGroup).RaidGroupId;
        StartAsBobsFriend();
        Until(() => Groups.RaidGroupExists(id));
        Hear(Events.userJoinedRaidGroup, member => $"joined {member.UserId == me}");
        Hear(Events.userLeftRaidGroup, member => $"left {member.UserId == me}");
        Hear(Events.userKickedFromRaidGroup, member => $"kicked {member.UserId == me}");
        Hear(Events.raidGroupRemoved, removed => $"removed {Groups.GetRaidGroupById(removed)?.UserId == bob.Id}");

        Assert.Equal(ErrorCode.Success, run.Await(() => Groups.JoinRaidGroup(id)));
        Until(() => Groups.IsCurrentRaidGroup(id));
        run.Await(() => bob.Groups.KickMember(me));
        Until(() => !Groups.IsInGroup());

        // Without frames the removal waits for the main thread, and finds the stub's map emptied.
        Stepping.Await(
            async () =>
            {
                await bob.Groups.LeaveGroup().ConfigureAwait(false);
                await LobbyBot.Until(() => bob.Group is null).ConfigureAwait(false);
                return true;
            },
            step: () => { });
        run.Await(Groups.RequestRefresh);
        Until(() => Groups.GetRaidGroupsList().Count == 0);
        Assert.Equal(["joined True", "left True", "kicked True", "removed True"], heard);
    }

    [Theory]
    [InlineData(false, "removed True")]
    [InlineData(true, "kicked True")]
    public void Who_loses_his_group_during_its_raid_is_told_in_the_next_menu(bool isKicked, string news)
    {
        var id = run.Await(bob.Groups.CreateGroup).RaidGroupId;
        StartAsBobsFriend();
        Until(() => Groups.RaidGroupExists(id));
        run.Await(() => Groups.JoinRaidGroup(id));
        Until(Groups.IsInGroup);

        Events.MMFound.Invoke(new());
        run.Await(() => isKicked ? bob.Groups.KickMember(me) : bob.Groups.LeaveGroup());
        Until(() => bob.Group?.Members.Contains(me) != true);
        run.Await(Groups.RequestRefresh);
        Hear(Events.raidGroupRemoved, removed => $"removed {Groups.IsCurrentRaidGroup(removed)}");
        Hear(Events.userKickedFromRaidGroup, member => $"kicked {member.UserId == me}");
        Events.metagameStarted.Invoke();
        Events.metagameStarted.Invoke();
        Assert.Equal([news], heard);
        Assert.False(Groups.IsInGroup());
    }

    [Fact]
    public void A_groups_start_leads_into_its_raid_and_the_way_back_clears_the_flags()
    {
        StartAsBobsFriend();
        var id = run.Await(Groups.CreateRaidGroup).RaidGroupId;
        run.Await(() => bob.Groups.JoinGroup(id));
        run.Await(() => Groups.SetRaidInfo(Packaged.FirstRaid));
        Hear(Events.MMFound, match => match.MatchId);
        MatchmakingJob? job = null;
        new Node().Listen(Events.raidGroupStarted, group => job = Search(group.RaidGroupCustom.MMParams));

        run.Await(Groups.StartRaidGroup);
        var his = run.Await(async () => await await bob.Bot.Search(Packaged.FirstRaid));
        Until(() => job is { IsRunning: false });
        Assert.Equal((JobState.Success, his.GameId, his.GameId), (job!.JobContext.JobState, job.MatchInfo.MatchId, Assert.Single(heard)));
        var scene = ClientProvider.GetConnectedScene(his.GameId!)!;
        Assert.True(scene.Connected && Groups.RaidGroupHasFlags(id, RaidGroupFlags.Started));

        run.Online.Matchmaking.DisconnectFromRaidSession();
        Events.metagameStarted.Invoke();
        Until(() => !scene.Connected && !Groups.RaidGroupHasFlags(id, RaidGroupFlags.Started)
            && !Groups.MemberHasFlags(id, me, RaidGroupFlags.Started));
        Assert.True(Groups.MemberHasFlags(id, bob.Id, RaidGroupFlags.Started));
        Assert.Empty(run.Engine.Errors);
    }

    [Fact]
    public void A_refused_search_ends_with_the_servers_reason_and_one_by_rules_that_have_changed_with_the_connection()
    {
        run.Start();
        var job = Search(Packaged.FirstRaid with { RaidGateID = 99 });
        Until(() => !job.IsRunning);
        Assert.Equal((JobState.Failure, "There is no such gate.\nMatchmaking canceled.\n"),
            (job.JobContext.JobState, $"{job.ErrorMessages}"));

        File.AppendAllText(Path.Combine(scratch.GameData, GameDataReader.ParametersFile), " ");
        run.Await(async () => await (await bob.Bot.Get<GameAssetsServices>()).GetMetafilesFromDB("gamedata", []));
        Search(Packaged.FirstRaid);
        Until(() => OnlineConnectionState.Instance!.Cause?.Reason == DisconnectionReason.NewGameData);
    }

    [Fact]
    public void Offline_every_wish_succeeds_nothing_happens_and_a_search_ends()
    {
        OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
        Assert.Null(run.Start().failReason);
        foreach (var happening in new CoreEventBase[] { Events.friendInviteSent, Events.raidGroupCreated, Events.raidGroupJoined })
            new Node().Listen(happening, () => heard.Add($"{happening}"));

        Assert.Equal(FriendsErrorCode.Success, run.Await(() => Friends.InviteFriend(bob.Id)));
        Assert.Equal((default, ErrorCode.Success), (run.Await(Groups.CreateRaidGroup), run.Await(() => Groups.JoinRaidGroup(1))));
        var job = Search(Packaged.FirstRaid);
        Until(() => job.JobContext.IsFailed);
        Assert.Empty(heard.Concat(run.Engine.Errors).Concat(Friends.GetInvitedFriends().Keys));
        Assert.Empty(Friends.GetFriendsList());
    }

    MatchmakingJob Search(MatchMakingParamsDTO raid) => run.Online.Matchmaking.DoMatchmaking(new() { MatchMakingParamsDTO = raid });

    void StartAsBobsFriend()
    {
        run.Start();
        run.Await(() => bob.Friends.InviteFriend(me));
        run.Await(() => Friends.InviteFriend(bob.Id));
    }

    void Hear<T>(CoreEvent<T> happening, Func<T, string> describe) => new Node().Listen(happening, payload => heard.Add(describe(payload)));

    /// <summary>No call is pending while a push is under way, so the frames are paced here.</summary>
    void Until(Func<bool> condition) => run.Await(() => LobbyBot.Until(condition));
}
