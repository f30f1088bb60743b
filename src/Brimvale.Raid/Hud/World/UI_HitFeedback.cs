namespace HUD;

/// <summary>The number of a hit or heal.</summary>
public sealed class UI_HitFeedback : RisingNumber
{
    const float Lift = 60;

    /// <summary>
    /// A hit of this share of the hero's health is shown at full size, and an eighth of it at half of that. At every level most take 2 or
    /// 3 %, and the largest 20 to 60 %. Whose health they take is all the same: beside a boss's, every hit is small.
    /// </summary>
    const float HeavyHit = 0.35f, LeastSize = 0.46f, FullSize = 1, CriticalGrowth = 1.25f;

    /// <param name="gauge">Where the bar is in the window.</param>
    public void Initialize(CharacterHit hit, SpellEffect.EffectType effectType, Rect gauge)
    {
        bool heals = effectType == SpellEffect.EffectType.Heal;
        var victim = hit.toCharacter;
        valueText.Set($"{(heals ? "+" : "")}{hit.hitValue:N0}{(hit.isCritical ? "!" : "")}");
        valueText.Tint = ColorOf(hit, heals);
        SetOut(gauge.At(new((float)victim.health / victim.maxHealth, 0.5f)) + new Vector2(0, Lift),
            Math.Clamp(
                FullSize * MathF.Cbrt(hit.hitValue / (HeavyHit * (Hero ?? victim).maxHealth)) * (hit.isCritical ? CriticalGrowth : 1),
                LeastSize, FullSize));
    }

    static Color ColorOf(CharacterHit hit, bool heals) =>
        heals ? hit.shieldAfterHit > hit.shieldBeforeHit ? Theme.Mana.Light : Theme.Good
        : hit.toCharacter.IsTeamHero ? Theme.Bad
        : hit.isCritical ? Theme.Sun : Color.White;
}
