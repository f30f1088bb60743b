/*
 * Tells whether a key generator is full, and fetches the generators' states from the server in a
 * sequential job. With a capacity of 5, holding 5 or 7 keys is full and 4 is not.
 */
namespace KYR.Online;

public sealed partial class Generators
{
    /// <summary>Also above its capacity, where bought keys can take it: no key is on its way then.</summary>
    public bool IsGeneratorFull(TokenGeneratorType type) => GetAccAndCapacity(type) is var (held, capacity) && held >= capacity;

    public static JobContextWithResult<GeneratorStateStoreDTO?> GetGeneratorsStatesSnapshot() => Job.Jobifier!.CreateSeqJob(async () =>
    {
        EngineLog.Info("Starting GetGeneratorsStatesSnapshot".InYellow());
        try
        {
            var store = await OnlineServices.Call((GeneratorsService generators) => generators.GetGeneratorsStatesSnapshot());
            // A null store is logged in red but still returned.
            EngineLog.Info("GetGeneratorsStatesSnapshot completed.".InColor(store is null ? Color.Red : Color.Green));
            return store;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"GetGeneratorsStatesSnapshot error ! Exception: {failure}");
            // Rethrown after logging, so that the job's task fails too.
            throw;
        }
    });
}
