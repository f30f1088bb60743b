/*
 * Shows a portrait frame for each fighter and lays one selector over the frame of the current
 * target. The start of a combat phase throws the old frames away, builds new ones and slides the
 * panel in; the end slides it out. Target events lead to TargetCharacterFrame, which ignores them
 * until the opening slide has set panelOpened. The end of that slide therefore asks for the
 * current target again through ToggleEnableSelector. Between travels, LateStep keeps the selector
 * on its portrait.
 */
namespace HUD;

/// <summary>Who takes part in the running fight and who is aimed at, with the hero's spells. It slides in for each fight.</summary>
public sealed partial class UI_PlayerPanel : HudWidget
{
    const float OpeningDuration = 0.5f, SelectorTravel = 0.5f, RowWidth = 1040;

    /// <summary>The selector is painted at one size, and scaled to lie this far outside of a portrait.</summary>
    const float SelectorSide = 144, SelectorReach = 30;

    static readonly Vector2 StartPos = new(0, -70), EndPos = Vector2.Zero;

    /// <summary>
    /// allFrames serves lookups by character: it holds what the two side lists hold, and
    /// playerEntityFrame, which is in neither of them.
    /// </summary>
    readonly List<UI_EntityFrame> alliesFrames = [], enemiesFrames = [], allFrames = [];
    UI_EntityFrame? selectedFrame;
    Tween? selectorMove;

    public event Action? OnPanelOpening;

    /// <summary>The opening slide is complete.</summary>
    public bool panelOpened { get; private set; }

    public void OpenClosePanel(bool open)
    {
        // Read once here, so the callback at the slide's end goes by the state at the call, even
        // if the tutorial ends in between.
        bool guided = InOnBoarding;
        selector.Active = false;
        rectTransform.Interactable = open;
        // Jumps to the slide's first position, so an opening covers the full 70 units wherever the
        // last slide stopped.
        panelRect.AnchoredPosition = open ? StartPos : EndPos;
        rectTransform.FadeTo(open ? 1 : 0, OpeningDuration);
        // Listeners hear this before the slide runs, while panelOpened still has its old value.
        if (open) OnPanelOpening?.Invoke();
        panelRect.SlideTo(open ? EndPos : StartPos, OpeningDuration).Eased(open ? Ease.OutCubic : Ease.InQuad).Then(() =>
        {
            // Changes only when the slide is over, so during a closing slide new targets are still
            // followed.
            panelOpened = open;
            if (!guided) ToggleEnableSelector(true);
        });
    }

    public void ForceOpenClose(bool open)
    {
        // Running tweens would go on writing opacity and position over the values set below. This
        // path has no slide, raises no OnPanelOpening and leaves the selector alone.
        rectTransform.KillTweens();
        panelRect.KillTweens();
        panelRect.AnchoredPosition = open ? EndPos : StartPos;
        rectTransform.Opacity = open ? 1 : 0;
        rectTransform.Interactable = panelOpened = open;
    }

    public void SetClickable(bool clickable) => rectTransform.Touchable = clickable;

    /// <summary>
    /// Allies are switched off frame by frame, and the player's own frame only loses its input.
    /// Enemies go as a whole group, together with their target plates.
    /// </summary>
    public void ToggleEnableEntityFrame(bool allies, bool active)
    {
        foreach (var frame in allies ? alliesFrames : enemiesFrames)
        {
            frame.rectTransform.Interactable = active;
            if (allies) frame.Node.Active = active;
        }
        if (allies) playerEntityFrame.rectTransform.Interactable = active;
        else enemyEntityGroup.Active = targetPlates.Active = active;
    }

    public void ToggleEnableSelector(bool active)
    {
        selector.Active = active;
        // The selector may have missed target changes while the panel was closed, so it catches up
        // with the current target without travelling.
        TargetCharacterFrame(Player.Instance?.currentTarget, instantMove: true);
    }

    /// <summary>
    /// A null character, or one without a frame, clears the selection; PutSelector then finds no
    /// selected frame and leaves the selector transparent.
    /// </summary>
    public void TargetCharacterFrame(Character? character, bool instantMove)
    {
        if (!panelOpened) return;
        var frame = allFrames.Find(frame => character is not null && frame.myCharacter == character);
        // Several events can report the same target. Without this return each of them would
        // restart the travel.
        if (frame == selectedFrame) return;
        if (selectedFrame.Exists()) selectedFrame.Select(false);
        selectedFrame = frame;
        if (frame is null) return;

        frame.Select(true);
        // Start values come from where the selector is now, so a new target in mid-travel causes
        // no jump. The end is not captured: PutSelector reads the portrait afresh at each step.
        var from = selector.Position;
        var fromScale = selector.Scale;
        selectorMove = Tween.Run(selector, nameof(selector), instantMove ? 0 : SelectorTravel, t => PutSelector(from, fromScale, t))
            .Eased(Ease.OutCubic);
    }

    public void CleanAllFrames()
    {
        // playerEntityFrame is used again in the next fight and must not enter it selected.
        if (selectedFrame.Exists()) selectedFrame.Select(false);
        selectedFrame = null;
        allyEntityGroup.DestroyChildren();
        enemyEntityGroup.DestroyChildren();
        targetPlates.DestroyChildren();
        alliesFrames.Clear();
        enemiesFrames.Clear();
        allFrames.Clear();
    }

