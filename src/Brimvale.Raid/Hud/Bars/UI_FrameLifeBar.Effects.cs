namespace HUD;

public partial class UI_FrameLifeBar
{
    /// <summary>Null: the bar shows no effects.</summary>
    public EffectRows? EffectRows { get; init; }

    internal List<UI_SpellEffect> currentSpellEffects { get; } = [];

    public UI_SpellEffect? EffectAlreadyExists(SpellEffectType effect) => currentSpellEffects.Find(icon => icon.Effect == effect);

    void OnCharacterTakesEffect(CharacterActiveSpell taken)
    {
        if (taken.character != myCharacter) return;
        foreach (var effect in taken.activeSpell.temporaryEffects) ShowEffect(effect.spellEffectType, effect.durationInMS);
        foreach (var effect in taken.activeSpell.overTimeEffects)
            ShowEffect(new(effect.GetEffectType(), effect.GetStatistic(), effect.GetState()), effect.SafeGetEffectDuration());
    }

    void ShowEffect(SpellEffectType effect, int milliseconds)
    {
        bool harmful = effect.effectType.Hurts();
        if (UI_BuffParameters.GetPrefabForSpellEffect(!harmful, effect) is not { } picture) return;
        if (EffectAlreadyExists(effect) is not { } icon)
        {
            var (buffs, debuffs, side) = EffectRows!;
            icon = (harmful ? debuffs : buffs).Add(new RectNode("Effect").Sized(side, side)).Attach(new UI_SpellEffect(picture, harmful));
            currentSpellEffects.Add(icon);
        }
        icon.Initialize(this, milliseconds / 1000f, effect);
    }
}

/// <summary>The layouts that take the icons of helpful and of harmful effects; they may be the same.</summary>
public sealed record EffectRows(RectNode Buffs, RectNode Debuffs, float IconSide);

/// <summary>Has what floats over the fight keep off a row of effects that reaches out of the panel.</summary>
sealed class EffectsRoom : HudWidget
{
    readonly Floater floater = new(FloaterRank.Fixed);

    protected override void OnCreate() => Node.Attach(floater);

    protected override void LateStep() => floater.Footprint = Node.Children is [RectNode first, ..] && rectTransform.ParentRect!.Opacity > 0
        ? Rect.Between(first.ScreenRect.Min / UI_MainCanvas.scaleFactor,
            ((RectNode)Node.Children[^1]).ScreenRect.Max / UI_MainCanvas.scaleFactor)
        : default;
}
