using Brimvale.Art.Arenas;
using Brimvale.Art.Figures;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Client.Tests.Roster;

/// <summary>Content and Art know each other only by names; here they meet.</summary>
public sealed class FigureRosterTests
{
    [Fact]
    public void Every_monster_has_its_figure_and_a_clip_for_each_of_its_spells() =>
        Assert.All(Authored.Index.Assets<CharacterParametersScriptable>().Where(character => character.Look is not null), monster =>
        {
            Assert.Contains(monster.Look!.Figure, monster.isElite ? MonsterShelf.EliteNames : MonsterShelf.Names);
            foreach (var entry in monster.combatDecks.SelectMany(deck => deck.spellsDatas))
                MonsterShelf.Spell(monster.Look.Figure, entry.spell.name);
        });

    [Fact]
    public void Every_career_has_its_spell_clips_and_every_piece_its_look()
    {
        foreach (var career in Careers.All)
            Assert.All(Decks.Book(career), spell => HeroShelf.Spell(career.ToString().ToLowerInvariant(), spell.name));
        var sculpted = HeroShelf.Sets.SelectMany(_ => HeroShelf.Places, (set, place) => $"{set}-{place}");
        Assert.Empty(Authored.Index.Assets<EquipmentScriptable>().Select(piece => piece.name).Except(sculpted));
    }

    [Fact]
    public void Every_arena_has_its_scenery() =>
        Assert.All(Authored.Index.Assets<RaidArenaScriptable>(), arena => Assert.NotNull(Arena.Named(arena.associatedScenes[0])));
}
