namespace KYR.Online;

public sealed partial class RewardServices
{
    public Task<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        scene.Call(Routes.Reward.OpenChest).With(inventoryChestIndex).Answer<ChestContentDTO?>();

    // Cheats

    public Task<ChestInstance?> GiveRaidChest(CareerType careerType, int careerRank, int raidRegionID, int raidCounterID, int raidGateID,
        string? secretKey) =>
        scene.Call(Routes.Reward.GiveRaidChest).With(careerType).With(careerRank).With(raidRegionID).With(raidCounterID)
            .With(raidGateID).With(secretKey)
            .Answer<ChestInstance?>();

    public Task<int> CheatSetDailyRaidScore(int ladderId, int newScore, string? secretKey) =>
        scene.Call(Routes.Reward.SetDailyRaidScore).With(ladderId).With(newScore).With(secretKey).Answer<int>();
}
