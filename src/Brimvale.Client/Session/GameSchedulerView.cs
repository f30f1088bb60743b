using BV.UI;

namespace BV;

/// <summary>How a raid went. An endless one is never lost: it ends with a score.</summary>
public sealed record RaidEnd(bool Defeat, int? EndlessScore);

/// <summary>
/// The conductor of the raid's scene: it starts the simulation once the first arena stands, gives every character a view,
/// changes arenas behind a black screen, and leads through the podium and the result back to the menus.
/// </summary>
public sealed partial class GameSchedulerView : Singleton<GameSchedulerView>
{
    BVAPI api = null!;
    ICombatCamera? combatCamera;
    bool returning;

    public required RaidStage Stage { get; init; }

    /// <summary>Shown while the player's hero is dead.</summary>
    public required Node deadPanel { get; init; }

    /// <summary>Shows how the raid went, and calls back when the player has seen enough.</summary>
    public required Action<RaidEnd, Action> ShowResult { get; init; }

    public required Action ReturnToMenus { get; init; }

    /// <summary>Milliseconds.</summary>
    public int delayBeforeVictoryScreen { get; init; } = 2000;
    public int delayBeforeDefeatScreen { get; init; } = 2000;

    GameScheduler World => api.gameScheduler;
    bool IsEndless => World.RaidInstance?.GetRaidInstanceTypeName() != ARaidInstance.FixedRaidInstanceTypeName;

    public ICombatCamera? GetCombatCamera() => combatCamera;
    public void SetCombatCamera(ICombatCamera combatCamera) => this.combatCamera = combatCamera;

    protected override void OnEnable()
    {
        api = SingletonBVAPI.API;
        (Time.TargetFrameRate, Input.MultiTouch) = (api.gameParameters.inRaidTargetFrameRate, true);
        var events = api.Events;
        this.Listen(events.raidSceneViewReady, OnRaidSceneViewReady);
        this.Listen(events.heroesCreated, () => Node.Attach<Player>());
        this.Listen(events.gameInitialization, () => deadPanel.Active = false);
        this.Listen(events.raidStarted, () => LoadingScreen.SafeFadeOut());
        this.Listen(events.onClientDisconnected, OnDisconnectedFromServer);
        this.Listen(events.raidFinished, Stage.podium.DisplayPodium);
        this.Listen(events.podiumDisplayed, () => StartRoutine(Conclude(defeat: false)));
        this.Listen(events.raidFailed, OnRaidFailed);
        this.Listen(events.endGame, OnEndGame);
        this.Listen(events.characterInitialized, character => CharacterTemplates.Show(character, Node));
        this.Listen(events.characterDied, character => ShowDeadPanel(character, true));
        this.Listen(events.characterResurected, character => ShowDeadPanel(character, false));
        this.Listen(events.combatPhaseEnded, StartNextArenaLoading);
        this.Listen(events.moveOutOfCombatPhaseStarted, OnMoveOutOfCombatPhaseStarted);
        this.Listen(events.moveOutOfCombatPhaseEnded, OnMoveOutOfCombatPhaseEnded);
        this.Listen(events.preparationPhaseStarted, OnPreparationPhaseStarted);
    }

    void ShowDeadPanel(Character character, bool dead)
    {
        if (character.characterID == World.playerCharacterID) deadPanel.Active = dead;
    }

    void OnRaidFailed()
    {
        if (IsEndless) Stage.podium.DisplayPodium();
        else StartRoutine(Conclude(defeat: true));
    }

    IEnumerator Conclude(bool defeat)
    {
        deadPanel.Active = false;
        yield return new WaitForMilliseconds(defeat ? delayBeforeDefeatScreen : delayBeforeVictoryScreen);
        ShowResult(new RaidEnd(defeat, IsEndless ? World.RaidInstance?.GetCurrentScore() : null), api.Events.endGame.Invoke);
    }

    // A server may hang up once the raid is decided; the player still gets to see how it went.
    void OnDisconnectedFromServer()
    {
        if (!World.RaidFinished) api.Events.endGame.Invoke();
    }

    void OnEndGame()
    {
        if (returning) return;
        returning = true;
        SingletonBVAPI.UnregisterFromAllEvents(this);
        StopAllRoutines();
        StartRoutine(Return());

        IEnumerator Return()
        {
            yield return null;
            ReturnToMenus();
        }
    }

    void GiveUp(RaidTrouble trouble, Exception? cause = null)
    {
        GameplayClient.Instance?.Abandon(trouble, cause);
        if (!returning) api.Events.endGame.Invoke();
    }
}
