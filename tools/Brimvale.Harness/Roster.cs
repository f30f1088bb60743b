using Brimvale.Art.Arenas;
using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Art.Interface;
using Brimvale.Art.Sounds;
using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;

namespace Brimvale.Harness;

/// <summary>Content knows its pictures, figures, looks and sounds only by name. Here they meet, and what is missing is named.</summary>
public static class Roster
{
    static IEnumerable<CharacterParametersScriptable> Characters => Authored.Index.Assets<CharacterParametersScriptable>();
    static IEnumerable<NewSpellScriptable> Spells => Authored.Index.Assets<NewSpellScriptable>();

    static IEnumerable<SpellVFXScriptable> Looks => [.. SpellLooks.Enemies, .. SpellLooks.Knight, .. SpellLooks.Wizard, .. SpellLooks.Cook];

    public static IReadOnlyList<Mistake> Gaps() => Mistakes.During(() =>
    {
        foreach (var foe in Monsters.All.ExceptBy(Characters, foe => foe.Parameters))
            foe.Parameters.Report("It waits behind no gate.", "put it into a wave, in Content/Game/Raids.");
        foreach (var spell in MonsterSpells.All.Except(Monsters.All.SelectMany(foe => foe.Kind.Tricks).Select(trick => trick.Spell)))
            spell.Report("No monster casts it.", "add it to one's Tricks, in Content/Game/Characters/Monsters.cs.");
        foreach (var potion in Potions.All.Except(Spells))
            potion.Report("No hero carries it.", "add it to a Satchel, in Content/Game/Characters/Decks.cs.");
        foreach (var monster in Characters.Where(character => character.Look is not null)) Check(monster, monster.Look!);
        foreach (var spell in Spells) Check(spell);
        foreach (var (owner, _, picture) in Authored.Index.Values<Content.Authoring.Picture>().DistinctBy(written => written.Value))
        {
            var sheet = owner switch
            {
                NewSpellScriptable => "spells",
                CharacterParametersScriptable => "portraits",
                CharmScriptable => "treasure",
                _ => "*",
            };
            if (!IconFile.Names.Contains(picture.Name))
                owner.Report($"There is no picture \"{picture.Name}\".", $"draw that <symbol> in Art/Interface/Icons/{sheet}.svg.");
            else if (IconFile.Load(picture.Name).Parts.FirstOrDefault(part => !Theme.Materials.ContainsKey(part.Material)) is { } odd)
                owner.Report($"Its picture is made of \"{odd.Material}\", which is no material.", "take one of Theme.Materials.");
        }
        foreach (var set in Authored.Index.Assets<EquipmentSetScriptable>())
            if (!HeroShelf.Sets.Contains(set.name))
                set.Report("No hero can be seen in it.", "make its Outfit in Art/Figures/Heroes/Outfits, and list it in HeroShelf.");
        foreach (var chest in Authored.Index.Assets<ChestTypeScriptable>())
            if (!ChestScene.Kinds.Contains(chest.chestIllustration.Name))
                chest.Report("It would open as a wooden one.", $"add \"{chest.chestIllustration.Name}\" to Art/Dioramas/ChestLook.cs.");
        foreach (var region in Authored.Game.Regions.Append(Authored.Game.DailyRegion)) Check(region);
        foreach (var arena in Authored.Index.Assets<RaidArenaScriptable>()) Check(arena);
    });

    static void Check(CharacterParametersScriptable monster, MonsterLook look)
    {
        var type = string.Concat(look.Figure.Split('-').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
        if (!MonsterShelf.Names.Contains(look.Figure))
            monster.Report($"There is no figure \"{look.Figure}\".", $"sculpt it: a class {type} in Art/Figures/Monsters.");
        else if (monster.isElite && !MonsterShelf.EliteNames.Contains(look.Figure))
            monster.Report($"The figure \"{look.Figure}\" has no elite.", $"give the class {type} its EliteColors.");
        else if (MathF.Abs(MonsterShelf.Rig(look.Figure).Height * look.Scale * 100 - monster.characterHeight) > 2)
            monster.Report($"Its figure is not {monster.characterHeight} high.", $"match its Size and the height of the class {type}.");
        if (SoundShelf.Monster(look.Figure) is null)
            monster.Report($"\"{look.Figure}\" has no voice.", "add one to Art/Sounds/MonsterSounds.cs.");
    }

    static void Check(NewSpellScriptable spell)
    {
        var isPotion = SpellFactory.Knows(spell.SpellIdentifier, characterRole: 0, isCombatSpell: false);
        if (!isPotion && !HeroShelf.SpellNames.Contains(spell.name))
            spell.Report("No gesture casts it.", "choose one in Art/Figures/Motion/SpellGestures.cs.");
        if (SoundShelf.Spell(spell.name)?.At(SpellMoment.Cast) is null)
            spell.Report("Its cast is silent.", "add its voice to its caster's file in Art/Sounds/Spells.");

        var look = Looks.FirstOrDefault(look => look.spellScriptable == spell);
        if (look is null) spell.Report("Its cast shows nothing.", "add its effects to Raid/RaidView/Effects/SpellLooks.cs.");
        var known = spell.GenerateSpellData();
        foreach (var key in look?.vfxBehaviours.Select(entry => entry.RadiusKey).OfType<string>().Distinct() ?? [])
            if (!known.curves.ContainsKey(key) && !known.integers.ContainsKey(key))
                spell.Report($"It has no value for {{{key}}}, which tells how wide its look is.", "add it, or mend SpellLooks.");
    }

    static void Check(RaidRegionScriptable region)
    {
        var raids = region.Counters().Count();
        var places = RegionMap.Of(region.name)?.Places.Length ?? 0;
        if (places != raids) region.Report($"It has {raids} raids, and its map {places} places.", "match them in Art/Dioramas/Maps.");
    }

    static void Check(RaidArenaScriptable arena)
    {
        var scenery = arena.associatedScenes[0];
        if (Arena.Named(scenery) is null) arena.Report($"There is no scenery \"{scenery}\".", "build it, and list it in Arena.All.");
        if (!Enum.GetNames<Element>().Any(land => scenery.StartsWith(land, StringComparison.OrdinalIgnoreCase)))
            arena.Report($"The name \"{scenery}\" tells no land, and so neither monsters nor music.", "begin it with an Element.");
    }
}
