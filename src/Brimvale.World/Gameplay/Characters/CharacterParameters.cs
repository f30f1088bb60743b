namespace BV.Gameplay;

/// <summary>A kind of character in the catalogue. Lengths are game units, times milliseconds.</summary>
public sealed class CharacterParameters
{
    /// <summary>Monsters draw an identifier from the raid's counter; heroes have a fixed one, their role.</summary>
    public bool randomID = true;
    public int fixedID;
    public string characterName = "";
    public int behaviourID;
    public Character.Team team;
    public bool isBoss;
    public bool isElite;
    public int height;
    public int radius;
    public int characterBaseStatsID;
    public SpellEffectType autoAttackSpellEffectType;
    public int autoAttackTravelDuration;
    public int AIAttackMinDelay;
    public int AIAttackMaxDelay;
    public int defaultThreat;

    public int GetCharacterBaseStatsID() => characterBaseStatsID;
}
