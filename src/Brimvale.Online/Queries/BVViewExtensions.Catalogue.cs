using Scripts.InAppPurchase.ClientServerShared;

namespace BV;

// Resources, raids and offers. An identifier that names nothing gives null.
public static partial class BVViewExtensions
{
    static ObjectMapper Catalogue => SingletonBVAPI.API.objectMapper;
    static GameParameters Parameters => SingletonBVAPI.API.gameParameters;
    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    static Character Hero => BVCharacterController.Hero;

    public static Resource? ToResource(this ResourceAmountData held) => Online.GameAssetsService.GetResource(held.resourceID);
    public static ResourceRarity GetRarity(this ResourceAmountData held) => held.ToResource()!.Rarity;
    public static bool IsUnlocked(this ResourceAmountData held) => held.ToResource()!.IsUnlocked();
    public static bool IsUnlocked(this Resource resource) =>
        Hero.GetCareerRank(resource.GetCareerOfResource()) >= resource.RequiredRankToUnlock;

    public static CareerType GetCareerOfResource(this Resource resource) =>
        Parameters.careerResourcesData!.GetCareerTypeOfResourceID(resource.ResourceID);

    public static RaidCounter? GetRaidCounter(this RaidRegionCounterData entry) => Catalogue.SafeGet<RaidCounter>(entry.raidCounterID);

    /// <summary>Null for a region without any.</summary>
    public static RaidCounter?[]? GetRaidCounters(this RaidRegion region) =>
        region.raidCountersDatas is [_, ..] entries ? Array.ConvertAll(entries, GetRaidCounter) : null;

    public static bool IsUnlocked(this RaidCounter counter) => counter.GetRaidGates().Any(IsUnlocked);
    public static bool OpensAGateAt(this RaidCounter counter, int globalLevel) =>
        counter.GetRaidGates().Any(gate => gate.requiredGlobalLevel == globalLevel);

    public static ChestData? GetChestDataforCareer(this RaidGate gate, CareerType careerType) =>
        Catalogue.SafeGet<ChestData>(gate.GetCareerRewardedChestID(careerType));

    public static RewardLadder? GetSoloRewardLadder(this RaidGate gate) => LadderOf(gate.GetSoloRewardLadderID());
    public static RewardLadder? GetGroupRewardLadder(this RaidGate gate) => LadderOf(gate.GetGroupRewardLadderID());

    public static bool IsUnlocked(this RaidGate gate) =>
        Hero.GetCurrentCareerRank() >= gate.requiredJobRank && Hero.GlobalLevel >= gate.requiredGlobalLevel;

    public static bool PlayerHasEnoughKeysToAccessGate(this RaidGate gate) =>
        Online.Generators.GetAccumulator(TokenGeneratorType.BossRaidKey, out _) >= gate.requiredKeys;

    public static bool IsAccessible(this RaidGate gate, bool checkKeys) =>
        gate.IsUnlocked() && (!checkKeys || gate.PlayerHasEnoughKeysToAccessGate());

    /// <summary>The number that is shown on it; 0 for none.</summary>
    public static int GetOfferAmount(this OfferBase? offer) => offer switch
    {
        ResourceOffer lot => lot.Amount,
        ShardOffer shards => shards.Amount,
        KeyOffer keys => keys.Amount,
        BVCurrencyOffer money => money.Amount,
        ResourceBagOffer bag => bag.ResourceItemList?.Sum(item => item.Amount) ?? 0,
        ChestOfferBase => 1,
        _ => 0,
    };

    static RewardLadder? LadderOf(int id) => id == 0 ? null : Catalogue.SafeGet<RewardLadder>(id);
}
