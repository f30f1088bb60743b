namespace HUD;

/// <summary>
/// The life of one character. Its node is the gauge's place; whoever builds it may add indicators, a number and rows for effects.
/// </summary>
public partial class UI_FrameLifeBar : HudWidget
{
    public const float LowHealthThreshold = 0.35f;
    const float SlideDuration = 0.4f, DelayBeforeHitLerp = 0.5f, ShakeDuration = 0.25f, ShakeStrength = 7, HealBump = 8, DeadOpacity = 0.5f;

    protected readonly Gauge gauge = new();
    LifeSlide slide = new(SlideDuration);
    int maxHP;
    bool isLow, showsFull;

    public Character? myCharacter { get; private set; }

    /// <summary>They pulse while life is low.</summary>
    public RectNode[] LowLifeIndicators { get; init; } = [];

    /// <summary>Shows the health in figures.</summary>
    public Counter? HealthText { get; init; }
    public bool ShowsMaximum { get; init; }

    protected virtual Ramp HealthColor(bool low) => low || myCharacter!.IsTeamEnemy ? Theme.Wound : Theme.Life;

    public bool IsPlayerLifeBar() => myCharacter is not null && myCharacter == Hero;

    public virtual void Initialize(Character character)
    {
        myCharacter = character;
        maxHP = character.maxHealth;
        showsFull = false;
        slide.JumpTo(character.health, character.shield);
        SetHealthColor(IsLow);
        FillGauge();
    }

    /// <summary>From now on the gauge is full, whatever the character's health.</summary>
    public void SetToMaxHP()
    {
        showsFull = true;
        slide.JumpTo(maxHP = myCharacter!.maxHealth, 0);
    }

    public virtual void SetAsDead(bool dead) => rectTransform.FadeTo(dead ? DeadOpacity : 1, 0.2f);

    public void FillGauge()
    {
        if (myCharacter is not { } character) return;
        // A resurrection, or a shield that runs out, comes without a hit.
        if (!showsFull && (character.health != slide.TargetHealth || character.shield != slide.TargetShield))
            slide.Begin(character.health, character.shield);
        maxHP = character.maxHealth;
        slide.ShowOn(gauge, maxHP);
        if (ShowsMaximum) HealthText?.Set($"{slide.TargetHealth:N0} / {maxHP:N0}");
        else HealthText?.Set($"{slide.TargetHealth:N0}");
        if (IsLow != isLow) SetHealthColor(IsLow);
    }

    /// <summary>The dead are past warning.</summary>
    bool IsLow => slide.TargetHealth > 0 && slide.TargetHealth < LowHealthThreshold * maxHP;

    protected override void OnCreate()
    {
        rectTransform.Add(gauge);
        if (HealthText is not null) gauge.Add(HealthText);
        foreach (var indicator in LowLifeIndicators) indicator.Opacity = 0;
    }

    protected override void OnEnable()
    {
        this.Listen(Events.characterTakesDamage, hit => { if (hit.toCharacter == myCharacter) OnCharacterTakesDamage(hit); });
        this.Listen(Events.characterTakesHeal, hit => { if (hit.toCharacter == myCharacter) OnCharacterTakesHeal(hit); });
        this.Listen(Events.characterDied, character => { if (character == myCharacter) SetAsDead(true); });
        this.Listen(Events.characterResurected, character => { if (character == myCharacter) SetAsDead(false); });
        if (EffectRows is not null) this.Listen(Events.characterTakesActiveSpell, OnCharacterTakesEffect);
    }

    protected override void LateStep()
    {
        slide.Step(Time.Delta);
        FillGauge();
    }

    protected virtual void OnCharacterTakesDamage(CharacterHit hit)
    {
        if (ConcernsPlayer(hit)) gauge.Shake(ShakeDuration, ShakeStrength, vibrato: 20);
        slide.Begin(hit.toCharacter.health, hit.toCharacter.shield, DelayBeforeHitLerp);
    }

    protected virtual void OnCharacterTakesHeal(CharacterHit hit)
    {
        if (ConcernsPlayer(hit)) gauge.Punch(new(0, HealBump), ShakeDuration, elasticity: 0);
        slide.Begin(hit.toCharacter.health, hit.toCharacter.shield);
    }

    protected static bool ConcernsPlayer(CharacterHit hit) => hit.toCharacter == Hero || hit.fromCharacter == Hero;

    void SetHealthColor(bool low)
    {
        isLow = low;
        gauge.Health.Picture = Frames.Bar(HealthColor(low));
        foreach (var indicator in LowLifeIndicators)
        {
            if (low) indicator.FadeTo(1, 1).Eased(Ease.InOutSine).Looped(LoopKind.YoYo);
            else indicator.FadeTo(0, 0.5f);
        }
    }
}
