namespace BV;

public sealed partial class GeneratorsController
{
    /// <summary>In the generator's own unit.</summary>
    public int NextTokenIn(TokenGeneratorType type) => Find(type) is { } found ? GeneratorUpdater.NextSpawnIn(found, ServerTime.Now()) : 0;
}
