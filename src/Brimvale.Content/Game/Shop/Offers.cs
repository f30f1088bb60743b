using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Game;

/// <summary>The words in which the shop's tables are written. An offer's short code is also its name.</summary>
static class Offers
{
    public static readonly ProductPaymentScriptable Free = new(ProductPaymentType.Free);

    public static readonly AvailabilityScriptable Always = new(new() { AvailabilityType = AvailabilityType.Permanent });
    public static readonly AvailabilityScriptable Once = new(new() { AvailabilityType = AvailabilityType.Once });

    public static AvailabilityScriptable EveryHours(int hours) => new(new() { AvailabilityType = AvailabilityType.Periodic, Hour = hours });

    public static ProductPaymentScriptable ForGold(int amount) => For(BVCurrencyType.Gold, amount);

    public static ProductPaymentScriptable ForCrystals(int amount) => For(BVCurrencyType.Crystal, amount);

    public static ProductPaymentScriptable InStore(string code)
    {
        var product = $"brimvale.{code.ToLowerInvariant()}";
        return new(ProductPaymentType.RealMoney, StoreIds: new() { GooglePlayId = product, AppleStoreId = product });
    }

    public static OfferTerms Terms(
        string title, string description, Picture picture, ProductPaymentScriptable price, AvailabilityScriptable when) =>
        new(title, description, new(picture), price, when);

    public static BVCurrencyOfferScriptable Currency(string code, BVCurrencyType type, int amount, OfferTerms terms,
        [CallerFilePath] string file = "") =>
        new(code, file) { ShortCode = code, CurrencyType = type, Amount = amount, Terms = terms };

    public static KeyOfferScriptable Keys(string code, int amount, OfferTerms terms, [CallerFilePath] string file = "") =>
        new(code, file) { ShortCode = code, Amount = amount, Terms = terms };

    public static ChestOfferScriptable Chest(
        string code, ChestOfferScriptable.ChestPerLevelS[] byLevel, OfferTerms terms, [CallerFilePath] string file = "") =>
        new(code, file) { ShortCode = code, ChestPerLevel = byLevel, Terms = terms };

    static ProductPaymentScriptable For(BVCurrencyType currency, int amount) =>
        new(ProductPaymentType.BVCurrency, new() { BVCurrency = currency, Amount = amount });
}
