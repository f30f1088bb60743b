/*
 * Requests generator state from the server over a scene. The plug-in logs that it was found, then
 * builds the service around the same scene. Plain reads and cheats all answer a whole state store,
 * which may be null.
 */
namespace KYR.Online;

public sealed class GeneratorsPlugin() : ServicePlugin<GeneratorsService>(Routes.Generators.Plugin, scene =>
{
    scene.Log(LogLevel.Info, "Online : GeneratorsPlugin found.".InBlue());
    return new(scene);
});

public sealed class GeneratorsService(Scene scene)
{
    public Task<GeneratorStateStoreDTO?> GetGeneratorsStatesSnapshot() =>
        scene.Call(Routes.Generators.GetGeneratorsStatesSnapshot).Answer<GeneratorStateStoreDTO?>();

    public Task<GeneratorStateStoreDTO?> ResetGeneratorsToDefault(string? secretKey) => Cheat(Routes.Generators.ResetGenerators, secretKey);
    public Task<GeneratorStateStoreDTO?> GiveMaxTokens(string? secretKey) => Cheat(Routes.Generators.GiveMaxTokens, secretKey);
    public Task<GeneratorStateStoreDTO?> ClearGenerators(string? secretKey) => Cheat(Routes.Generators.ClearGenerators, secretKey);

    /// <summary>
    /// Shared path of the three cheats: only the route differs. A null key is still written as the
    /// argument, not left out.
    /// </summary>
    Task<GeneratorStateStoreDTO?> Cheat(string route, string? secretKey) =>
        scene.Call(route).With(secretKey).Answer<GeneratorStateStoreDTO?>();
}
