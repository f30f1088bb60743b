using static BV.Gameplay.SpellEffect;

namespace HUD;

/// <summary>The icon of one effect on a character. Its ring drains over the effect's time, and then it goes.</summary>
public sealed class UI_SpellEffect(Picture icon, bool harmful) : HudWidget
{
    const float PopScale = 1.2f, PopDuration = 0.25f;

    readonly Image fillImage = new(HudPictures.Ring) { FillMode = FillMode.RadialBack, Tint = (harmful ? Theme.Danger : Theme.Go).Base };
    UI_FrameLifeBar? lifeBar;
    Countdown countdown;

    public SpellEffectType Effect { get; private set; }

    /// <summary>Also when the same effect is applied anew.</summary>
    public void Initialize(UI_FrameLifeBar owner, float duration, SpellEffectType effect)
    {
        lifeBar = owner;
        Effect = effect;
        countdown = new(ViewTime, duration);
        rectTransform.Scale = new(PopScale);
        rectTransform.ScaleTo(1, PopDuration);
    }

    public void Disable()
    {
        lifeBar?.currentSpellEffects.Remove(this);
        lifeBar = null;
        rectTransform.ScaleTo(PopScale, PopDuration);
        rectTransform.FadeTo(0, PopDuration).Then(Node.Destroy);
    }

    protected override void OnCreate() =>
        rectTransform.With(
            new Image(HudPictures.Token(Theme.Ward)), fillImage.Fill(2),
            new Image(icon).Fill(rectTransform.SizeDelta.X * 0.1f));

    protected override void Step()
    {
        if (lifeBar is null) return;
        fillImage.FillAmount = countdown.ShareLeft(ViewTime);
        if (fillImage.FillAmount == 0) Disable();
    }
}

/// <summary>Which effects have an icon.</summary>
public static class UI_BuffParameters
{
    static readonly Dictionary<SpellEffectType, string> Buffs = new()
    {
        [SpellEffectType.HotHealth] = "effect-mend",
        [SpellEffectType.BuffPower] = "sword",
        [SpellEffectType.BuffArmor] = "armor",
        [SpellEffectType.BuffShield] = "shield",
        [SpellEffectType.BuffDamageImmune] = "effect-immune",
        [new(EffectType.Buff, StatisticList.MoveSpeed)] = "effect-haste",
    };

    static readonly Dictionary<SpellEffectType, string> Debuffs = new()
    {
        [SpellEffectType.DotHealth] = "effect-burn",
        [SpellEffectType.DebuffStun] = "effect-stun",
        [SpellEffectType.DebuffRoot] = "effect-root",
        [SpellEffectType.DebuffFear] = "effect-fear",
        [SpellEffectType.DebuffMoveSpeed] = "effect-slow",
        [SpellEffectType.DebuffAutoAttackSpeed] = "clock",
        [SpellEffectType.DebuffDamageSensitivity] = "effect-weak",
        [new(EffectType.Debuff, state: StateList.Silence)] = "effect-silence",
    };

    /// <summary>What its icon is made of; null: it has none.</summary>
    public static Picture? GetPrefabForSpellEffect(bool isPositive, SpellEffectType effect) =>
        (isPositive ? Buffs : Debuffs).TryGetValue(effect, out string? name) ? Icons.Get(name) : null;
}
