using System.Text.Json;

namespace BV.Gameplay;

/// <summary>Game data is broken or incomplete. The message names the file or the entry.</summary>
public sealed class GameDataException(string message, Exception? cause = null) : Exception(message, cause);

/// <summary>
/// Turns the texts of the game-data files into records. Whatever is wrong with them ends in a <see cref="GameDataException"/>.
/// </summary>
public static class GameDataReader
{
    public const string ParametersFile = "GameParameters.json", CatalogueFile = "ObjectMappers.json";

    public static T Read<T>(string fileName, string json)
    {
        try
        {
            return GameJson.Read<T>(json);
        }
        catch (JsonException broken)
        {
            throw new GameDataException($"{fileName}, at {broken.Path ?? "$"}: {broken.Message}", broken);
        }
    }

    public static GameParameters ReadParameters(string json)
    {
        var parameters = Read<GameParameters>(ParametersFile, json);
        return parameters.ticksPerSecond > 0
            ? parameters
            : throw new GameDataException($"{ParametersFile}, at $.ticksPerSecond: it must be above 0.");
    }

    /// <summary>Makes every record of every version.</summary>
    public static ObjectMappers ReadCatalogues(string json)
    {
        var catalogues = Read<ObjectMappers>(CatalogueFile, json);
        foreach (var (version, catalogue) in catalogues)
        {
            if (catalogue is null) throw new GameDataException($"{CatalogueFile}, version {version}: it is null.");
            foreach (var (id, container) in catalogue) MakeRecord(version, id, container);
        }
        return catalogues;
    }

    /// <summary>The catalogue that the parameters ask for.</summary>
    public static ObjectMapper Current(this ObjectMappers catalogues, GameParameters parameters) =>
        catalogues.GetValueOrDefault(parameters.objectMapperVersion) ?? throw new GameDataException(
            $"{CatalogueFile} has no version {parameters.objectMapperVersion}, which objectMapperVersion of {ParametersFile} asks for; "
            + $"it has [{string.Join(", ", catalogues.Keys)}].");

    static void MakeRecord(int version, int id, ObjectContainer? container)
    {
        try
        {
            if (container is null) throw new JsonException("The entry is null.");
            container.Deserialize();
        }
        catch (JsonException broken)
        {
            throw new GameDataException($"{CatalogueFile}, version {version}, entry {id}: {broken.Message}", broken);
        }
    }
}
