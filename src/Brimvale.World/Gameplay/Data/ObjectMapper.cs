using System.Text.Json;

namespace BV.Gameplay;

/// <summary>
/// One catalogue: all static game data by identifier. Records that are classes are shared by everybody, so nobody changes one.
/// </summary>
public sealed class ObjectMapper : Dictionary<int, ObjectContainer>
{
    /// <summary>The kinds of records. Their places are stored in the data files, so new ones go to the end.</summary>
    public static IReadOnlyList<Type> dataTypeLookupTable => Kinds;

    static readonly Type[] Kinds =
    [
        typeof(RaidCounter), typeof(CharacterParameters), typeof(Spell), typeof(SpellArray), typeof(CombatAreaData),
        typeof(InterCombatPathData), typeof(AreaMonstersPattern), typeof(RaidComposition), typeof(CharacterBaseStats),
        typeof(EquipmentData),
        typeof(CharmData), typeof(DropChanceTable), typeof(LevelDropChanceTable), typeof(RaidRegion), typeof(ChestData),
        typeof(EquipmentShard), typeof(EquipmentSetData), typeof(ColorPalette), typeof(RaidArenaData), typeof(FixedRaidInstanceData),
        typeof(Tip), typeof(EndlessRaidInstanceData), typeof(RewardLadder),
    ];

    public object? SafeGet(int objectID) => TryGetValue(objectID, out var container) ? container.GetObject() : null;

    /// <summary>An absent identifier gives null, or the all-zero record of a value kind.</summary>
    /// <exception cref="InvalidCastException">The identifier is that of another kind of record.</exception>
    public T? SafeGet<T>(int objectID) => SafeGet(objectID) is { } record ? (T)record : default;

    /// <summary>For records without which the caller cannot go on.</summary>
    public T Require<T>(int objectID) =>
        SafeGet(objectID) is T record
            ? record
            : throw new GameDataException($"The catalogue has no {typeof(T).Name} with the identifier {objectID}.");

    /// <summary>The records of one kind, in order of their identifiers.</summary>
    public IEnumerable<(int ID, T Record)> All<T>() => Keys.Order().Where(id => SafeGet(id) is T).Select(id => (id, Require<T>(id)));

    /// <summary>Adds a record, ready to be looked up and to be written.</summary>
    public void Put(int objectID, object record)
    {
        var objectType = Array.IndexOf(Kinds, record.GetType());
        if (objectType < 0)
            throw new ArgumentException($"The catalogue holds no records of the kind {record.GetType().Name}.", nameof(record));
        Add(objectID, new ObjectContainer(objectType, record));
    }
}

/// <summary>An entry of the catalogue: a record's kind and its JSON, until the record is made from it.</summary>
public sealed class ObjectContainer()
{
    public int objectType;
    public string? jsonData;

    object? record;

    internal ObjectContainer(int objectType, object record) : this()
    {
        this.objectType = objectType;
        jsonData = GameJson.Write(record);
        this.record = record;
    }

    public object? GetObject() => record;

    /// <exception cref="JsonException">The kind is unknown, or the text does not fit it.</exception>
    public void Deserialize()
    {
        if (!ObjectMapper.dataTypeLookupTable.InRange(objectType))
            throw new JsonException($"There is no kind of record with the number {objectType}.");
        if (jsonData is null) throw new JsonException("The entry has no jsonData.");
        record = GameJson.Read(jsonData, ObjectMapper.dataTypeLookupTable[objectType]);
        jsonData = null;
    }
}

/// <summary>The catalogues of ObjectMappers.json, by version.</summary>
public sealed partial class ObjectMappers : Dictionary<int, ObjectMapper>;
