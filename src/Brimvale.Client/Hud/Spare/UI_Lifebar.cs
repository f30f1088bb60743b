/*
 * Shows one character's health, shield, name and level, and follows that character through raid
 * events. Initialize binds the character and sets everything at once; afterwards damage, heals and
 * active spells start a slide, which LateStep advances and draws on the gauge. Changes of target
 * go through Follow to SetFocus, which dims bars out of focus. Subclasses change the behaviour by
 * overriding the virtual methods, some of which Initialize itself calls.
 */
namespace HUD;

/// <summary>
/// The life bar of the second layout: name, level badge and a gauge with notches that tell how much health it stands for.
/// </summary>
public class UI_Lifebar : HudWidget
{
    public const int GaugeStepLow = 100, GaugeStepHigh = 500, GaugeStepHighStartRate = 2;
    const float SlideDuration = .6f, UnfocusedAlpha = .35f;

    /// <summary>Closer than this, notches would only darken the gauge.</summary>
    const int MostSeparators = 60;

    protected readonly Gauge gauge = new();
    protected readonly Label characterName = new Label("", Texts.Label).Strip(Point.Top, 38, y: 36);
    readonly RectNode separatorsGroup = new("Separators");
    readonly Image frameGlowImage = new Image(HudPictures.Alarm) { Tint = Color.Clear };
    readonly Image levelBackground = new Image().Centered(Point.Left, -18, 0, 48, 48);
    readonly Counter characterLevel = new Counter(Texts.Small).Fill(3);
    LifeSlide slide = new(SlideDuration);
    int maxPV = 100;
    bool isDangerous;

    public Character? myCharacter { get; set; }
    public CharacterBehaviour? myCharacterBehaviour { get; set; }
    public Character.Team lifebarTeam { get; private set; }
    public bool isFocus { get; private set; } = true;
    public bool isPlayerLifebar { get; private set; }

    public virtual void Initialize(Character character)
    {
        (myCharacter, isPlayerLifebar) = (character, character.isPlayer);
        myCharacterBehaviour = CharacterBehaviour.FindCharacterBehaviourFromCharacter(character);
        Node.Name = character.DisplayName + " Lifebar";
        // The name is neutralised before the colour tag is put around it, so that markup in a name
        // isn't read as formatting while the bar's own tag still is.
        string name = RichText.Neutralise(character.DisplayName);
        characterName.Text = character.ExtraDataContainsKey(Character.ExtraDataLegendKey)
            ? $"<color=#{Theme.Gold.Base.ToHex()}>{name}</color>" : name;
        // Levels count from zero, so level 0 is shown as 1.
        characterLevel.Set(character.displayedCharacterLevel + 1);
        (maxPV, isDangerous) = (character.maxHealth, false);
        // Sets the starting values without a slide. The calls below rely on myCharacter and maxPV,
        // which are set above.
        slide.JumpTo(character.health, character.shield);
        SetLifebarType(character.team);
        SetSeparators();
        SetFocus(isPlayerLifebar);
        FillGauge();
    }

    /// <summary>
    /// The amount of the hit isn't read: Slide takes health and shield from the character, which
    /// must already be up to date when the event arrives.
    /// </summary>
    public virtual void TakeDamage(CharacterHit hit) => Slide();
    public virtual void TakeHeal(CharacterHit hit) => Slide();

    public void FillGauge() => slide.ShowOn(gauge, maxPV);

    /// <summary>One for every hundred, and a larger one for every five hundred; with much health only those.</summary>
    public void SetSeparators()
    {
        DestroySeparators();
        // Up to 1000 health the step is 100, above that 500: 1000 gives nine notches, 1200 only
        // those at 500 and 1000.
        int step = maxPV > GaugeStepHigh * GaugeStepHighStartRate ? GaugeStepHigh : GaugeStepLow;
        // The division drops the remainder, so notches vanish from 30500 health on (61 steps).
        if (maxPV / step > MostSeparators) return;
        for (int health = step; health < maxPV; health += step)
        {
            // Multiples of 500 get a notch of full height, others only the upper half. None stands
            // at maxPV itself, where the gauge ends.
            float share = (float)health / maxPV, bottom = health % GaugeStepHigh == 0 ? 0 : .5f;
            separatorsGroup.Add(new Image(Picture.Solid)
            {
                Tint = Theme.Ink.WithAlpha(.6f), AnchorMin = new(share, bottom), AnchorMax = new(share, 1), SizeDelta = new(3, 0),
            });
        }
    }

