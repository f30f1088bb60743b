using Brimvale.Content.Checks;
using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Export;

/// <summary>A game's content as the seven game-data files, with every mistake that was found on the way.</summary>
public sealed record GameDataExport(IReadOnlyDictionary<string, string> Files, IReadOnlyList<Mistake> Mistakes)
{
    public static GameDataExport Of(AssetIndex index)
    {
        Dictionary<string, string> files = [];

        // The conversions rely on what is checked: after a mistake one of them might throw, and nobody would read the mend.
        if (Authoring.Mistakes.During(() => ContentChecks.Run(index)) is { Count: > 0 } found) return new(files, found);

        var mistakes = Authoring.Mistakes.During(() =>
        {
            var game = index.Game;
            var parameters = ParametersExport.Of(game);
            Add("GameParameters", parameters);
            Add("ObjectMappers", new ObjectMappers { [parameters.objectMapperVersion] = Catalogue(index) });
            Add("MetagameSettings", game.Metagame.GetValue());
            Add("MiscGameDatasDictionary", game.MiscSettings.GenerateMiscGameDatasDictionary());
            Add("PlayerLevels", game.Levels.GeneratePlayerLevels());
            Add("AllResources", Resources(index));
            Add("SpellUpgradesBook", SpellUpgrades(game));
        });
        return new(files, mistakes);

        void Add<T>(string name, T content) => files.Add($"{name}.json", GameJson.Write(content));
    }

    /// <summary>Leaves alone the files that are up to date, so that builds need not copy them again.</summary>
    public void WriteTo(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var (name, text) in Files)
        {
            var path = Path.Combine(folder, name);
            if (!File.Exists(path) || File.ReadAllText(path) != text) File.WriteAllText(path, text);
        }
    }

    static ObjectMapper Catalogue(AssetIndex index)
    {
        var catalogue = new ObjectMapper();
        foreach (var asset in index.Assets<ScriptableGameData>().Where(asset => asset.ShouldBeMapped()).OrderBy(asset => asset.Identifier))
        {
            if (asset.GenerateDataObject() is { } record) catalogue.Put(asset.Identifier, record);
        }
        return catalogue;
    }

    static AllResources Resources(AssetIndex index)
    {
        AllResources all = [];
        foreach (var resource in index.Assets<ResourceScriptable>().OrderBy(resource => resource.resourceID))
            all[resource.resourceID] = resource.GenerateResource();
        return all;
    }

    static SpellUpgradesBook SpellUpgrades(GameDefinition game)
    {
        SpellUpgradesBook book = [];
        foreach (var upgrades in game.SpellUpgrades)
        {
            if (upgrades.CheckSpellUpgrades()) book[upgrades.spell!.spellID] = upgrades.GenerateSpellUpgrades(game.SpellUpgradeDefaults);
            else upgrades.Report("It lacks its spell or its costs.", "give it both.");
        }
        return book;
    }
}
