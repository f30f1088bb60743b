using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Sketches;
using static BV.Gameplay.SpellEffect;

namespace Brimvale.Raid;

// Arrivals, blows, statuses and deaths.
public sealed partial class RaidSounds
{
    /// <summary>Nobody cries out at less than this share of their health, nor twice within so many seconds.</summary>
    const float Scratch = 0.02f, CryPause = 2.2f;
    const float LowHealth = 0.25f, ArrivalGap = 0.45f;

    readonly Queue<Character> arriving = new();
    readonly Dictionary<Character, float> lastCry = [];
    // The simulation announces a status again at each hit of its spell.
    readonly Dictionary<ActiveSpell, int> effectsHeard = [];
    float nextArrival;

    void ListenToCharacters(CoreEventHolder events)
    {
        this.Listen(events.characterInitialized, OnCharacterInitialized);
        this.Listen(events.characterTakesDamage, OnCharacterTakesDamage);
        this.Listen(events.characterTakesActiveSpell, OnCharacterTakesActiveSpell);
        this.Listen(events.characterLosesActiveSpell, lost => effectsHeard.Remove(lost.activeSpell));
        this.Listen(events.characterTakesTaunt, taunt => Play(FightSounds.Taunt, taunt.targetCharacter, taunt.caster));
        this.ListenToDeaths(OnCharacterDied, revived: character => Play(FightSounds.Revived, character));
        this.Listen(events.combatPhaseEnded, ForgetMonsters);
    }

    void OnCharacterInitialized(Character character)
    {
        if (!character.IsTeamHero) arriving.Enqueue(character);
    }

    /// <summary>One after the other: all at once they would be a single noise.</summary>
    void AnnounceNextArrival()
    {
        if (!IsFighting || Time.Now < nextArrival || !arriving.TryDequeue(out var monster)) return;
        nextArrival = Time.Now + ArrivalGap;
        if (!monster.HasLeftTheRaid && !monster.isDead) Speak(MonsterVoiceOf(monster)?.Arrival, monster, Hero);
    }

    void OnCharacterTakesDamage(CharacterHit hit)
    {
        var victim = hit.toCharacter;
        var attacker = hit.fromCharacter;
        if (hit.shieldBeforeHit > hit.shieldAfterHit)
            Play(hit.shieldAfterHit > 0 ? FightSounds.ShieldHolds : FightSounds.ShieldBreaks, victim, attacker);
        if (hit.isCritical && attacker == Hero) Play(FightSounds.Critical, victim, attacker);
        if (hit.healthAfterHit <= 0) return;

        var low = LowHealth * victim.maxHealth;
        if (victim == Hero && hit.healthBeforeHit > low && hit.healthAfterHit <= low) desk.Play(FightSounds.LowHealth);
        if (hit.healthBeforeHit - hit.healthAfterHit < Scratch * victim.maxHealth) return;
        if (lastCry.TryGetValue(victim, out var last) && Time.Now - last < CryPause) return;
        lastCry[victim] = Time.Now;
        Speak(HeroVoiceOf(victim)?.Hurt ?? MonsterVoiceOf(victim)?.Hurt, victim, attacker);
    }

    void OnCharacterTakesActiveSpell(CharacterActiveSpell taken)
    {
        if (!IsFighting) return;
        var effects = taken.activeSpell.temporaryEffects;
        for (var i = effectsHeard.GetValueOrDefault(taken.activeSpell); i < effects.Count; i++) Play(SoundOf(effects[i]), taken.character);
        effectsHeard[taken.activeSpell] = effects.Count;
    }

    static SoundPlan? SoundOf(TemporaryEffect effect) => effect switch
    {
        { state: StateList.DamageImmune } => FightSounds.Immune,
        // As a buff, any other state is what it protects against.
        { effectType: EffectType.Buff, state: not StateList.None } => null,
        { state: StateList.Stun } => FightSounds.Stun,
        { state: StateList.Root } => FightSounds.Root,
        { state: StateList.Fear } => FightSounds.Fear,
        { state: StateList.Silence } => FightSounds.Silenced,
        { effectType: EffectType.Debuff, statistic: StatisticList.MoveSpeed } => FightSounds.Slow,
        { effectType: EffectType.Debuff } => FightSounds.Debuff,
        { effectType: EffectType.Buff } => FightSounds.Buff,
        _ => null,
    };

    void OnCharacterDied(Character character)
    {
        Speak(HeroVoiceOf(character)?.Death ?? MonsterVoiceOf(character)?.Death, character, Hero);
        if (character != Hero) return;
        var knell = audio.CueOf(FightSounds.YouFell);
        knell.overrideSnapshot = true;
        knell.snapshot = audio.Mixers.Stunned;
        GameAudio.Play(FightSounds.YouFell);
    }

    void ForgetMonsters()
    {
        lastCry.Clear();
        effectsHeard.Clear();
    }

    /// <summary>An elite has the voice of its kind, deeper by its size.</summary>
    void Speak(SoundPlan? plan, Character speaker, Character? other) =>
        Play(plan, speaker, other)?.Pitch /= MathF.Sqrt(LookOf(speaker)?.Scale ?? 1);
}
