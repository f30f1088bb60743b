using Scripts.InAppPurchase.ClientServerShared;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Players;

/// <summary>The daily raid's ladders: a score of n waves reaches the first n steps, and each step pays once a day.</summary>
public sealed partial class Player
{
    public int GetDailyRaidScore(int ladderId) => TodaysLadder(ladderId) is { } ladder ? ladder.CurrentStepCursor + 1 : 0;

    public ClientOffersUpdate GetDailyRaidRewardStates() => new()
    {
        LadderRewards = new()
        {
            LadderToState = (state.Profile?.DailyLadders ?? []).Where(ladder => IsTodays(ladder.Value)).ToDictionary(),
        },
    };

    /// <summary>Only a better score counts.</summary>
    /// <returns>The day's best.</returns>
    public int ReachDailyRaidScore(int ladderId, int score)
    {
        if (data.Catalogue.SafeGet(ladderId) is not RewardLadder steps) throw new Veltrane.ClientException("There is no such ladder.");
        var best = GetDailyRaidScore(ladderId);
        if (score <= best) return best;
        var ladder = Profile.DailyLadders[ladderId] = TodaysLadder(ladderId) ?? new LadderState(utcNow);
        for (var step = best; step < Math.Min(score, steps.GetNbRewards()); step++)
            if (!steps.GetRewardAt(step).IsEmptyReward()) ladder.AvailableToClaimList.Add(step);
        (ladder.CurrentStepCursor, ladder.LastAdvanceCursorDate) = (score - 1, Now(DateTimeIntervalType.Seconds));
        return score;
    }

    public ClientOffersUpdate ClaimDailyRaidReward(int ladderId, int step)
    {
        if (TodaysLadder(ladderId) is not { } ladder || !ladder.CanIClaimReward(step))
            return ClientOffersUpdate.CreateErrorMsg(ErrorCode.RewardToClaim_wrongIndex);
        var code = (data.Catalogue.SafeGet(ladderId) as RewardLadder)?.SafeGetRewardAt(step).shopShortCode;
        if (data.Metagame.ShopSettings?.GetOfferBaseList().Find(offer => offer.ShortCode == code) is not { } reward)
            return ClientOffersUpdate.CreateErrorMsg(ErrorCode.OfferNotReferenced);

        var answer = Grant(reward);
        if (answer.InFailure()) return answer;
        ladder.AvailableToClaimList.Remove(step);
        ladder.LastRewardClaimedDate = Now(DateTimeIntervalType.Seconds);
        answer.LadderRewards = GetDailyRaidRewardStates().LadderRewards;
        return answer;
    }

    LadderState? TodaysLadder(int ladderId) =>
        state.Profile?.DailyLadders.GetValueOrDefault(ladderId) is { } ladder && IsTodays(ladder) ? ladder : null;

    bool IsTodays(LadderState ladder) => ladder.GetCreationDay().Date == utcNow.Date;

    /// <summary>Gives what an offer holds, and answers with the new totals.</summary>
    ClientOffersUpdate Grant(OfferBase offer)
    {
        var answer = new ClientOffersUpdate();
        switch (offer)
        {
            case BVCurrencyOffer { CurrencyType: BVCurrencyType.Gold } gold:
                Earn(gold: gold.Amount);
                break;
            case BVCurrencyOffer crystal:
                Earn(crystal: crystal.Amount);
                break;
            case ResourceOffer resource:
                GiveResource(resource.ResourceId, resource.Amount);
                break;
            case ResourceBagOffer bag:
                bag.ResourceItemList.ForEach(item => GiveResource(item.ResourceId, item.Amount));
                break;
            case ShardOffer shards:
                Profile.Shards.GiveShards(shards.EquipmentSetID, shards.Amount);
                break;
            case ChestOffer chest:
                answer.ChestOpenedChangeList = [Open(new() { chestDataID = chest.GetBestChestForThisLevel(Hero.GlobalLevel) })];
                break;
            case KeyOffer keys when Generator(TokenGeneratorType.BossRaidKey) is { } generator:
                generator.Accumulator = Sum(generator.Accumulator, keys.Amount);
                answer.GeneratorStateChangeList = [generator];
                break;
            default:
                return ClientOffersUpdate.CreateErrorMsg(
                    ErrorCode.NotImplementedFunctionality, $"{offer.ShortCode} cannot be given as a reward.");
        }
        answer.CurrencyChange = new()
        {
            IsCurrencyChange = true, SoftCurrency = (int)Bag.SoftCurrency, HardCurrency = (int)Bag.HardCurrency,
        };
        answer.ResourcesChanged = Bag.Resources.ToDictionary(held => held.resourceID.ToString(), held => held.amount);
        answer.ShardsChanges = Profile.Shards.SetIdToShardsCount;
        return answer;
    }
}
