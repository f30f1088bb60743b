namespace BVModels;

/// <summary>A player's whole profile. Clients need at least one career, the inventory and the spell ranks.</summary>
public sealed class PlayerProfileDTO : IRecord<PlayerProfileDTO>
{
    public string? Id;
    public string? PlayerId;
    public string? Name;
    public int Level;
    public long Xp;
    public CareerType ActiveCareerType;
    public Dictionary<CareerType, CareerDTO>? Careers;
    public InventoryDTO? Inventory;
    /// <summary>By the spell's identifier in decimal.</summary>
    public Dictionary<string, int>? SpellRanks;

    public static RecordLayout<PlayerProfileDTO> Layout => new()
    {
        r => ref r.Id,
        r => ref r.PlayerId,
        r => ref r.Name,
        r => ref r.Level,
        r => ref r.Xp,
        r => ref r.ActiveCareerType,
        r => ref r.Careers,
        r => ref r.Inventory,
        r => ref r.SpellRanks,
    };
}

public sealed class CareerDTO : IRecord<CareerDTO>
{
    public CareerType Type;
    /// <summary>What the model calls <see cref="Career.Rank"/>.</summary>
    public int Level;
    public int Xp;
    /// <summary>The deck in its order; identifiers in decimal.</summary>
    public List<string> EquippedSpells = [];

    public static RecordLayout<CareerDTO> Layout => new()
    {
        r => ref r.Type,
        r => ref r.Level,
        r => ref r.Xp,
        r => ref r.EquippedSpells,
    };
}
