namespace BV.Gameplay;

/// <summary>The identifiers of each career's spells.</summary>
public sealed class SpellBook
{
    public int[] knightSpells = [];
    public int[] wizardSpells = [];
    public int[] cookSpells = [];

    public int[]? GetSpellsOfHero(CareerType heroCareer) => heroCareer switch
    {
        CareerType.Knight => knightSpells,
        CareerType.Wizard => wizardSpells,
        CareerType.Cook => cookSpells,
        _ => null,
    };

    /// <summary>The number of the first career that lists the spell, or -1.</summary>
    public int GetCareerOfSpell(int spellID) =>
        Array.FindIndex([knightSpells, wizardSpells, cookSpells], spells => spells.Contains(spellID));
}
