namespace HUD;

/// <summary>
/// The hero's mana. During a cast it stands still and marks what the spell costs; when the cast ends that piece is bitten off.
/// </summary>
public sealed class UI_PlayerManaBar : HudWidget
{
    const float FillDuration = 0.35f, PunchStrength = 12, PunchDuration = 0.2f;

    readonly Image gaugeParent = new(Frames.Track);
    readonly Image gaugeCrunchOverlay = new Image(HudPictures.Pill) { Tint = Theme.Ward.Base }.Fill(4);
    readonly Image gaugeAdditiveImage = new Image(HudPictures.Pill) { Additive = true, Opacity = 0 }.Fill(4);
    readonly Counter manaText = new(Texts.Number);
    Image gaugeFill = null!;
    Character? myCharacter;
    int shownMana, crunch;
    float sinceRise = FillDuration;

    bool casting => myCharacter is not null && HeroCast?.IsUnderWayFrom(myCharacter.combatDeck) == true;

    public void SetGauge()
    {
        shownMana = myCharacter!.mana;
        sinceRise = FillDuration;
    }

    /// <summary>The last unit of a rise flows in.</summary>
    public void FillMana()
    {
        shownMana = myCharacter!.mana;
        sinceRise = 0;
    }

    public void SetGaugeCrunch(int manaCost) => crunch = manaCost;

    public void BumpGauge()
    {
        gaugeAdditiveImage.Opacity = 0;
        gaugeAdditiveImage.FadeTo(0.5f, 0.1f).Looped(LoopKind.YoYo, 2);
        gaugeParent.Punch(new(-PunchStrength, 0), PunchDuration);
    }

    public void ResetManaBar() => SetGaugeCrunch(0);

    protected override void OnCreate()
    {
        gaugeFill = rectTransform.Add(gaugeParent).With(gaugeCrunchOverlay).AddBar(Theme.Mana);
        gaugeParent.With(gaugeAdditiveImage, manaText);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.gameInitialization, Bind);
        this.Listen(Events.playerChangedRoleInRaid, Bind);
        this.Listen(Events.playerCastChanged, OnPlayerCastChanged);
    }

    protected override void Step()
    {
        if (myCharacter is not { maxMana: > 0 } hero) return;
        if (!casting && hero.mana > shownMana) FillMana();
        else if (!casting && hero.mana < shownMana) SetGauge();

        sinceRise = MathF.Min(FillDuration, sinceRise + Time.Delta);
        float drawn = shownMana - 1 + Ease.OutQuad.Apply(sinceRise / FillDuration);
        gaugeFill.FillAmount = (drawn - crunch) / hero.maxMana;
        gaugeCrunchOverlay.FillAmount = crunch > 0 ? drawn / hero.maxMana : 0;
        manaText.Set($"{shownMana:N0}/{hero.maxMana:N0}");
    }

    void Bind()
    {
        ResetManaBar();
        myCharacter = Hero;
        if (myCharacter is not null) SetGauge();
    }

    void OnPlayerCastChanged(SpellCast cast)
    {
        if (cast.deck != myCharacter?.combatDeck) return;
        SetGaugeCrunch(casting ? cast.deck.GetSpell(cast.spellIndex)?.GetManaCostAtRank(cast.deck.GetSpellRank(cast.spellIndex)) ?? 0 : 0);
        if (HeroCast?.Stage != CastStage.Finished) return;
        SetGauge();
        BumpGauge();
    }
}
