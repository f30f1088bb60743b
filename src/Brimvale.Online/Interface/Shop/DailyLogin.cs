using Scripts.InAppPurchase.ClientServerShared;
using Server.Brimvale.Shop.ClientServerShared.DailyRewards;

namespace KYR.Online;

public record struct ClientReward(OfferBase Offer, RewardStatus RewardStatus, string? Title = null, string? Image = null);

/// <summary>The two tracks of rewards for coming back. Any origin but the daily one means the welcome track.</summary>
public sealed class DailyLogin(ShopData shopData, NetworkMode networkMode)
{
    public bool OfflineMode => networkMode.OfflineMode;

    public static RewardStatus GetRewardStatus(LadderState state, OfferBase offer) => state.StatusOf(offer.IndexInCatalog);

    /// <summary>A track of which the server has said nothing stands before its first step.</summary>
    public LadderState GetLadderState(OfferSpecialOrigin offerSpecialOrigin) =>
        shopData.CurrentClientOffersState?.DailyRewards?.LadderToState.GetValueOrDefault(OriginToLadderId.GetLadderId(offerSpecialOrigin))
        ?? new();

    /// <summary>Null offline, and for a track that the game data lacks.</summary>
    public List<ClientReward>? GetDailyRewards(OfferSpecialOrigin specialOrigin) => OfflineMode
        ? null
        : ShopData.GetSafeShopSettings()?.GetTrack(specialOrigin)
            ?.ConvertAll(offer => new ClientReward(offer, GetRewardStatus(GetLadderState(specialOrigin), offer)));

    public List<int> GetRewardsAvailaibleToClaim(OfferSpecialOrigin origin) => GetLadderState(origin).AvailableToClaimList;

    public bool IsWelcomeRewardFinished() => OfflineMode || GetLadderState(OfferSpecialOrigin.WELCOME_REWARD).FinishedForEver;

    /// <summary>Null: there was no answer. For <see cref="BVCharacterController.RequestTransaction"/>.</summary>
    public async Task<ClientOffersUpdate?> ClaimReward(OfferSpecialOrigin origin, int rewardIndex)
    {
        if (OfflineMode) return null;
        EngineLog.Info("ClaimDailyReward !!! !!!! !".InGreen());
        return await shopData.Ask<ShopService>("IAP.ClaimDailyReward", shop => shop.ClaimReward(origin, rewardIndex));
    }
}
