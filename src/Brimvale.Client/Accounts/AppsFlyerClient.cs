/*
 * Sends accepted real-money purchases, the end of the onboarding and one level milestone to the
 * platform's attribution service. Nothing is sent before Initialize, which starts the service and
 * then a routine that waits for the game's API and attaches the three listeners. A listener picks
 * out the events that count and hands a name with text details to Track, which logs and sends
 * them.
 */
using System.Globalization;

namespace Brimvale.Client.Accounts;

/// <summary>Tells the attribution service of purchases and two milestones.</summary>
public sealed class AppsFlyerClient : Singleton<AppsFlyerClient>
{
    const string DeveloperKeyVariable = "BRIMVALE_ATTRIBUTION_KEY", ApplicationVariable = "BRIMVALE_ATTRIBUTION_APP";

    /// <summary>Counted from 0, so the player has just read "5".</summary>
    const int ToldLevel = 4;

    /// <summary>
    /// Shared by events that have no details, so nobody may add to it.
    /// </summary>
    static readonly Dictionary<string, string> NoDetails = [];

    bool initialized;

    public override IEnumerator Init()
    {
        EngineLog.Info("AppsFlyerClient client started");
        yield break;
    }

    /// <summary>Only after the player's consent.</summary>
    public void Initialize()
    {
        if (initialized)
        {
            EngineLog.Info("AppsFlyer already initialized !");
            return;
        }
        EngineLog.Info("AppsFlyer init ...");
        Platform.Attribution.Initialize(Setting(DeveloperKeyVariable), Setting(ApplicationVariable), Node.Name);
        StartRoutine(RegisterEventsWhenAvailable());
        // Set last: if starting the service throws, the flag stays false and a later call can try
        // again. Once set, it keeps a second call from attaching the listeners twice.
        initialized = true;

        // A variable that is not set reaches the service as an empty string, not as null.
        static string Setting(string variable) => Environment.GetEnvironmentVariable(variable) ?? "";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.MakePersistent();
    }

    static void OnRealMoneyPurchase(RealMoneyPurchase purchase)
    {
        // A null purchase, a receipt in another state and a transaction without a product all fail
        // this one pattern, so the lines below need no null checks.
        if (purchase is not { ReceiptState: ReceiptState.Accepted, Transaction.Product: { } product }) return;
        var transaction = purchase.Transaction.TransactionId ?? "";
        Track("Purchase", "af_purchase", new()
        {
            ["af_revenue"] = product.Price.ToString(CultureInfo.CurrentCulture), ["af_currency"] = product.Currency,
            ["af_content_id"] = purchase.ShortCode, ["order_id"] = transaction, ["af_receipt_id"] = transaction,
        });
    }

    static void OnTutorialCompleted() => Track("CompletedTutorial", "af_tutorial_completion", new() { ["af_success"] = "true" });

    static void OnPlayerGlobalLevelChanged()
    {
        // Equal, not at least: the change to 4 is told, a change to 3 or 5 is not.
        if (BVCharacterController.Level == ToldLevel) Track("ReachedLevel5", "ReachedLevel5", NoDetails);
    }

    static void Track(string milestone, string eventName, Dictionary<string, string> details)
    {
        EngineLog.Info($"Sending AppsFlyer Event: {milestone}");
        Platform.Attribution.Track(eventName, details);
    }

    /// <summary>
    /// The event holder is read only after the wait, one look per frame.
    /// </summary>
    IEnumerator RegisterEventsWhenAvailable()
    {
        while (!SingletonBVAPI.IsReady) yield return null;
        var events = SingletonBVAPI.Events;
        this.Listen(events.onOnBoardingCompleted, OnTutorialCompleted);
        this.Listen(events.playerGlobalLevelChanged, OnPlayerGlobalLevelChanged);
        this.Listen(events.realMoneyPurchase, OnRealMoneyPurchase);
    }
}