    public void DestroySeparators() => separatorsGroup.DestroyChildren();

    public virtual void SetFocus(bool focus)
    {
        isFocus = focus;
        SetLifebarTransparency();
    }

    public virtual void SetLifebarTransparency() => SetCanvasGroupAlpha(isFocus ? 1 : UnfocusedAlpha);
    public void SetCanvasGroupAlpha(float alpha) => rectTransform.Opacity = alpha;
    public float GetCanvasGroupAlpha() => rectTransform.Opacity;

    public virtual void SetLifebarType(Character.Team team)
    {
        lifebarTeam = team;
        gauge.Health.Picture = Frames.Bar(GetColorSet());
        levelBackground.Picture = HudPictures.Token(HudTheme.ColorOf(myCharacter));
    }

    /// <summary>
    /// The team is checked first, so a hero is never coloured as boss or elite. A boss that is also
    /// elite gets the boss's colour, and without a character the last case applies.
    /// </summary>
    public Ramp GetColorSet() => lifebarTeam == Character.Team.Hero ? Theme.Life : myCharacter switch
    {
        { isBoss: true } => Theme.Play,
        { isElite: true } => Theme.Rarity[3],
        _ => Theme.Wound,
    };

    public void SetDangerous(bool dangerous) => isDangerous = dangerous;

    /// <summary>
    /// Applies the flag that SetDangerous merely stores, so a change shows only after this call.
    /// </summary>
    public void SetDangerousColor() =>
        (characterName.Tint, frameGlowImage.Tint) = isDangerous ? (Theme.Bad, Theme.Danger.Base) : (Color.White, Color.Clear);

    /// <summary>
    /// Has an effect only when the bar's node is itself a Canvas.
    /// </summary>
    public void SetCanvasSortingOrder(int order) => (Node as Canvas)?.Order = order;

    protected override void OnCreate()
    {
        gauge.Inside.Add(separatorsGroup);
        rectTransform.With(frameGlowImage, gauge, levelBackground.With(characterLevel), characterName);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.characterTakesDamage, hit => { if (hit.toCharacter == myCharacter) TakeDamage(hit); });
        this.Listen(Events.characterTakesHeal, hit => { if (hit.toCharacter == myCharacter) TakeHeal(hit); });
        this.Listen(Events.characterTakesActiveSpell, taken => { if (taken.character == myCharacter) Slide(); });
        this.Listen(Events.characterChangedTarget, OnCharacterChangedTarget);
        this.Listen(Events.playerWantsToChangeTarget, PlayerWantsToChangeTarget);
        this.Listen(Events.playerTargetAutoChanged, OnPlayerTargetAutoChanged);
        this.Listen(Events.characterDied, OnCharacterDied);
    }

    protected override void LateStep()
    {
        slide.Step(Time.Delta);
        // Redrawn each time, since the slide changes only its own values and not the gauge.
        FillGauge();
    }

    protected virtual void PlayerWantsToChangeTarget(CharacterTarget target) => Follow(target);
    protected virtual void OnPlayerTargetAutoChanged(CharacterTarget target) => Follow(target);
    protected virtual void OnCharacterDied(Character character) { }

    protected virtual void OnCharacterChangedTarget(CharacterTarget target)
    {
        // Others change their targets as well, but only the player's choice may move the focus.
        if (target.character is { isPlayer: true }) Follow(target);
    }

    /// <summary>
    /// The player's own bar stays in focus whatever is targeted.
    /// </summary>
    void Follow(CharacterTarget target) => SetFocus(isPlayerLifebar || myCharacter == target.targetCharacter);

    void Slide() => slide.Begin(myCharacter!.health, myCharacter.shield);
}
