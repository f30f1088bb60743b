using Brimvale.Art.Effects;
using Brimvale.Engine.Particles;
using static BV.Gameplay.SpellEffect;

namespace BV;

// What stays on a character: one effect for each kind of status, and what a spell shows of itself while it is active.
public sealed partial class VFXManager
{
    public Effect buffVFX = CommonEffects.Buff, debuffVFX = CommonEffects.Debuff, stunVFX = CommonEffects.Stun,
        rootVFX = CommonEffects.Root;
    public Effect slowVFX = CommonEffects.Slow, fearVFX = CommonEffects.Fear, provokeVFX = CommonEffects.Provoke;
    public Effect damageImmuneVFX = CommonEffects.DamageImmune;

    readonly List<CharacterVFX> characterVFXList = [];

    public CharacterVFX? GetCharacterVFX(Character character)
    {
        foreach (var record in characterVFXList)
            if (record.character == character) return record;
        return null;
    }

    protected override void Step()
    {
        foreach (var record in characterVFXList) record.ShowWhatHasNoEvent();
    }

    void OnCharacterInitialized(Character character)
    {
        characterVFXList.RemoveAll(static record => record.character.HasLeftTheRaid);
        if (GetCharacterVFX(character) is null) characterVFXList.Add(new(character));
        if (character.IsTeamEnemy) Fitted(CommonEffects.Spawn, character).Play(character.worldGamePosition.ToEngineWorld());
    }

    /// <summary>The heroes go to the podium without what is left of their potions.</summary>
    void OnRaidFinished()
    {
        foreach (var record in characterVFXList) record.ClearAllVFX();
        characterVFXList.Clear();
    }

    void OnCharacterTakesActiveSpell(CharacterActiveSpell taken)
    {
        if (!raidStarted || GetCharacterVFX(taken.character) is not { HasFallen: false } record) return;
        foreach (var effect in taken.activeSpell.temporaryEffects)
            switch (effect)
            {
                case { state: StateList.DamageImmune }: record.ApplyDamageImmuneVFX(effect, damageImmuneVFX); break;
                case { effectType: EffectType.Buff }: record.ApplyBuffVFX(effect, buffVFX); break;
                case { effectType: not EffectType.Debuff }: break;
                case { state: StateList.Stun }: record.ApplyStunVFX(effect, stunVFX); break;
                case { state: StateList.Root }: record.ApplyRootVFX(effect, rootVFX); break;
                case { statistic: StatisticList.MoveSpeed }: record.ApplySlowVFX(effect, slowVFX); break;
                case { state: StateList.Fear }: record.ApplyFearVFX(effect, fearVFX); break;
                default: record.ApplyDebuffVFX(effect, debuffVFX); break;
            }
        if (taken.activeSpell.spell is { } spell && GetSpellVFXScriptable(spell.spellID) is { } look)
            record.Linger(taken.activeSpell, look);
    }

    void OnCharacterLosesActiveSpell(CharacterActiveSpell lost)
    {
        if (!raidStarted || GetCharacterVFX(lost.character) is not { } record) return;
        foreach (var effect in lost.activeSpell.temporaryEffects)
            switch (effect)
            {
                case { state: StateList.Stun }: record.ClearStunVFX(); break;
                case { state: StateList.Root }: record.ClearRootVFX(); break;
                case { state: StateList.DamageImmune }: record.ClearDamageImmuneVFX(); break;
                case { effectType: EffectType.Debuff, statistic: StatisticList.MoveSpeed }: record.ClearSlowVFX(); break;
                case { state: StateList.Fear }: record.ClearFearVFX(); break;
                case { effectType: EffectType.Buff }: record.ClearBuffVFX(); break;
                case { effectType: EffectType.Debuff }: record.ClearDebuffVFX(); break;
            }
        record.StopLingering(lost.activeSpell);
    }

    void OnCharacterTakesTaunt(CharacterTauntData taunt)
    {
        if (GetCharacterVFX(taunt.targetCharacter) is { HasFallen: false } record) record.ApplyProvokeVFX(taunt, provokeVFX);
    }
}