    /// <summary>
    /// The side decides group and list, but the kind of frame also depends on isBoss: a boss on the
    /// heroes' side gets a monster frame inside the ally group.
    /// </summary>
    public void InitEntityFrame(Character character)
    {
        RectNode group = character.IsTeamHero ? allyEntityGroup : enemyEntityGroup;
        var frame = character is { IsTeamHero: true, isBoss: false }
            ? FrameTemplates.Ally(group)
            : FrameTemplates.Monster(group, targetPlates, character);
        frame.Initialize(character);

        // Who fell in the last wave may still lie there when the next begins.
        if (character.isDead) frame.SetAsDead(true);
        (character.IsTeamHero ? alliesFrames : enemiesFrames).Add(frame);
        allFrames.Add(frame);
    }

    public void InitAllyFrames()
    {
        foreach (var hero in Scheduler.Heroes)
        {
            if (!hero.isPlayer)
            {
                InitEntityFrame(hero);
                continue;
            }
            // The player's hero reuses a standing frame. CleanAllFrames has dropped it from
            // allFrames, so it must be added again for each fight.
            playerEntityFrame.Initialize(hero);
            allFrames.Add(playerEntityFrame);
        }
    }

    /// <summary>Null while there is none.</summary>
    public RectNode? FrameOf(Character character) => allFrames.Find(frame => frame.myCharacter == character)?.rectTransform;

    public RectNode? SpellButton(int slot) => deck.Get<UI_SpellDeck>()!.ButtonOf(slot);

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, Clear);
        this.Listen(Events.combatPhaseStarted, OnCombatPhaseStarted);
        // A panel that is already transparent, as after Clear, has nothing to slide out.
        this.Listen(Events.combatPhaseEnded, () => { if (rectTransform.Opacity > 0) OpenClosePanel(false); });
        this.Listen(Events.playerChangedRoleInRaid, Clear);
        // The selector follows the wish itself and does not wait for the simulation to act on it.
        this.Listen(Events.playerWantsToChangeTarget, wish => TargetCharacterFrame(wish.targetCharacter, instantMove: false));
        this.Listen(Events.playerTargetAutoChanged, change => TargetCharacterFrame(change.targetCharacter, instantMove: false));
        this.Listen(Events.characterChangedTarget, OnCharacterChangedTarget);
    }

    protected override void LateStep()
    {
        // A closed panel must not keep touches from the scene or from the potions.
        panelRect.Touchable = rectTransform.Interactable;
        // Repeated in each late step because the portrait can move with the sliding panel. At
        // progress 1 the start values drop out of every formula, so defaults will do.
        if (selectorMove is not { IsRunning: true }) PutSelector(default, default, 1);
    }

    void Clear()
    {
        CleanAllFrames();
        rectTransform.KillTweens();
        rectTransform.Opacity = 0;
        rectTransform.Interactable = false;
    }

    void OnCombatPhaseStarted(ICombatPhase phase)
    {
        CleanAllFrames();
        foreach (var character in phase.GetCombatArea().characters) InitEntityFrame(character);
        InitAllyFrames();
        float crowd = enemiesFrames.Sum(frame => frame.rectTransform.SizeDelta.X + enemyEntityGroup.Spacing);
        // Shrinks the row only when it is too wide: a crowd of 1300 gives 1040 / 1300 = 0.8, while
        // one of 520 gives 1040 / 1040 = 1.
        enemyEntityGroup.Scale = new(RowWidth / MathF.Max(RowWidth, crowd));
        if (!InOnBoarding)
        {
            OpenClosePanel(true);
            return;
        }
        EngineLog.Info("UI_PlayerPanel.OnCombatPhaseStarted. Currently in OnBoarding, closing UI_PlayerPanel...");
        // In the tutorial the frames exist but the panel is not opened here, and the enemy side
        // stays switched off.
        ToggleEnableEntityFrame(allies: false, active: false);
    }

    void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (Player.Instance?.IsNewTarget(change) == true) TargetCharacterFrame(change.targetCharacter, instantMove: false);
    }

    /// <summary>On the way to the selected portrait, which may itself be moving.</summary>
    void PutSelector(Vector2 from, Vector2 fromScale, float progress)
    {
        // Transparent unless a selected frame is found, so the early return below also hides the
        // selector.
        selector.Opacity = 0;
        if (!selectedFrame.Exists()) return;
        var portrait = selectedFrame.selectorPosition.ScreenRect;
        // On its way from row to row it would hang over the fight.
        bool changesRow = MathF.Abs(from.Y - portrait.Center.Y) > portrait.Height;
        // With a portrait 100 high, a start 20 away in height counts as the same row and the
        // selector glides. A start 300 away counts as another row: it jumps to the new portrait at
        // once and fades in there.
        selector.Opacity = selectedFrame.rectTransform.Opacity * (changesRow ? progress : 1);
        selector.Position = changesRow ? portrait.Center : Vector2.Lerp(from, portrait.Center, progress);
        // The reach is added to the width as a whole: a portrait 114 units wide gives (114 + 30) /
        // 144 = 1, one of 186 gives 1.5.
        selector.Scale = Vector2.Lerp(fromScale, new((portrait.Width / UiScale.Factor + SelectorReach) / SelectorSide), progress);
    }
}
