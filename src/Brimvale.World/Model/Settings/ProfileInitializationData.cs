/*
 * Holds the values from which a new player's profile is built, some for the whole player and some
 * for each career. Wardrobe.Starting takes the equipment part: unlocked pieces, shard counts and
 * what each career wears. The getters by career index careersInitializationData directly, so a
 * career without an entry throws KeyNotFoundException.
 */
using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace BVModels;

/// <summary>What a new player starts with.</summary>
public sealed partial class ProfileInitializationData
{
    public int initialGlobalLevel;
    public int initialGlobalXP;
    public int initialSoftCurrency;
    public int initialHardCurrency;
    /// <summary>Chest definitions, from slot 0.</summary>
    public int[] initialChests = [];
    public ResourceAmountData[] initialResources = [];
    /// <summary>By equipment set.</summary>
    public Dictionary<int, int> initialEquipmentSetShards = [];
    /// <summary>Shared by all new players: a profile takes copies.</summary>
    public Dictionary<int, EquipmentStateDTO> initialUnlockedEquipments = [];
    public Dictionary<CareerType, CareerInitializationData> careersInitializationData = [];
    public int[] combatDecksForOldProfiles = [];
    public int[] itemsDecksForOldProfiles = [];
    public bool randomCharacterCusto;
    public CharacterBodyCusto characterBodyCusto = new();

    /// <summary>
    /// A null array counts as empty. The list is a new one on each call, so the caller may change
    /// it.
    /// </summary>
    public List<int> GetInitialChests() => [.. initialChests ?? []];
    /// <summary>
    /// The list is new but its elements are the shared instances, so changing an amount in place
    /// would alter the start of later players.
    /// </summary>
    public List<ResourceAmountData> GetInitialResources() => [.. initialResources ?? []];

    public int GetInitialRankForCareer(CareerType careerType) => careersInitializationData[careerType].initialCareerRank;
    public int GetStartCombatDeckIDForCareer(CareerType careerType) => careersInitializationData[careerType].initialSpellDeckID;
    public int GetStartItemsDeckIDForCareer(CareerType careerType) => careersInitializationData[careerType].initialItemDeckID;
    /// <summary>
    /// Returns the stored list, not a copy; WornEquipmentsCollection makes its own.
    /// </summary>
    public List<int> GetCareerInitialWornEquipmentIDs(CareerType careerType) =>
        careersInitializationData[careerType].initialWornEquipmentIDs;
}

/// <summary>
/// The worn list needs exactly as many entries as WornEquipmentsCollection expects, or
/// Wardrobe.Starting throws while building the new player's records.
/// </summary>
public sealed class CareerInitializationData
{
    public int initialCareerRank;
    public int initialSpellDeckID;
    public int initialItemDeckID;
    /// <summary>One for each <see cref="WornLocationEnum"/>, in its order.</summary>
    public List<int> initialWornEquipmentIDs = [];
}
