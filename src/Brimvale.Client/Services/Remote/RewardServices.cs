using BVModels;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;

namespace KYR.Online;

public sealed class RewardPlugin() : ServicePlugin<RewardServices>("brimvale.reward", scene => new(scene));

public sealed class RewardServices(Scene scene)
{
    public Task<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        scene.Call("reward.openchest").With(inventoryChestIndex).Answer<ChestContentDTO?>();

    public Task<ClientOffersUpdate?> ClaimDailyRaidReward(int ladderId, int rewardIndex) =>
        scene.Call("reward.claimdailyraidreward").With(ladderId).With(rewardIndex).Answer<ClientOffersUpdate?>();

    public Task<ClientOffersUpdate?> GetDailyRaidRewardStates() =>
        scene.Call("reward.getdailyraidrewardstates").Answer<ClientOffersUpdate?>();
    public Task<int> GetDailyRaidScore(int ladderId) => scene.Call("reward.getdailyraidscore").With(ladderId).Answer<int>();
    public Task<bool> UpgradeSpellRank(int spellID) => scene.Call("reward.upgradespellrank").With(spellID).Answer<bool>();

    public Task<bool> SellResource(ResourceAmountData resourceAmountData) =>
        scene.Call("reward.sellresource").With(resourceAmountData.resourceID.ToString()).With(resourceAmountData.amount).Answer<bool>();

    // Cheats

    public Task<ChestInstance?> GiveCheatChest(int chestLevel, string? secretKey) =>
        scene.Call("reward.givecheatchest").With(chestLevel).With(secretKey).Answer<ChestInstance?>();

    public Task<ChestInstance?> GiveRaidChest(CareerType careerType, int careerRank, int raidRegionID, int raidCounterID, int raidGateID,
        string? secretKey) =>
        scene.Call("reward.giveraidchest").With(careerType).With(careerRank).With(raidRegionID).With(raidCounterID)
            .With(raidGateID).With(secretKey)
            .Answer<ChestInstance?>();

    public Task<int> CheatSetDailyRaidScore(int ladderId, int newScore, string? secretKey) =>
        scene.Call("reward.setdailyraidscore").With(ladderId).With(newScore).With(secretKey).Answer<int>();
}
