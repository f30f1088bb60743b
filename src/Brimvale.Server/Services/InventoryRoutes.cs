using Brimvale.Server.Players;

namespace Brimvale.Server.Services;

static class InventoryRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Routes.Inventory.Plugin);
        player.Cheat(Routes.Inventory.CurrencyActions, (me, args) => me.AddCurrency(args.Member<CurrencyType>(), args.Read<long>()));
        player.Cheat(Routes.Inventory.ResourcesActions, (me, args) => me.AddResource(args.Id(), args.Int()));
        player.Cheat(Routes.Inventory.ResetEquipment, (me, _) => me.ResetEquipment());

        // These work on a stash of single items. Profiles unlock and level their pieces instead, and their stash is always empty.
        scene.Procedure(Routes.Inventory.EquipOperation, _ => false);
        scene.Procedure(Routes.Inventory.EquipmentActions, _ => false);
    }
}
