/*
 * Asks the server for raid rewards, scores, spell upgrades and resource sales. Each method writes
 * its arguments in a fixed order and awaits one typed answer; nothing is cached here, so a caller
 * must keep the returned offers itself.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

public sealed class RewardPlugin() : ServicePlugin<RewardServices>(Routes.Reward.Plugin, scene => new(scene));

public sealed partial class RewardServices(Scene scene)
{
    public Task<ClientOffersUpdate?> ClaimDailyRaidReward(int ladderId, int rewardIndex) =>
        scene.Call(Routes.Reward.ClaimDailyRaidReward).With(ladderId).With(rewardIndex).Answer<ClientOffersUpdate?>();

    public Task<ClientOffersUpdate?> GetDailyRaidRewardStates() =>
        scene.Call(Routes.Reward.GetDailyRaidRewardStates).Answer<ClientOffersUpdate?>();
    public Task<int> GetDailyRaidScore(int ladderId) => scene.Call(Routes.Reward.GetDailyRaidScore).With(ladderId).Answer<int>();
    public Task<bool> UpgradeSpellRank(int spellID) => scene.Call(Routes.Reward.UpgradeSpellRank).With(spellID).Answer<bool>();

    /// <summary>
    /// The resource is sent as two arguments, its identifier as text and then the amount, rather
    /// than as one object. The order is part of the call's format.
    /// </summary>
    public Task<bool> SellResource(ResourceAmountData resourceAmountData) =>
        scene.Call(Routes.Reward.SellResource).With(resourceAmountData.resourceID.ToString())
            .With(resourceAmountData.amount).Answer<bool>();

    // Cheats

    public Task<ChestInstance?> GiveCheatChest(int chestLevel, string? secretKey) =>
        scene.Call(Routes.Reward.GiveCheatChest).With(chestLevel).With(secretKey).Answer<ChestInstance?>();
}
