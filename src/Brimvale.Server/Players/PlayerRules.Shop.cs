using Brimvale.Server.Shop;
using Scripts.InAppPurchase.ClientServerShared;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Players;

/// <summary>The client names an offer and nothing else: price and goods are the game data's.</summary>
public sealed partial class PlayerRules
{
    ShopSettings Shop => data.Metagame.ShopSettings!;

    static ClientOffersUpdate NoProfile => Refusal(ErrorCode.CannotFindOfferStatesForThatClient, "Create a profile first.");

    /// <summary>The first look of a day draws that day's offers and moves the login tracks on.</summary>
    public ClientOffersUpdate GetOfferStates()
    {
        if (state.Profile is null) return NoProfile;
        // Only forward: a clock that is set back over midnight makes no new day.
        if (utcNow.Date > Calculator.ConvertToDate(Profile.DailyDraw.CreationDate, DateTimeIntervalType.Seconds).Date)
        {
            Profile.DailyDraw = new()
            {
                CreationDate = Now(DateTimeIntervalType.Seconds),
                ShortcodeList = DailyDraw.From(Shop.DailyOffers, Hero.GlobalLevel, luck),
            };
            Profile.OfferStates.RemoveAll(offer => offer.OfferSpecialOrigin == OfferSpecialOrigin.DAILY_OFFER);
            AdvanceLoginTracks();
        }
        return WithShopState(new());
    }

    /// <param name="paid">What the store has confirmed; null without a receipt that it vouches for.</param>
    public ClientOffersUpdate Acquire(string? shortCode, PaidPurchase? paid)
    {
        if (state.Profile is null) return NoProfile;
        var shelved = Shop.GetShelvedOffers().Find(offer => offer.ShortCode == shortCode);
        if (shortCode is null || (shelved ?? Drawn(shortCode)) is not { } offer) return Refusal(ErrorCode.OfferNotReferenced);
        if (GoodsOf(offer) is not { } give) return CannotGive(offer);

        var refusal = offer.ProductPayment?.ProductPaymentType == ProductPaymentType.RealMoney
            ? Redeem(offer, paid)
            : Unavailable(offer) ?? Pay(offer.ProductPayment);
        if (refusal is { } code) return Refusal(code);

        NotePurchase(offer, isDaily: shelved is null);
        return Deliver(give);
    }

    OfferBase? Drawn(string shortCode) => Profile.DailyDraw.ShortcodeList.Contains(shortCode)
        ? Shop.DailyOffers?.DailyOfferList?.Find(candidate => candidate?.ShortCode == shortCode)?.Offer
        : null;

    /// <summary>
    /// The money is gone already, so it counts even for what the player has. Only a repeat lets the client close the purchase.
    /// </summary>
    ErrorCode? Redeem(OfferBase offer, PaidPurchase? paid)
    {
        if (paid is null || paid.UserId != userId || paid.ProductId != offer.GetStoreSpecificID()) return ErrorCode.ErrorWithTheStore;
        return state.Receipts.Add(paid.TransactionId) ? null : ErrorCode.OfferAlreadyAcquired;
    }

    ErrorCode? Unavailable(OfferBase offer) =>
        (offer.Availability, Profile.OfferStates.Find(had => had.ShortCode == offer.ShortCode)) switch
        {
            (null or { AvailabilityType: AvailabilityType.AtSpecifiedTime }, _) => ErrorCode.NotImplementedFunctionality,
            (_, { OfferStatus: OfferStatus.AlreayPurchased }) => ErrorCode.OfferAlreadyAcquired,
            ({ AvailabilityType: AvailabilityType.Periodic } period, { } had) when had.CooldownLeft(period, utcNow) > TimeSpan.Zero =>
                ErrorCode.PeriodicOfferIsInCooldown,
            _ => null,
        };

    ErrorCode? Pay(ProductPayment? payment)
    {
        if (payment?.ProductPaymentType == ProductPaymentType.Free) return null;
        if (payment?.BVCurrencyAmount is not { Amount: >= 0 } price) return ErrorCode.OfferError_ProductPayment;
        if (price.Amount > (price.BVCurrency == BVCurrencyType.Gold ? Bag.SoftCurrency : Bag.HardCurrency))
            return ErrorCode.NotEnoughCurrencyToBuy;
        Earn(price.BVCurrency, -price.Amount);
        return null;
    }

    void NotePurchase(OfferBase offer, bool isDaily)
    {
        var kind = isDaily ? AvailabilityType.Once : offer.Availability?.AvailabilityType;
        if (kind is not (AvailabilityType.Once or AvailabilityType.Periodic)) return;
        Profile.OfferStates.RemoveAll(had => had.ShortCode == offer.ShortCode);
        Profile.OfferStates.Add(new()
        {
            ShortCode = offer.ShortCode,
            // A periodic offer that was marked as purchased would show as sold out for good.
            OfferStatus = kind == AvailabilityType.Once ? OfferStatus.AlreayPurchased : OfferStatus.Na,
            LastTimeAcquiring = Now(DateTimeIntervalType.Seconds),
            OfferSpecialOrigin = isDaily ? OfferSpecialOrigin.DAILY_OFFER : OfferSpecialOrigin.None,
        });
    }

    /// <summary>Every successful answer carries all of it: the client copies the date of the draw whether it is set or not.</summary>
    ClientOffersUpdate WithShopState(ClientOffersUpdate answer)
    {
        var profile = state.Profile ?? new();
        answer.OfferStateList = profile.OfferStates;
        answer.DailyRewards = profile.LoginTracks;
        answer.PlayerDailyOffers = profile.DailyDraw;
        answer.DailyOffersLastDateGeneration = profile.DailyDraw.CreationDate;
        answer.LadderRewards = new() { LadderToState = profile.DailyLadders.Where(ladder => IsTodays(ladder.Value)).ToDictionary() };
        return answer;
    }
}
