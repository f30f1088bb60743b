namespace HUD;

/// <summary>One character of the fight, on a button that aims at it. <see cref="FrameTemplates"/> builds the kinds.</summary>
public class UI_EntityFrame : HudWidget
{
    const float DeathDuration = 0.2f, DeathScaleFactor = 0.86f, SelectedScale = 1.1f;

    bool selected;

    public required Portrait characterIcon { get; init; }
    public required UI_FrameLifeBar lifeBar { get; init; }
    public UI_FrameManaBar? manaBar { get; init; }
    public Label? nameText { get; init; }

    /// <summary>The badge that carries the level.</summary>
    public Image? levelGroup { get; init; }
    public Counter? levelText { get; init; }
    public Image? selectorGlow { get; init; }
    public TargetPlate? targetPlate { get; init; }

    /// <summary>The selector encircles it.</summary>
    public RectNode selectorPosition => characterIcon;
    public Character? myCharacter { get; private set; }

    public virtual void Initialize(Character? character)
    {
        if (character is null)
        {
            EngineLog.Error("UI_EntityFrame Unable to initialize with a null Character.");
            return;
        }
        myCharacter = character;
        if (!characterIcon.Show(character))
        {
            EngineLog.Error($"UI_EntityFrame Unable to find character behaviour '{character.DisplayName}'.");
            return;
        }
        SetName();
        lifeBar.Initialize(character);
        manaBar?.Initialize(character);
        SetLevel();
    }

    public virtual void OnButtonClicked()
    {
        if (IsTargetableByPlayer()) Player.Instance!.PlayerClickedOnCharacter(myCharacter!);
    }

    public bool IsTargetableByPlayer() => myCharacter is not null && Hero?.CanAttackCharacter(myCharacter) == true;

    public bool IsSelected() => selected;

    public void Select(bool select)
    {
        selected = select;
        selectorGlow?.FadeTo(select ? 1 : 0, 0.5f);
        characterIcon.ScaleTo(select ? SelectedScale : 1, 0.2f).Eased(Ease.OutBack);
        targetPlate?.Show(select);
    }

    public void SetName() => nameText?.Text = UI_Leavers.Mark(RichText.Neutralise(myCharacter!.DisplayName), myCharacter);

    public void SetLevel()
    {
        levelText?.Set(myCharacter!.displayedCharacterLevel + 1);
        levelGroup?.Picture = HudPictures.Token(HudTheme.ColorOf(myCharacter));
    }

    /// <summary>A fallen monster's frame shrinks away, but keeps its place: the others must not slide from under the finger.</summary>
    public void SetAsDead(bool dead)
    {
        rectTransform.Interactable = !dead;
        levelGroup?.Active = !dead;
        manaBar?.Node.Active = !dead;
        characterIcon.Dim = dead;
        characterIcon.FadeTo(dead ? 0.5f : 1, DeathDuration);
        if (dead) targetPlate?.Show(false);
        bool vanishes = dead && myCharacter!.IsTeamEnemy;
        rectTransform.ScaleTo(vanishes ? 0.05f : dead ? DeathScaleFactor : 1, DeathDuration).Eased(Ease.InBack);
        rectTransform.FadeTo(vanishes ? 0 : 1, DeathDuration).Eased(Ease.InQuad);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.characterDied, character => { if (character == myCharacter) SetAsDead(true); });
        this.Listen(Events.characterResurected, character => { if (character == myCharacter) SetAsDead(false); });
    }
}
