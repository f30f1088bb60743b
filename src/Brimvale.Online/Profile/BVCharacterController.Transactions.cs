using Profiles;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV;

// Purchases and rewards. Their answers state the player's new totals.
public sealed partial class BVCharacterController
{
    const string ShopSource = "Shop buy result";
    const int NoScore = DailyRaids.NoScore;

    /// <summary>Today's, by reward ladder.</summary>
    readonly Dictionary<int, int> dailyRaidBestScores = [];
    DateTime dailyRaidScoresDay;

    /// <summary>Makes a purchase or a claim in its turn. A late answer is applied too, whether or not the caller still waits.</summary>
    /// <param name="call">Such as <see cref="Shop.AcquireProduct(OfferBase, string, string)"/>.</param>
    /// <returns>Ends with the server's answer, before its chests are shown. It fails with a refusal, and without a result.</returns>
    public PendingRequest<ClientOffersUpdate?> RequestTransaction(
        Func<Task<ClientOffersUpdate?>> call, OfferBase? offer, string origin) =>
        AskInTurn(
            () => Job.Jobifier!.CreateSeqJob(call), update => update?.InSuccess() == true,
            update => ProcessTransactionUpdate(update, offer, origin));

    /// <summary>Shows the answer's chests, then takes over its totals. A refusal changes nothing.</summary>
    public IEnumerator ProcessTransactionUpdate(ClientOffersUpdate? offersUpdate, OfferBase? offer, string origin)
    {
        if (offersUpdate is null || offersUpdate.InFailure()) yield break;
        if (offersUpdate.ChestOpenedChangeList is [_, ..] chests)
        {
            int? chestId = offer switch
            {
                ChestOffer chest => chest.GetBestChestForThisLevel(Level),
                Bundle bundle => bundle.ChestDataID,
                _ => null,
            };
            if (chestId is null) EngineLog.Error(
                "ChestOpenedChange List is not empty but the offer type is not supported, aborting chest opening animation request");
            foreach (var content in chests)
            {
                // Unseen, the loot is still the player's: the totals do not hold its equipment.
                if (chestId is null) OnChestContentReceived(new(0, origin, content.ToChestContent()));
                else yield return ChestOpener.RequestChestOpeningWithContent(new(new(chestId.Value, origin), content));
            }
        }
        TakeOverTotals(offersUpdate);
    }

    /// <returns>Ends with the server's answer, before its chests are shown. It fails with a refusal, and without an answer.</returns>
    public JobContext ClaimDailyRaidReward(int ladderId, int rewardIndex, string analyticsOrigin)
    {
        var answer = new JobContextWithResult<ClientOffersUpdate?>();
        InTurn(Claim(ladderId, rewardIndex, analyticsOrigin, answer));
        return answer;
    }

    /// <summary>At midnight all that was fetched before is void.</summary>
    public bool HasTodaysRaidScores => ServerTime.Now().Date == dailyRaidScoresDay;

    /// <summary>Of today's gate. A score that cannot be fetched stays unknown.</summary>
    public IEnumerator FetchDailyRaidScores()
    {
        dailyRaidScoresDay = ServerTime.Now().Date;
        var regionID = Tables.Parameters.dailyRaidRegionID;
        var counterID = Tables.Catalogue.Require<RaidRegion>(regionID).GetRaidCounterID(0);
        var counter = Tables.Catalogue.Require<RaidCounter>(counterID);
        var gateIndex = DailyRaid.GetDailyRaidGateIndex(counter, ServerTime.Now());
        var gate = counter.SafeGetRaidGate(gateIndex);
        dailyRaidBestScores.Clear();
        foreach (var ladderId in new[] { gate.GetSoloRewardLadderID(), gate.GetGroupRewardLadderID() })
        {
            var job = Online.Shop.DailyRaids.GetDailyRaidScore(ladderId);
            yield return AsyncJob.WaitJobFinished(job);
            if (job.JobContext.IsSuccessful) SetDailyRaidScore(ladderId, job.GetJobContextResult<int>());
        }
        // He may have left the raid before its result was shown, or played on another device.
        SafeSetAllTimeBestScoreForRaid(regionID, counterID, gateIndex, GetDailyBestScoreForRaid(regionID, counterID, gateIndex));
    }

    public static IEnumerator RefreshDailyRaidRewardsStates()
    {
        yield return Online.Shop.DailyRaids.RefreshDailyRaidRewardStates().WaitUntilFinished();
    }

