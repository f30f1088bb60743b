namespace BV.UI;

/// <summary>
/// A spell in a deck strip or in the catalogue. A tap opens its pop-up; while a new spell looks for its place, it goes where the
/// player taps in the deck.
/// </summary>
public sealed class UI_SpellSlot : RectNode
{
    const float ShiverAngle = 3.52f, ShiverSeconds = 0.08f;

    readonly SpellFace face = new();
    Spell? spell, currentSelectedSpell;

    /// <param name="deckIndex">Its place in the deck; null in the catalogue.</param>
    public UI_SpellSlot(int? deckIndex = null) : base("Spell slot")
    {
        this.Sized(SpellFace.UsualSize.X, SpellFace.UsualSize.Y).With(face);
        face.Clicked += () => OnClick(deckIndex);
        var events = SingletonBVAPI.Events;
        this.Listen(events.spellReplaceModeOn, OnSpellReplaceModeOn);
        this.Listen(events.spellReplaceModeOff, OnSpellReplaceModeOff);
        this.Listen(events.spellRankChanged, Refresh);
        this.Listen(events.softCurrencyChanged, RefreshUpgradable);
        this.Listen(events.resourceInventoryChanged, RefreshUpgradable);
        this.Listen(events.careerLevelChanged, Refresh);
    }

    public UI_SpellSlot Fill(Spell? spell)
    {
        if (spell is null)
        {
            EngineLog.Error("Tried to initialize a SpellSlot with a null spell.");
            return this;
        }
        this.spell = spell;
        face.Name = spell.spellName;
        Refresh();
        return this;
    }

    public void Refresh()
    {
        if (spell is null) return;
        var rank = spell.GetCurrentMetaGameRank();
        var unlocked = spell.IsUnlocked();
        face.Show(spell.GetCareer() ?? default, spell.GetSpriteForRaidDeck(), spell.GetManaCostAtRank(rank), spell.GetCastTypeSprite());
        face.Level = unlocked ? $"Level {rank + 1}" : "Locked";
        face.Darken(!unlocked);
        RefreshUpgradable();
    }

    public void RefreshUpgradable() => face.Upgradable = spell?.IsUpgradable() == true;

    public void SetClickable(bool on) => face.Touchable = on;

    /// <summary>The level turns green and white while the player can raise it.</summary>
    protected override void Step(float realSeconds)
    {
        var white = face.Upgradable ? (MathF.Cos(4 * Time.Now) + 1) / 2 : 1;
        face.LevelTint = new(white, 1, white, 1);
    }

    void OnSpellReplaceModeOn(Spell? selected)
    {
        if (spell is null || selected is null) return;
        SetClickable(spell.IsInDeck());
        if (!spell.IsInDeck()) return;
        currentSelectedSpell = selected;
        face.Sway(ShiverAngle, ShiverSeconds);
    }

    void OnSpellReplaceModeOff()
    {
        currentSelectedSpell = null;
        SetClickable(true);
        face.Rest();
    }

    void OnClick(int? deckIndex)
    {
        if (currentSelectedSpell is { } selected && deckIndex is { } index)
        {
            EngineLog.Info($"Replace the current spell by: {selected.spellName.InCyan()}");
            SingletonBVAPI.Events.spellReplaceModeOff.Invoke();
            BVCharacterController.Instance.CareerController!.SpellDeckController.PutInDeck(index, selected);
        }
        else if (spell is not null) SingletonBVAPI.Events.uiSpellClicked.Invoke(spell);
    }
}
