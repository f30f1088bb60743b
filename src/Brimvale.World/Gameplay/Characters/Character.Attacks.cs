/*
 * Drives the automatic attack tick by tick, works out what spells add in power, threat and
 * critical hits, and turns attacks that land into damage and threat. FixedUpdateIdle waits until
 * CanAutoAttack holds, FixedUpdateAutoAttack counts ticks up to the delay, and AutoAttack builds
 * the hit and raises events without touching the target's stats. Those change when
 * OnProjectileAttackHits finds this character to be the one aimed at. A cast uses the same tick
 * counter and resets it.
 */
using static BV.Gameplay.CharacterBaseStats;
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

// The automatic attack, what a character adds to the hits of its spells, and what it does about attacks that land.
public sealed partial class Character
{
    /// <summary>
    /// Grows only in the AutoAttack state while the target can be attacked. A lost target, a cast,
    /// death and the swing itself set it back to 0, so the next swing has to wait for the full
    /// delay again.
    /// </summary>
    int ticksSinceLastAutoAttack;

    /// <summary>Seconds.</summary>
    public Rational delayBetweenAutoAttacks => characterStats.DelayBetweenAutoAttacks;

    /// <summary>Milliseconds; the views time the swing with it.</summary>
    public int delayUntilNextAutoAttack => Math.Max(0, delayBetweenAutoAttacks.ToMilli() - ticksSinceLastAutoAttack.TickToMilli(rules));

    public bool CanAutoAttack() =>
        currentTarget is { isDead: false } target && !characterStats.isFear && !characterStats.isStun
        && IsCharacterWithinAutoAttackRange(target) && CanAutoAttackCharacter(target);

    /// <summary>
    /// Measured from this character's centre to the other's edge, so a target with a large radius
    /// can be hit from farther away.
    /// </summary>
    public bool IsCharacterWithinAutoAttackRange(Character character) =>
        characterStats.AutoAttackRange.IsInRange(IntDistanceWithCharacter(character));

    /// <summary>
    /// Both names no single side, so firstTargetType decides there. Null and the character itself
    /// are refused before the side is looked at.
    /// </summary>
    public bool CanAutoAttackCharacter(Character? character) =>
        character is not null && character != this && IsOnSide(character, targetType == TargetType.Both ? firstTargetType : targetType);

    public void ResetAutoAttackData() => ticksSinceLastAutoAttack = 0;

    /// <summary>
    /// A Cook causes half the threat: a multiplier of 2 in the stats becomes 1.
    /// </summary>
    public Rational GetAutoAttackThreatMultiplier() => ThreatMultiplier(halved: characterRole == (int)CareerType.Cook);
    public Rational GetSpellAttackThreatMultiplier(EffectType effectType) => ThreatMultiplier(halved: !effectType.Hurts());

    /// <summary>A spell's value, raised by this character's power.</summary>
    public int GenerateAttackValue(int spellValue) => rules.RaisedByPower(spellValue, power);

    /// <summary>Draws from the character's generator, unless the type of effect is never critical.</summary>
    internal bool IsCriticalHit(EffectType effectType) => CanBeCritical(effectType) && CriticalDiceRoll();

    public void SendProjectileAttack(CharacterProjectileAttack attack) => events.characterSendsProjectileAttack.Invoke(attack);
    public void RemoveActiveSpellByAttackID(int attackID) => characterStats.RemoveActiveSpellByAttackID(attackID);

    public void SacrificeHealth(int healthAmount, bool canKill)
    {
        // Without the check a dead character would go on paying health.
        if (!isDead) characterStats.SacrificeHealth(healthAmount, canKill);
    }

    public void ResurectCharacterIfNeeded()
    {
        if (isDead && !scheduler.RaidFailed) ResurectCharacter();
    }

    public void ResurectCharacter()
    {
        // The stats change before the event, so its handlers find the character as Resurect leaves
        // it. Nothing here asks whether the character is dead or the raid has failed;
        // ResurectCharacterIfNeeded does.
        characterStats.Resurect();
        events.characterResurected.Invoke(this);
    }

    /// <summary>Takes the hits whoever the attack is aimed at, and causes no threat.</summary>
    public void CheatTakeAttack(CharacterProjectileAttack characterAttack) => characterStats.ProcessProjectileAttack(characterAttack);

    public void CheatKillCharacter(Character killer) => characterStats.KillCharacter(killer);

    static bool CanBeCritical(EffectType effectType) => effectType is not (EffectType.Buff or EffectType.Debuff or EffectType.Taunt);

