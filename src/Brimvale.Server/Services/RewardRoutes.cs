using Brimvale.Net.Hosting;
using Brimvale.Server.Players;
using BVModels;

namespace Brimvale.Server.Services;

static class RewardRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce("brimvale.reward");
        player.Reads("reward.getdailyraidscore", (me, args) => me.GetDailyRaidScore(args.Int()));
        player.Reads("reward.getdailyraidrewardstates", (me, _) => me.GetDailyRaidRewardStates());
        player.Changes("reward.claimdailyraidreward", (me, args) => me.ClaimDailyRaidReward(args.Int(), step: args.Int()));
        player.Changes("reward.openchest", (me, args) => me.OpenChest(args.Int()));
        player.Changes("reward.sellresource", (me, args) => me.SellResource(args.Id(), amount: args.Int()));
        player.Changes("reward.upgradespellrank", (me, args) => me.UpgradeSpellRank(args.Int()));
        player.Cheat("reward.setdailyraidscore", (me, args) => me.SetDailyRaidScore(args.Int(), score: args.Int()));
        player.Cheat("reward.givecheatchest", (me, args) => me.GiveCheatChest(args.Int()));
        player.Cheat("reward.giveraidchest", (me, args) =>
            me.GiveRaidChest(args.Member<CareerType>(), careerRank: args.Int(), regionID: args.Int(),
                counterID: args.Int(), gateID: args.Int()));
    }
}
