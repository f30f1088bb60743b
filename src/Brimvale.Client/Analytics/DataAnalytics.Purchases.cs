/*
 * Turns currency changes and shop purchases into analytics records. SetUp calls HearPurchases once
 * it knows whether there is a hero, and from then on the events drive everything. A handler first
 * drops what gets no record, then hands Record an event type and a callback that fills the fields.
 * Both purchase handlers find the offer by its short code and share Describe to name what was
 * bought. The currency handlers also add gains to the lifetime counters in DTPlayerPrefs.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online.DAT;

public sealed partial class DataAnalytics
{
    /// <summary>What the packs cost in the catalogue, whatever the player's store asks.</summary>
    static readonly Dictionary<string, string> CataloguePrices = new()
    {
        ["HANDFUL_IAP1"] = "2.29",
        ["BAG_IAP2"] = "5.49",
        ["BUCKET_IAP3"] = "10.99",
        ["BARREL_IAP4"] = "21.99",
        ["CART_IAP5"] = "54.99",
        ["MOUNTAIN_IAP6"] = "109.99",
        ["STARTER_PACK_KNIGHT"] = "5.49",
        ["STARTER_PACK_WIZARD"] = "5.49",
        ["STARTER_PACK_COOK"] = "5.49",
    };

    void HearPurchases(CoreEventHolder events)
    {
        Hear(events.softCurrencyChanged, OnSoftCurrencyChanged);
        Hear(events.hardCurrencyChanged, OnHardCurrencyChanged);
        Hear(events.purchaseCompleted, OnPurchaseCompleted);
        Hear(events.realMoneyPurchase, OnRealMoneyPurchase);
    }

    static void OnSoftCurrencyChanged(CurrencyChange change)
    {
        // The balance loaded from the server is no gain, so it reaches neither the counter nor a
        // record.
        if (change.source == SourceOfChange.InitFromServer) return;
        // Spending is recorded but not counted: a Diff of -50 makes a record with -50 and leaves
        // the lifetime total alone.
        if (change.Diff() > 0) DTPlayerPrefs.LifetimeSoftCurrency.Add(change.Diff());
        Record(DAT_EventType.currency_change, made =>
        {
            made.soft_currency_change = change.Diff();
            made.source_change = change.source;
            if (change.Param0 is EquipmentInstance piece) made.equipmentList = [Describe(piece)];
        });
    }

    /// <summary>Only gains; of the first load only the count is kept.</summary>
    static void OnHardCurrencyChanged(CurrencyChange change)
    {
        if (change.Diff() < 1) return;
        DTPlayerPrefs.LifetimeHardCurrency.Add(change.Diff());
        if (change.source == SourceOfChange.InitFromServer) return;
        Record(DAT_EventType.currency_change, made =>
        {
            made.hard_currency_change = change.Diff();
            made.source_change = change.source;
        });
    }

    /// <summary>One for real money is announced by its own event.</summary>
    static void OnPurchaseCompleted(CompletedPurchase purchase)
    {
        EngineLog.Info($"{purchase.ShortCode} : {purchase.ProductPaymentType}");
        // Real money is tested first, so no offer is looked up for it. An unknown short code also
        // ends here, after FindOffer has logged it.
        if (purchase.ProductPaymentType == ProductPaymentType.RealMoney || FindOffer(purchase.ShortCode) is not { } offer) return;
        var isFree = purchase.ProductPaymentType == ProductPaymentType.Free;
        if (isFree && offer is ChestOffer { Availability.AvailabilityType: AvailabilityType.Periodic }) return;

        // Null for a free offer or one without a payment. The comparison below is then false, so
        // it becomes a soft_transaction with 0 spent; a price of 30 Crystal becomes a
        // hard_transaction with 30.
        var price = isFree ? null : offer.ProductPayment?.BVCurrencyAmount;
        var eventType = price?.BVCurrency == BVCurrencyType.Crystal ? DAT_EventType.hard_transaction : DAT_EventType.soft_transaction;
        Record(eventType, made =>
        {
            Describe(made, offer);
            made.currency_spent = price?.Amount ?? 0;
        });
    }

    static void OnRealMoneyPurchase(RealMoneyPurchase purchase)
    {
        if (FindOffer(purchase.ShortCode) is not { } offer) return;
        var bought = purchase.Transaction;
        Record(DAT_EventType.money_transaction, made =>
        {
            Describe(made, offer);
            made.currency_type = bought.Product?.Currency;
            made.real_amount_spent = $"{bought.Product?.Price}";
            // Null for a short code that the table lacks, so a new pack needs an entry there.
            made.real_converted_amount = CataloguePrices.GetValueOrDefault(purchase.ShortCode);
            made.receipt = bought.Receipt;
            made.transaction_id = bought.TransactionId;
            made.transaction_error = purchase.ErrorMessage;
            // A failed purchase is recorded too; this field is what carries the reason.
            if (bought.HasFailed) made.transaction_uiap_error = $"{bought.FailureReason}";
        });
    }

    static OfferBase? FindOffer(string shortCode)
    {
        var offer = Online.Shop.RealShop.GetOfferByShortCode(shortCode).Offer;
        if (offer is null) EngineLog.Error("Analytics: Couldn't find a product with this short code");
        return offer;
    }

    static void Describe(DTEvent made, OfferBase offer)
    {
        // The arms are tried from the top, so Gold must stand before the general BVCurrencyOffer,
        // which takes the remaining currencies.
        made.transaction_type = offer switch
        {
            BVCurrencyOffer { CurrencyType: BVCurrencyType.Gold } => "purchase_soft",
            BVCurrencyOffer => "purchase_hard",
            KeyOffer => "purchase_key",
            ShardOffer => "purchase_shard",
            ResourceOffer => "purchase_resource",
            ChestOffer => "purchase_chest",
            Bundle => "purchase_bundle",
            _ => "unknown",
        };
        made.item_purchased = offer.ShortCode;
        made.item_amount = 1;
    }
}
