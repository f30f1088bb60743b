namespace KYR.Online;

/// <summary>Carries spell ranks and deck changes to the server. A job's result says whether it agreed.</summary>
public sealed class SpellOSI(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public JobContextWithResult<bool> UpgradeSpellRank(int spellID) =>
        Send(() => OnlineServices.UpgradeSpellRank(spellID), "UpgradeSpellRank", $":{spellID}", "upgraded");

    /// <param name="career">Null: the active one.</param>
    public JobContextWithResult<bool> AddSpellToDeck(string spellId, CareerType? career = null) => Send(
        () => OnlineServices.AddSpellToDeck(career ?? BVCharacterController.CurrentCareerType, spellId),
        "AddSpellToDeck", $". Id:{spellId}", "added");

    /// <param name="career">Null: the active one.</param>
    public JobContextWithResult<bool> ReplaceInDeck(string spellId, int index, CareerType? career = null) => Send(
        () => OnlineServices.ReplaceSpellInDeck(career ?? BVCharacterController.CurrentCareerType, spellId, index),
        "ReplaceInDeck", $". Id:{spellId}", "replaced");

    JobContextWithResult<bool> Send(Func<Task<bool>> call, string name, string subject, string done) => OfflineMode
        ? JobContextWithResult<bool>.Success(true)
        : Job.Jobifier!.CreateSeqJob(async () =>
        {
            EngineLog.Info(name + subject);
            var agreed = await call();
            EngineLog.Info(agreed ? $"->{name} completed ->".InGreen() : $"->{name} : spell wasn't {done} ->".InYellow());
            return agreed;
        });
}
