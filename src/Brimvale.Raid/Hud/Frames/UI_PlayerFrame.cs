namespace HUD;

/// <summary>
/// The frame of the hero played here. What happens to that hero is felt on the whole screen; it never takes the dead look.
/// </summary>
public sealed class UI_PlayerFrame : UI_EntityFrame
{
    const float HitFlashDuration = 0.5f, StrongHealDuration = 0.5f, StrongHealThreshold = 0.15f, ShakeDuration = 0.25f, ShakeStrength = 5;

    /// <summary>A knight is hit all the time: only a blow of this share of the health flashes in full.</summary>
    const float HeavyHit = 0.2f;

    public required Image hitVignet { get; init; }
    public required Image strongHealVignet { get; init; }
    public required UI_DisableEffect stunGroup { get; init; }

    public override void OnButtonClicked()
    {
        if (!InOnBoarding) base.OnButtonClicked();
    }

    protected override void OnEnable()
    {
        this.Listen(Events.characterTakesDamage, OnCharacterTakesDamage);
        this.Listen(Events.characterTakesHeal, OnCharacterTakesHeal);
        this.Listen(Events.characterTakesActiveSpell, taken =>
        {
            if (taken.character == myCharacter && taken.activeSpell.Stun is { } stun) stunGroup.Initialize(stun.durationInMS / 1000);
        });
    }

    void OnCharacterTakesDamage(CharacterHit hit)
    {
        if (hit.toCharacter != myCharacter) return;
        float weight = MathF.Min(1, (hit.healthBeforeHit - hit.healthAfterHit) / (HeavyHit * hit.toCharacter.maxHealth));
        hitVignet.Opacity = MathF.Max(hitVignet.Opacity, weight);
        hitVignet.FadeTo(0, HitFlashDuration);
        rectTransform.Shake(ShakeDuration, ShakeStrength);
    }

    void OnCharacterTakesHeal(CharacterHit hit)
    {
        float share = (float)(hit.healthAfterHit - hit.healthBeforeHit) / hit.toCharacter.maxHealth;
        if (hit.toCharacter != myCharacter || share <= StrongHealThreshold) return;
        strongHealVignet.FadeTo(1, StrongHealDuration).Eased(Ease.OutCubic).Then(() => strongHealVignet.FadeTo(0, StrongHealDuration));
    }
}
