/*
 * Defines plain data holders for spells, ranks, timings and object mappers. Rows are grouped in
 * list containers, and a spell's ranks nest their statistics and unlock costs. Lists and nested
 * records start as empty objects, so they can be filled without a null check, while identifiers
 * mostly start as null.
 */
namespace KYR.Online;

// Spells, timings and catalogues as rows of a database, for tools that keep game data there. The game itself reads the seven files.

public sealed class QuantifiedResources
{
    public string? ResourceId;
    public int ResourceAmount;
}

public sealed class SpellStatisticsRecord
{
    public int Critical, MagicDamages, MeleeDamages;
}

public sealed class UnlockRequiermentsRecord
{
    public List<QuantifiedResources> Resources = [];
    public long SoftCurrencyAmount;
}

public sealed class SpellRankRecord
{
    public int Rank;
    public SpellStatisticsRecord Statistics = new();
    public UnlockRequiermentsRecord UnlockRequierments = new();
}

public sealed class SpellRanksRecordContainer
{
    public string? SpellId;
    public List<SpellRankRecord> SpellRanks = [];
}

/// <summary>
/// A null or omitted list becomes an empty one; a given list is kept by reference, not copied.
/// </summary>
public sealed class SpellRanksRecordContainerList(List<SpellRanksRecordContainer>? spellRanks = null)
{
    public List<SpellRanksRecordContainer> SpellRanks = spellRanks ?? [];
}

public sealed class GPTimingRecord
{
    public string Id = "nil";
    /// <summary>
    /// Count starts at -1, but Period has no initializer and starts at 0.
    /// </summary>
    public int Count = -1, Period;
}

public sealed class GPTimingRecordList
{
    public List<GPTimingRecord> Timings = [];
}

public sealed class ObjectMapperRecord
{
    public string? Id, Buffer;
}

public sealed class ObjectMapperRecords
{
    public List<ObjectMapperRecord> ObjectMappers = [];
}

public class SpellRecord
{
    public string? Id;
    public CareerType CareerType = CareerType.Cook;
    public string DisplayName = "", Illustration = "", Description = "";
    public float ManaCost;

    /// <summary>
    /// ManaCost follows the current culture, so 1.5 may print as 1,5.
    /// </summary>
    public override string ToString() =>
        $"ID {Id}\nCareerType = {CareerType}\nDisplayName = {DisplayName}\nIllustration = {Illustration}\nDescription = "
        + $"{Description}\nManaCost = {ManaCost}";
}

/// <summary>
/// Adds no members; it is a distinct type that inherits the fields and ToString.
/// </summary>
public sealed class Spell_DB : SpellRecord;

public sealed class SpellRecordList
{
    public List<SpellRecord> Spells = [];
}

public sealed class Spell_DBList
{
    public List<Spell_DB> Spells = [];
}
