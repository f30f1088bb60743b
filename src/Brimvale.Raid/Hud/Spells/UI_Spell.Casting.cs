namespace HUD;

// The way of a cast: the button flies to the casting position, fills, bursts, drops back into its slot and cools down.
public sealed partial class UI_Spell
{
    const float CastMoveDuration = 0.5f, ScaleOnCasting = 1.239998f, ShakeCastDuration = 0.5f, ShakeCastStrength = 3;
    const float BurstScale = 1.7f, BurstDuration = 0.4f, ReturnDelay = 0.5f, CancelledReturnDelay = 0.2f;

    /// <summary>The countdown goes this long before the spell is ready, so that the finger can be on its way.</summary>
    const float CoolDownLead = 0.5f;

    Routine? castingCoroutine, returnCoroutine;

    public void SetSpellIsBeingUsed()
    {
        castingSpell = true;
        this.DestroyCoroutine(ref returnCoroutine);
        movingParent.SetParent(uiSpellDeck!.castingPosition, keepWorldPlace: true);
        this.StopAndStartCoroutine(ref castingCoroutine, CastSequence());
        movingParent.FadeTo(1, 0.1f);
        movingParent.ScaleTo(ScaleOnCasting, CastMoveDuration).Eased(Ease.OutCubic);
        movingParent.SlideTo(default, CastMoveDuration).Eased(Ease.OutCubic);
        fillOverlayImage.FillAmount = 1;
    }

    public void CancelSpellCast()
    {
        StopCastDisplay();
        movingParent.KillTweens();
        movingParent.Opacity = 0;
        this.StopAndStartCoroutine(ref returnCoroutine, PutBackSpellInDeckCoroutine(CancelledReturnDelay, coolDownDuration: 0));
    }

    public void SetSpellCoolDown() => coolDownGroup.Active = true;
    public void CancelSpellCoolDown() => coolDownGroup.Active = false;

    void OnPlayerCastChanged(SpellCast cast)
    {
        if (cast.deck != playerDeck || cast.spellIndex != spellIndex) return;
        switch (HeroCast?.Stage)
        {
            case CastStage.Wished or CastStage.Begun when castingCoroutine is null: SetSpellIsBeingUsed(); break;
            case CastStage.Finished: FinishSpellCast(playerDeck); break;
            case CastStage.Dropped when castingSpell: CancelSpellCast(); break;
        }
    }

    IEnumerator CastSequence()
    {
        yield return Wait.While(() => HeroCast?.Stage == CastStage.Wished);
        // The tutorial's last fight may end, and its hero be gone, before the wish is answered.
        if (Hero is not { } hero) yield break;
        float duration = hero.GetSpellCastDuration(spell!, playerDeck!.GetSpellRank(spellIndex)) / 1000f;
        face.Shake(ShakeCastDuration, ShakeCastStrength, fadesOut: false).Looped();
        additiveSpellImage.FillAmount = 0;
        additiveSpellImage.Opacity = 0.6f;
        additiveSpellImage.FillTo(1, duration).Eased(Ease.Linear);
        fillOverlayImage.FillTo(0, duration).Eased(Ease.Linear);
        glowImage.FadeTo(1, duration);
        castingCoroutine = null;
    }

    void FinishSpellCast(CoolDownDeck deck)
    {
        StopCastDisplay();
        glowImage.Opacity = 1;
        movingParent.ScaleTo(BurstScale, BurstDuration);
        movingParent.FadeTo(0, BurstDuration);
        castingSpell = true;
        this.StopAndStartCoroutine(ref returnCoroutine,
            PutBackSpellInDeckCoroutine(ReturnDelay, deck.SpellCoolDownTimeDuration(spellIndex) / 1000f));
    }

    void StopCastDisplay()
    {
        this.DestroyCoroutine(ref castingCoroutine);
        face.Shake(0, 0);
        glowImage.KillTweens();
        fillOverlayImage.KillTweens();
        fillOverlayImage.FillAmount = 0;
    }

    IEnumerator PutBackSpellInDeckCoroutine(float delay, float coolDownDuration)
    {
        yield return Wait.Seconds(delay);
        glowImage.Opacity = additiveSpellImage.Opacity = 0;
        movingParent.KillTweens();
        rectTransform.Add(movingParent).Reset();
        movingParent.AnchoredPosition = new(0, DropHeight);
        if (coolDownDuration > delay) SetSpellCoolDown();
        movingParent.FadeTo(1, 0.5f);
        yield return movingParent.SlideTo(default, 0.3f).Eased(Ease.OutBack);
        castingSpell = false;
    }

    void StepCoolDown(CoolDownDeck deck)
    {
        float remaining = deck.SpellCoolDownTimeRemaining(spellIndex) / 1000f;
        if (remaining > CoolDownLead)
        {
            coolDownImage.FillAmount = remaining * 1000 / deck.SpellCoolDownTimeDuration(spellIndex);
            coolDownText.Set((int)remaining + 1);
            return;
        }
        CancelSpellCoolDown();
        movingParent.PunchScale(0.1f, 0.2f);
    }
}
