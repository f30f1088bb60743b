namespace BV.UI;

/// <summary>The active career's battle deck, and below it what else the career can cast or will learn.</summary>
public sealed class SpellsPanel : Column
{
    const int ComingSoonSpells = 4;

    readonly Grid deckCards = Kit.Columns(Progression.DeckSize, Kit.SpellHeight);
    readonly Grid otherCards = Kit.Columns(Progression.DeckSize, Kit.SpellHeight, Gap.Group);
    readonly Label averageManaCostText = new("", Texts.Label);
    readonly RectNode averageManaCost;
    readonly Label replaceHintText = new("", Texts.Label.Colored(Theme.Sun));
    readonly RectNode replaceHint;

    public SpellsPanel() : base(Gap.Tight)
    {
        averageManaCost = Kit.Tag("drop", averageManaCostText, Texts.Label);
        replaceHint = Kit.Tag("swap", replaceHintText, Texts.Label).Hidden();
        this.With(
            new Column(Gap.Tight) { Padding = new(Gap.Group, Gap.Group, Gap.Group, Gap.Usual) }.On(Fittings.Board(Theme.Wood))
                .With(deckCards, averageManaCost, replaceHint),
            otherCards.Scrolling(mostHeight: Gap.Usual + Kit.SpellHeight + Gap.Group));
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshAllSpells,
            events.characterLoaded, events.careerChanged, events.careerLevelChanged, events.metaGameDeckChanged, events.spellRankChanged);
        this.Listen(events.spellReplaceModeOn, ShowReplaceMode);
        this.Listen(events.spellReplaceModeOff, () => ShowReplaceMode(null));
    }

    static SpellDeckController Spells => BVCharacterController.Instance.CareerController!.SpellDeckController;

    public void RefreshAllSpells()
    {
        RefreshSpellsInDeck();
        RefreshSpellsNotInDeck();
    }

    void RefreshSpellsInDeck()
    {
        var deck = Spells.GetDeckAsList();
        deckCards.DestroyChildren();
        deckCards.With([.. deck.Select(DeckCell), .. EmptyCells(Progression.DeckSize - deck.Count, "Empty")]);

        var manaCost = deck.Sum(spell => spell?.GetManaCostAtRank(spell.GetCurrentMetaGameRank()) ?? 0);
        // Cut to one decimal, not rounded.
        averageManaCostText.Text = $"Average Mana Cost: {10 * manaCost / Math.Max(1, deck.Count) / 10f}";
    }

    void RefreshSpellsNotInDeck()
    {
        otherCards.DestroyChildren();
        otherCards.With(
        [
            .. Spells.GetSpellsNotInDeck().Order(Comparer<Spell>.Create(UI_SpellCatalog.SortByLevelAndUnlocked))
                .Select(spell => new UI_Spell(spell)),
            .. EmptyCells(ComingSoonSpells, "Coming\nsoon"),
        ]);
    }

    static RectNode DeckCell(Spell? spell)
    {
        if (spell is null) return EmptyCell("Empty");
        var card = new UI_Spell(spell);
        card.SetSpellLocked(false);
        return card;
    }

    static IEnumerable<RectNode> EmptyCells(int count, string text) => Enumerable.Range(0, Math.Max(0, count)).Select(_ => EmptyCell(text));

    static Image EmptyCell(string text) =>
        new Image(Fittings.Socket).With(Kit.Paragraph(text, Texts.Label.Colored(Theme.Muted)).Fill(Gap.Tight));

    /// <summary>While a new spell looks for its place, only the deck asks for a tap.</summary>
    void ShowReplaceMode(Spell? selected)
    {
        var on = selected is not null;
        replaceHintText.Text = $"Click the spell that makes way for {selected?.spellName}";
        otherCards.Opacity = on ? 0.35f : 1;
        replaceHint.Active = on;
        averageManaCost.Active = !on;
    }
}
