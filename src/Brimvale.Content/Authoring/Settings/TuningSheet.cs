using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>The rules' constants.</summary>
public sealed class TuningSheet(Func<GameParameters> create, [CallerFilePath] string file = "") : DataAsset("game parameters", file)
{
    /// <summary>A new record at each call, for the export to fill in its identifiers and lists.</summary>
    public GameParameters CreateParameters() => create();
}
