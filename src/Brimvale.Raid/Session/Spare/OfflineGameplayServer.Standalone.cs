namespace BV.Gameplay;

public sealed partial class OfflineGameplayServer
{
    /// <summary>No game runs around it: it makes the context itself, from the packaged data.</summary>
    public bool isStandalone { get; init; }

    public override IEnumerator Init()
    {
        if (!isStandalone) yield break;
        yield return null;
        if (SingletonBVAPI.HasInstance) yield break;
        var tables = new GameTables(static file => File.ReadAllText(Path.Combine(Folders.PackagedGameData, file)));
        SingletonBVAPI.Create(tables.Parameters, tables.Catalogue, tables.Misc);
    }
}
