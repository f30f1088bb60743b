namespace BV.Gameplay;

// Sending hits. Every attack carries the cast's identifier and its spell; travel times are milliseconds.
abstract partial class SpellSequence
{
    /// <summary>The travel time of an attack that lands before the next statement.</summary>
    protected const int AtOnce = 0;

    /// <summary>One attack with these hits, which land together and in this order.</summary>
    protected void SendMultipleProjectileAttack(Character target, int travelTime, params ReadOnlySpan<AttackHit> hits) =>
        SendProjectileAttack(BuildMultipleProjectileAttack(Caster, target, travelTime, [.. hits]));

    /// <summary>The same hits to each, without a new roll.</summary>
    protected void SendToEach(IEnumerable<Character> targets, int travelTime, params ReadOnlySpan<AttackHit> hits)
    {
        foreach (var target in targets) SendMultipleProjectileAttack(target, travelTime, hits);
    }

    /// <summary>One attack with one hit.</summary>
    protected void SendProjectileAttackOnTarget(Character target, int travelTime, AttackHit hit) =>
        SendMultipleProjectileAttack(target, travelTime, hit);

    protected void SendProjectileTempEffectOnTarget(Character target, int travelTime, SpellEffectType kind, int duration) =>
        SendProjectileAttackOnTarget(target, travelTime, BuildAttackHitTempEffect(kind, duration));

    /// <summary>An attack of its own for each kind.</summary>
    protected void SendProjectileTempEffectsOnTarget(Character target, int travelTime, ReadOnlySpan<SpellEffectType> kinds, int duration)
    {
        foreach (var kind in kinds) SendProjectileTempEffectOnTarget(target, travelTime, kind, duration);
    }

    protected void SendStunAttackOnTarget(Character target, int travelTime, int duration) =>
        SendProjectileAttackOnTarget(target, travelTime, Stun(duration));

    protected void SendTauntAttackOnTarget(Character target, int travelTime, int duration) =>
        SendProjectileAttackOnTarget(target, travelTime, Taunt(duration));

    protected CharacterProjectileAttack BuildMultipleProjectileAttack(Character from, Character to, int travelTime, List<AttackHit> hits) =>
        new(AttackID, Params.GetSpellData() as Spell, from, to, Vector3i.zero, travelTime, hits);

    protected static void SendProjectileAttack(CharacterProjectileAttack attack) => attack.caster.SendProjectileAttack(attack);

    /// <summary>Ends all that this cast has left on the character.</summary>
    protected void LiftEffects(Character character) => character.RemoveActiveSpellByAttackID(AttackID);
}
