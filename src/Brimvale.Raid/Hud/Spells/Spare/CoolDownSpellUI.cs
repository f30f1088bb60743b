/*
 * Follows one spell of a cool-down deck from the wish to cast it until it is usable again.
 * UseSpell sends the wish as an event, playerCastChanged then raises the slot and later starts
 * CastFill, and spellCoolDownStarted replaces that with CoolDownRefill. In between, Step asks the
 * player whether the spell can be cast and corrects the picture. Initialize has to come first:
 * until then spellIndex is -1 and Step does nothing.
 */
namespace HUD;

/// <summary>One slot of a <see cref="CoolDownDeckUI"/>: it empties while its spell is cast, and then fills up like a clock.</summary>
public sealed partial class CoolDownSpellUI : HudWidget
{
    CoolDownDeck? coolDownDeck;
    int spellIndex = -1;
    Spell? latestCastedSpell;
    Routine? glowFillCoroutine, spellCoolDownCoroutine;

    public bool usingSpell => HeroCast is { Stage: CastStage.Begun } cast && IsMine(cast.Latest);

    /// <summary>
    /// True for a wish from any slot of this deck, so SpellCanBeUsed refuses all of them meanwhile.
    /// </summary>
    bool wantsToUseASpell => HeroCast is { Stage: CastStage.Wished } cast && cast.IsUnderWayFrom(coolDownDeck);
    bool wantsToUseSpell => wantsToUseASpell && IsMine(HeroCast!.Latest);

    public void Initialize(int spellIndex, CoolDownDeck coolDownDeck)
    {
        this.spellIndex = spellIndex;
        this.coolDownDeck = coolDownDeck;
        // GetSpell reads the two fields set above. A slot without a spell is hidden and not drawn.
        Node.Active = GetSpell() is not null;
        if (GetSpell() is not { } spell) return;
        ResetSpell();
        ShowSpell(spell);
    }

    public GPSpell GetGPSpell() => coolDownDeck?.GetGPSpell(spellIndex) ?? default;
    public Spell? GetSpell() => GetGPSpell().spell;
    public int GetSpellRank() => GetGPSpell().GetSpellRank();
    public bool SpellIsCoolingDown() => coolDownDeck?.SpellIsCoolingDown(spellIndex) == true;

    public bool SpellCanBeUsed() => !wantsToUseASpell && Player.Instance?.IsAbleToCastCombatSpell(spellIndex) == true;

    /// <summary>Nothing happens while the spell cannot be cast: the simulation takes the word of whoever sends a cast.</summary>
    public void UseSpell()
    {
        // Keys come here without regard to the button's state, so the test is made again. Without
        // a needed target Aim.Cast gives null, and nothing is sent.
        if (coolDownDeck is null || !SpellCanBeUsed()) EngineLog.Warning("Spell can't be used right now.");
        else if (Aim.Cast(coolDownDeck, spellIndex) is { } cast) Events.playerWantsToCastSpell.Invoke(cast);
    }

    public void ResetSpell()
    {
        this.DestroyCoroutine(ref glowFillCoroutine);
        this.DestroyCoroutine(ref spellCoolDownCoroutine);
        SetSpellReady(SpellCanBeUsed());
        SetUp(false);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.playerCastChanged, OnPlayerCastChanged);
        this.Listen(Events.spellCoolDownStarted, OnSpellCoolDownStarted);
        this.Listen(Events.combatPhaseStarted, () => SetSpellReady(SpellCanBeUsed()));
        this.Listen(Events.combatPhaseEnded, () =>
        {
            SetUp(false);
            SetSpellReady(false);
        });
    }

    protected override void Step()
    {
        if (spellIndex < 0) return;
        // A cooling slot is left to CoolDownRefill, and a wished one stays raised.
        if (SpellCanBeUsed()) ResetSpell();
        else if (!SpellIsCoolingDown() && !wantsToUseSpell) SetSpellReady(false);
    }

    bool IsMine(SpellCast cast) => cast.deck == coolDownDeck && cast.spellIndex == spellIndex;

    void OnPlayerCastChanged(SpellCast cast)
    {
        if (cast.deck != coolDownDeck) return;
        // Another slot's cast only changes whether this one can be used. For its own, the stage in
        // HeroCast decides: wished raises it, begun starts the fill, dropped resets it.
        if (!IsMine(cast)) SetSpellReady(SpellCanBeUsed());
        else if (wantsToUseSpell) SetSpellIsBeingUsed();
        else if (usingSpell)
        {
            latestCastedSpell = GetSpell();
            this.StopAndStartCoroutine(ref glowFillCoroutine, CastFill());
        }
        else if (HeroCast?.Stage == CastStage.Dropped) ResetSpell();
    }

    void OnSpellCoolDownStarted(SpellInDeck slot)
    {
        if (slot.deck != coolDownDeck) return;
        SetSpellReady(SpellCanBeUsed());
        if (slot.spellIndex != spellIndex) return;
        // CastFill writes to the same picture and would fight with the refill.
        this.DestroyCoroutine(ref glowFillCoroutine);
        SetSpellCoolDown();
        this.StopAndStartCoroutine(ref spellCoolDownCoroutine, CoolDownRefill());
    }

    IEnumerator CastFill()
    {
        spellRefillImage.FillMode = FillMode.Vertical;
        float start = ViewTime, duration = latestCastedSpell!.GetCastDurationAtRank(GetSpellRank()) / 1000f;
        while (ViewTime < start + duration)
        {
            // Step can dim and refill the slot during a cast, so tint and fill are both set on
            // each pass. Half a second into a two-second cast the fill is 1 - 0.5 / 2 = 0.75.
            Tint(RefillColorEnabled);
            spellRefillImage.FillAmount = 1 - (ViewTime - start) / duration;
            yield return null;
        }
        spellRefillImage.FillAmount = 0;
    }

    IEnumerator CoolDownRefill()
    {
        spellRefillImage.FillMode = FillMode.Radial;
        float start = ViewTime, total = coolDownDeck!.SpellCoolDownTimeDuration(spellIndex) / 1000f;
        while (ViewTime < start + total)
        {
            // With 2.5 of 10 seconds remaining the fill is 0.75 and the text 3. A total of zero
            // skips the loop, so nothing is divided by it.
            float remaining = coolDownDeck.SpellCoolDownTimeRemaining(spellIndex) / 1000f;
            Tint(RefillColorDisabled);
            spellRefillImage.FillAmount = 1 - remaining / total;
            spellText.Set((int)remaining + 1);
            yield return null;
        }
        spellRefillImage.FillAmount = 1;
        spellText.Set("");
    }
}
