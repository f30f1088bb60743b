namespace HUD;

/// <summary>A number that jumps out of a life bar, rises and fades. It then waits, inactive, for the next hit.</summary>
public sealed class UI_HitFeedback : HudWidget
{
    const float Life = .9f, PopShare = .18f, PopSize = 1.4f, FadeShare = .15f, Lift = 60, Rise = 70, Scatter = 10;
    /// <summary>The share of a line's height that its digits fill.</summary>
    const float DigitsHeight = .72f;
    /// <summary>Side by side, two numbers must not read as one.</summary>
    const float Space = 44;

    /// <summary>
    /// A hit of this share of the hero's health is shown at full size, whoever takes it: beside a boss's, every hit is small.
    /// </summary>
    const float HeavyHit = .3f;
    const float LeastSize = .58f, FullSize = .9f, CriticalGrowth = 1.25f;

    readonly Counter valueText = new Counter(Texts.LargeHit).Sized(0, 0);
    readonly Floater floater = new(FloaterRank.Number);
    Vector2 start;
    float age, size;

    /// <param name="gauge">Where the bar is in the window.</param>
    public void Initialize(CharacterHit hit, SpellEffect.EffectType effectType, Rect gauge)
    {
        bool heals = effectType == SpellEffect.EffectType.Heal;
        var victim = hit.toCharacter;
        valueText.Set($"{(heals ? "+" : "")}{hit.hitValue}{(hit.isCritical ? "!" : "")}");
        valueText.Tint = ColorOf(hit, heals);

        start = gauge.At(new((float)victim.health / victim.maxHealth, .5f))
            + new Vector2((Random.Shared.NextSingle() * 2 - 1) * Scatter, Lift);
        size = float.Lerp(LeastSize, FullSize, MathF.Min(1, hit.hitValue / (HeavyHit * (Hero ?? victim).maxHealth)))
            * (hit.isCritical ? CriticalGrowth : 1);
        (age, Node.Active) = (0, true);
        valueText.SizeDelta = default;
        valueText.SizeDelta = new(valueText.Measure(Axis.Horizontal).Preferred, valueText.Measure(Axis.Vertical).Preferred);
        Show(0);
    }

    protected override void OnCreate()
    {
        rectTransform.Sized(0, 0).Add(valueText);
        Node.Attach(floater);
    }

    protected override void LateStep() => Show((age += Time.Delta) / Life);

    /// <summary>All numbers rise at one pace, so that those which start apart stay apart.</summary>
    void Show(float t)
    {
        float left = Math.Clamp((1 - t) / FadeShare, 0, 1);
        rectTransform.Scale = new(size * float.Lerp(PopSize, 1, Ease.OutBack.Apply(t / PopShare)) * float.Lerp(.4f, 1, left));
        var room = new Vector2(valueText.SizeDelta.X + Space, valueText.SizeDelta.Y * DigitsHeight) * Math.Max(size, rectTransform.Scale.X);
        (floater.Wish, floater.Footprint) = (start + Vector2.UnitY * Rise * t, new(-room / 2, room));
        rectTransform.Opacity = left;
        if (t >= 1) Node.Active = false;
    }

    static Color ColorOf(CharacterHit hit, bool heals) =>
        heals ? hit.shieldAfterHit > hit.shieldBeforeHit ? Theme.Mana.Light : Theme.Good
        : hit.toCharacter.IsTeamHero ? Theme.Bad
        : hit.isCritical ? Theme.Sun : Color.White;
}
