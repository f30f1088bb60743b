namespace BV.Gameplay;

public interface ISpellSequenceParams
{
    Character GetCaster();
    Character? GetTargetCharacter();
    Vector3i GetTargetPosition();
    ISpellData GetSpellData();
    int GetSpellLevel();

    /// <summary>Milliseconds, after the caster's cast-time reduction.</summary>
    int GetCastDuration();

    int GetIntValue(string key);
    int GetEvaluatedValue(string key);
    bool GetBoolValue(string key);
}

/// <summary>One cast: who casts which spell at what, and the spell's values at the rank of the deck's entry.</summary>
public sealed class SpellSequenceParams(
    Character caster, Character? targetCharacter, Vector3i targetPosition, ISpellData spellData, int spellLevel) : ISpellSequenceParams
{
    public Character GetCaster() => caster;
    public Character? GetTargetCharacter() => targetCharacter;
    public Vector3i GetTargetPosition() => targetPosition;
    public ISpellData GetSpellData() => spellData;
    public int GetSpellLevel() => spellLevel;
    public int GetCastDuration() => caster?.GetSpellCastDuration(spellData, spellLevel) ?? spellData.GetCastDurationAtRank(spellLevel);
    public int GetIntValue(string key) => spellData.GetIntValue(key);
    public int GetEvaluatedValue(string key) => spellData.GetEvaluatedValue(key, spellLevel);
    public bool GetBoolValue(string key) => spellData.GetBoolValue(key);
}
