using Brimvale.Art.Sounds;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Raid;

// Casts, what they send, and automatic attacks.
public sealed partial class RaidSounds
{
    /// <summary>Milliseconds. What travels longer was thrown, and bursts like the land that it comes from.</summary>
    const int LongestBlow = 200;
    /// <summary>Seconds by which the simulation may be ahead of the view.</summary>
    const float ClockSlack = 0.3f;
    /// <summary>Milliseconds by which a swing is heard ahead of the blow in which it ends.</summary>
    const int SwingLead = 100;

    readonly List<Cast> casts = [];
    readonly HashSet<Character> swinging = [];
    readonly Dictionary<int, SpellVoice?> markers = [];

    void ListenToSpells(CoreEventHolder events)
    {
        this.Listen(events.characterStartsSpellSequence, OnCastBegun);
        this.Listen(events.spellCasted, ended => EndCast(ended.deck, completed: true));
        this.Listen(events.spellCastCanceled, ended => EndCast(ended.deck, completed: false));
        this.Listen(events.spellCoolDownEnded, OnSpellCoolDownEnded);
        this.Listen(events.characterSendsProjectileAttack, OnAttackSent);
        this.Listen(events.projectileAttackHits, OnAttackHits);
        this.Listen(events.QTECreated, OnMarkerShown);
        this.Listen(events.QTEDestroyed, marker => markers.Remove(marker.QTEID));
        this.Listen(events.characterInteractsWithQTE, tap =>
            Play(markers.GetValueOrDefault(tap.QTEID)?.At(SpellMoment.Tap), tap.interactionCharacter));
    }

    static SpellVoice? VoiceOf(ISpellData spell) =>
        Authored.Find<NewSpellScriptable>(spell.GetSpellID()) is { } asset ? SoundShelf.Spell(asset.name) : null;

    void OnCastBegun(ISpellSequenceParams sequence)
    {
        if (VoiceOf(sequence.GetSpellData()) is not { } spell) return;
        var caster = sequence.GetCaster();
        // Whatever a monster casts concerns the player, who may be the one to stop it.
        var concerned = caster.IsTeamHero ? sequence.GetTargetCharacter() : Hero;
        var seconds = sequence.GetCastDuration() / 1000f;
        casts.Add(new(caster, concerned, spell, Play(spell.At(SpellMoment.Cast), caster, concerned), Time.Now + seconds));
        if (!caster.IsTeamHero && sequence.GetTargetCharacter() == Hero) desk.Play(FightSounds.AimedAtYou, far: Aside);
    }

    // On the same clock as the effects, which also wait out the cast time by themselves.
    void ReleaseDueCasts()
    {
        for (var i = casts.Count - 1; i >= 0; i--)
            if (Time.Now >= casts[i].Due) EndCast(i, completed: true);
    }

    // From close by, an attack is sent only when it lands.
    void BeginDueSwings()
    {
        if (!IsFighting) return;
        foreach (var character in World.EntityManager.Characters)
            if (character.delayUntilNextAutoAttack > SwingLead) swinging.Remove(character);
            else if (character.characterParameters.autoAttackTravelDuration == 0 && swinging.Add(character)) BeginAttack(character);
    }

    void BeginAttack(Character attacker) =>
        Speak(HeroVoiceOf(attacker)?.Attack ?? MonsterVoiceOf(attacker)?.Attack, attacker,
            attacker.IsTeamHero ? null : attacker.currentTarget);

    void EndCast(CharacterDeck deck, bool completed)
    {
        for (var i = casts.Count - 1; i >= 0; i--)
            if (casts[i].Caster.IsOwnerOfCharacterDeck(deck)) EndCast(i, completed);
    }

    void EndCast(int index, bool completed)
    {
        var (caster, concerned, spell, voice, due) = casts[index];
        casts.RemoveAt(index);
        // Some casts can be ended early on purpose, and are complete all the same.
        if (voice is not null && (!completed || due - Time.Now > ClockSlack)) desk.Stop(voice, spell.At(SpellMoment.Cast)!);
        if (completed) Play(spell.At(SpellMoment.Release), caster, concerned);
        else if (!caster.isDead && !caster.IsTeamHero) Play(FightSounds.Interrupted, caster, concerned);
    }

    void OnSpellCoolDownEnded(SpellInDeck spell)
    {
        if (IsFighting && Hero is { isDead: false } hero && spell.deck == hero.combatDeck) desk.Play(FightSounds.SpellReady, far: Aside);
    }

    void OnMarkerShown(QTEParams marker)
    {
        markers[marker.QTEID] = VoiceOf(marker.originSpell);
        if (Hero is { } hero && marker.charactersThatCanInteractWithQTE.Contains(hero)) desk.Play(FightSounds.MarkerShown, far: Aside);
    }

    void OnAttackSent(CharacterProjectileAttack attack)
    {
        if (attack.originSpell is { } spell) Play(VoiceOf(spell)?.At(SpellMoment.Flight), attack.caster, attack.targetCharacter);
        // After a long frame, or when a slow ends, a blow falls without warning.
        else if (attack.travelDuration > 0 || swinging.Add(attack.caster)) BeginAttack(attack.caster);
    }

    void OnAttackHits(CharacterProjectileAttack attack)
    {
        var caster = attack.caster;
        var target = attack.targetCharacter;
        if (!target) return;
        var friendly = caster.IsAlly(target);
        var thrown = !friendly && attack.travelDuration > LongestBlow ? BurstOf(LookOf(caster)?.Element) : null;
        Play(thrown, target, caster);
        if (attack.originSpell is { } spell) Play(VoiceOf(spell)?.At(friendly ? SpellMoment.Boon : SpellMoment.Impact), target, caster);
        else if (thrown is null) Play(friendly ? FightSounds.Morsel : BlowOf(caster), target, caster);
    }

    static SoundPlan BlowOf(Character attacker) =>
        HeroVoiceOf(attacker)?.Hit ?? MonsterVoiceOf(attacker)?.Hit ?? FightSounds.Blow;

    static SoundPlan? BurstOf(Element? family) => family switch
    {
        Element.Jungle => FightSounds.FruitHit,
        Element.Frost => FightSounds.SnowHit,
        Element.Ember => FightSounds.EmberHit,
        _ => null,
    };

    /// <param name="Voice">On which the cast is heard, if it is.</param>
    /// <param name="Due">When its cast time is over.</param>
    readonly record struct Cast(Character Caster, Character? Concerned, SpellVoice Spell, Voice? Voice, float Due);
}
