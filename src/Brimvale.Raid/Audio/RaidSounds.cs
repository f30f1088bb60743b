using Brimvale.Art.Sounds;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Raid;

/// <summary>Makes heard what the simulation does. Like the effects it only listens, and never changes the fight.</summary>
public sealed partial class RaidSounds(GameAudio audio, MixDesk desk) : Component
{
    /// <summary>How far away all is that the player's hero neither does nor suffers.</summary>
    const float Aside = 0.5f;
    const float StrideSeconds = 0.29f;

    bool marching;
    float nextStride;

    static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    static bool IsFighting => World.phase == GameScheduler.Phase.Combat;
    static Character? Hero => Player.Exists ? Player.Instance!.myCharacter : null;

    /// <summary>Adds all that is heard of a raid to the current scene.</summary>
    public static void Build()
    {
        if (GameAudio.Instance is not { } audio) return;
        var node = new Node(nameof(RaidSounds));
        node.Attach(new RaidSounds(audio, node.Attach(new MixDesk(audio))));
        node.Attach(new RaidMusic(audio.Soundtrack, MusicManager.Instance!));
    }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        ListenToCharacters(events);
        ListenToSpells(events);
        this.Listen(events.preparationPhaseStarted, OnPreparationPhaseStarted);
        this.Listen(events.characterReadyInPreparation, hero => Play(MenuSounds.Ready, hero));
        this.Listen(events.travelInWorldPhaseStarted, () => marching = true);
        this.Listen(events.travelInWorldPhaseEnded, () => marching = false);
        this.Listen(events.moveOutOfCombatPhaseStarted, () => marching = true);
        this.Listen(events.moveOutOfCombatPhaseEnded, () => marching = false);
        this.Listen(events.teleportCharactersPhaseStarted, () => desk.Play(FightSounds.Beam));
        this.Listen(events.combatPhaseStarted, OnCombatPhaseStarted);
        this.Listen(events.allEnemiesDied, () => desk.Play(FightSounds.WaveCleared));
        this.Listen(events.playerWantsToChangeTarget, () => GameAudio.Play(MenuSounds.Target));
        this.Listen(events.podiumDisplayed, OnPodiumDisplayed);
    }

    protected override void Step()
    {
        ReleaseDueCasts();
        BeginDueSwings();
        AnnounceNextArrival();
        if (!marching || Time.Now < nextStride) return;
        nextStride = Time.Now + StrideSeconds;
        desk.Play(audio.Soundtrack.Land switch
        {
            Element.Frost => FightSounds.SnowStep,
            Element.Ember => FightSounds.StoneStep,
            _ => FightSounds.GrassStep,
        });
    }

    void OnPreparationPhaseStarted()
    {
        if (World.RaidInstance?.GetUpcomingCombatArea()?.IsBossCombatArea() == true) desk.Play(FightSounds.BossAhead);
    }

    void OnCombatPhaseStarted()
    {
        desk.Play(FightSounds.Go);
        nextArrival = Time.Now + ArrivalGap;
    }

    void OnPodiumDisplayed()
    {
        marching = false;
        desk.Play(FightSounds.Confetti);
        if (Hero is { } hero) desk.Play(HeroVoiceOf(hero)?.Cheer);
    }

    /// <summary>From where the character is on the screen; at full level if it, or the other one involved, is the player's hero.</summary>
    Voice? Play(SoundPlan? plan, Character at, Character? other = null) =>
        desk.Play(plan, PanOf(at), Hero is { } hero && (at == hero || other == hero) ? 0 : Aside);

    static float PanOf(Character character)
    {
        if (!GameCamera.Exists) return 0;
        var pan = 2 * GameCamera.Instance!.WorldToScreenPoint(character.worldGamePosition.ToEngineWorld()).X / Screen.Size.X - 1;
        return float.IsFinite(pan) ? pan : 0;
    }

    static HeroVoice? HeroVoiceOf(Character character) => !character.IsTeamHero ? null
        : SoundShelf.Hero(character.characterRole, woman: World.teamMates[character.characterID].characterBodyCusto?.IsMale() == false);

    static MonsterLook? LookOf(Character character) => character.IsTeamHero ? null : Authored.LookOfMonster(character.behaviourID);

    static MonsterVoice? MonsterVoiceOf(Character character) => LookOf(character) is { } look ? SoundShelf.Monster(look.Figure) : null;
}
