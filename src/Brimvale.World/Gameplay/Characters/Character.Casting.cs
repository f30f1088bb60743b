/*
 * Takes a spell from the request to its end, one tick at a time. OnCharacterCastingSpell pays the
 * mana and stores the cast; TickCastingSpellJob then asks CanKeepCasting, builds the sequence in
 * the first tick and ticks it until it is finished. Completed and interrupted casts both end in
 * FinishCastingSpell. The combat state and the stored cast are separate fields, so code that ends
 * a cast has to reset both.
 */
namespace BV.Gameplay;

// A cast from its input to its end. Whoever sends the input asks first; the character then checks in every tick that it can go on.
public sealed partial class Character
{
    SpellCast? cast;
    /// <summary>
    /// False from the moment the cast is accepted until its first tick; keeps BeginSequence from
    /// running twice for one cast.
    /// </summary>
    bool castHasBegun;
    ISpellSequence? sequence;

    bool IsFreeToCast =>
        !isDead && !characterStats.isSilenced && !characterStats.isStun && !characterStats.isFear && AttractorHere is null;

    public bool IsCastingSpell() => cast.HasValue;
    public bool CharacterDeckIsCombatDeck(CharacterDeck? deck) => deck is not null && deck == combatDeck;
    public bool CharacterDeckIsItemsDeck(CharacterDeck? deck) => deck is not null && deck == itemsDeck;
    public bool IsOwnerOfCharacterDeck(CharacterDeck? deck) => CharacterDeckIsCombatDeck(deck) || CharacterDeckIsItemsDeck(deck);

    public bool IsAbleToCastCombatSpell(int spellIndex, Character? target)
    {
        // A living target is required even for spells that go to the caster or the ground.
        if (target is not { isDead: false } || !InCombat || IsCastingSpell() || !IsFreeToCast) return false;
        if (ReadySpell(combatDeck, spellIndex) is not { } spell) return false;
        if (mana < spell.GetManaCostAtRank(combatDeck.GetSpellRank(spellIndex))) return false;
        // No point on the ground is known yet, so the reach of such a spell is first tested in
        // CanKeepCasting, against the position that comes with the cast.
        if (spell.CastTypeIsSelf() || spell.CastTypeIsGround()) return true;
        return IsInRangeOf(spell, target.localGamePosition) && IsOnSide(target, spell.targetType);
    }

    public bool IsAbleToUseItem(int spellIndex) => !isDead && !InCombat && ReadySpell(itemsDeck, spellIndex) is not null;

    public bool CanKeepCasting(SpellCast spellCast)
    {
        // Mana is not asked for again, because it was paid at the start. Spells of the combat deck
        // end with the fight, while items do not depend on it.
        if (!IsFreeToCast || (spellCast.deck == combatDeck && !InCombat)) return false;
        if (spellCast.deck.GetSpell(spellCast.spellIndex) is not { } spell) return false;
        return spell.castType switch
        {
            Spell.CastType.Self => true,
            Spell.CastType.Target => spellCast.targetCharacter is { isDead: false } target && IsInRangeOf(spell, target.localGamePosition),
            _ => IsInRangeOf(spell, spellCast.targetPosition),
        };
    }

    /// <summary>Milliseconds, after this character's cast-time reduction.</summary>
    public int GetSpellCastDuration(ISpellData spellData, int spellRank)
    {
        var duration = spellData.GetCastDurationAtRank(spellRank);
        var reduction = characterStats.CastTimeReduction;
        return reduction.IsZero() ? duration : duration.ReducedBy(reduction);
    }

    public void InterruptCastingSpell()
    {
        if (this.cast is not { } cast) return;
        // The sequence is still null if the cast stops before its first tick, and it may already
        // be finished if the cast fails just before its conclusion. Neither case has anything to
        // interrupt.
        if (sequence is { IsFinished: false }) sequence.Interrupt();
        events.spellCastCanceled.Invoke(new SpellInDeck(cast.deck, cast.spellIndex));
        FinishCastingSpell(cast);
    }

