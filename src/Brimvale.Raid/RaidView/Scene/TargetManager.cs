using Brimvale.Engine.Animation;

namespace BV;

/// <summary>Keeps one marker under the hero's target and one under the hero.</summary>
public sealed class TargetManager(SceneNode targetIndicator, SceneNode playerIndicator) : KYRMono
{
    /// <summary>The trigger with which a marker's animator snaps it onto a new target.</summary>
    public const string Enable = "enable";
    const float TargetLift = 0.15f, PlayerLift = 0.074f;

    /// <summary>Read when the component is enabled.</summary>
    public bool displayTargetIndicator = true, displayPlayerIndicator = true;

    public SceneNode? currentTarget { get; private set; }

    public void OnPlayerChangedTarget(Character? target)
    {
        var view = CharacterBehaviour.FindCharacterBehaviourFromCharacter(target);
        targetIndicator.Active = view is not null;
        if (view is null) return;
        targetIndicator.Get<Animator>()?.SetTrigger(Enable);
        currentTarget = view.Place;
    }

    public void SetPlayerIndicator()
    {
        if (Player.Instance?.myCharacterBehaviour is not { } hero) return;
        hero.Node.Add(playerIndicator).LocalPosition = Vector3.UnitY * PlayerLift;
        playerIndicator.Active = true;
    }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.gameInitialization, OnGameInitialization);
        this.Listen(events.podiumDisplayed, () => playerIndicator.Active = false);
        if (!displayTargetIndicator) return;
        this.Listen(events.combatPhaseEnded, () => targetIndicator.Active = false);
        this.Listen(events.playerChangedRoleInRaid, OnPlayerChangedRole);
        this.Listen(events.playerWantsToChangeTarget, named => OnPlayerChangedTarget(named.targetCharacter));
        this.Listen(events.playerTargetAutoChanged, named => OnPlayerChangedTarget(named.targetCharacter));
        this.Listen(events.characterChangedTarget, OnCharacterChangedTarget);
    }

    protected override void LateStep()
    {
        if (currentTarget.Exists()) targetIndicator.Position = currentTarget.Position + Vector3.UnitY * TargetLift;
    }

    void OnGameInitialization()
    {
        targetIndicator.Active = false;
        if (displayPlayerIndicator) SetPlayerIndicator();
    }

    void OnPlayerChangedRole()
    {
        OnPlayerChangedTarget(Player.Instance?.myCharacter?.currentTarget);
        SetPlayerIndicator();
    }

    void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (Player.Instance is { } player && change.character == player.myCharacter && !player.IsOutdated(change))
            OnPlayerChangedTarget(change.targetCharacter);
    }
}
