namespace BV.Gameplay;

/// <summary>What the seven game-data files hold. There is no half-read set: one broken file fails them all.</summary>
public sealed class GameTables
{
    public const string MiscFile = "MiscGameDatasDictionary.json", MetagameFile = "MetagameSettings.json", LevelsFile = "PlayerLevels.json";
    public const string ResourcesFile = "AllResources.json", UpgradesFile = "SpellUpgradesBook.json";

    /// <param name="textOf">Gives the text of a file by its name.</param>
    /// <exception cref="GameDataException">A file is broken.</exception>
    public GameTables(Func<string, string> textOf)
    {
        Parameters = GameDataReader.ReadParameters(textOf(GameDataReader.ParametersFile));
        Misc = Read<MiscGameDatasDictionary>(MiscFile);
        Resources = Read<AllResources>(ResourcesFile);
        SpellUpgrades = Read<SpellUpgradesBook>(UpgradesFile);
        Metagame = Read<MetagameSettings>(MetagameFile);
        Levels = Read<PlayerLevels>(LevelsFile);
        Catalogues = GameDataReader.ReadCatalogues(textOf(GameDataReader.CatalogueFile));
        Catalogue = Catalogues.Current(Parameters);
        RequireTables();

        T Read<T>(string file) => GameDataReader.Read<T>(file, textOf(file));
    }

    public static IReadOnlyList<string> FileNames { get; } =
        [GameDataReader.ParametersFile, MiscFile, MetagameFile, LevelsFile, ResourcesFile, UpgradesFile, GameDataReader.CatalogueFile];

    public GameParameters Parameters { get; }
    public MiscGameDatasDictionary Misc { get; }
    public AllResources Resources { get; }
    public SpellUpgradesBook SpellUpgrades { get; }
    public MetagameSettings Metagame { get; }
    public PlayerLevels Levels { get; }
    public ObjectMappers Catalogues { get; }

    /// <summary>The one that the parameters ask for.</summary>
    public ObjectMapper Catalogue { get; }

    /// <summary>JSON lets any member be missing, so an emptied file would pass for one without news.</summary>
    void RequireTables()
    {
        Require(Parameters.profileInitializationData is not null, GameDataReader.ParametersFile, "profileInitializationData");
        Require(Parameters.spellBook is not null, GameDataReader.ParametersFile, "spellBook");
        Require(Misc.keyValuePairs is not null, MiscFile, "keyValuePairs");
        Require(IsFilled(Resources.Values), ResourcesFile, "resources");
        Require(IsFilled(SpellUpgrades.Values), UpgradesFile, "upgrades");
        Require(Metagame.GeneratorSettingsList?.Contains(null!) is false, MetagameFile, "GeneratorSettingsList");
        Require(Metagame.ShopSettings is not null, MetagameFile, "ShopSettings");
        Require(Reaches(Levels.globalLevels, Levels.globalLevelMax), LevelsFile, "globalLevels up to globalLevelMax");
        Require(Reaches(Levels.careerLevels, Levels.careerLevelMax), LevelsFile, "careerLevels up to careerLevelMax");
        Require(Catalogue.Count > 0, GameDataReader.CatalogueFile, "entries");

        static bool IsFilled(IReadOnlyCollection<object?>? table) => table is { Count: > 0 } && !table.Contains(null);
        static bool Reaches(PlayerLevel[]? table, int highest) => highest > 0 && table?.Length >= highest;

        static void Require(bool isThere, string file, string table)
        {
            if (!isThere) throw new GameDataException($"{file} lacks its {table}.");
        }
    }
}
