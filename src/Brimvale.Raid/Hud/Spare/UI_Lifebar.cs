using BV.UI;

namespace HUD.Spare;

/// <summary>A life bar with a name, a level, and notches that tell how much health it stands for.</summary>
public class UI_Lifebar : UI_FrameLifeBar
{
    public const int GaugeStepLow = 100, GaugeStepHigh = 500, GaugeStepHighStartRate = 2;
    const float UnfocusedAlpha = 0.35f, BadgeSide = 52;

    /// <summary>Closer than this, notches would only darken the gauge.</summary>
    const int MostSeparators = 20;

    protected readonly Label characterName = new Label("", Texts.Label).Centered(Point.Top, 0, 22, 400, 40);
    protected readonly Image levelBackground = new Image().Centered(Point.Left, -BadgeSide / 3, 0, BadgeSide, BadgeSide);
    readonly RectNode separatorsGroup = new("Separators");
    readonly Image frameGlowImage = new(HudPictures.Alarm) { Tint = Color.Clear };
    readonly Counter characterLevel = new Counter(Texts.Number).Fill(3);
    bool isDangerous;

    public Character.Team lifebarTeam { get; private set; }
    public bool isFocus { get; private set; } = true;

    public override void Initialize(Character character)
    {
        lifebarTeam = character.team;
        base.Initialize(character);
        Node.Name = character.DisplayName + " Lifebar";
        string name = RichText.Neutralise(character.DisplayName);
        characterName.Text = character.ExtraDataContainsKey(Character.ExtraDataLegendKey)
            ? $"<color=#{UIColorSets.Instance!.userNameLegendaryColor.ToHex()}>{name}</color>"
            : name;
        characterLevel.Set(character.displayedCharacterLevel + 1);
        SetXpIcon();
        SetSeparators();
        isDangerous = false;
        SetFocus(IsPlayerLifeBar());
    }

    /// <summary>One for every hundred, and a larger one for every five hundred; with much health only those.</summary>
    public void SetSeparators()
    {
        DestroySeparators();
        int maxPV = myCharacter!.maxHealth, step = maxPV > GaugeStepHigh * GaugeStepHighStartRate ? GaugeStepHigh : GaugeStepLow;
        if (maxPV / step > MostSeparators) return;
        for (int health = step; health < maxPV; health += step)
        {
            float share = (float)health / maxPV, bottom = health % GaugeStepHigh == 0 ? 0 : 0.5f;
            separatorsGroup.Add(new Image(Picture.Solid)
            {
                Tint = Theme.Ink.WithAlpha(0.6f), AnchorMin = new(share, bottom), AnchorMax = new(share, 1), SizeDelta = new(3, 0),
            });
        }
    }

    public void DestroySeparators() => separatorsGroup.DestroyChildren();

    public virtual void SetFocus(bool focus)
    {
        isFocus = focus;
        SetLifebarTransparency();
    }

    /// <summary>Numbers and icons stay bright.</summary>
    public virtual void SetLifebarTransparency()
    {
        if (!myCharacter!.isDead) gauge.Opacity = isFocus ? 1 : UnfocusedAlpha;
    }

    public UIColorSets.LifebarColors GetColorSet()
    {
        var sets = UIColorSets.Instance!;
        return lifebarTeam == Character.Team.Hero ? sets.playerLifebarColors : myCharacter switch
        {
            { isBoss: true } => sets.bossLifebarColors,
            { isElite: true } => sets.eliteLifeBarColors,
            _ => sets.enemyLifebarColors,
        };
    }

    /// <summary>A hero's badge is the crest of the career.</summary>
    public void SetXpIcon() => levelBackground.Picture = lifebarTeam == Character.Team.Hero
        ? HudPictures.Crest(HudTheme.ColorOf(myCharacter))
        : HudPictures.Token(HudTheme.ColorOf(myCharacter));

    public void SetDangerous(bool dangerous) => isDangerous = dangerous;

    public void SetDangerousColor()
    {
        var colors = GetColorSet();
        characterName.Tint = isDangerous ? colors.dangerousNameColor : Color.White;
        frameGlowImage.Tint = isDangerous ? colors.dangerousGlowColor : Color.Clear;
    }

    /// <summary>Whoever made the bar takes it away; until then the number of the last blow still has to rise.</summary>
    public override void SetAsDead(bool dead)
    {
        if (dead) gauge.FadeTo(0, 0.5f).After(0.3f);
    }

    protected override Ramp HealthColor(bool low) => GetColorSet().Gauge;

    protected override void OnCreate()
    {
        base.OnCreate();
        gauge.Inside.Add(separatorsGroup);
        gauge.With(frameGlowImage, levelBackground.With(characterLevel), characterName);
        frameGlowImage.SiblingIndex = 0;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.characterChangedTarget, change => { if (change.character == Hero) Follow(change); });
        this.Listen(Events.playerWantsToChangeTarget, Follow);
        this.Listen(Events.playerTargetAutoChanged, Follow);
    }

    void Follow(CharacterTarget change) => SetFocus(IsPlayerLifeBar() || myCharacter == change.targetCharacter);
}
