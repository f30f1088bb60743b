using Brimvale.Server.Players;
using Brimvale.Server.Raids;
using Brimvale.Server.Social;
using static Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Tests;

/// <summary>The lobby's rules on a stepped clock. A player's first letter is his career, and all are each other's friends.</summary>
public sealed class LobbyTests : TimeProvider
{
    static readonly GateChoice Gate = new(1, 2, 0);
    static readonly List<string> Names = ["K", "K2", "W", "W2", "C", "C2"];

    readonly Lobby lobby;
    readonly List<string> outcomes = [];
    readonly List<LineUp> lineUps = [];
    GroupEntry? group;
    long now, cards;

    public LobbyTests() => lobby = new(TimeSpan.FromSeconds(8), this,
        tell: (seat, news) =>
        {
            group = news as GroupEntry ?? group;
            if (news is SearchEnded { Refusal: { } refusal }) outcomes.Add($"{Names[(int)seat.Session % Names.Count]}: {refusal}");
        },
        host: lineUp =>
        {
            lineUps.Add(lineUp);
            outcomes.Add($"{now}s {string.Join('+', lineUp.Players.Select(player => player.UserId))}");
        });

    public override long TimestampFrequency => 1;

    public override long GetTimestamp() => now;

    /// <param name="searches">One each second; "'" marks another gate, "*" other game data, "-" the end of an earlier one.</param>
    [Theory]
    [InlineData("K W C", "2s K+W+C")]
    [InlineData("W K", "8s W+K")]
    [InlineData("K K2 W C W2", "3s K+W+C", "9s K2+W2")]
    [InlineData("K W' C*", "8s K", "9s W", "10s C")]
    [InlineData("K W K'", "9s W", "10s K")]
    [InlineData("K W K- C", $"K: {Refusals.CalledOff}", "9s W+C")]
    public void Strangers_are_matched_by_gate_data_and_career_oldest_first(string searches, params string[] raids)
    {
        Names.ForEach(name => Arrive(name));
        foreach (var search in searches.Split(' '))
        {
            if (search.EndsWith('-'))
            {
                Assert.Equal((true, false), (lobby.CancelSearch(search[..^1]), lobby.CancelSearch(search[..^1])));
                continue;
            }
            var gate = search.EndsWith('\'') ? Gate with { GateIndex = 1 } : Gate;
            Assert.Null(lobby.FindRaid(search.TrimEnd('\'', '*'), gate, withGroup: false, search.EndsWith('*') ? "other" : ""));
            Pass(1);
        }
        Pass(20);
        Assert.Equal(raids, outcomes);
    }

    [Fact]
    public void Nobody_waits_for_players_who_are_in_a_raid_or_gone()
    {
        Arrive("K");
        Arrive("W", inRaid: true);
        var cook = Arrive("C");
        Search("C");
        lobby.Depart("C", cook);
        Search("K");
        Assert.Equal([$"C: {Refusals.Interrupted}", "0s K"], outcomes);
    }

    [Theory]
    [InlineData("C K W", "WKC", "0s W+K+C")]
    [InlineData("C W", "WC", "5s W+C")]
    [InlineData("W K* C", "WC", $"K: {Refusals.OtherData}", "0s W+C")]
    [InlineData("K C", "", $"K: {Refusals.NoLeader}", $"C: {Refusals.NoLeader}")]
    public void A_group_sets_out_behind_its_leader_with_those_who_follow_in_time(string searches, string flagged, params string[] expected)
    {
        Form("W", "K", "C");
        Arrive("K2");
        Search("K2");
        Assert.Equal(Success, lobby.StartGroup("W"));
        foreach (var search in searches.Split(' '))
            lobby.FindRaid(search.TrimEnd('*'), Gate with { GateIndex = 7 }, withGroup: true, search.EndsWith('*') ? "other" : "");
        Pass(5);

        Assert.Equal(expected, outcomes);
        Assert.All(lineUps, lineUp => Assert.Equal((Gate, true), (lineUp.Gate, lineUp.IsGroup)));
        Assert.Equal(Refusals.TooLate, lobby.FindRaid("K", Gate, withGroup: true, ""));
        // What a member sends who has missed the start.
        lobby.FlagMember("K", started: true);
        Assert.Equal(flagged, string.Concat(group!.Members.Where(member => member.Started).Select(member => member.UserId)));
        Assert.Equal(flagged != "", group.Started);
    }

