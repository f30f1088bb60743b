namespace HUD;

/// <summary>One slot of the hero's combat deck. It asks whether a cast is possible and wishes for it; the simulation decides.</summary>
public sealed partial class UI_Spell : HudWidget
{
    const float InitDuration = 0.25f, DropHeight = 75, InfoBalloonHoldingTime = 1;

    readonly LongPress press = new(InfoBalloonHoldingTime);
    int spellIndex;
    CoolDownDeck? playerDeck;
    Spell? spell;
    UI_SpellDeck? uiSpellDeck;

    /// <summary>The button is away from its slot: until a while after the cast.</summary>
    bool castingSpell;

    public void FastInitialize(int index, CoolDownDeck deck, UI_SpellDeck spellDeck)
    {
        spellIndex = index;
        playerDeck = deck;
        uiSpellDeck = spellDeck;
        spell = deck.GetSpell(index);
        movingParent.Active = spell is not null;
        if (spell is null) return;

        medallion.Picture = Mounts.Medallion(HudTheme.ColorOf(Hero));
        socketImage.Picture = additiveSpellImage.Picture = spellImage.Picture = spell.GetSpriteForRaidDeck();
        if (spell.GetSpellEffectSprite() != spellImage.Picture) spellEffectImage.Picture = spell.GetSpellEffectSprite();
        targetTypeImage.Picture = spell.GetCastTypeSprite();
        manaCostText.Set(ManaCost);
        press.Balloon = UI_SpellInfoBalloon.AddTo(rectTransform, above: 10);
        press.Balloon.Initialize(deck, spell, overridePosition: true);
    }

    /// <summary>Leaves the button invisible until <see cref="PlayInitAnimation"/>.</summary>
    public void Initialize(int index, CoolDownDeck deck, UI_SpellDeck spellDeck)
    {
        FastInitialize(index, deck, spellDeck);
        movingParent.Opacity = 0;
    }

    public void PlayInitAnimation()
    {
        // In the later waves of an arena the button is there already, and may have been pressed.
        if (castingSpell) return;
        movingParent.FadeTo(1, InitDuration);
        movingParent.AnchoredPosition = new(0, DropHeight);
        movingParent.SlideTo(default, InitDuration).Eased(Ease.OutBack);
    }

    public bool SpellCanBeUsed() =>
        spell is not null && !castingSpell && uiSpellDeck is { isCasting: false }
        && Player.Instance?.IsAbleToCastCombatSpell(spellIndex) == true;

    public void CastSpell()
    {
        if (playerDeck is not null && Aim.Cast(playerDeck, spellIndex) is { } cast) Events.playerWantsToCastSpell.Invoke(cast);
    }

    public void SetAsAvailable(bool available)
    {
        if (spell is not null && playerDeck is not null) Show(available ? Look.Ready : WhyNot(spell, playerDeck));
    }

    int ManaCost => spell!.GetManaCostAtRank(playerDeck!.GetSpellRank(spellIndex));
    float ManaShare => ManaCost > 0 ? (float)(Hero?.mana ?? 0) / ManaCost : 1;

    protected override void OnEnable()
    {
        this.Listen(Events.playerCastChanged, OnPlayerCastChanged);
        this.Listen(Events.combatPhaseStarted, () => coolDownGroup.Active = playerDeck?.SpellIsCoolingDown(spellIndex) == true);
        this.Listen(Events.playerChangedDeckInRaid, OnPlayerChangedDeckInRaid);
    }

    protected override void Step()
    {
        if (spell is null || playerDeck is null) return;
        if (coolDownGroup.Active) StepCoolDown(playerDeck);
        SetAsAvailable(SpellCanBeUsed());
        ShowMana(ManaShare);
        press.Step(Time.Delta);
    }

    // The moving part may be away at the casting position, outside this node.
    protected override void OnDestroy() => movingParent.Destroy();

    Look WhyNot(Spell spell, CoolDownDeck deck)
    {
        if (coolDownGroup.Active) return Look.CoolingDown;
        if (castingSpell) return Look.Casting;
        if (ManaShare < 1) return Look.ShortOfMana;
        if (Hero is not { isDead: false } hero) return Look.Hindered;
        if (Player.Instance!.currentTarget is not { isDead: false } target) return Look.Waiting;
        if (!Suits(spell, hero, target)) return Look.Hindered;
        // A lesson may ask for this one while it holds the raid still in the middle of another's cast.
        if (uiSpellDeck?.isCasting == true || hero.IsCastingSpell()) return InOnBoarding ? Look.Waiting : Look.Busy;
        return deck.SpellIsCoolingDown(spellIndex) ? Look.Waiting : Look.Hindered;
    }

    static bool Suits(Spell spell, Character hero, Character target) =>
        spell.CastTypeIsSelf() || spell.CastTypeIsGround() || hero.IsOnSide(target, spell.targetType);

    void OnPointerDown()
    {
        if (!InOnBoarding) press.Begin();
    }

    void OnClicked()
    {
        if (press.WasLong) return;
        if (SpellCanBeUsed()) CastSpell();
        else Refuse();
    }

    void OnPlayerChangedDeckInRaid()
    {
        playerDeck = Hero?.combatDeck as CoolDownDeck;
        CancelSpellCoolDown();
    }
}
