using Brimvale.Server.Players;
using Route = Brimvale.Wire.Routes.UpgradableEquipment;

namespace Brimvale.Server.Services;

static class EquipmentRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Route.Plugin);
        player.Reads(Route.GetEquipmentStatesSnapshot, (me, _) => me.GetWardrobe().States);
        player.Reads(Route.GetShardsCollection, (me, _) => me.GetWardrobe().Shards);
        player.Reads(Route.GetEquipmentsEquiped, (me, _) => me.GetWardrobe().Worn);
        player.Changes(Route.WearEquipment, (me, args) => me.Wear(args.Int()));
        player.Trades(Route.EquipmentLevelUpgrade, (me, args) => me.UpgradeEquipmentLevel(args.Read<EquipmentUpgradeParams>()));
        player.Trades(Route.EquipmentRankUpgrade, (me, args) => me.UpgradeEquipmentRank(args.Int()));
        player.Cheat(Route.ResetEquipments, (me, _) => me.RestartEquipment(clear: false));
        player.Cheat(Route.ClearEquipments, (me, _) => me.RestartEquipment(clear: true));
        player.Cheat(Route.EquipmentRankUpgradeCheat, (me, args) => me.RaiseEquipmentRank(args.Int()));
        player.Cheat(Route.UnlockEquipmentColorCheat, (me, args) => me.UnlockColor(args.Int(), colorID: args.Int()));
        player.Cheat(Route.GiveEquipmentSetShardAmountCheat, (me, args) => me.AddShards(args.Int(), amount: args.Int()));
        scene.Procedure(Route.TestA, call => call.ReadObject<int>());

        // A piece comes off only for another.
        scene.Procedure(Route.Unequip, _ => false);
    }
}
