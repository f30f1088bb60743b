namespace HUD;

/// <summary>One slot of a <see cref="CoolDownDeckUI"/>: it empties while its spell is cast, and then fills up like a clock.</summary>
public sealed partial class CoolDownSpellUI : HudWidget
{
    /// <summary>So many action delays after a wish that the simulation has not taken up, the deck stops waiting.</summary>
    const float Patience = 1.5f;

    static bool wantsToUseASpell;
    static float wantsToUseSpellStartTime;

    CoolDownDeck coolDownDeck = null!;
    int spellIndex = -1;
    Spell? latestCastedSpell;
    bool wantsToUseSpell;
    Routine? glowFillCoroutine, spellCoolDownCoroutine;

    public bool usingSpell { get; private set; }

    public void Initialize(int spellIndex, CoolDownDeck coolDownDeck)
    {
        this.spellIndex = spellIndex;
        this.coolDownDeck = coolDownDeck;
        Node.Active = GetSpell() != null;
        if (GetSpell() is not { } spell) return;
        ResetSpell();
        ShowSpell(spell);
    }

    public GPSpell GetGPSpell() => coolDownDeck.GetGPSpell(spellIndex);
    public Spell? GetSpell() => GetGPSpell().spell;
    public int GetSpellRank() => GetGPSpell().GetSpellRank();
    public bool SpellIsCoolingDown() => coolDownDeck.SpellIsCoolingDown(spellIndex);

    public bool SpellCanBeUsed() =>
        !wantsToUseASpell && !wantsToUseSpell && Player.Instance?.IsAbleToCastCombatSpell(spellIndex) == true;

    /// <summary>Nothing happens while the spell cannot be cast: the simulation takes the word of whoever sends a cast.</summary>
    public void UseSpell()
    {
        if (!SpellCanBeUsed()) EngineLog.Warning("Spell can't be used right now.");
        else if (Aim.Cast(coolDownDeck, spellIndex) is { } cast) Events.playerWantsToCastSpell.Invoke(cast);
    }

    public void ResetSpell()
    {
        wantsToUseASpell = wantsToUseSpell = usingSpell = false;
        this.DestroyCoroutine(ref glowFillCoroutine);
        this.DestroyCoroutine(ref spellCoolDownCoroutine);
        SetSpellReady(SpellCanBeUsed());
        SetUp(false);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.playerWantsToCastSpell, OnPlayerWantsToCastSpell);
        this.Listen(Events.castingSpell, OnCastingSpell);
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
        if ((wantsToUseASpell || wantsToUseSpell) && ViewTime - wantsToUseSpellStartTime > Patience * ActionDelay) ResetSpell();
        if (SpellCanBeUsed()) ResetSpell();
        else if (!SpellIsCoolingDown() && !wantsToUseSpell) SetSpellReady(false);
    }

    void OnPlayerWantsToCastSpell(SpellCast cast)
    {
        if (cast.deck != coolDownDeck) return;
        if (cast.spellIndex != spellIndex)
        {
            SetSpellReady(false);
            return;
        }
        wantsToUseSpell = true;
        wantsToUseASpell = true;
        wantsToUseSpellStartTime = ViewTime;
        SetSpellIsBeingUsed();
    }

    void OnCastingSpell(SpellCast cast)
    {
        if (cast.deck != coolDownDeck || cast.spellIndex != spellIndex) return;
        wantsToUseASpell = false;
        wantsToUseSpell = false;
        usingSpell = true;
        latestCastedSpell = GetSpell();
        this.StopAndStartCoroutine(ref glowFillCoroutine, CastFill());
    }

    void OnSpellCoolDownStarted(SpellInDeck slot)
    {
        if (slot.deck != coolDownDeck) return;
        SetSpellReady(SpellCanBeUsed());
        if (slot.spellIndex != spellIndex) return;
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
            Tint(RefillColorEnabled);
            spellRefillImage.FillAmount = 1 - (ViewTime - start) / duration;
            yield return null;
        }
        spellRefillImage.FillAmount = 0;
    }

    IEnumerator CoolDownRefill()
    {
        spellRefillImage.FillMode = FillMode.Radial;
        float start = ViewTime, total = coolDownDeck.SpellCoolDownTimeDuration(spellIndex) / 1000f;
        while (ViewTime < start + total)
        {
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
