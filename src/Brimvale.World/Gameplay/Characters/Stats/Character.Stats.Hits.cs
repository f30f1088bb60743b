/*
 * Turns the hits of an attack, and the triggers of effects over time, into changes of health,
 * shield, mana and effects. Each change of health or shield follows one path: Before records the
 * old values, the change is made, and After adds the new ones for the event. Damage, sacrifice and
 * killing all end in AnnounceDamage, which also handles death.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class Character
{
    // Damage, healing and death. A hit is announced even when it changes nothing, and a hit on the dead announces the death again.
    public sealed partial class Stats
    {
        internal void ProcessProjectileAttack(CharacterProjectileAttack attack)
        {
            // Hits take effect in their order, so a shield from the first already absorbs damage
            // from the second.
            for (var i = 0; i < attack.attackHits.Count; i++)
            {
                var hit = attack.GetAttackHit(i);
                switch (hit.GetEffectType())
                {
                    case EffectType.Damage: TakeDamage(attack.caster, hit); break;
                    case EffectType.Heal: TakeHeal(attack.caster, hit); break;
                    case EffectType.Buff or EffectType.Debuff: ApplyTemporaryEffect(attack, hit); break;
                    case EffectType.Dot or EffectType.Hot: ApplyEffectOverTime(attack, i); break;
                    // Character.ProcessTaunt turns a taunt into threat; the statistics have no
                    // part in it.
                    case EffectType.Taunt: break;
                    default: DebugLogError($"[Gameplay][Character.Stats] Unknown SpellEffect.EffectType: {hit.GetEffectType()}"); break;
                }
            }
        }

        /// <summary>
        /// Passes by armor and shield, with the owner as its own attacker. At 30 health a sacrifice
        /// of 50 leaves 1, or 0 if it can kill; the event still carries 50.
        /// </summary>
        internal void SacrificeHealth(int healthAmount, bool canKill)
        {
            var before = Before(owner, healthAmount);
            Health = Math.Max(canKill ? 0 : 1, _health - healthAmount);
            AnnounceDamage(before);
        }

        internal void KillCharacter(Character killer)
        {
            var before = Before(killer, _health);
            // The shield must go first, since DrainShield does nothing for the dead.
            DrainShield(Shield);
            Health = 0;
            AnnounceDamage(before);
        }

        /// <summary>
        /// Writes the field directly and raises no event. It does not ask whether the character is
        /// dead: one who lives would be set to half health as well.
        /// </summary>
        internal void Resurect() => _health = Math.Max(1, MaxHealth / 2);

        void TakeDamage(Character attacker, AttackHit hit)
        {
            if (hit.GetEffectStatistic() != StatisticList.Health)
            {
                DebugLogError($"[Gameplay] CharacterStats.TakeDamage {hit.GetEffectStatistic()} is not supported yet.");
                return;
            }
            var damage = isDamageImmune ? 0 : hit.attackValue.Times(ShareThatPassesArmor(attacker) * DamageSensitivity);
            var before = Before(attacker, damage, hit.IsCritical());
            if (damage > 0)
            {
                DrainShield(Math.Min(damage, before.shieldBeforeHit));
                // A shield of 30 against 50 damage is used up and health loses 20. The recorded
                // shield is compared, because the current one has just been drained.
                if (damage >= before.shieldBeforeHit) Health -= damage - before.shieldBeforeHit;
            }
            AnnounceDamage(before);
        }

        /// <summary>
        /// With 100 as the armor for half damage, 50 armor lets 100/150, or two thirds, pass. Armor
        /// of -150 is raised to -99, which makes the denominator 1 and the share 100.
        /// </summary>
        Rational ShareThatPassesArmor(Character attacker)
        {
            var half = rules.ArmorForHalfDamage(attacker.characterLevel);

            // Debuffs stop just short of the pole of the formula, beyond which attacks would deal nothing.
            var armor = Math.Max(Armor, 1 - half);
            return 1 - new Rational(armor, armor + half);
        }

        // Shield effects wear off in the order in which they came, the base shield last.
        void DrainShield(int amount)
        {
            // For 50 damage, effects of 30 and 40 become 0 and 20, and the base shield stays
            // whole. A drained effect remains in the list until it expires.
            if (isDead || amount == 0) return;
            foreach (var activeSpell in activeSpells)
                foreach (var effect in activeSpell.temporaryEffects)
                {
                    if (effect.statistic != StatisticList.Shield || effect.GetEffectValue() <= 0) continue;
                    var absorbed = Math.Min(effect.GetEffectValue(), amount);
                    // The sign moves the stored value toward zero from either side.
                    effect.effectValue -= Math.Sign(effect.effectValue) * absorbed;
                    amount -= absorbed;
                }
            if (amount > 0) baseShield = Math.Max(0, baseShield - amount);
        }

        void TakeHeal(Character healer, AttackHit hit)
        {
            var heal = hit.attackValue + hit.attackValue.Times(AdditionalHealReceived);
            var before = Before(healer, heal, hit.IsCritical());
            switch (hit.GetEffectStatistic())
            {
                case StatisticList.Health:
                    if (heal > 0) Health += heal;
                    events.characterTakesHeal.Invoke(After(before));
                    break;
                case StatisticList.Shield:
                    // Healed shield joins the base shield, which has no end tick.
                    if (heal > 0) baseShield += heal;
                    events.characterTakesHeal.Invoke(After(before));
                    break;
                // Restored mana raises no event here, unlike health and shield.
                case StatisticList.Mana:
                    if (heal > 0) Mana += heal;
                    break;
                default:
                    DebugLogError($"[Gameplay] CharacterStats.TakeHeal {hit.GetEffectStatistic()} is not supported yet.");
                    break;
            }
        }

        CharacterHit Before(Character from, int value, bool critical = false) =>
            new(from, owner, value, critical, Shield, 0, _health, 0);

        CharacterHit After(CharacterHit before) => before with { shieldAfterHit = Shield, healthAfterHit = _health };

        /// <summary>
        /// Effects are cleared before the death is announced, so its listeners find only the spell
        /// with CharmAttackID, if there is one.
        /// </summary>
        void AnnounceDamage(CharacterHit before)
        {
            events.characterTakesDamage.Invoke(After(before));
            if (!isDead) return;
            ClearAllActiveEffects();
            events.characterDied.Invoke(owner);
        }
    }
}