    /// <summary>
    /// Each limit is replaced on its own: with an attack range of 100 to 600 and only the maximum
    /// overridden to 900, the spell reaches from 100 to 900.
    /// </summary>
    int NearestFor(Spell spell) => spell.OverrideMinimumRange ? spell.MinimumCastRange : AttackRange.rangeStart;
    int FarthestFor(Spell spell) => spell.OverrideMaximumRange ? spell.MaximumCastRange : AttackRange.rangeEnd;

    bool IsInRangeOf(Spell spell, Vector3i point)
    {
        // Measured to the point itself, unlike the automatic attack, which measures to the
        // target's edge. Both limits still count as in range.
        var distance = DistanceTo(point);
        return distance >= NearestFor(spell) && distance <= FarthestFor(spell);
    }

    Spell? ReadySpell(CharacterDeck? deck, int spellIndex) =>
        deck is not null && combatState != CombatState.CastingSpell && deck.CanBeCasted(spellIndex) ? deck.GetSpell(spellIndex) : null;

    void OnCharacterCastingSpell(SpellCast spellCast)
    {
        // The deck tells whose cast this is; one from a deck that is not this character's is
        // ignored.
        if (!IsOwnerOfCharacterDeck(spellCast.deck) || spellCast.deck.GetSpell(spellCast.spellIndex) is not { } spell) return;
        ResetAutoAttackData();
        ChangeCombatStateTo(CombatState.CastingSpell);
        // Paid up front. InterruptCastingSpell does not give it back.
        characterStats.Mana -= spell.GetManaCostAtRank(spellCast.deck.GetSpellRank(spellCast.spellIndex));
        if (IsCastingSpell()) DebugLogWarning($"[{Now}] {DisplayName} ({characterID}) was already casting a Spell.");
        cast = spellCast;
        castHasBegun = false;
    }

    // In a fight every cast needs a current target, whatever the spell is aimed at.
    void FixedUpdateCastingSpell()
    {
        if (currentTarget is not null)
        {
            TickCastingSpellJob();
            return;
        }
        InterruptCastingSpell();
        // Without a stored cast the call above returns early and leaves the state alone, so the
        // way back to Idle is secured here.
        ChangeCombatStateTo(CombatState.Idle);
    }

    // The cast ends in the tick after the last step of its sequence.
    void TickCastingSpellJob()
    {
        if (this.cast is not { } cast) return;
        // Asked even when the sequence has finished: if the target of a targeted spell dies after
        // the last step, the cast still ends as cancelled.
        if (!CanKeepCasting(cast))
        {
            InterruptCastingSpell();
            return;
        }
        if (!castHasBegun) BeginSequence(cast);
        if (sequence is not { IsFinished: true })
        {
            sequence?.Tick();
            return;
        }
        events.spellCasted.Invoke(new SpellInDeck(cast.deck, cast.spellIndex));
        FinishCastingSpell(cast);
    }

    void BeginSequence(SpellCast cast)
    {
        // Not null, because CanKeepCasting found the spell earlier in this tick.
        var spell = cast.deck.GetSpell(cast.spellIndex)!;
        var rank = cast.deck.GetSpellRank(cast.spellIndex);
        var sequenceParams = new SpellSequenceParams(this, cast.targetCharacter, cast.targetPosition, spell, rank);
        sequence = scheduler.SpellFactory.GetSpellSequence(sequenceParams, characterRole, isCombatSpell: cast.deck == combatDeck);
        castHasBegun = true;
        events.characterStartsSpellSequence.Invoke(sequenceParams);
    }

    void FinishCastingSpell(SpellCast cast)
    {
        // The cast is cleared only afterwards, so handlers of this event still get true from
        // IsCastingSpell().
        events.finishedCastingSpell.Invoke(cast);
        ChangeCombatStateTo(CombatState.Idle);
        this.cast = null;
        sequence = null;
    }
}
