/*
 * Draws a spell card and passes raid events on to virtual methods, which the cards of a panel
 * override. SetSpell leads to Show, which stores the spell, picks the pictures and writes the
 * number. Used directly, the class takes its spell from a ShuffleDeck at the start and again at
 * each spellChanged event of that deck; another kind of deck gives it none.
 */
namespace HUD;

/// <summary>A card with a spell and its cost. By itself it shows what a shuffled deck deals next.</summary>
public class UI_RaidSpell : HudWidget
{
    public const float Side = 184;

    protected readonly Image spellFrame = new();
    protected readonly Image spellIcon = new Image().Fill(22, 10, 22, 34);
    protected readonly Image manaIcon = new(Icons.Get("drop")) { FillMode = FillMode.Vertical };
    readonly Counter intDisplay = new Counter(Texts.LargeNumber).Centered(Point.Bottom, 0, 22, Side, 52);

    public Spell? spell { get; private set; }

    /// <summary>A raid without a profile is played with first ranks.</summary>
    protected virtual int Rank => BVCharacterController.Exists ? spell!.GetCurrentMetaGameRank() : 0;

    public virtual void OnGameInitialization()
    {
        if (MyDeck() is ShuffleDeck shuffled) SetSpell(shuffled.GetNextSpell());
    }

    public virtual void SetSpell(Spell? spell)
    {
        // Null leaves the former card in place.
        if (spell is not null) Show(spell);
    }

    protected virtual CharacterDeck? MyDeck() => Hero?.combatDeck;
    protected virtual int GetIntDisplayValue() => spell!.GetManaCostAtRank(Rank);

    protected virtual void OnSpellCasted(SpellInDeck ended) { }
    protected virtual void OnCombatPhaseEnded() { }

    protected virtual void OnSpellChanged(SpellInDeck changed)
    {
        if (changed.deck == MyDeck() && changed.deck is ShuffleDeck shuffled) SetSpell(shuffled.GetNextSpell());
    }

    protected override void OnCreate()
    {
        // The coloured drop lies on a grey copy, so a FillAmount below 1 shows how much is
        // missing.
        var emptyDrop = new Image(manaIcon.Picture) { Grey = true }.Centered(Point.Bottom, 0, 30, 84, 84);
        rectTransform.With(spellFrame.With(spellIcon, emptyDrop.With(manaIcon), intDisplay));
    }

    protected override void OnEnable()
    {
        // Binds the virtual methods, so an override is called without listening again, provided
        // that an overriding OnEnable calls this one.
        this.Listen(Events.gameInitialization, OnGameInitialization);
        this.Listen(Events.spellCasted, OnSpellCasted);
        this.Listen(Events.spellChanged, OnSpellChanged);
        this.Listen(Events.combatPhaseEnded, OnCombatPhaseEnded);
    }

    protected virtual void Show(Spell spell)
    {
        // Stored first, because ShowNumber reaches the rank and the cost through it.
        this.spell = spell;
        spellFrame.Picture = Mounts.Tile(HudTheme.ColorOf(Hero));
        spellIcon.Picture = spell.GetSpriteForRaidDeck();
        ShowNumber();
    }

    protected void ShowNumber() => intDisplay.Set(GetIntDisplayValue());
}
