using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Client.Tests.Roster;

/// <summary>Content and Art know each other only by names; here they meet.</summary>
public sealed class FigureRosterTests
{
    [Fact]
    public void Art_has_all_that_the_content_names() => Assert.Empty(Harness.Roster.Gaps());

    [Fact]
    public void Every_career_has_its_spell_clips_and_every_piece_its_look()
    {
        foreach (var career in Careers.All)
            Assert.All(Decks.Book(career), spell => HeroShelf.Spell(career.ToString().ToLowerInvariant(), spell.name));
        var sculpted = HeroShelf.Sets.SelectMany(_ => HeroShelf.Places, (set, place) => $"{set}-{place}");
        Assert.Empty(Authored.Index.Assets<EquipmentScriptable>().Select(piece => piece.name).Except(sculpted));
    }
}
