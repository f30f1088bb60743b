using Brimvale.Server.GameData;
using Brimvale.Server.Players;
using Brimvale.Server.Shop;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Server.Services;

static class ShopRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player, IReceiptCheck store, GameDataShelf shelf, Presence presence)
    {
        scene.Announce(Routes.Shop.Plugin);
        scene.Procedure(Routes.Shop.GetAccountDetails, _ => "");
        player.Changes(Routes.Shop.GetClientOffersStates, (me, _) => me.GetOfferStates());
        player.Trades(Routes.Shop.ClaimProduct, (me, args) => me.ClaimLoginReward(args.Read<OfferSpecialOrigin>(), step: args.Int()));
        player.Trades(Routes.Shop.AcquireProduct, (me, args) =>
            me.Acquire(args.Read<string?>(), store.Verify(receipt: args.Read<string?>(), platform: args.Read<string?>())));

        shelf.Renewed += () => presence.TellAll(scene.Id, Routes.Shop.Notification, new ServerNotification
        {
            ShopSettingsHasChanged = true,
        });
    }
}
