namespace HUD;

/// <summary>An unseen rectangle over a body that turns a tap into the wish to aim at it. Of several, the nearest wins.</summary>
public sealed class TouchHitBoxCharacter : HudWidget
{
    /// <summary>A little more than the units that a metre covers one metre from the fight's camera: fingers are blunt.</summary>
    public const float Side = 2530;

    CharacterBehaviour? myCharacterBehaviour;
    bool buttonTouched;

    public Character? myCharacter { get; private set; }

    public void Initialize(Character character)
    {
        myCharacter = character;
        myCharacterBehaviour = CharacterBehaviour.FindCharacterBehaviourFromCharacter(character);
    }

    public void UpdateCharacterScreenPosition()
    {
        if (!myCharacterBehaviour.Exists())
        {
            EngineLog.Error("TouchHitBoxCharacter has no CharacterBehaviour.");
            return;
        }
        var middle = myCharacterBehaviour.Place.Position + Vector3.UnitY * myCharacter!.Height.ToEngineWorld() / 2;
        if (UI_MainCanvas.Project(middle) is not { } point) return;
        rectTransform.AnchoredPosition = point.AsVector2();

        // What lies behind the camera is projected too, mirrored, and must not be hit.
        float distance = Vector3.Distance(UI_MainCanvas.SceneCamera!.Place.Position, middle);
        var scale = Vector2.Max(myCharacterBehaviour.UITargetBounds.AsVector2() / distance, new(Widgets.TouchSize / Side));
        rectTransform.Scale = point.Z > 0 ? scale : Vector2.Zero;
    }

    protected override void OnEnable()
    {
        buttonTouched = false;
        this.Listen(Events.firstFingerTouchedEarly, OnFirstFingerTouched);
        this.Listen(Events.firstFingerReleased, OnFirstFingerReleased);
        this.Listen(Events.characterDied, character => { if (character == myCharacter) Node.Destroy(); });
        this.Listen(Events.raidFailed, () => { if (myCharacter is not { IsTeamHero: true }) Node.Destroy(); });
    }

    protected override void LateStep() => UpdateCharacterScreenPosition();

    bool FingerIsInside => InputManager.Instance!.FirstFingerIsInside(rectTransform);
    bool IsTapped => buttonTouched && FingerIsInside;

    /// <summary>Nothing of the body is there, but perhaps one sees somebody behind it.</summary>
    bool FingerIsInCorner => rectTransform.ToLocal(Input.Pointer).Length() > rectTransform.Size.X / 2;

    void OnFirstFingerTouched()
    {
        // A marker, or any other control over the character, keeps its tap; one that misses a spell is not meant for a friend who
        // happens to stand behind the buttons, nor any for one who has made way and is hardly seen.
        buttonTouched = FingerIsInside && UiSystem.Current.NodeAt(Input.Pointer) is null
            && myCharacterBehaviour is not { Body.Solidity: < 1 }
            && UI_PlayerPanel.LeavesFree(InputManager.Instance!.firstFingerPosition);
        if (buttonTouched) InputManager.Instance!.CaptureFirstFinger();
    }

    void OnFirstFingerReleased()
    {
        if (!IsTapped) return;
        if (FingerIsInCorner && Find.All<TouchHitBoxCharacter>().Exists(static box => box.IsTapped && !box.FingerIsInCorner)) return;
        Player.Instance!.PlayerClickedOnCharacter(myCharacter!);
    }
}

/// <summary>Gives a hit box to everybody whom the hero can use a spell on.</summary>
public sealed class TouchHitBoxManager : HudWidget
{
    public void ReCreateAllTouchBoxes()
    {
        ClearAllTouchBoxes();
        AddTargets(Scheduler.CharacterList.Where(character => !character.isPlayer && !character.isDead));
    }

    public void AddCharacterHitbox(Character character) =>
        rectTransform.Add(new RectNode("Hit box") { Scale = default }
            .Centered(Point.BottomLeft, 0, 0, TouchHitBoxCharacter.Side, TouchHitBoxCharacter.Side))
            .Attach<TouchHitBoxCharacter>().Initialize(character);

    public void ClearAllTouchBoxes() => Node.DestroyChildren();

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, () => AddTargets(Scheduler.Heroes));
        this.Listen(Events.characterResurected, character => AddTargets([character]));
        this.Listen(Events.combatPhaseStarted, phase => AddTargets(phase.GetCombatArea().characters));
        ClearAllTouchBoxes();
    }

    protected override void OnDisable() => ClearAllTouchBoxes();

    void AddTargets(IEnumerable<Character> characters)
    {
        foreach (var character in characters)
            if (Hero?.CanAttackCharacter(character) == true) AddCharacterHitbox(character);
    }
}
