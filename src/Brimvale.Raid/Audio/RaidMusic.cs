namespace BV;

/// <summary>Which music a raid has when. Tunes change in a breather only, and muffle while the player's hero is dead.</summary>
public sealed class RaidMusic(Soundtrack soundtrack, MusicManager manager) : Component
{
    const float BlendSeconds = 0.5f;
    /// <summary>By then most of a tune has been heard, and another fight would repeat it.</summary>
    const float LeastTuneSeconds = 60;

    string? wanted;
    float since;

    static Character? Hero => Player.Instance?.myCharacter;
    static IRaidInstanceReader? Raid => SingletonBVAPI.API.gameScheduler.RaidInstance;

    /// <param name="snapshot"><see cref="GameMixers.Alive"/> or <see cref="GameMixers.Dead"/>.</param>
    public static void Apply(string snapshot)
    {
        if (AudioManager.Instance is { } audio) audio.ApplySnapshot(audio.GetMixerByName(GameMixers.MusicMixer), snapshot, BlendSeconds);
    }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.raidStarted, () => ChangeTo(Soundtrack.Raid));
        this.Listen(events.preparationPhaseStarted, OnPreparationPhaseStarted);
        this.Listen(events.combatPhaseStarted, OnCombatPhaseStarted);
        this.Listen(events.characterDied, character => { if (character == Hero) Apply(GameMixers.Dead); });
        this.Listen(events.characterResurected, character => { if (character == Hero) Apply(GameMixers.Alive); });
        this.Listen(events.raidFinished, OnRaidFinished);
        this.Listen(events.raidFailed, OnRaidFailed);
        this.Listen(events.podiumDisplayed, () => manager.Play(Soundtrack.Victory, crossFade: false));
    }

    // However the raid ends, the menus do not inherit its moods.
    protected override void OnDisable()
    {
        if (!AudioManager.Exists) return;
        Apply(GameMixers.Alive);
        AudioManager.Instance!.ResetSnapshot(BlendSeconds);
    }

    void OnPreparationPhaseStarted()
    {
        if (Raid?.GetUpcomingCombatArea()?.IsBossCombatArea() == true) ChangeTo(Soundtrack.Boss);
        else if (wanted == Soundtrack.Boss || Time.RealNow - since > LeastTuneSeconds)
        {
            soundtrack.TurnToNextTune();
            Play(Soundtrack.Raid);
        }
    }

    // A boss may come as an arena's later wave, without a breather before it.
    void OnCombatPhaseStarted(ICombatPhase fight)
    {
        if (fight.GetCombatArea().IsBossCombatArea()) ChangeTo(Soundtrack.Boss);
    }

    // A boss falls in silence. Otherwise the music lasts until the podium.
    void OnRaidFinished()
    {
        if (BossFall.Current is not null) manager.Stop(fadeOut: true);
    }

    // An endless raid is never lost: it ends on the podium.
    void OnRaidFailed()
    {
        manager.Stop(fadeOut: true);
        Apply(GameMixers.Alive);
        if (Raid?.GetRaidInstanceTypeName() == ARaidInstance.FixedRaidInstanceTypeName) manager.Play(Soundtrack.Defeat, crossFade: false);
    }

    void ChangeTo(string music)
    {
        if (wanted != music) Play(music);
    }

    void Play(string music)
    {
        wanted = music;
        since = Time.RealNow;
        manager.Play(music, crossFade: true);
    }
}
