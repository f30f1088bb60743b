/*
 * Gives each entry of the content its own slot, paired with the CoolDown at the same index of
 * coolDowns. The base class routes completed casts to OnSpellCasted, and Initialize sends
 * cancelled ones the same way, so both start the countdown. TickUpdate runs the countdowns and
 * announces each slot that becomes ready. New content rebuilds both arrays together, which keeps
 * the shared index valid.
 */
namespace BV.Gameplay;

/// <summary>The combat deck of every hero and monster. A slot cools down after a cast, an interrupted one too.</summary>
public sealed class CoolDownDeck : CharacterDeck
{
    CoolDown[] coolDowns = [];

    public override int DeckLength => usableSpells.Length;

    public override void Initialize(SpellArray spellIDs)
    {
        base.Initialize(spellIDs);
        using var context = api.eventSystem.Context(this);
        api.Events.spellCastCanceled.AddListener(OnCastEnded);
        api.Events.tickUpdate.AddListener(TickUpdate);
    }

    /// <summary>Makes every slot ready. New content drops the reduction again.</summary>
    public void SetCoolDownReductionPercent(Rational reductionPercent) => coolDowns = Array.ConvertAll(usableSpells, slot =>
        new CoolDown(slot.spell?.GetCoolDownDurationAtRank(slot.GetSpellRank()) ?? 0, reductionPercent, api.gameParameters.ticksPerSecond));

    public bool SpellIsCoolingDown(int spellIndex) => CoolDownOf(spellIndex).IsCoolingDown;
    public int SpellCoolDownTimeDuration(int spellIndex) => CoolDownOf(spellIndex).TimeDuration;
    public int SpellCoolDownTimeRemaining(int spellIndex) => CoolDownOf(spellIndex).TimeRemaining;
    /// <summary>
    /// Without HasSlot a missing slot would pass, since CoolDownOf gives it a default that is not
    /// cooling down.
    /// </summary>
    public override bool CanBeCasted(int spellIndex) => HasSlot(spellIndex) && !SpellIsCoolingDown(spellIndex);

    protected override void SetDeckContent(SpellArray spellIDs)
    {
        base.SetDeckContent(spellIDs);
        usableSpells = spellDeck;
        SetCoolDownReductionPercent(Rational.zero);
    }

    protected override void OnSpellCasted(int slot)
    {
        coolDowns[slot].StartCoolDown();
        Announce(api.Events.spellCoolDownStarted, slot);
    }

    /// <summary>
    /// Gives a copy, as CoolDown is a struct, so changes must go through coolDowns[slot].
    /// </summary>
    CoolDown CoolDownOf(int slot) => HasSlot(slot) ? coolDowns[slot] : default;

    void TickUpdate(int tick)
    {
        for (var slot = DeckLength - 1; slot >= 0; slot--)
        {
            // The slot is checked against the current content, so a listener that shortens the
            // deck during the loop causes a skip, not an index out of range.
            if (!SpellIsCoolingDown(slot)) continue;
            coolDowns[slot].Tick();
            if (!SpellIsCoolingDown(slot)) Announce(api.Events.spellCoolDownEnded, slot);
        }
    }
}

/// <summary>Counts milliseconds down in whole ticks. Even one of no length lasts until the next tick.</summary>
public partial struct CoolDown(int timeDuration, Rational reductionPercent, int ticksPerSecond)
{
    public int TimeDuration { get; } = timeDuration.ReducedBy(reductionPercent);
    public Rational ReductionPercent { get; } = reductionPercent;
    public int TimeRemaining { get; private set; }
    public bool IsCoolingDown { get; private set; }

    public void StartCoolDown()
    {
        IsCoolingDown = true;
        TimeRemaining = TimeDuration;
    }

    public void Reset()
    {
        IsCoolingDown = false;
        TimeRemaining = 0;
    }

    public void Tick()
    {
        // Integer division: at 30 ticks per second a tick takes off 33 ms, so 100 ms goes to 67,
        // 34 and 1, and ends on the fourth tick.
        TimeRemaining -= ticksPerSecond == 0 ? 0 : 1000 / ticksPerSecond;
        if (TimeRemaining <= 0) Reset();
    }
}
