namespace BV.UI;

/// <summary>A spell as a card. A tap opens its pop-up, or chooses its place while a new spell is put into the deck.</summary>
public sealed class UI_Spell : RectNode
{
    const float WiggleSeconds = 0.25f, WiggleMaxAngle = 8;

    readonly SpellFace face = new();

    public UI_Spell() : base("Spell")
    {
        this.Sized(SpellFace.UsualSize.X, SpellFace.UsualSize.Y).With(face);
        face.Clicked += OnSpellButtonClicked;
        var events = SingletonBVAPI.Events;
        this.Listen(events.spellReplaceModeOn, OnSpellReplaceModeOn);
        this.Listen(events.spellReplaceModeOff, face.Rest);
    }

    public UI_Spell(Spell spell) : this()
    {
        SetSpell(spell);
        InitSpell(new(spell));
    }

    public Spell? spell { get; private set; }
    public bool locked { get; private set; }

    public void SetSpell(Spell spell)
    {
        this.spell = spell;
        face.Name = spell.spellName;
    }

    public void InitSpell(SpellData spellData)
    {
        face.Show(spellData.career, spellData.spellImage, spellData.manaCost, spellData.targetIcon);
        SetLevel(spellData.spellLevel);
        SetSpellLocked(spellData.locked);
        SetSpellUpgradable(spellData.isUpgradable);
    }

    public void SetLevel(int level) => face.Level = $"Level {level}";

    /// <summary>A locked card can still be tapped.</summary>
    public void SetSpellLocked(bool locked)
    {
        face.Darken(locked);
        this.locked = locked;
        Opacity = locked ? 0.25f : 1;
    }

    public void SetSpellUpgradable(bool upgradable) => face.Upgradable = upgradable;

    public void OnSpellButtonClicked()
    {
        if (spell is not null) SingletonBVAPI.Events.uiSpellClicked.Invoke(spell);
    }

    void OnSpellReplaceModeOn(Spell? selected)
    {
        if (!locked && selected is not null && spell?.IsInDeck() == true) face.Sway(WiggleMaxAngle, WiggleSeconds);
    }

    /// <summary>What a card shows.</summary>
    /// <param name="spellLevel">The rank, counted from 1.</param>
    public readonly record struct SpellData(
        Picture? spellImage, int manaCost, int spellLevel, Picture? targetIcon, bool locked, bool isUpgradable, CareerType career = default)
    {
        public SpellData(Spell spell) : this(
            spell.GetSpriteForRaidDeck(), spell.GetManaCostAtRank(spell.GetCurrentMetaGameRank()), spell.GetCurrentMetaGameRank() + 1,
            spell.GetCastTypeSprite(), !spell.IsUnlocked(), spell.IsUpgradable(), spell.GetCareer() ?? default)
        {
        }
    }
}
