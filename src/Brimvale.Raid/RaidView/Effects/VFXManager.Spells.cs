using static BV.SpellVFXScriptable;

namespace BV;

// Casts, projectiles, areas and taps: each is handed to its spell's look.
public sealed partial class VFXManager
{
    public SpellVFXScriptable[] knightSpellVFXScriptables = SpellLooks.Knight, wizardSpellVFXScriptables = SpellLooks.Wizard;
    public SpellVFXScriptable[] cookSpellVFXScriptables = SpellLooks.Cook, enemiesSpellVFXScriptables = SpellLooks.Enemies;
    public SpellVFXScriptable wizardAutoAttackProjectileVFX = SpellLooks.WizardAttack, cookAutoAttackProjectileVFX = SpellLooks.CookAttack;

    readonly List<CharacterSpellCastVFX> characterSpellCastVFX = [];
    readonly Dictionary<AOEEntity, List<VFXHandle>> areas = [];
    readonly List<QTEParams> markers = [];

    /// <summary>A hero's spell is sought among its own career's alone.</summary>
    public SpellVFXScriptable? GetSpellVFXScriptable(Character? character, int spellID) => !character ? GetSpellVFXScriptable(spellID)
        : Among((CareerType)character!.characterRole switch
        {
            CareerType.Knight => knightSpellVFXScriptables,
            CareerType.Wizard => wizardSpellVFXScriptables,
            CareerType.Cook => cookSpellVFXScriptables,
            _ => enemiesSpellVFXScriptables,
        }, spellID);

    public SpellVFXScriptable? GetSpellVFXScriptable(int spellID) => Among(enemiesSpellVFXScriptables, spellID)
        ?? Among(knightSpellVFXScriptables, spellID) ?? Among(wizardSpellVFXScriptables, spellID)
        ?? Among(cookSpellVFXScriptables, spellID);

    static SpellVFXScriptable? Among(SpellVFXScriptable[] looks, int spellID)
    {
        foreach (var look in looks)
            if (look.spellScriptable?.spellID == spellID) return look;
        return null;
    }

    static void Cancel(List<VFXHandle> effects)
    {
        foreach (var handle in effects) handle.Effect?.CastCancel();
    }

    void OnCharacterStartsSpellSequence(ISpellSequenceParams cast)
    {
        var caster = cast.GetCaster();
        var spellID = cast.GetSpellData().GetSpellID();
        if (GetSpellVFXScriptable(caster, spellID) is { } look)
            characterSpellCastVFX.Add(new(caster, spellID, [.. look.PlaySpellCastVFX(cast), .. look.PlaySpellNormalizedTimeVFX(cast)]));
    }

    // A character casts one spell at a time; its deck may have changed since it began.
    void OnFinishedCastingSpell(SpellCast cast) => EndCastOf(caster => caster.IsOwnerOfCharacterDeck(cast.deck));

    void EndCastOf(Predicate<Character> whom)
    {
        int index = characterSpellCastVFX.FindIndex(record => whom(record.character));
        if (index < 0) return;
        Cancel(characterSpellCastVFX[index].vfxList);
        characterSpellCastVFX.RemoveAt(index);
    }

    void OnCharacterSendsProjectileAttack(CharacterProjectileAttack attack)
    {
        if (attack.originSpell is { } spell) LookOf(attack, spell)?.PlaySpellProjectileVFX(attack);
        else if (attack.caster.characterRole == (int)CareerType.Wizard) wizardAutoAttackProjectileVFX.PlaySpellProjectileVFX(attack);
        else if (attack.caster.characterRole == (int)CareerType.Cook) cookAutoAttackProjectileVFX.PlaySpellProjectileVFX(attack);
        else ViewOf(attack.caster)?.SendAutoAttackProjectile(attack);
    }

    void OnProjectileAttackHits(CharacterProjectileAttack attack)
    {
        if (attack.originSpell is { } spell) LookOf(attack, spell)?.PlaySpellHitVFX(attack);
    }

    SpellVFXScriptable? LookOf(CharacterProjectileAttack attack, Spell spell) => GetSpellVFXScriptable(attack.caster, spell.spellID);

    void OnAOECreated(AOEEntity aoe) => GetSpellVFXScriptable(aoe.GetOriginSpell().GetSpellID())?.PlayAOEVFX(aoe, areas[aoe] = []);

    void EndEffectsOf(AOEEntity aoe)
    {
        if (areas.Remove(aoe, out var effects)) Cancel(effects);
    }

    void OnMarkerTapped(QTEInteractionParams tap)
    {
        foreach (var marker in markers)
            if (marker.QTEID == tap.QTEID
                && marker.entitiesOnWhichToSpawnQTE.Find(shown => shown.GetEntityID() == tap.entity?.GetEntityID()) is { } tapped)
                GetSpellVFXScriptable(marker.originSpell.GetSpellID())?.PlayTapVFX(marker, tapped);
    }

    /// <summary>All that one cast has started or scheduled.</summary>
    readonly record struct CharacterSpellCastVFX(Character character, int spellID, List<VFXHandle> vfxList);
}
