namespace BV;

// Requests take turns. Each is checked against a model that holds all earlier ones, so nothing is paid for twice with the same
// gold; and none is made while an answer with new totals is on its way, which would overwrite it.
public sealed partial class BVCharacterController
{
    /// <summary>Milliseconds of game time after which a missing answer is reported, and after which it is given up.</summary>
    public const int AnswerIsLate = 15_000, AnswerIsLost = 60_000;

    readonly List<IEnumerator> line = [];

    /// <summary>A request has not reached the model yet.</summary>
    public bool IsBusy => line.Count > 0;

    void ListenForRequests()
    {
        Serve(Events.inventoryChestOpeningRequest, OnInventoryChestOpeningRequest);
        this.Listen(Events.chestContentReceived, OnChestContentReceived);
        Serve(Events.sellResourceRequest, sale => OnSellResourceRequest(Copy(sale)));
        Serve(Events.spellUpgradeRequest, OnSpellUpgradeRequest);
        Serve(Events.changeCareerRequest, OnChangeCareerRequest);
        this.Listen(Events.careerLevelChanged, OnCareerLevelChanged);
        Serve(Events.equipmentInstanceEquipRequest, OnEquipmentInstanceEquipRequest);
        Serve(Events.equipmentLevelUpgradeRequest, upgrade => OnEquipmentLevelUpgradeRequest(
            upgrade with { resourceAmounts = upgrade.resourceAmounts?.ConvertAll(Copy) }));
        Serve(Events.equipmentRankUpgradeRequest, OnEquipmentRankUpgradeRequest);
        this.Listen(Events.ProfileDeletion, WipeAllPlayerPrefs);
        this.Listen(Events.spellReplaceModeOn, spell => SpellReplacing = spell);
        this.Listen(Events.spellReplaceModeOff, () => SpellReplacing = null);
        this.Listen(Events.uiSpellClicked, OnUISpellClicked);

        void Serve<T>(CoreEvent<T> request, Func<T, IEnumerator> handler) => this.Listen(request, payload => InTurn(handler(payload)));

        // The screen may go on changing its own while the request waits.
        static ResourceAmountData Copy(ResourceAmountData listed) => new(listed.resourceID, listed.amount);
    }

    /// <summary>If no other is under way, its first step runs inside this call.</summary>
    void InTurn(IEnumerator request)
    {
        StartRoutine(Queue());

        IEnumerator Queue()
        {
            line.Add(request);
            try
            {
                while (line[0] != request) yield return null;
                yield return request;
            }
            finally
            {
                line.Remove(request);
            }
        }
    }

    /// <summary>Starts the job in its turn, and keeps the turn until a successful answer is applied.</summary>
    /// <returns>Ends with the answer, before it is applied.</returns>
    PendingRequest<T> AskInTurn<T>(
        Func<JobContextWithResult<T>> ask, Func<T?, bool>? isGood = null, Func<T?, IEnumerator>? apply = null)
    {
        var answer = new PendingRequest<T>();
        InTurn(Ask());
        return answer;

        IEnumerator Ask()
        {
            if (!answer.IsRunning) yield break;
            answer.IsSent = true;
            var job = ask();
            yield return job.WaitUntilFinishedOrTimeout(AnswerIsLost);
            var good = job.IsSuccessful && isGood?.Invoke(job.Result) != false;
            answer.SetResultAndState(job.Result, good ? JobState.Success : JobState.Failure);
            if (good && apply is not null) yield return apply(job.Result);
        }
    }

    /// <summary>
    /// Logs the failure once, as soon as the answer is late or bad. It waits on for a late one: the server has paid by then,
    /// and the model must follow.
    /// </summary>
    static IEnumerator AwaitAnswer(JobContext job, Func<bool> isGood, string failure)
    {
        yield return null;
        yield return job.WaitUntilFinishedOrTimeout(AnswerIsLate);
        if (!job.IsSuccessful || !isGood()) EngineLog.Error(failure);
        yield return job.WaitUntilFinishedOrTimeout(AnswerIsLost - AnswerIsLate);
    }

    /// <returns>Whether there is a reason, which is then logged.</returns>
    internal static bool Refused(string? reason)
    {
        if (reason is not null) EngineLog.Error(reason);
        return reason is not null;
    }
}
