namespace HUD;

/// <summary>Shows what a monster is about to do: the icon of its spell, in a ring that closes as the cast runs.</summary>
public sealed class CastWarning(Character caster) : HudWidget
{
    readonly Image icon = new(), ring = new(HudPictures.Ring) { FillMode = FillMode.Radial, Tint = Theme.Sun };
    Countdown countdown;

    /// <summary>Also names the spell.</summary>
    public Label? SpellName { get; init; }

    protected override void OnCreate()
    {
        rectTransform.Opacity = 0;
        rectTransform.With(
            new Image(HudPictures.Halo) { Tint = Theme.Danger.Base }, new Image(HudPictures.Token(Theme.Danger)),
            ring.Fill(3), icon.Fill(rectTransform.Size.X * 0.14f));
    }

    protected override void OnEnable()
    {
        this.Listen(Events.castingSpell, OnCastingSpell);
        this.Listen(Events.finishedCastingSpell, cast => { if (cast.deck == caster.combatDeck) Hide(); });
        this.Listen(Events.characterDied, character => { if (character == caster) Hide(); });
    }

    protected override void Step() => ring.FillAmount = 1 - countdown.ShareLeft(ViewTime);

    void OnCastingSpell(SpellCast cast)
    {
        if (cast.deck != caster.combatDeck || cast.deck.GetSpell(cast.spellIndex) is not { } spell) return;
        icon.Picture = spell.GetSpriteForRaidDeck();
        SpellName?.Text = spell.spellName;
        countdown = new(ViewTime, caster.GetSpellCastDuration(spell, cast.deck.GetSpellRank(cast.spellIndex)) / 1000f);
        rectTransform.Scale = new(0.3f);
        rectTransform.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        rectTransform.FadeTo(1, 0.1f);
    }

    void Hide()
    {
        if (SpellName is null) rectTransform.ScaleTo(1.4f, 0.2f);
        rectTransform.FadeTo(0, 0.2f);
    }
}
