/*
 * Reads and writes the hero's looks in sequential jobs, through OnlineServicesProxy offline and
 * through the ProfileService online. Service exceptions are not caught here, so they end the job's
 * task.
 */
using BV.CharacterCusto;

namespace KYR.Online;

/// <summary>Loads and saves the hero's looks.</summary>
public sealed class CharacterCusto(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <summary>A success without a result: none are stored yet.</summary>
    public JobContextWithResult<CharacterBodyCusto?> LoadCharacterCusto() => Job.Jobifier!.CreateSeqJob(async () =>
    {
        if (OfflineMode) return OnlineServicesProxy.Instance.LoadCharacterCusto();
        EngineLog.Info("LoadCharacterCusto");
        var custo = await onlineServicesCache.Require<ProfileService>().GetCharacterCusto().Watched();
        // Null is logged in red but still returned as an ordinary result.
        EngineLog.Info("GetCharacterCusto completed.".InColor(custo is null ? Color.Red : Color.Green));
        return custo;
    });

    public JobContext SaveCharacterCusto(CharacterBodyCusto? custo)
    {
        // A null never reaches the queue: the caller gets a context that has already failed.
        if (custo is not null) return Job.Jobifier!.CreateSeqJob(() => Save(custo));
        EngineLog.Error("Tried to save a null CharacterBodyCusto.");
        return new JobContext().SetFailed();
    }

    async Task Save(CharacterBodyCusto custo)
    {
        if (OfflineMode)
        {
            OnlineServicesProxy.Instance.SaveCharacterCusto(custo);
            return;
        }
        EngineLog.Info("SaveCharacterCusto");
        // A save that throws leaves the method here, so the completion line below is logged for
        // successful saves only.
        await onlineServicesCache.Require<ProfileService>().SaveCharacterCusto(custo).Watched();
        EngineLog.Info("SaveCharacterCusto completed.".InGreen());
    }
}
