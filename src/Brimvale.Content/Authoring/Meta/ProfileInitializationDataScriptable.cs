/*
 * Builds the starting state of a new player from authored objects, which it replaces with their
 * IDs. GenerateProfileInitializationData checks the lists, then has Shards and Unlocked turn two
 * of them into dictionaries, and Convert prepares the decks and worn pieces of each career.
 * Convert also compares what a career wears with the list of unlocked equipment. Mistakes are
 * reported without stopping the conversion, so a returned object does not mean that the input was
 * complete.
 */
using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed record InitialResourceAmount(ResourceScriptable resourceScriptable, int initialAmount);

/// <summary>
/// The amount is stored under the ID of the set, not under that of the set's shard.
/// </summary>
public sealed record InitialEquipmentSetShard(EquipmentSetScriptable equipmentSetScriptable, int initialAmount);

public sealed record InitialEquipmentData(
    EquipmentScriptable equipmentScriptable, int[] colorsUnlocked, int colorEquiped = 0,
    int equipmentXP = 0, int equipmentLevel = 0, int equipmentRank = 0);

/// <summary>
/// The worn pieces may be listed in any order, because the type of each piece decides its slot.
/// </summary>
public sealed record CareerInitializationDataScriptable(
    DeckScriptable initialSpellDeck, DeckScriptable initialItemDeck, EquipmentScriptable[] initialWornEquipments,
    int initialCareerRank = 0);

/// <summary>What a new player starts with.</summary>
public sealed class ProfileInitializationDataScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    const string Here = "In ProfileInitializationDataScriptable, ";

    public int initialGlobalLevel { get; init; }
    public int initialGlobalXP { get; init; }
    public int initialSoftCurrency { get; init; }
    public int initialHardCurrency { get; init; }
    public ChestDataScriptable[] initialChests { get; init; } = [];
    public InitialResourceAmount[] initialResources { get; init; } = [];
    public InitialEquipmentSetShard[] initialEquipmentSetShards { get; init; } = [];
    public required InitialEquipmentData[] initialUnlockedEquipments { get; init; }
    /// <summary>By career.</summary>
    public required CareerInitializationDataScriptable[] careerInitializationDataScriptables { get; init; }
    public DeckScriptable[] combatDecksForOldProfiles { get; init; } = [];
    public DeckScriptable[] itemsDecksForOldProfiles { get; init; } = [];
    public bool randomCharacterCusto { get; init; } = true;
    public CharacterBodyCusto characterBodyCusto { get; init; } = new();

    public ProfileInitializationData GenerateProfileInitializationData()
    {
        // Only a report: the conversion goes on, and the dictionary of unlocked equipment is then
        // empty.
        if (initialUnlockedEquipments.Length == 0)
            Report("ProfileInitializationDataScriptable must have initial unlocked equipments, otherwise the player will start 'naked'.",
                "list them.");
        // Careers are matched with entries by position, and Zip stops at the shorter list. With
        // two entries for three careers, the last career would have no key in
        // careersInitializationData, hence this check on the length.
        if (careerInitializationDataScriptables.Length < Careers.All.Count)
            Report(Here + "a career initialization data scriptable is null. You have to specify a starting deck for each career!",
                "list all three.");
        return new()
        {
            initialGlobalLevel = initialGlobalLevel,
            initialGlobalXP = initialGlobalXP,
            initialSoftCurrency = initialSoftCurrency,
            initialHardCurrency = initialHardCurrency,
            initialChests = initialChests.Identifiers(),
            initialResources = [.. initialResources.Select(entry => entry.resourceScriptable.Amount(entry.initialAmount))],
            initialEquipmentSetShards = Shards(),
            initialUnlockedEquipments = Unlocked(),
            careersInitializationData = Careers.All.Zip(careerInitializationDataScriptables).ToDictionary(pair => pair.First, Convert),
            combatDecksForOldProfiles = combatDecksForOldProfiles.Identifiers(),
            itemsDecksForOldProfiles = itemsDecksForOldProfiles.Identifiers(),
            randomCharacterCusto = randomCharacterCusto,
            characterBodyCusto = characterBodyCusto,
        };
    }

    /// <summary>
    /// The sets themselves are the keys at first, so that the message about a repeat can name the
    /// set rather than a number. Only then are they exchanged for IDs. ToDictionary throws on a
    /// repeated key, so repeats have to be gone by that step, and the remaining sets need different
    /// IDs.
    /// </summary>
    Dictionary<int, int> Shards() => FirstOfEachKey(
            initialEquipmentSetShards.Select(entry => (entry.equipmentSetScriptable, entry.initialAmount)),
            set => Here + $"initial equipment set shard '{set}' appears twice.")
        .ToDictionary(pair => pair.Key.equipmentSetID, pair => pair.Value);

    /// <summary>
    /// Works like Shards, but keeps the whole entry as the value, since experience, level, rank and
    /// colours are read from it after repeats are dealt with. The piece's ID is written twice, as
    /// the key and inside the state, and both must agree.
    /// </summary>
    Dictionary<int, EquipmentStateDTO> Unlocked() => FirstOfEachKey(
            initialUnlockedEquipments.Select(entry => (entry.equipmentScriptable, entry)),
            piece => Here + $"initial unlocked equipment '{piece}' appears twice.")
        .ToDictionary(pair => pair.Key.equipmentID, pair => new EquipmentStateDTO
        {
            EquipmentId = pair.Key.equipmentID,
            EquipmentXP = pair.Value.equipmentXP,
            Level = pair.Value.equipmentLevel,
            Rank = pair.Value.equipmentRank,
            ColorEquiped = pair.Value.colorEquiped,
            ColorsUnlocked = [.. pair.Value.colorsUnlocked],
        });

    /// <summary>
    /// Takes one pair from the Zip of careers and entries; the career serves only to word the
    /// reports. The worn pieces change from a free list into an array with a fixed place for each
    /// worn location.
    /// </summary>
    CareerInitializationData Convert((CareerType Career, CareerInitializationDataScriptable Start) entry)
    {
        var (career, start) = entry;
        if (start.initialWornEquipments.Length == 0)
            Report(Here + $"the initial worn equipments of {career} must not be empty otherwise players will be naked!",
                "list six pieces.");
        // Indexed by WornLocationEnum, with Count as the length. A location that no piece fills
        // keeps the ID 0, so the result has the same length however many pieces are listed.
        var worn = new int[(int)WornLocationEnum.Count];
        foreach (var piece in start.initialWornEquipments)
        {
            // A piece that is not unlocked is reported and still put on below, so the report is
            // the only sign of the mismatch.
            if (!initialUnlockedEquipments.Any(unlocked => unlocked.equipmentScriptable == piece))
            {
                Report(Here + $"in the initial worn equipments of the {career} you are using the equipment {piece}, "
                    + "but this equipment is not in the initial unlocked equipments list!", "unlock it, or wear another.");
            }
            // TypeToWornLocation gives the index. If two pieces map to the same location, the
            // later one in the list replaces the earlier.
            worn[(int)piece.equipmentType.TypeToWornLocation()] = piece.equipmentID;
        }
        return new()
        {
            initialCareerRank = start.initialCareerRank,
            initialSpellDeckID = start.initialSpellDeck.deckID,
            initialItemDeckID = start.initialItemDeck.deckID,
            initialWornEquipmentIDs = [.. worn],
        };
    }
}
