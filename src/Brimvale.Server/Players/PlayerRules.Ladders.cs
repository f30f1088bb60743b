using Scripts.InAppPurchase.ClientServerShared;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Players;

/// <summary>The daily raid's ladders: a score of n opens the steps 0 to n, and each step pays once a day.</summary>
public sealed partial class PlayerRules
{
    const int NoScore = -1;

    public int GetDailyRaidScore(int ladderId) => TodaysLadder(ladderId)?.CurrentStepCursor ?? NoScore;

    public ClientOffersUpdate GetDailyRaidRewardStates() => WithShopState(new());

    /// <summary>Only a better score counts.</summary>
    /// <returns>The day's best.</returns>
    public int ReachDailyRaidScore(int ladderId, int score)
    {
        if (data.Catalogue.SafeGet(ladderId) is not RewardLadder steps) throw new Veltrane.ClientException("There is no such ladder.");
        var best = GetDailyRaidScore(ladderId);
        if (score <= best) return best;
        var ladder = Profile.DailyLadders[ladderId] = TodaysLadder(ladderId) ?? new LadderState(utcNow);
        for (var step = best + 1; step <= Math.Min(score, steps.GetLastRewardIndex()); step++)
            if (!steps.GetRewardAt(step).IsEmptyReward()) ladder.AvailableToClaimList.Add(step);
        ladder.CurrentStepCursor = score;
        ladder.LastAdvanceCursorDate = Now(DateTimeIntervalType.Seconds);
        return score;
    }

    public ClientOffersUpdate ClaimDailyRaidReward(int ladderId, int step)
    {
        if (TodaysLadder(ladderId) is not { } ladder || !ladder.CanIClaimReward(step)) return Refusal(ErrorCode.RewardToClaim_wrongIndex);
        var code = (data.Catalogue.SafeGet(ladderId) as RewardLadder)?.SafeGetRewardAt(step).shopShortCode;
        return Claim(ladder, step, Shop.GetOfferBaseList().Find(offer => offer.ShortCode == code));
    }

    ClientOffersUpdate Claim(LadderState ladder, int step, OfferBase? reward)
    {
        if (reward is null) return Refusal(ErrorCode.OfferNotReferenced);
        if (GoodsOf(reward) is not { } give) return CannotGive(reward);
        ladder.AvailableToClaimList.Remove(step);
        ladder.LastRewardClaimedDate = Now(DateTimeIntervalType.Seconds);
        return Deliver(give);
    }

    LadderState? TodaysLadder(int ladderId) =>
        state.Profile?.DailyLadders.GetValueOrDefault(ladderId) is { } ladder && IsTodays(ladder) ? ladder : null;

    // Tomorrow's too: a clock that is set back over midnight must not pay the steps of today once more.
    bool IsTodays(LadderState ladder) => ladder.GetCreationDay().Date >= utcNow.Date;
}
