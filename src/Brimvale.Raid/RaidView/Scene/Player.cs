namespace BV;

/// <summary>The person at this device: the way to the local hero, and to the target that the player means.</summary>
public sealed partial class Player : Singleton<Player>
{
    readonly List<Character> clickedCharactersInFrame = [];
    Routine? evaluation;
    /// <summary>The last character asked for, while the simulation has not yet confirmed every request.</summary>
    Character? clickedCharacter;
    int clicksSinceLastChange;

    /// <summary>The latest, which may be dated ahead.</summary>
    CharacterTarget lastWish;
    int lastWishAtOnce;
    bool targetIsOutdated;

    public BVAPI api => field ??= SingletonBVAPI.API;

    public PlayerCast Cast { get; } = new();

    /// <summary>null: this device has no hero.</summary>
    public Character? myCharacter => api.gameScheduler is var scheduler && (uint)scheduler.playerCharacterID < scheduler.Heroes.Length
        ? scheduler.Heroes[scheduler.playerCharacterID]
        : null;

    public CharacterBehaviour? myCharacterBehaviour => CharacterBehaviour.FindCharacterBehaviourFromCharacter(myCharacter);
    public Vector3 myCharacterBehaviourPosition => myCharacterBehaviour?.Place.Position ?? Vector3.Zero;

    /// <summary>A tapped character is the target at once, though the simulation learns of it only some ticks later.</summary>
    public Character? currentTarget => clickedCharacter ? clickedCharacter : myCharacter?.currentTarget;
    public CharacterBehaviour? currentTargetBehaviour { get; set; }

    public Vector3 currentTargetPosition => currentTarget && currentTargetBehaviour.Exists()
        ? currentTargetBehaviour.Place.Position
        : myCharacterBehaviourPosition + (myCharacterBehaviour?.Place.Forward ?? Vector3.Zero);

    /// <summary>
    /// Of the characters tapped during a cast the simulation takes one in each tick after it. The hero need not turn to all but the last.
    /// </summary>
    public bool HasPassingTarget =>
        targetIsOutdated && api.gameScheduler.CurrentTick <= lastWish.tick + api.gameParameters.standardActionTickDelay;

    bool InCombat => api.gameScheduler.phase == GameScheduler.Phase.Combat;

    /// <summary>Of the characters tapped together, the one nearest to the camera is asked for a frame later.</summary>
    public void PlayerClickedOnCharacter(Character character)
    {
        if (!InCombat) return;
        clickedCharactersInFrame.Add(character);
        this.StopAndStartCoroutine(ref evaluation, EvaluateTaps());
    }

    /// <summary>A change of the hero's target that no tap is waiting to overrule, as when the AI plays the hero.</summary>
    public bool IsNewTarget(CharacterTarget change) => change.character == myCharacter && !clickedCharacter;

    /// <summary>It fulfils an earlier tap while a later one is still on its way.</summary>
    public bool IsOutdated(CharacterTarget change) => clickedCharacter && clickedCharacter != change.targetCharacter;

    public bool IsAbleToCastCombatSpell(int spellIndex) =>
        myCharacter is { Allocated: true } hero && hero.IsAbleToCastCombatSpell(spellIndex, currentTarget);

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.Attach(Cast);
    }

    protected override void OnEnable()
    {
        clicksSinceLastChange = 0;
        this.Listen(api.Events.playerWantsToChangeTarget, OnPlayerWantsToChangeTarget);
        this.Listen(api.Events.characterChangedTarget, OnCharacterChangedTarget);
        this.Listen(api.Events.playerCastChanged, OnPlayerCastChanged);
        this.Listen(api.Events.characterDied, ForgetTheDead);
    }

    protected override void OnDisable() => api.gameScheduler.playerCharacterID = GameScheduler.NoPlayer;

    static float DistanceFromCamera(Character character) =>
        CharacterBehaviour.FindCharacterBehaviourFromCharacter(character) is { } view && GameCamera.Instance is { } camera
            ? Vector3.Distance(camera.GetPosition(), view.Place.Position)
            : float.MaxValue;

    IEnumerator EvaluateTaps()
    {
        yield return null;
        var chosen = clickedCharactersInFrame.Where(character => !character.isDead).MinBy(DistanceFromCamera);
        clickedCharactersInFrame.Clear();
        if (InCombat && chosen is not null && myCharacter is { } hero) Aim(hero, chosen);
    }

    void Aim(Character hero, Character target)
    {
        int now = api.gameScheduler.CurrentTick;
        // A change that waits for the end of a cast still comes when that cast was refused or interrupted.
        // The new target must not wait for it, and must be named again after it.
        // Of two changes in the same tick the simulation would keep the earlier wish.
        if (!Cast.IsUnderWay && lastWish.tick > now)
        {
            lastWishAtOnce = Math.Max(now, lastWishAtOnce + 1);
            api.Events.playerWantsToChangeTarget.Invoke(new(hero, target, lastWishAtOnce));
        }

        // The hero would turn away from the one at whom he is casting, so the change is timed to take effect on that spell's last tick.
        int soonest = Math.Max(now, lastWish.tick + 1);
        lastWish = new(hero, target, Math.Max(soonest, Cast.castingSpellEndTick - api.gameParameters.standardActionTickDelay));
        api.Events.playerWantsToChangeTarget.Invoke(lastWish);
    }

    /// <summary>A cast that ends before its time lets the target be changed that was named meanwhile.</summary>
    void OnPlayerCastChanged()
    {
        if (Cast.IsUnderWay || !InCombat || lastWish.tick <= api.gameScheduler.CurrentTick) return;
        if (myCharacter is { isDead: false } hero && hero == lastWish.character && lastWish.targetCharacter is { isDead: false } target)
            Aim(hero, target);
    }

    void OnPlayerWantsToChangeTarget(CharacterTarget target)
    {
        clickedCharacter = target.targetCharacter;
        currentTargetBehaviour = CharacterBehaviour.FindCharacterBehaviourFromCharacter(clickedCharacter);
        clicksSinceLastChange++;
    }

    /// <summary>Who falls before the tap on him takes effect is nobody's target: the hero fights on, and the controls follow him.</summary>
    void ForgetTheDead(Character character)
    {
        if (character != clickedCharacter || myCharacter is not { } hero) return;
        clickedCharacter = null;
        clicksSinceLastChange = 0;
        currentTargetBehaviour = CharacterBehaviour.FindCharacterBehaviourFromCharacter(hero.currentTarget);
        api.Events.playerTargetAutoChanged.Invoke(new(hero, hero.currentTarget));
    }

    /// <summary>Every change of the hero's target counts as a confirmation, also one that the simulation made by itself.</summary>
    void OnCharacterChangedTarget(CharacterTarget target)
    {
        if (target.character != myCharacter) return;
        targetIsOutdated = IsOutdated(target);
        currentTargetBehaviour = CharacterBehaviour.FindCharacterBehaviourFromCharacter(target.targetCharacter);
        clicksSinceLastChange = Math.Max(0, clicksSinceLastChange - 1);
        if (clicksSinceLastChange == 0) clickedCharacter = null;
    }
}
