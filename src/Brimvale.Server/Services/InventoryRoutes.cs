using Brimvale.Net.Hosting;
using Brimvale.Server.Players;
using BVModels;

namespace Brimvale.Server.Services;

static class InventoryRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce("brimvale.inventory");
        player.Cheat("inventory.currencyactions", (me, args) => me.AddCurrency(args.Member<CurrencyType>(), args.Read<long>()));
        player.Cheat("inventory.resourcesactions", (me, args) => me.AddResource(args.Id(), args.Int()));
        player.Cheat("inventory.resetequipment", (me, _) => me.ResetEquipment());

        // These work on a stash of single items. Profiles unlock and level their pieces instead, and their stash is always empty.
        scene.Procedure("inventory.equipoperation", _ => false);
        scene.Procedure("inventory.equipmentactions", _ => false);
    }
}
