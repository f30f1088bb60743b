using BV.UI;
using KYR.Online;

namespace BV;

/// <summary>
/// The conductor of the raid's scene: it starts the simulation once the first arena stands, gives every character a view,
/// changes arenas behind a black screen, and leads through the podium and the result back to the menus.
/// </summary>
public sealed partial class GameSchedulerView : Singleton<GameSchedulerView>
{
    ICombatCamera? combatCamera;
    bool returning;

    public required RaidStage Stage { get; init; }

    /// <summary>Shown while the player's hero is dead.</summary>
    public required DeadPanel deadPanel { get; init; }

    BVAPI api => field ??= SingletonBVAPI.API;
    GameScheduler World => api.gameScheduler;
    bool IsEndless => World.RaidInstance?.GetRaidInstanceTypeName() != ARaidInstance.FixedRaidInstanceTypeName;

    public ICombatCamera? GetCombatCamera() => combatCamera;
    public void SetCombatCamera(ICombatCamera combatCamera) => this.combatCamera = combatCamera;

    protected override void OnEnable()
    {
        Time.TargetFrameRate = api.gameParameters.inRaidTargetFrameRate;
        Input.MultiTouch = true;
        var events = api.Events;
        this.Listen(events.raidSceneViewReady, OnRaidSceneViewReady);
        this.Listen(events.heroesCreated, () => Node.Attach<Player>());
        this.Listen(events.gameInitialization, () => deadPanel.Show(false));
        this.Listen(events.raidStarted, OnRaidStarted);
        this.Listen(events.onClientDisconnected, OnDisconnectedFromServer);
        this.Listen(events.raidFinished, Stage.podium.DisplayPodium);
        this.Listen(events.podiumDisplayed, OnPodiumDisplayed);
        this.Listen(events.raidFailed, OnRaidFailed);
        this.Listen(events.endGame, OnEndGame);
        this.Listen(events.raidFinished, UnfinishedRaid.End);
        this.Listen(events.raidFailed, UnfinishedRaid.End);
        this.Listen(events.characterInitialized, OnCharacterInitialized);
        this.Listen(events.characterDied, UpdateDeadPanel);
        this.Listen(events.characterResurected, UpdateDeadPanel);
        this.Listen(events.combatPhaseEnded, StartNextArenaLoading);
        this.Listen(events.moveOutOfCombatPhaseStarted, OnMoveOutOfCombatPhaseStarted);
        this.Listen(events.moveOutOfCombatPhaseEnded, OnMoveOutOfCombatPhaseEnded);
        this.Listen(events.preparationPhaseStarted, OnPreparationPhaseStarted);
    }

    /// <summary>It counts on the friends, so it goes with the last of them.</summary>
    void UpdateDeadPanel() => deadPanel.Show(
        Array.Exists(World.Heroes, hero => hero is { isPlayer: true, isDead: true }) && Array.Exists(World.Heroes, hero => !hero.isDead));

    void OnCharacterInitialized(Character character)
    {
        CharacterTemplates.Show(character, Node);
        if (OnlineServicesInterface.Exists && character.GetDrovikID() is { Length: > 0 } player
            && character.characterID != World.playerCharacterID && !character.IsInCurrentUserFriendList())
            StartRoutine(AskWhetherHeTakesRequests(player, character));
    }

    /// <summary>By the end of the raid the game knows which strangers may be asked to become friends.</summary>
    static IEnumerator AskWhetherHeTakesRequests(string player, Character character)
    {
        var friends = OnlineServicesInterface.Instance.Friends;
        yield return friends.GetAcceptInviteFlagCoroutine(player);
        if (character.Allocated)
            character.SetExtraDataValue(Character.ExtraDataAllowsFriendRequestsKey, friends.GetCachedAcceptInviteFlag(player) ? 1 : 0);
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
            if (OnlineConnectionState.HasLastWord)
            {
                // The raid's world is cleared: behind the watchdog's panel it would fall apart.
                LoadingScreen.Instance?.ShowInstantly(true);
                yield break;
            }
            UnfinishedRaid.Leave(GameplayClient.Instance?.Trouble);
            OnlineHooks.SoftReloadMetaGame();
        }
    }

    void GiveUp(RaidTrouble trouble, Exception? cause = null)
    {
        GameplayClient.Instance?.Abandon(trouble, cause);
        if (!returning) api.Events.endGame.Invoke();
    }
}
