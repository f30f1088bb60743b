namespace HUD;

/// <summary>The life bar over a character's head. That of an unhurt monster shows only while the monster is aimed at.</summary>
public sealed partial class UI_WorldLifeBar : UI_FrameLifeBar
{
    const float NotFocusAlpha = 0.92f, FadeSpeed = 8, FocusDuration = 0.2f, ArrowBob = 7;

    BarSeat? seat;

    public bool isFocus { get; private set; }

    /// <summary>Over the fight, red bars are the monsters' alone.</summary>
    protected override Ramp HealthColor(bool low) => low && myCharacter!.IsTeamHero ? Theme.Experience : base.HealthColor(low);

    public override void Initialize(Character character)
    {
        base.Initialize(character);
        seat = new((Canvas)Node, character);
        worldLifeBarFriend?.Initiatlize(character);
        ShowFocusOpacity();
        SetLevel();
        SetPosition();
    }

    public bool IsMyCharacterHurts() => myCharacter!.health != myCharacter.maxHealth;

    public void SetLevel() => levelNumberText?.Set(myCharacter!.characterLevel + 1);

    public void SetName()
    {
        characterNameText.Text = UI_Leavers.Mark(myCharacter.GetColoredDisplayName(), myCharacter);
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

    public void SetCanvasSortingOrder(int order) => seat?.SetCanvasSortingOrder(order);

    public void SetPosition() => seat?.Follow(
        rectTransform.Opacity > 0 && gauge.Opacity > 0 ? Footprint() : default, isLead: isFocus || IsPlayerLifeBar());

    /// <summary>Only the gauge goes with the dead: the number of the last blow still has to rise. The resurrected get a new bar.</summary>
    public override void SetAsDead(bool dead)
    {
        if (!dead) return;
        gauge.FadeTo(0, 0.5f).After(0.3f);
        SetFocus(false);
        ShowFocusOpacity();
    }

    public void InstantiateHitFeedback(CharacterHit hit, SpellEffect.EffectType effectType)
    {
        // The first number of a fresh foe must not fade in with his bar.
        if (seat!.InSight && !myCharacter!.IsTeamHero) rectTransform.Opacity = 1;
        RisingNumber.Of<UI_HitFeedback>(rectTransform).Initialize(hit, effectType, rectTransform.Rect with
        {
            Min = rectTransform.Rect.Min + seat.NumbersStart,
        });
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.combatPhaseEnded, () => SetFocus(false));
        this.Listen(Events.podiumDisplayed, () => { if (myCharacter is { IsTeamHero: true }) ShowNameForPodium(); });
    }

    protected override void LateStep()
    {
        base.LateStep();
        if (seat is null) return;
        SetLifeBarTransparency(seat);
        SetPosition();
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

    void ShowFocusOpacity()
    {
        gauge.Inside.Opacity = isFocus || IsPlayerLifeBar() ? 1 : NotFocusAlpha;
        // The target's effects are on its plate.
        EffectRows?.Debuffs.FadeTo(isFocus || myCharacter!.isDead ? 0 : 1, FocusDuration);
    }

    void SetLifeBarTransparency(BarSeat seat)
    {
        bool tells = IsMyCharacterHurts() || myCharacter!.IsTeamHero || isFocus || seat.HasMarkers;
        // The last blow's number is still to be seen.
        bool isWanted = myCharacter!.isDead || BossFall.Current is not { EndsTheFight: true };
        bool shown = (IsPlayerLifeBar() || (seat.InSight && tells)) && isWanted;

        // Behind the camera a point is mirrored, so there the bar goes at once.
        if (!shown && !seat.InFront) rectTransform.Opacity = 0;
        else rectTransform.Opacity = Math.Clamp(rectTransform.Opacity + (shown ? FadeSpeed : -FadeSpeed) * Time.RealDelta, 0, 1);
    }
}
