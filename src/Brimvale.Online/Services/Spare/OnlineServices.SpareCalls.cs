using BV.CharacterCusto;
using Profiles;
using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

public sealed partial class OnlineServices
{
    public static Task<InventoryServices> GetInventoryService() => Get<InventoryServices>();
    public static Task<UpgradableEquipmentService> GetUpgradableEquipmentService() => Get<UpgradableEquipmentService>();
    public static Task<CareerServices> GetCareerServices() => Get<CareerServices>();
    public static Task<RewardServices> GetRewardServices() => Get<RewardServices>();

    public static Task<bool> DeleteProfile(string profileName) => Call((ProfileService profiles) => profiles.DeleteProfile(profileName));

    public static Task<UserResourceInfo?> DoKeyOperation(int amount, string? secretKey) =>
        Call((ProfileService profiles) => profiles.DoKeyOperation(amount, secretKey));

    public static Task<FarmingSettings?> GetFarmingSettings() => Call((ProfileService profiles) => profiles.GetFarmingSettings());

    public static Task<UserDataDTO?> GetOrCreateUserData(string userId) =>
        Call((ProfileService profiles) => profiles.GetOrCreateUserData(userId));

    public static Task<GeneratorStateStoreDTO?> GetGeneratorsStatesSnapshot() =>
        Call((GeneratorsService generators) => generators.GetGeneratorsStatesSnapshot());

    public static Task<GeneratorStateStoreDTO?> ResetGenerators(string? secretKey) =>
        Call((GeneratorsService generators) => generators.ResetGeneratorsToDefault(secretKey));

    public static Task<bool> AddSpellToDeck(CareerType career, string spellId) =>
        Call((CareerServices careers) => careers.AddSpellToDeck(career, spellId));

    public static Task<bool> ReplaceSpellInDeck(CareerType career, string spellId, int index) =>
        Call((CareerServices careers) => careers.ReplaceSpellInDeck(career, spellId, index));

    public static Task<bool> UpgradeSpellRank(int spellID) => Call((RewardServices rewards) => rewards.UpgradeSpellRank(spellID));
    public static Task<int> GetDailyRaidScore(int ladderId) => Call((RewardServices rewards) => rewards.GetDailyRaidScore(ladderId));

    public static Task<bool> SellResource(ResourceAmountData resourceAmountData) =>
        Call((RewardServices rewards) => rewards.SellResource(resourceAmountData));

    public static Task<int> GetServerProfileVersionNumber() => Call((ProfileService profiles) => profiles.GetServerProfileVersionNumber());
    public static Task<CharacterBodyCusto?> GetCharacterCusto() => Call((ProfileService profiles) => profiles.GetCharacterCusto());
    public static async Task SaveCharacterCusto(CharacterBodyCusto custo) => await (await Get<ProfileService>()).SaveCharacterCusto(custo);

    public static Task<PlayerProfileDTO?> CreateProfile(string name, CareerType careerType) =>
        Call((ProfileService profiles) => profiles.CreateProfile(name, careerType));

    public static Task<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        Call((RewardServices rewards) => rewards.OpenInventoryChest(inventoryChestIndex));

    public static Task<ClientOffersUpdate?> ClaimDailyRaidReward(int ladderId, int rewardIndex) =>
        Call((RewardServices rewards) => rewards.ClaimDailyRaidReward(ladderId, rewardIndex));

    public static Task<bool> WearEquipmentFromStashIndex(CareerType careerType, int stashIndex) =>
        Call((RewardServices rewards) => rewards.WearEquipmentFromStashIndex(careerType, stashIndex));

    /// <param name="getCharacterCallback">Called once, with null for a player without a hero and after a failure.</param>
    public static async Task GetCharacterAsync(Action<Character?> getCharacterCallback)
    {
        var profiles = await Get<ProfileService>();
        Character? hero = null;
        try
        {
            hero = (await profiles.GetProfile())?.ToCharacter(CharacterOSI.ItemsDeckOf);
            if (hero is null) EngineLog.Info("Profile not found.".InRed());
        }
        catch (Exception failure)
        {
            EngineLog.Error($"failed to retreive profileDTO. {failure}");
            throw new OnlineException($"failed to retreive profileDTO: {failure}", failure);
        }
        finally
        {
            getCharacterCallback(hero);
        }
    }

