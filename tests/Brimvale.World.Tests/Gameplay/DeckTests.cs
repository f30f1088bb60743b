/*
 * Checks how decks spend and refill their slots, and how a spell describes itself at a rank. The
 * skirmish stays in its preparation, where items are used. The shuffle deck belongs to no
 * character: raising the event of a finished cast is enough to make it deal.
 */
namespace Brimvale.World.Tests.Gameplay;

public class DeckTests
{
    readonly Skirmish s = new();

    [Fact]
    public void A_potion_is_spent_when_its_cast_starts()
    {
        var items = (ItemsDeck)s.K.itemsDeck!;
        items.CheatSetDeckContent(new SpellArray([s.Define("HealPotionSpell", quantity: 1), s.Define("ManaPotionSpell", quantity: 2)]));
        s.Cast(items, 0, s.K);
        Assert.Equal((0, false), (items.GetQuantityForSpell(0), s.K.IsAbleToUseItem(1)));
        s.Run(12);
        // Slot 0 is used up, slot 1 is free again now that the cast is over, and slot 2 does not
        // exist.
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(s.K.IsAbleToUseItem));
    }

    /// <summary>
    /// With five spells the spent one is the next again at once; with six another one is waiting
    /// and comes first.
    /// </summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void A_shuffle_deck_deals_the_next_spell_into_the_spent_slot(int spells, bool spentIsNext)
    {
        var deck = s.Api.CreateObject<ShuffleDeck>();
        deck.Initialize(new SpellArray([.. Enumerable.Range(0, spells).Select(_ => s.Define("SmashSpell"))]));
        for (var cast = 0; cast < 12; cast++)
        {
            var slot = cast % deck.DeckLength;
            // Both are read before the event, which changes the slot and the next spell.
            var spent = deck.GetSpell(slot);
            var next = deck.GetNextSpell();
            s.Events.spellCasted.Invoke(new SpellInDeck(deck, slot));
            s.Tick();
            Assert.Equal((next, spentIsNext), (deck.GetSpell(slot), deck.GetNextSpell() == spent));
            Assert.Distinct(Enumerable.Range(0, deck.DeckLength).Select(deck.GetSpell).Append(deck.GetNextSpell()));
        }
    }

    /// <summary>
    /// The letters m, c and d divide by 1000, 100 and 10, and the unknown x leaves 1500 whole. A
    /// compare rank of -1 shows no difference; neither does Time, which is the same at both ranks.
    /// Cost comes from its curve, 30, not from the integer 99. A missing string is empty, a missing
    /// number 0, and an unclosed brace stays as it is.
    /// </summary>
    [Theory]
    [InlineData("{[m]Time} s, {[c]Time}, {[d]Time}, {[x]Time}", -1, "1.5 s, 15, 150, 1\u00A0500")]
    [InlineData("{Cost}", 1, "30 </style><color=green>(-5)</color>")]
    [InlineData("{[d]Gain} and {Time}", 1, "2.5 </style><color=green>(+0.5)</color> and 1\u00A0500")]
    [InlineData("{[s]Icon}{[s]None}{None} {open", 1, "star0 {open")]
    public void Descriptions_show_the_values_of_a_rank(string template, int compareRank, string text)
    {
        // The trip through JSON and back makes the test cover the stored form of curves, integers
        // and strings too.
        var spell = GameJson.Read<Spell>(GameJson.Write(new Spell
        {
            curves = { ["Cost"] = new([new(0, 30), new(1, 25)]), ["Gain"] = new([new(0, 25), new(1, 30)]) },
            integers = { ["Time"] = 1500, ["Cost"] = 99 },
            strings = { ["Icon"] = "star", [Spell.DescriptionKey] = template },
        }));
        Assert.Equal(text, spell.GetDescription(0, compareRank));
    }
}
