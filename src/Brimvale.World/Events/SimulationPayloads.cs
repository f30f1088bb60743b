namespace BV.Gameplay;

/// <summary><paramref name="tick"/> is when a wish was made, and 0 once the change is applied.</summary>
public record struct CharacterTarget(Character character, Character? targetCharacter, int tick = 0);

public record struct CharacterMovement(Character character, Vector3i positionBefore, Vector3i positionAfter);

public record struct CharacterHit(
    Character fromCharacter, Character toCharacter, int hitValue, bool isCritical,
    int shieldBeforeHit, int shieldAfterHit, int healthBeforeHit, int healthAfterHit)
{
    public override readonly string ToString() =>
        $"CharacterHit(from: {fromCharacter?.DisplayName}, to: {toCharacter?.DisplayName}, hitValue: {hitValue}, crit: {isCritical})";
}

public record struct CharacterTauntData(Character caster, Character targetCharacter, AttackHit attackHit)
{
    public readonly int GetTauntDuration() => attackHit.SafeGetEffectDuration();
}

public record struct CharacterActiveSpell(Character character, ActiveSpell activeSpell);

/// <summary><paramref name="originSpell"/> is null for an automatic attack; the travel is in milliseconds.</summary>
public record struct CharacterProjectileAttack(
    int attackID, Spell? originSpell, Character caster, Character targetCharacter, Vector3i targetPosition,
    int travelDuration, List<AttackHit> attackHits)
{
    public readonly AttackHit GetAttackHit(int index) => attackHits[index];
}

/// <summary><paramref name="tick"/> is when a wish was made, and 0 once the cast is applied.</summary>
public partial record struct SpellCast(
    CharacterDeck deck, Character? targetCharacter, Vector3i targetPosition, int spellIndex, int tick = 0);

public record struct SpellInDeck(CharacterDeck deck, int spellIndex);

/// <summary>A timed tap marker: on whom it appears, who may tap it, and until when.</summary>
public record struct QTEParams(
    int QTEID, ISpellData originSpell, int duration, int endTick,
    List<IPhysicalPresenceEntity> entitiesOnWhichToSpawnQTE, List<Character> charactersThatCanInteractWithQTE, Character caster);

public record struct QTEInteractionParams(int QTEID, IPhysicalPresenceEntity entity, Character interactionCharacter);
