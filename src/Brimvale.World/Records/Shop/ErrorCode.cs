namespace Scripts.Transaction.ClientServerShared;

/// <summary>How a purchase or a claim ended.</summary>
public enum ErrorCode
{
    Success = 0,
    OfferAlreadyAcquired = -1,
    OfferNotReferenced = -2,
    ErrorWithTheStore = -3,
    CannotFindOfferStatesForThatClient = -4,
    ErrorWhenLoadingShop = -5,
    OfferError_ProductPayment = -6,
    NotImplementedFunctionality = -7,
    ExchangeCurrency_Error = -12,
    PeriodicOfferIsInCooldown = -13,
    NotEnoughCurrencyToBuy = -14,
    DAILY_OR_WELCOME_REWARD_CANNOT_BE_CLAIM = -16,
    RewardToClaim_wrongIndex = -17,
}
