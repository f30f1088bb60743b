using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Content.Authoring;

public sealed record AvailabilityScriptable(Availability Availabity);

public sealed record ProductPaymentScriptable(
    ProductPaymentType ProductPaymentType, BVCurrencyAmount? BVCurrencyAmount = null, StoresId? StoreIds = null)
{
    public ProductPayment GetValue() =>
        new() { ProductPaymentType = ProductPaymentType, BVCurrencyAmount = BVCurrencyAmount, StoresId = StoreIds };
}

public sealed partial record OfferImageScriptable(Picture ResourceImage)
{
    public OfferImage GetValue() => new() { ResourcesPath = GetResourcePath() };

    public string GetResourcePath() => ResourceImage.Name;
}

/// <summary>What is said and asked for an offer, whatever it gives.</summary>
public sealed record OfferTerms(
    string Title, string Description, OfferImageScriptable OfferImageScriptable,
    ProductPaymentScriptable ProductPaymentScriptable, AvailabilityScriptable AvailabilityScriptable)
{
    public bool IsSpecial { get; init; }
    public string[] Tags { get; init; } = [];
}

/// <summary>
/// Something the shop sells or gives away. Players' purchases are stored under its short code, so that must never change.
/// </summary>
public abstract class OfferBaseScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required string ShortCode { get; init; }
    public required OfferTerms Terms { get; init; }

    /// <summary>A new record at each call, or null when the short code is another's.</summary>
    /// <param name="shortCodeList">For each short code met so far, the name of the asset that claimed it.</param>
    public OfferBase? GetValue(Dictionary<string, string> shortCodeList)
    {
        if (CreateOffer() is not { } offer || !UpdateShortCodeList(shortCodeList)) return null;
        CopyToOfferBase(offer);
        return offer;
    }

    public bool UpdateShortCodeList(Dictionary<string, string> shortCodeList)
    {
        if (ShortCode.Length == 0)
        {
            Report($"Object:'{name}'. When generating ShopSettings, Null shortcode found. ", "give the offer a short code.");
            return false;
        }
        if (shortCodeList.TryAdd(ShortCode, name) || shortCodeList[ShortCode] == name) return true;
        Report($"Object:'{name}'. When generating ShopSettings, shortcode:'{ShortCode}' already used by '{shortCodeList[ShortCode]}' ",
            "give the newer of the two another short code.");
        return false;
    }

    public void CopyToOfferBase(OfferBase targetOfferBase)
    {
        targetOfferBase.ShortCode = ShortCode;
        targetOfferBase.Availability = Terms.AvailabilityScriptable.Availabity;
        targetOfferBase.ProductPayment = Terms.ProductPaymentScriptable.GetValue();
        targetOfferBase.Tags = [.. Terms.Tags];
        targetOfferBase.Presentation = new()
        {
            Title = Terms.Title,
            Description = Terms.Description,
            IsSpecial = Terms.IsSpecial,
            Image = Terms.OfferImageScriptable.GetValue(),
        };
    }

    /// <summary>The record with what the offer gives; null after a reported mistake.</summary>
    protected abstract OfferBase? CreateOffer();
}
