namespace HUD;

/// <summary>The life bar over a character's head. That of an unhurt monster shows only while the monster is aimed at.</summary>
public sealed partial class UI_WorldLifeBar : UI_FrameLifeBar
{
    const float NotFocusAlpha = .92f, FadeSpeed = 8, FocusDuration = .2f, ArrowBob = 7, EdgeMargin = 16, HeadRoom = 140;

    readonly List<UI_HitFeedback> feedbacks = [];
    CharacterBehaviour? view;
    bool isReadyForPreparation, inFront = true, inWindow = true;
    int hitCount;

    public bool isFocus { get; private set; }

    public override void Initialize(Character character)
    {
        base.Initialize(character);
        view = CharacterBehaviour.FindCharacterBehaviourFromCharacter(character);
        worldFrameQTE.Initialize(character);
        worldLifeBarFriend?.Initiatlize(character);
        ShowFocusOpacity();
        SetLevel();
        SetPosition();
    }

    public Character? GetCharacter() => myCharacter;

    public bool IsMyCharacterHurts() => myCharacter!.health != myCharacter.maxHealth;

    public void SetLevel() => levelNumberText?.Set(myCharacter!.characterLevel + 1);

    public void SetName()
    {
        characterNameText.Text = myCharacter.GetColoredDisplayName();
        ToggleShowName(true);
    }

    public void ToggleShowName(bool active) => characterNameText.Active = active;

    public void ShowNameForPodium()
    {
        SetName();
        if (myCharacter!.isDead) SetToMaxHP();
        worldLifeBarFriend?.DisplayCanAddFriend();
    }

    public void SetFocus(bool focus)
    {
        if (focus == isFocus) return;
        isFocus = focus;
        focusMark.ScaleTo(focus ? 1 : 0, FocusDuration).Eased(focus ? Ease.OutBack : Ease.InQuad);
        rectTransform.ResizeTo(rectTransform.SizeDelta with { X = focus ? focusWidth : normalWidth }, FocusDuration);
        ShowFocusOpacity();
    }

    public void SetCanvasSortingOrder(int order)
    {
        const int MarkersAbove = 200;
        ((Canvas)Node).Order = order;
        ((Canvas)worldFrameQTE.Node).Order = order + MarkersAbove;
    }

    public void SetReadyInPreparation(bool ready)
    {
        if (ready == isReadyForPreparation || InOnBoarding) return;
        isReadyForPreparation = ready;
        preparationPhaseReadyIcon.ScaleTo(ready ? 1 : 0, .3f).Eased(ready ? Ease.OutBack : Ease.InBack);
    }

    public void SetPosition()
    {
        if (!view.Exists()) return;
        var head = view.Place.Position + view.UIWorldLifeBarOffset + Vector3.UnitY * myCharacter!.Height.ToEngineWorld();
        if (UI_MainCanvas.Project(head) is not { } point) return;
        var window = UI_MainCanvas.screenSize;
        (inFront, inWindow) = (point.Z > 0, point.X > 0 && point.X < window.X);

        // No bar is cut by the window's edge, and that of a giant does not slip under the target's plate.
        float side = rectTransform.SizeDelta.X / 2 + EdgeMargin, plate = window.Y - UI_PlayerPanel.TopHeight(WindowShape.IsWide);
        float height = MathF.Min(point.Y, plate - HeadRoom);
        rectTransform.AnchoredPosition = new(Math.Clamp(point.X, side, window.X - side), height);

        // Numbers that have no room to rise start from the body instead.
        hitNumbers.AnchoredPosition = new(0, 2 * MathF.Min(0, plate - UI_HitFeedback.Reach - height));
    }

    /// <summary>Only the gauge goes with the dead: the number of the last blow still has to rise. The resurrected get a new bar.</summary>
    public override void SetAsDead(bool dead)
    {
        if (!dead) return;
        gauge.FadeTo(0, .5f).After(.3f);
        EffectRows?.Debuffs.FadeTo(0, .2f);
        SetFocus(false);
    }

    public void InstantiateHitFeedback(CharacterHit hit, SpellEffect.EffectType effectType)
    {
        var feedback = feedbacks.Find(static idle => !idle.Node.Active);
        if (feedback == null) feedbacks.Add(feedback = hitNumbers.Add(new RectNode("Hit")).Attach<UI_HitFeedback>());
        feedback.Initialize(hit, effectType, rectTransform.Size.X, hitCount++);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.combatPhaseEnded, () => SetFocus(false));
        this.Listen(Events.characterReadyInPreparation, OnReady);
        this.Listen(Events.playerWantsToBeReadyInPreparation, OnReady);
        this.Listen(Events.preparationPhaseEnded, () => SetReadyInPreparation(false));
        this.Listen(Events.podiumDisplayed, () => { if (myCharacter is { IsTeamHero: true }) ShowNameForPodium(); });
    }

    protected override void LateStep()
    {
        base.LateStep();
        if (myCharacter == null) return;
        SetPosition();
        SetLifeBarTransparency();
        focusArrow.AnchoredPosition = new(0, ArrowBob * MathF.Abs(MathF.Sin(Time.Now * 4)));
    }

    protected override void OnCharacterTakesDamage(CharacterHit hit)
    {
        base.OnCharacterTakesDamage(hit);
        if (ConcernsPlayer(hit)) InstantiateHitFeedback(hit, SpellEffect.EffectType.Damage);
    }

    protected override void OnCharacterTakesHeal(CharacterHit hit)
    {
        base.OnCharacterTakesHeal(hit);
        if (ConcernsPlayer(hit)) InstantiateHitFeedback(hit, SpellEffect.EffectType.Heal);
    }

    void ShowFocusOpacity() => gauge.Inside.Opacity = isFocus || IsPlayerLifeBar() ? 1 : NotFocusAlpha;

    void SetLifeBarTransparency()
    {
        // Monsters that have won lose their views while they live.
        bool inSight = view.Exists() && inFront && inWindow;
        bool shown = IsPlayerLifeBar() || (inSight && (IsMyCharacterHurts() || myCharacter!.IsTeamHero || isFocus));

        // Behind the camera a point is mirrored, so there the bar goes at once.
        if (!shown && !inFront) rectTransform.Opacity = 0;
        else rectTransform.Opacity = Math.Clamp(rectTransform.Opacity + (shown ? FadeSpeed : -FadeSpeed) * Time.RealDelta, 0, 1);
    }

    void OnReady(Character character)
    {
        if (character == myCharacter && IsPreparing) SetReadyInPreparation(true);
    }
}
