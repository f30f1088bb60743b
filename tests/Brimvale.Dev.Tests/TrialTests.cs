using Brimvale.Dev.Balance;
using Brimvale.Dev.Benches;
using Brimvale.Dev.Online;

namespace Brimvale.Dev.Tests;

/// <summary>Short versions of <c>./dev trial</c>. They mostly wait, so each has a class of its own: classes run side by side.</summary>
public static class TrialTests
{
    static async Task Pass(Func<Aims, Task> trial)
    {
        var aims = new Aims(TextWriter.Null);
        await trial(aims);
        Assert.True(aims.Missed.Count == 0, string.Join('\n', aims.Missed));
    }

    public sealed class Loss
    {
        [Fact]
        public Task Calls_end_and_messages_keep_their_order_on_a_bad_network() =>
            Pass(new LossTrial(players: 3, TimeSpan.FromSeconds(1)).Run);
    }

    public sealed class RaidLoss
    {
        [Fact]
        public Task A_groups_raid_holds_on_a_lossy_line_and_on_a_thin_one() =>
            Pass(new RaidLossTrial(raidsEachLine: 1, quitAfter: TimeSpan.FromSeconds(3)).Run);
    }

    public sealed class Kill
    {
        [Fact]
        public Task What_was_confirmed_survives_a_kill_and_players_come_back() =>
            Pass(new KillTrial(players: 8, kills: 1, database: null, TimeSpan.FromMilliseconds(100)).Run);
    }

    /// <summary>It needs the engine, of which a process has one.</summary>
    [Collection<GalleryTests>]
    public sealed class Profile
    {
        [Fact]
        public Task Client_and_server_agree_on_the_profile_after_days_of_hasty_requests() =>
            Pass(new ProfileTrial(days: 2, requestsADay: 200, seed: 11).Run);
    }

    [Collection<GalleryTests>]
    public sealed class Road
    {
        [Fact]
        public Task Whole_games_raid_alone_and_as_a_group_and_come_back_with_their_winnings() =>
            Pass(new RoadTrial(recordsAsMaps: true, asGroup: true) { IsTimed = false }.Run);
    }

    [Collection<GalleryTests>]
    public sealed class Analytics
    {
        [Fact]
        public Task A_players_round_arrives_in_its_order()
        {
            var store = new KeepingStore();
            return Pass(new AnalyticsTrial(store, () => Task.FromResult(store.Contents)).Run);
        }
    }

    public sealed class Weeks
    {
        [Fact]
        public Task Three_careful_friends_get_on_every_day() =>
            Pass(new WeeksTrial(days: 7, lives: 3, seed: 1, Skill.Careful).Run);
    }

    public sealed class Fuzz
    {
        [Fact]
        public Task Rubbish_harms_neither_the_server_nor_other_players() =>
            Pass(new FuzzTrial(TimeSpan.FromSeconds(2), settling: null).Run);
    }
}
