namespace BV.Gameplay;

public struct GPCharm(string attributeName, Rational value)
{
    /// <summary>One of <see cref="GPAttributeFactory.AllAttributes"/>.</summary>
    public string AttributeName = attributeName;
    public Rational charmValue = value;

    public override readonly string ToString() => $"GPCharm(AttributeName: {AttributeName}, Value: {charmValue})";
}

/// <summary>Something that grants charms.</summary>
public abstract partial class CharmCarrier
{
    /// <summary>A new list, in the order in which a character applies them.</summary>
    public abstract List<GPCharm> GetAllCharms();

    protected static string Numbered<T>(IEnumerable<T>? items, string indent) =>
        string.Concat((items ?? []).Select((item, index) => $"{indent}[{index}] {item}\n"));
}

/// <summary>A piece of equipment as a raid sees it: nothing but its charms.</summary>
public sealed partial class GPEquipment : CharmCarrier
{
    public GPCharm[]? nativeCharms;

    public override List<GPCharm> GetAllCharms() => [.. nativeCharms ?? []];
    public override string ToString() => $"GPEquipment {{\n{Numbered(nativeCharms, "\t\t")}\t}}";
}

/// <summary>All that a hero wears, and the bonuses of the sets among it.</summary>
public sealed partial class GPEquipmentSet : CharmCarrier
{
    public List<GPEquipment> gpEquipments = [];
    public GPCharm[]? bonusEffects;

    public List<GPCharm> GetBonusEffects() => [.. bonusEffects ?? []];
    public override List<GPCharm> GetAllCharms() =>
        [.. gpEquipments.SelectMany(equipment => equipment.GetAllCharms()), .. GetBonusEffects()];

    public override string ToString() =>
        $"GPEquipmentSet {{\ngpEquipments ({gpEquipments.Count}):\n{{\n{Numbered(gpEquipments, "\t")}}}\n" +
        $"bonusEffects ({bonusEffects?.Length ?? 0}):\n{{\n{Numbered(bonusEffects, "\t")}}}\n}}";
}
