/*
 * Changes spell ranks and decks by wrapping each server call in a delegate for Send. Online Send
 * queues it as a sequential job; offline it answers true at once, without a job or a log line.
 */
namespace KYR.Online;

/// <summary>Carries spell ranks and deck changes to the server. A job's result says whether it agreed.</summary>
public sealed class SpellOSI(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public JobContextWithResult<bool> UpgradeSpellRank(int spellID) =>
        Send((RewardServices rewards) => rewards.UpgradeSpellRank(spellID), "UpgradeSpellRank", $":{spellID}", "upgraded");

    /// <param name="career">Null: the active one.</param>
    public JobContextWithResult<bool> AddSpellToDeck(string spellId, CareerType? career = null)
    {
        // Settled at the call, not when the job's turn comes, so a career switch still in the
        // queue does not redirect the spell.
        var owner = career ?? BVCharacterController.CurrentCareerType;
        return Send(
            (CareerServices careers) => careers.AddSpellToDeck(owner, spellId), "AddSpellToDeck", $". Id:{spellId}", "added");
    }

    /// <param name="career">Null: the active one.</param>
    public JobContextWithResult<bool> ReplaceInDeck(string spellId, int index, CareerType? career = null)
    {
        var owner = career ?? BVCharacterController.CurrentCareerType;
        return Send(
            (CareerServices careers) => careers.ReplaceSpellInDeck(owner, spellId, index), "ReplaceInDeck", $". Id:{spellId}", "replaced");
    }

    /// <summary>
    /// The texts serve the log only: spell 7 begins as "UpgradeSpellRank:7", and a refusal reads
    /// "spell wasn't upgraded".
    /// </summary>
    JobContextWithResult<bool> Send<TService>(Func<TService, Task<bool>> call, string name, string subject, string done)
        where TService : class
    {
        return OfflineMode ? JobContextWithResult<bool>.Success(true) : Job.Jobifier!.CreateSeqJob(Ask);

        async Task<bool> Ask()
        {
            EngineLog.Info(name + subject);
            // A refusal comes back as false and is returned; an exception skips the second log
            // line and fails the task.
            var agreed = await OnlineServices.Call(call);
            EngineLog.Info(agreed ? $"->{name} completed ->".InGreen() : $"->{name} : spell wasn't {done} ->".InYellow());
            return agreed;
        }
    }
}