    public int SafeGetDailyRaidScore(int ladderId) => dailyRaidBestScores.GetValueOrDefault(ladderId, NoScore);
    public void SetDailyRaidScore(int ladderId, int score) => dailyRaidBestScores[ladderId] = score;

    public int GetDailyBestSoloScoreForRaid(int raidRegionID, int raidCounterID, int raidGateID) =>
        GateOf(raidCounterID, raidGateID) is { } gate ? SafeGetDailyRaidScore(gate.GetSoloRewardLadderID()) : NoScore;

    public int GetDailyBestGroupScoreForRaid(int raidRegionID, int raidCounterID, int raidGateID) =>
        GateOf(raidCounterID, raidGateID) is { } gate ? SafeGetDailyRaidScore(gate.GetGroupRewardLadderID()) : NoScore;

    public int GetDailyBestScoreForRaid(int raidRegionID, int raidCounterID, int raidGateID) => Math.Max(
        GetDailyBestSoloScoreForRaid(raidRegionID, raidCounterID, raidGateID),
        GetDailyBestGroupScoreForRaid(raidRegionID, raidCounterID, raidGateID));

    static RaidGate? GateOf(int counterID, int gateID) =>
        Tables.Catalogue.SafeGet(counterID) is RaidCounter counter ? counter.SafeGetRaidGate(gateID) : null;

    IEnumerator Claim(int ladderId, int rewardIndex, string origin, JobContextWithResult<ClientOffersUpdate?> answer)
    {
        var ladder = Tables.Catalogue.SafeGet(ladderId) as RewardLadder;
        var reward = ladder?.SafeGetRewardAt(rewardIndex) ?? Reward.Empty;
        var refusal = ladder is null ? $"Invalid ladderId {ladderId}"
            : rewardIndex < 0 || rewardIndex > ladder.GetLastRewardIndex()
                ? $"Invalid reward index '{rewardIndex}' for ladder '{ladderId}'."
            : reward.IsEmptyReward() ? $"Reward index '{rewardIndex}' for ladder '{ladderId}' is empty."
            : null;
        if (Refused(refusal))
        {
            answer.SetResultAndState(null, JobState.Failure);
            yield break;
        }
        var job = Online.Shop.DailyRaids.ClaimDailyRaidReward(ladderId, rewardIndex);
        yield return AwaitAnswer(job, Granted, $"ClaimDailyRaidReward '{ladderId}' '{rewardIndex}' Failed.");
        Online.Shop.DailyRaids.RefreshDailyRaidRewardStates();
        answer.SetResultAndState(job.Result, Granted() ? JobState.Success : JobState.Failure);
        if (!Granted()) yield break;

        Events.dailyRaidRewardClaimed.Invoke(new(rewardIndex, origin));
        yield return ProcessTransactionUpdate(job.Result, Online.Shop.RealShop.GetOfferByShortCode(reward.shopShortCode!).Offer, origin);

        bool Granted() => job.Result?.InSuccess() == true;
    }

    void TakeOverTotals(ClientOffersUpdate update)
    {
        var inventory = Hero.Inventory;
        if (update.CurrencyChange is { IsCurrencyChange: true } balances)
        {
            inventory.SetHardCurrency(balances.HardCurrency, ShopSource);
            inventory.SetSoftCurrency(balances.SoftCurrency, ShopSource);
        }
        foreach (var generator in update.GeneratorStateChangeList ?? [])
        {
            if (Generators.SetGenerator(generator) && generator.TokenGeneratorType == TokenGeneratorType.BossRaidKey)
                Events.BossRaidKeysChanged.Invoke(Online.Generators.GetAccAndCapacity(generator.TokenGeneratorType));
        }
        if (update.ResourcesChanged is { } resources)
        {
            foreach (var (key, amount) in resources)
            {
                if (int.TryParse(key, out var resourceID)) inventory.SetResourceAmount(resourceID, amount);
                else EngineLog.Error($"The server names a resource '{key}', which is no number.");
            }
            Events.resourceInventoryChanged.Invoke();
        }
        if (update.ShardsChanges is { } shards)
        {
            foreach (var (setID, count) in shards) EquipmentController.SetShardCountForEquipmentSet(setID, count);
            Events.equipmentSetShardsChanged.Invoke();
        }
    }
}
