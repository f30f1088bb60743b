namespace BVModels;

public enum CareerType : byte { Knight, Wizard, Cook }

public sealed partial class Career
{
    public CareerType Type;
    /// <summary>The career's level, from 0.</summary>
    public int Rank;
    public long Xp;
    /// <summary>The combat spells by identifier, in the order of their buttons.</summary>
    public List<int> SpellsDeck = [];
    /// <summary>The potions carried into a raid.</summary>
    public List<GPSpellData> ItemsDeck = [];

    public static IReadOnlyList<CareerType> AllTypes { get; } = [CareerType.Knight, CareerType.Wizard, CareerType.Cook];
}