    /// <param name="getCharacterCallback">Posted to the main thread, with null after a failure.</param>
    public static async Task CreateNewProfileAsync(string name, CareerType careerType, Action<Character?>? getCharacterCallback)
    {
        var profiles = await Get<ProfileService>();
        Character? hero = null;
        try
        {
            hero = (await profiles.CreateProfile(name, careerType))?.ToCharacter(CharacterOSI.ItemsDeckOf)
                ?? throw new OnlineException("The server answered without one.");
            EngineLog.Info($"Character {hero.Name} created !");
        }
        catch (Exception failure)
        {
            throw new OnlineException($"Fail to create a new profile :\n{failure}", failure);
        }
        finally
        {
            MainThread.Post(() => getCharacterCallback?.Invoke(hero));
        }
    }

    // Cheats

    public static Task<int> AddXp(int xp, string? secretKey) => Call((ProfileService profiles) => profiles.XpAction(xp, secretKey));

    public static Task<int> AddLevel(int level, string? secretKey) =>
        Call((ProfileService profiles) => profiles.LevelAction(level, secretKey));

    public static Task<int> SetLevel(CareerType career, int level, string? secretKey) =>
        Call((CareerServices careers) => careers.SetLevel(career, level, secretKey));

    public static Task<int> AddXp(CareerType careerType, int xp, string? secretKey) =>
        Call((CareerServices careers) => careers.XpActions(careerType, xp, secretKey));

    public static Task<long> AddSoftCurrency(long softCurrency, string? secretKey) =>
        Call((InventoryServices inventory) => inventory.AddSoftCurrency(softCurrency, secretKey));

    public static Task<long> AddHardCurrency(long hardCurrency, string? secretKey) =>
        Call((InventoryServices inventory) => inventory.AddHardCurrency(hardCurrency, secretKey));

    public static Task<bool> ResetEquipment(string? secretKey) =>
        Call((InventoryServices inventory) => inventory.ResetEquipment(secretKey));

    public static Task<int> GiveResourceAmount(string resourceId, int amount, string? secretKey) =>
        Call((InventoryServices inventory) => inventory.ResourcesActions(resourceId, amount, secretKey));

    public static Task<bool> RankUpEquipment(int equipmentID, string? secretKey) =>
        Call((UpgradableEquipmentService equipment) => equipment.EquipmentRankUpgrade_Cheat(equipmentID, secretKey));

    public static Task<bool> UnlockEquipmentColor(int equipmentID, int colorID, string? secretKey) =>
        Call((UpgradableEquipmentService equipment) => equipment.UnlockEquipmentColor_Cheat(equipmentID, colorID, secretKey));

    public static Task<bool> GiveEquipmentSetShardAmount(int equipmentSetID, int shardAmount, string? secretKey) =>
        Call((UpgradableEquipmentService equipment) => equipment.GiveEquipmentSetShardAmount_Cheat(equipmentSetID, shardAmount, secretKey));

    public static Task<ChestInstance?> GiveCheatChest(int chestLevel, string? secretKey) =>
        Call((RewardServices rewards) => rewards.GiveCheatChest(chestLevel, secretKey));

    public static Task<ChestInstance?> GiveRaidChest(
        CareerType careerType, int careerRank, int raidRegionID, int raidCounterID, int raidGateID, string? secretKey) =>
        Call((RewardServices rewards) => rewards.GiveRaidChest(careerType, careerRank, raidRegionID, raidCounterID, raidGateID, secretKey));

    public static Task<int> CheatSetDailyRaidScore(int ladderId, int newScore, string? secretKey) =>
        Call((RewardServices rewards) => rewards.CheatSetDailyRaidScore(ladderId, newScore, secretKey));

    public static Task<BenchmarkResultsDTO?> BenchmarkRaid(string? secretKey) =>
        Call((BenchmarkService benchmark) => benchmark.BenchmarkRaids(secretKey));
}