    /// <summary>
    /// Strictly less: the lowest draw is 1, so a chance of 0 never succeeds, and with a chance of
    /// 1/4 a draw of 249 does but 250 does not. Each call also moves the generator on, so an added
    /// or dropped call changes the draws after it.
    /// </summary>
    bool CriticalDiceRoll() => new Rational(rand.Next(1, 1000), 1000) < characterStats.CriticalChance;
    Rational ThreatMultiplier(bool halved) => characterStats.AttackThreatMultiplier * (halved ? Rational.half : Rational.one);

    void FixedUpdateIdle()
    {
        if (CanAutoAttack()) ChangeCombatStateTo(CombatState.AutoAttack);
    }

    void FixedUpdateAutoAttack()
    {
        if (!CanAutoAttack())
        {
            ResetAutoAttackData();
            ChangeCombatStateTo(CombatState.Idle);
        }
        else if (ticksSinceLastAutoAttack < delayBetweenAutoAttacks.ToMilli().MilliToTick(rules))
        {
            // A delay of 20 ticks takes 20 of these steps, from 0 to 20, and the attack goes out
            // in the update after them.
            ticksSinceLastAutoAttack++;
        }
        else
        {
            AutoAttack();
            ResetAutoAttackData();
        }
    }

    void AutoAttack()
    {
        var attackID = api.GetNextUniqueID();
        // The roll stands last on purpose: enemies and AI heroes never swing critically, and they
        // take no number from the generator.
        var critical = !IsTeamEnemy && !IsHeroAI() && CriticalDiceRoll();
        var damage = critical ? characterStats.AutoAttackDamage.Times(criticalDamage) : characterStats.AutoAttackDamage;
        var hit = new AttackHit(autoAttackSpellEffectType, damage, critical, false, GetAutoAttackThreatMultiplier(), null);
        var travelTime = characterParameters.autoAttackTravelDuration;
        // The target cannot be null here, because CanAutoAttack accepted it just before in the
        // same update.
        var attack = new CharacterProjectileAttack(attackID, null, this, currentTarget!, Vector3i.zero, travelTime, [hit]);
        events.characterAutoAttack.Invoke(attack);
        SendProjectileAttack(attack);
    }

    void OnProjectileAttackHits(CharacterProjectileAttack attack)
    {
        // Attacks on others count too, since a heal on the current target is held against the
        // healer. Threat follows the value that was sent, not what the target's stats make of it.
        foreach (var hit in attack.attackHits) NoteThreat(hit, attack.caster, attack.targetCharacter);
        if (attack.targetCharacter == this) characterStats.ProcessProjectileAttack(attack);
    }

    // A character holds it against others that they hurt it, and that they help the one it is fighting.
    void NoteThreat(AttackHit hit, Character from, Character to)
    {
        // A taunt goes its own way and adds nothing by value. For other effects, a hit of 200 with
        // a multiplier of 1/2 adds 100 to the sender's threat.
        if (hit.GetEffectType() == EffectType.Taunt) ProcessTaunt(hit, from, to);
        else if (to == (hit.GetEffectType().Hurts() ? this : currentTarget))
            threats.IncreaseCharacterThreat(from, hit.attackValue.Times(hit.threatMultiplier));
    }

    void OnCharacterTakesDamage(CharacterHit characterHit)
    {
        // Damage to oneself must not feed the steal, and neither must damage done by others.
        if (characterHit.hitValue < 1 || characterHit.fromCharacter != this || characterHit.toCharacter == this) return;
        List<AttackHit> stolen =
            [Steal(SpellEffectType.HealHealth, characterStats.LifeSteal), Steal(SpellEffectType.HealMana, characterStats.ManaSteal)];
        // Drops the shares that come to nothing. With 200 damage, a life steal of 1/10 and no mana
        // steal, a single heal of 20 remains.
        stolen.RemoveAll(hit => hit.attackValue <= 0);
        TakeOwnHits(stolen);

        AttackHit Steal(SpellEffectType kind, Rational share) =>
            new(kind, characterHit.hitValue.Times(share), false, false, Rational.zero, null);
    }

    /// <summary>
    /// Goes straight to the stats without the projectile event, so NoteThreat does not see these
    /// hits.
    /// </summary>
    void TakeOwnHits(List<AttackHit> hits) =>
        characterStats.ProcessProjectileAttack(new CharacterProjectileAttack(0, null, this, this, Vector3i.zero, 0, hits));

    void OnCharacterDied(Character character)
    {
        // The dead leave the threats first, before a successor to the current target is sought.
        threats.RemoveCharacter(character);
        if (character == this)
        {
            ResetDevilDealPoints();
            ResetAutoAttackData();
            ChangeCombatStateTo(CombatState.Idle);
        }
        else if (character == currentTarget)
        {
            // Outside combat nobody takes the place of the dead target. The change is announced
            // even when the new target is null.
            currentTarget = InCombat ? GetBestTarget()?.GetCharacter() : null;
            NotifyCurrentTargetChange();
        }
    }
}
