namespace Brimvale.Harness;

/// <summary>A folder for one run, which goes with it.</summary>
public sealed class Scratch : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("brimvale-");

    public string this[string name] => Path.Combine(folder.FullName, name);

    /// <summary>A copy of the packaged game data, free to be edited.</summary>
    public string GameData => field ??= CopyGameData();

    public void SetMisc(string key, string value)
    {
        var path = Path.Combine(GameData, GameTables.MiscFile);
        var misc = GameJson.Read<BVModels.MiscGameDatasDictionary>(File.ReadAllText(path));
        misc.keyValuePairs[key] = value;
        File.WriteAllText(path, GameJson.Write(misc));
    }

    public void Dispose() => folder.Delete(recursive: true);

    string CopyGameData()
    {
        var copy = folder.CreateSubdirectory("gamedata").FullName;
        foreach (var name in GameTables.FileNames) File.Copy(Path.Combine(Folders.PackagedGameData, name), Path.Combine(copy, name));
        return copy;
    }
}
