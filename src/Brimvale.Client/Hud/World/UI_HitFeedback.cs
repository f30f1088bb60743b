namespace HUD;

/// <summary>A number that jumps out of a life bar, rises and fades. It then waits, inactive, for the next hit.</summary>
public sealed class UI_HitFeedback : HudWidget
{
    /// <summary>How far above its bar a number can get.</summary>
    public const float Reach = 250;

    const float Life = .9f, PopShare = .18f, FadeShare = .3f, Lift = 44, Rise = 96, Scatter = 10;

    /// <summary>
    /// A hit of this share of the hero's health is shown at full size, whoever takes it: beside a boss's, every hit is small.
    /// </summary>
    const float HeavyHit = .3f;
    const float LeastSize = .5f, FullSize = .85f, CriticalGrowth = 1.25f;

    /// <summary>Numbers that follow each other closely take turns on these ways, and so stay apart.</summary>
    static readonly Vector2[] Lanes = [new(100, .8f), new(-100, .8f), new(0, 1.5f), new(170, 0), new(-170, 0)];

    readonly Counter valueText = new Counter(Texts.LargeHit).Sized(700, 140);
    Vector2 start, lane;
    float age, size;

    /// <param name="turn">Counts the hits on this bar.</param>
    public void Initialize(CharacterHit hit, SpellEffect.EffectType effectType, float gaugeWidth, int turn)
    {
        bool heals = effectType == SpellEffect.EffectType.Heal;
        var victim = hit.toCharacter;
        valueText.Set($"{(heals ? "+" : "")}{hit.hitValue}{(hit.isCritical ? "!" : "")}");
        valueText.Tint = ColorOf(hit, heals);

        lane = Lanes[turn % Lanes.Length];
        float endOfHealth = ((float)victim.health / victim.maxHealth - .5f) * gaugeWidth;
        start = new(endOfHealth / 2 + lane.X / 2 + (Random.Shared.NextSingle() * 2 - 1) * Scatter, Lift);
        size = float.Lerp(LeastSize, FullSize, MathF.Min(1, hit.hitValue / (HeavyHit * (Hero ?? victim).maxHealth)))
            * (hit.isCritical ? CriticalGrowth : 1);
        (age, Node.Active) = (0, true);
        Node.SiblingIndex = int.MaxValue;
    }

    protected override void OnCreate() => rectTransform.Sized(0, 0).Add(valueText);

    protected override void LateStep()
    {
        float t = (age += Time.Delta) / Life, flown = Ease.OutCubic.Apply(t);
        rectTransform.AnchoredPosition = start + new Vector2(lane.X / 2, Rise * lane.Y) * flown;
        rectTransform.Scale = new(size * float.Lerp(1.7f, 1, Ease.OutBack.Apply(t / PopShare)));
        rectTransform.Opacity = Math.Clamp((1 - t) / FadeShare, 0, 1);
        if (t >= 1) Node.Active = false;
    }

    static Color ColorOf(CharacterHit hit, bool heals) =>
        heals ? hit.shieldAfterHit > hit.shieldBeforeHit ? Theme.Mana.Light : Theme.Good
        : hit.toCharacter.IsTeamHero ? Theme.Bad
        : hit.isCritical ? Theme.Sun : Color.White;
}
