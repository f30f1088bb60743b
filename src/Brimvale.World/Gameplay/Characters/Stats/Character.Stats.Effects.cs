/*
 * Keeps the lasting effects on a character in one list, with one ActiveSpell for each attack
 * identifier. Hits add temporary effects and effects over time to it; UpdateActiveSpells then
 * expires the former, triggers the latter and drops spells that have run empty. Triggers go back
 * through TakeDamage and TakeHeal, so a walk over the list can end in a death that clears it.
 * Spells leave the list through Remove, which tells the listeners.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class Character
{
    // The effects that attacks have left on a character, grouped by attack.
    public sealed partial class Stats
    {
        /// <summary>An active spell with this identifier outlasts death.</summary>
        public const int CharmAttackID = 1234567;

        /// <summary>
        /// Spells stand in the order in which their attacks first left an effect. DrainShield
        /// depends on that order, so removals must not reshuffle the list.
        /// </summary>
        readonly List<ActiveSpell> activeSpells = [];

        public IReadOnlyList<ActiveSpell> GetActiveSpells() => activeSpells;

        public int GetTemporaryEffectsStatisticsValue(StatisticList statistic)
        {
            var sum = 0;
            foreach (var activeSpell in activeSpells)
                foreach (var effect in activeSpell.temporaryEffects)
                    if (effect.statistic == statistic) sum += effect.GetEffectValue();
            return sum;
        }

        /// <summary>The same state as a buff protects against it.</summary>
        public bool HasTemporaryEffectsStateAsDebuff(StateList state) => HasState(state, unless: EffectType.Buff);

        public bool HasTemporaryEffectsStateAsBuff(StateList state) => HasState(state, unless: EffectType.Debuff);

        public void RemoveActiveSpellByAttackID(int attackID)
        {
            if (FindActiveSpell(attackID) is { } activeSpell) Remove(activeSpell);
        }

        /// <summary>
        /// A spell that mixes good and bad effects keeps the good ones and stays; only one left
        /// empty is removed. The walk runs backward because Remove shortens the list.
        /// </summary>
        public void ClearAllMaluses()
        {
            for (var i = activeSpells.Count - 1; i >= 0; i--)
            {
                var activeSpell = activeSpells[i];
                activeSpell.temporaryEffects.RemoveAll(effect => effect.effectType.Hurts());
                activeSpell.overTimeEffects.RemoveAll(effect => effect.GetEffectType().Hurts());
                if (activeSpell.IsEmpty) Remove(activeSpell);
            }
        }

        /// <summary>
        /// The effect lists are emptied before the spell is removed, because Trigger may be walking
        /// one of them when its own damage kills the character. It notices the shorter list and
        /// stops.
        /// </summary>
        public void ClearAllActiveEffects()
        {
            for (var i = activeSpells.Count - 1; i >= 0; i--)
            {
                var activeSpell = activeSpells[i];
                if (activeSpell.attackID == CharmAttackID) continue;
                activeSpell.temporaryEffects.Clear();
                activeSpell.overTimeEffects.Clear();
                Remove(activeSpell);
            }
        }

        internal ActiveSpell? FindActiveSpell(int attackID)
        {
            foreach (var activeSpell in activeSpells)
                if (activeSpell.attackID == attackID) return activeSpell;
            return null;
        }

        /// <summary>
        /// One effect of the opposing type decides against the state wherever it stands in the
        /// list, so the search cannot stop at the first match.
        /// </summary>
        bool HasState(StateList state, EffectType unless)
        {
            var found = false;
            foreach (var activeSpell in activeSpells)
                foreach (var effect in activeSpell.temporaryEffects)
                {
                    if (effect.state != state) continue;
                    if (effect.effectType == unless) return false;
                    found = true;
                }
            return found;
        }

        /// <summary>
        /// Effects of the same attack are neither merged nor renewed: a second hit adds a second
        /// effect with its own end, and both count in the sums.
        /// </summary>
        void ApplyTemporaryEffect(CharacterProjectileAttack attack, AttackHit hit)
        {
            var activeSpell = ActiveSpellOf(attack);
            var duration = hit.SafeGetEffectDuration();
            var endTick = owner.scheduler.TickAfter(duration);
            activeSpell.temporaryEffects.Add(new TemporaryEffect(hit.spellEffectType, hit.attackValue, endTick, duration));
            events.characterTakesActiveSpell.Invoke(new CharacterActiveSpell(owner, activeSpell));
        }

        // The first trigger is this very tick: it is lost if the character has had its turn already.
        void ApplyEffectOverTime(CharacterProjectileAttack attack, int hitIndex)
        {
            var activeSpell = ActiveSpellOf(attack);
            var hit = attack.GetAttackHit(hitIndex);
            List<int> triggers = [];
            // A duration of 3000 with an interval of 1000 triggers at 0, 1000 and 2000, but not at
            // 3000. An interval of zero counts as 1, or the loop would not end. The long keeps the
            // last addition from overflowing.
            for (long time = 0; time < hit.SafeGetEffectDuration(); time += Math.Max(1, hit.SafeGetEffectInterval()))
                triggers.Add(owner.scheduler.TickAfter((int)time));
            activeSpell.overTimeEffects.Add(new EffectOverTime(attack, hitIndex, triggers));
            events.characterTakesActiveSpell.Invoke(new CharacterActiveSpell(owner, activeSpell));
        }

        /// <summary>
        /// Finds the entry of the attack or creates it, so that all effects of one attack are
        /// removed and announced together.
        /// </summary>
        ActiveSpell ActiveSpellOf(CharacterProjectileAttack attack)
        {
            var activeSpell = FindActiveSpell(attack.attackID);
            if (activeSpell is null) activeSpells.Add(activeSpell = new ActiveSpell(attack.attackID));
            activeSpell.spell = attack.originSpell;
            return activeSpell;
        }

        // Listeners still find the spell in the list.
        void Remove(ActiveSpell activeSpell)
        {
            events.characterLosesActiveSpell.Invoke(new CharacterActiveSpell(owner, activeSpell));
            activeSpells.Remove(activeSpell);
        }

        // A trigger can kill, and a death can end the fight: either empties the lists while they are walked.
        void UpdateActiveSpells()
        {
            for (var i = activeSpells.Count - 1; i >= 0; i--)
            {
                // Expiry comes before the triggers, so a spell's own effects that end in this tick
                // no longer influence its damage or healing.
                Expire(activeSpells[i].temporaryEffects);
                Trigger(activeSpells[i].overTimeEffects);
                if (i >= activeSpells.Count) return;
                if (activeSpells[i].IsEmpty) Remove(activeSpells[i]);
            }
        }

        void Expire(List<TemporaryEffect> effects)
        {
            for (var i = effects.Count - 1; i >= 0; i--)
            {
                if (owner.Now < effects[i].endTick) continue;
                // Health above the base value goes with the effect that raised it: with a base of
                // 100, 130 falls to 100 while 80 stays. The floor of 1 keeps the expiry from
                // killing.
                if (effects[i].statistic == StatisticList.Health && _health > baseStats[StatisticList.Health])
                    Health = Math.Max(1, baseStats[StatisticList.Health]);
                effects.RemoveAt(i);
            }
        }

        void Trigger(List<EffectOverTime> effects)
        {
            for (var i = effects.Count - 1; i >= 0; i--)
            {
                var effect = effects[i];
                if (effect.CanBeTriggeredOnTick(owner.Now))
                {
                    if (effect.GetEffectType() == EffectType.Dot) TakeDamage(effect.projectileAttack.caster, effect.Hit);
                    else TakeHeal(effect.projectileAttack.caster, effect.Hit);
                    // After a death the list is empty, and RemoveAt below would throw.
                    if (i >= effects.Count) return;
                }
                if (!effect.CanBeTriggeredAfterTick(owner.Now)) effects.RemoveAt(i);
            }
        }
    }
}
