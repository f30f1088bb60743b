using Brimvale.Server.Players;

namespace Brimvale.Server.Services;

static class RewardRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Routes.Reward.Plugin);
        player.Reads(Routes.Reward.GetDailyRaidScore, (me, args) => me.GetDailyRaidScore(args.Int()));
        player.Reads(Routes.Reward.GetDailyRaidRewardStates, (me, _) => me.GetDailyRaidRewardStates());
        player.Trades(Routes.Reward.ClaimDailyRaidReward, (me, args) => me.ClaimDailyRaidReward(args.Int(), step: args.Int()));
        player.Trades(Routes.Reward.OpenChest, (me, args) => me.OpenChest(args.Int()));
        player.Trades(Routes.Reward.SellResource, (me, args) => me.SellResource(args.Id(), amount: args.Int()));
        player.Trades(Routes.Reward.UpgradeSpellRank, (me, args) => me.UpgradeSpellRank(args.Int()));
        player.Cheat(Routes.Reward.SetDailyRaidScore, (me, args) => me.SetDailyRaidScore(args.Int(), score: args.Int()));
        player.Cheat(Routes.Reward.GiveCheatChest, (me, args) => me.GiveCheatChest(args.Int()));
        player.Cheat(Routes.Reward.GiveRaidChest, (me, args) =>
            me.GiveRaidChest(args.Member<CareerType>(), careerRank: args.Int(), regionID: args.Int(),
                counterID: args.Int(), gateID: args.Int()));

        scene.Announce(Routes.PlayerTransaction.Plugin);
        player.Trades(Routes.PlayerTransaction.OpenChest, (me, args) => me.OpenChest(args.Int()));
    }
}
