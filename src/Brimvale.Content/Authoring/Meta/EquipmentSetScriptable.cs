/*
 * Turns an authored equipment set, and the shard that belongs to it, into EquipmentSetData and
 * EquipmentShard. The set holds its pieces and shard as objects, while the generated data names
 * them by ID. Assigning the pieces also joins each of them to the set, so the link exists in both
 * directions once the set is constructed. In both classes GenerateDataObject hands on to a typed
 * method; for a set the result may be null.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

public sealed partial class EquipmentSetScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int equipmentSetID { get => Identifier; init => Identifier = value; }
    public required string equipmentSetName { get; init; }
    public Picture equipmentSetIcon { get; init; } = name;
    public required string equipmentSetDescription { get; init; }
    public EquipmentRarity equipmentSetBaseRarity { get; init; }
    public required EquipmentShardScriptable shardScriptable { get; init; }
    public required EquipmentRanksDatasScriptable equipmentRanksDatasScriptable { get; init; }
    /// <summary>By the set's rank. A hero gets them once for every piece of the set that it wears.</summary>
    public CharmValuesDataScriptable[] equipmentSetBonusEffects { get; init; } = [];

    /// <summary>
    /// Join runs inside the object initializer, when the properties listed after this one are not
    /// assigned yet. What Join can read of the set therefore depends on the order in the
    /// initializer.
    /// </summary>
    public required EquipmentScriptable[] equipmentScriptables
    {
        get;
        init
        {
            field = value;
            foreach (var piece in value) piece.Join(this);
        }
    }

    /// <summary>
    /// If two pieces share a place, the earlier one in the list wins; if none has it, First throws.
    /// </summary>
    public EquipmentScriptable PieceFor(EquipmentType place) => equipmentScriptables.First(piece => piece.equipmentType == place);

    public override object? GenerateDataObject() => GenerateEquipmentSet();

    public EquipmentSetData? GenerateEquipmentSet()
    {
        // The required keyword only forces an assignment, so an empty list still gets this far. It
        // is reported and gives null, which callers have to expect.
        if (equipmentScriptables.Length == 0)
        {
            Report($"EquipmentSetScriptable '{name}' does not have any EquipmentScriptable.", "list its pieces.");
            return null;
        }
        return new()
        {
            EquipmentSetID = equipmentSetID,
            EquipmentSetName = equipmentSetName,
            EquipmentSetIconPath = equipmentSetIcon.Name,
            EquipmentSetDescription = equipmentSetDescription,
            EquipmentSetBaseRarity = equipmentSetBaseRarity,
            EquipmentShardID = shardScriptable.equipmentShardID,
            EquipmentDatasIDs = equipmentScriptables.Identifiers(),
            EquipmentSetBonusEffects = [.. equipmentSetBonusEffects.Select(effect => effect.GenerateCharmValuesData())],
        };
    }
}

public sealed class EquipmentShardScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int equipmentShardID { get => Identifier; init => Identifier = value; }
    public required string shardName { get; init; }
    public Picture shardIcon { get; init; } = name;
    public int equipmentXPValue { get; init; } = 10;

    public override object GenerateDataObject() => GenerateEquipmentShard();

    public EquipmentShard GenerateEquipmentShard() =>
        new()
        {
            EquipmentShardID = equipmentShardID, ShardName = shardName, ShardIconPath = shardIcon.Name, EquipmentXPValue = equipmentXPValue,
        };
}
