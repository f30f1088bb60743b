using System.Text;
using System.Text.Json.Nodes;
using System.Xml.Linq;
using Brimvale.Art.Interface;
using Brimvale.Dev.Benches;
using BV.UI;
using KYR;
using KYR.Online;
using KYR.Online.DAT;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;

namespace Brimvale.Dev.Online;

/// <summary>
/// A player who has agreed to analytics starts the game, raids, opens his chest and buys something. Then the batches are read back from
/// the store.
/// </summary>
/// <param name="store">Null: the one that the game finds in its environment.</param>
/// <param name="readBack">The batches that the store holds, in the order of their keys.</param>
public sealed class AnalyticsTrial(IObjectStore? store, Func<Task<List<string>>> readBack)
{
    static readonly string[] Round =
        ["session_start", "raid_search", "raid_start", "wave_end", "raid_end", "chest_opened", "soft_transaction"];

    /// <summary>Makes the bucket first.</summary>
    public static async Task WithNamedBucket(Aims aims)
    {
        var store = AnalyticsBucket.FromEnvironment() ?? throw new UsageException("No bucket is named: use ./dev trial analytics.");
        await Ask(HttpMethod.Put, "");
        await new AnalyticsTrial(null, ReadAll).Run(aims);

        async Task<List<string>> ReadAll()
        {
            var listed = XDocument.Parse(await Ask(HttpMethod.Get, "")).Descendants().Where(element => element.Name.LocalName == "Key");
            List<string> batches = [];
            foreach (var key in listed.Select(element => element.Value).Order(StringComparer.Ordinal))
                batches.Add(await Ask(HttpMethod.Get, key));
            return batches;
        }

        async Task<string> Ask(HttpMethod method, string key)
        {
            using var answer = await store.Bucket.SendRequest(method, key, [], CancellationToken.None);
            return Encoding.UTF8.GetString(await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync());
        }
    }

    public async Task Run(Aims aims)
    {
        var (logins, errors) = Play();
        var batches = await readBack();
        var records = batches.SelectMany(batch => JsonNode.Parse(batch)!["events"]!.AsArray()).Select(record => record!).ToList();
        var names = records.ConvertAll(record => $"{record["event_name"]}");
        var times = records.ConvertAll(record => (long)record["event_timestamp"]!);

        aims.Note($"{batches.Count} batches with {records.Count} records: "
            + string.Join(", ", names.CountBy(name => name).Select(kind => $"{kind.Value} {kind.Key}")));
        aims.Report("the round, as the store tells it", "in its order", names.Where(Round.Contains).Distinct().SequenceEqual(Round));
        aims.Report("the records' times", "never go back", times.SequenceEqual(times.Order()));
        aims.Report("records that the store holds twice", "none",
            records.DistinctBy(record => $"{record["event_id"]}").Count() == records.Count);
        aims.Report("the player's login in the store", "not there", !batches.Exists(batch => Array.Exists(logins, batch.Contains)));
        aims.Report($"{errors.Count} errors were logged {errors.FirstOrDefault()}", "none", errors is []);
    }

    (string[] Logins, List<string> Errors) Play()
    {
        using var game = new RunningGame(() =>
        {
            Platform.AnalyticsStore = store;
            Install.OpenMenuAs(NamedPlayer.Rich);
        });
        game.Tap("Play", "Snack Thieves", "Go");
        game.Until(() => RunningGame.IsFighting);
        LocalRaids.SkipNodes();
        game.Until(() => Find.First<Screen_EndRaid>() is not null);
        game.Tap("Skip", "Next");
        game.Until(() => RunningGame.IsInMenu);

        game.Tap("Chests", "Chest 1", "Open");
        game.Finish<Screen_ChestOpening>("Continue");

        game.Tap("BottomBar_Slot_Shop");
        var offer = OnlineServicesInterface.Instance.Shop.RealShop.GetClientDailyOffers<OfferBase>(OfferFilter.BVC)!
            .First(daily => daily.Offer.ProductPayment!.BVCurrencyAmount!.BVCurrency == BVCurrencyType.Gold).Offer;
        var bought = false;
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.purchaseCompleted, () => bought = true);
        game.Tap(offer.ShortCode!);
        game.Until(() => PopupManager.Top is Popup_Buy { IsOpened: true });
        game.Tap(PopupManager.Top!.Node.GetBelow<PopupFrame>()!.GreenButton!);
        game.Until(() => bought);
        return ([DeviceIdentifierLogin.GetIdentifier(), OnlineServicesInterface.Instance.GetUserId()!], game.Errors);
    }
}