    [Fact]
    public void A_start_takes_the_leader_a_gate_and_two_who_are_back_in_the_menu()
    {
        Arrive("K");
        Arrive("W");
        Arrive("C");
        var id = lobby.CreateGroup("K").GroupId;
        Assert.Equal(RaidGroupNotFound, lobby.StartGroup("K"));
        lobby.ChooseGate("K", Gate);
        Assert.Equal(MemberNotFound, lobby.StartGroup("K"));
        lobby.JoinGroup("W", id);
        Assert.Equal([LeaderOnlyOperation, LeaderOnlyOperation, LeaderOnlyOperation],
            [lobby.StartGroup("W"), lobby.ChooseGate("W", Gate), lobby.Kick("W", "K")]);

        Assert.Equal(Success, lobby.StartGroup("K"));
        Search("K");
        Search("W");
        Assert.Equal([RaidGroupNotFound_Locked, RaidGroupNotFound_Locked], [lobby.StartGroup("K"), lobby.JoinGroup("C", id)]);
        lobby.FlagGroup("K", started: false);
        lobby.FlagMember("K", started: false);
        Assert.Equal(RaidGroupNotFound_Locked, lobby.StartGroup("K"));
        lobby.FlagMember("W", started: false);
        Assert.Equal(Success, lobby.StartGroup("K"));

        Search("W");
        lobby.LeaveGroup("K");
        Pass(20);
        Assert.Equal(["0s K+W", $"W: {Refusals.NoLongerInGroup}"], outcomes);
    }

    [Fact]
    public void Who_was_kicked_stays_out_for_ten_minutes()
    {
        var id = Form("K", "W");
        lobby.Kick("K", "W");
        Pass(599);
        Assert.Equal(RaidGroupNotFound_Locked, lobby.JoinGroup("W", id));
        Pass(1);
        Assert.Equal(Success, lobby.JoinGroup("W", id));
    }

    [Fact]
    public void What_comes_late_from_a_replaced_login_does_not_touch_the_new_one()
    {
        var old = Arrive("K");
        var oldCard = CardOf("K");
        var seat = old with { Session = old.Session + Names.Count };
        lobby.Report(seat, CardOf("K"), Status.Online);
        lobby.Report(old, oldCard, Status.Online);
        lobby.Depart("K", old);
        Search("K");
        Assert.Equal(seat, Assert.Single(lineUps).Players[0].Seat);
    }

    Card CardOf(string name, bool inRaid = false) => new(
        name, ++cards, name, (CareerType)"KWC".IndexOf(name[0]), Rank: 0, inRaid, Names.Except([name]).ToDictionary(id => id), []);

    Seat Arrive(string name, bool inRaid = false)
    {
        var seat = new Seat(Gateway: null!, Names.IndexOf(name));
        lobby.Report(seat, CardOf(name, inRaid), Status.Online);
        return seat;
    }

    long Form(string leader, params string[] members)
    {
        Arrive(leader);
        var id = lobby.CreateGroup(leader).GroupId;
        lobby.ChooseGate(leader, Gate);
        foreach (var member in members)
        {
            Arrive(member);
            lobby.JoinGroup(member, id);
        }
        return id;
    }

    void Search(string name) => Assert.Null(lobby.FindRaid(name, Gate, withGroup: false, ""));

    void Pass(int seconds)
    {
        for (var end = now + seconds; now < end; lobby.Match()) now++;
    }
}
