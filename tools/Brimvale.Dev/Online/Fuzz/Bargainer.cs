using Brimvale.Dev.Benches;
using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Online;

/// <summary>His game shows what held before the host's last edit. He must get nothing for that price, nor pay another.</summary>
static class Bargainer
{
    const int Edits = 20;

    static readonly List<ResourceOffer> Shelf = Packaged.Tables.Metagame.ShopSettings!.BVC_OfferCatalog.ResourceOffers;

    /// <param name="gameData">The folder of the server's files.</param>
    public static async Task Run(ServerProcess server, string gameData, Aims aims)
    {
        using var newcomer = new Bot(server.Url);
        await newcomer.Enter();
        var (asked, granted, back) = (0, 0, 0);
        for (var edit = 0; edit < Edits; edit++)
        {
            using var bot = new Bot(server.Url);
            var resource = (await bot.Enter()).Inventory!.Resources.First(held => held.Value > 0).Key;
            var rewards = await bot.Get<RewardServices>();
            var shop = await bot.Get<ShopService>();
            await LearnPrices(bot);
            File.AppendAllText(Path.Combine(gameData, GameTables.ResourcesFile), " ");
            await LearnPrices(newcomer);

            Task[] deals =
            [
                rewards.SellResource(new(int.Parse(resource), 1)), rewards.OpenInventoryChest(0),
                .. Shelf.Select(offer => shop.AcquireProduct(offer.ShortCode, null, "")),
            ];
            await Task.WhenAll(deals).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            asked += deals.Length;
            granted += deals.Count(deal => deal.IsCompletedSuccessfully);
            bot.Dispose();
            using var again = new Bot(server.Url, bot.Identity);
            await again.Enter();
            await LearnPrices(again);
            if (await (await again.Get<RewardServices>()).SellResource(new(int.Parse(resource), 1))) back++;
        }
        aims.Report($"{asked} deals by prices from before {Edits} edits: {granted} made; {back} players traded on by the new ones",
            $"none, {Edits}", granted == 0 && back == Edits);
    }

    static async Task LearnPrices(Bot bot) => await (await bot.Get<GameAssetsServices>()).GetMetafilesFromDB(Protocol.GameDataBranch, []);
}
