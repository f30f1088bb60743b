using Scripts.InAppPurchase.ClientServerShared;
using Server.Brimvale.Shop.ClientServerShared.DailyRewards;
using static Scripts.InAppPurchase.ClientServerShared.OfferSpecialOrigin;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Players;

/// <summary>The rewards for coming back. A step waits until it is claimed, so a day away costs nothing but the day.</summary>
public sealed partial class PlayerRules
{
    static readonly OfferSpecialOrigin[] LoginTracks = [DAILY_REWARD, WELCOME_REWARD];

    public ClientOffersUpdate ClaimLoginReward(OfferSpecialOrigin origin, int step)
    {
        if (state.Profile is null) return NoProfile;
        var track = Profile.LoginTracks.LadderToState.GetValueOrDefault(OriginToLadderId.GetLadderId(origin));
        if (!LoginTracks.Contains(origin) || track?.CanIClaimReward(step) != true)
            return Refusal(ErrorCode.DAILY_OR_WELCOME_REWARD_CANNOT_BE_CLAIM);

        var steps = Shop.GetTrack(origin) ?? [];
        var answer = Claim(track, step, steps.Find(reward => reward.IndexInCatalog == step));
        if (answer.InSuccess()) track.FinishedForEver = origin == WELCOME_REWARD && step == steps[^1].IndexInCatalog;
        return answer;
    }

    void AdvanceLoginTracks()
    {
        foreach (var origin in LoginTracks)
        {
            var id = OriginToLadderId.GetLadderId(origin);
            var tracks = Profile.LoginTracks.LadderToState;
            var track = tracks[id] = tracks.GetValueOrDefault(id) ?? new(utcNow);
            var steps = (Shop.GetTrack(origin) ?? []).ConvertAll(reward => (int?)reward.IndexInCatalog);
            track.LastClientAccessDate = Now(DateTimeIntervalType.Seconds);

            // A step that an edit of the game data took away must not hold up the track.
            track.AvailableToClaimList.RemoveAll(step => !steps.Contains(step));
            if (track.FinishedForEver || track.AvailableToClaimList is not []) continue;

            var next = steps.Find(step => step > track.CurrentStepCursor) ?? (origin == DAILY_REWARD ? steps.FirstOrDefault() : null);
            if (next is { } opened)
            {
                track.CurrentStepCursor = opened;
                track.AvailableToClaimList = [opened];
                track.LastAdvanceCursorDate = track.LastClientAccessDate;
            }
            else track.FinishedForEver = origin == WELCOME_REWARD;
        }
    }
}
