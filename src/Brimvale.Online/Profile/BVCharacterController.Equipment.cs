/*
 * Handles requests to wear a piece of equipment and to raise its level or rank. Each routine first
 * checks the request and stops if it is refused, then hands the change to EquipmentController and
 * waits one frame. Only after that does it take the price and raise the events, so listeners find
 * the change made and paid for.
 */
namespace BV;

public sealed partial class BVCharacterController
{
    IEnumerator OnEquipmentInstanceEquipRequest(EquipmentInstanceChange change)
    {
        if (change.newEquipmentInstance is not { EquipmentDataID: var id } piece)
        {
            EngineLog.Error("Unable to equip a null EquipmentInstance.");
            yield break;
        }
        // A piece already worn is refused too, so no events are raised for a change that changes
        // nothing.
        if (!EquipmentController.IsEquipmentUnlocked(id) || EquipmentController.IsEquipmentWorn(id))
        {
            EngineLog.Error($"Impossible to equip {piece} on {change.careerType}.");
            yield break;
        }
        EquipmentController.WearEquipment(Tables.Catalogue.Require<EquipmentData>(id));
        yield return null;

        Events.equipmentInventoryChanged.Invoke();
        Events.equipmentInstanceWorn.Invoke(piece);
        RemoveFromNewEquipmentsOfSession(id);
    }

    IEnumerator OnEquipmentLevelUpgradeRequest(EquipmentUpgradeParams upgrade)
    {
        // The check also works out the xp that the upgrade below is given.
        if (Refused(EquipmentController.Wardrobe.RefuseLevelUp(upgrade, Hero.Inventory, out var xp))) yield break;
        EquipmentController.EquipmentLevelUpgrade(upgrade, xp);
        yield return null;

        // Matches a list with at least one entry; for null or an empty one, as when only shards
        // are paid, nothing is removed and no resource event is raised.
        if (upgrade.resourceAmounts is [_, ..] components)
        {
            Hero.Inventory.RemoveResources(components);
            Events.resourceInventoryChanged.Invoke();
        }
        if (upgrade.shardAmountUsed > 0) PayShards(upgrade.EquimentID, upgrade.shardAmountUsed);
        Events.equipmentStateChanged.Invoke(EquipmentController.GetEquipmentState(upgrade.EquimentID)!);
    }

    IEnumerator OnEquipmentRankUpgradeRequest(int equipmentID)
    {
        if (Refused(EquipmentController.Wardrobe.RefuseRankUp(equipmentID, out var shards))) yield break;
        // Read before the upgrade, since the event below reports the old rank.
        var rankBefore = EquipmentController.GetEquipmentState(equipmentID)!.Rank;
        EquipmentController.EquipmentRankUpgrade(equipmentID);
        yield return null;

        PayShards(equipmentID, shards);
        Events.equipmentRankUpgradeDone.Invoke(new(shards, equipmentID, rankBefore));
        Events.equipmentStateChanged.Invoke(EquipmentController.GetEquipmentState(equipmentID)!);
    }

    /// <summary>
    /// Shared by both upgrades, so that shards are not taken without the event that tells of it.
    /// </summary>
    void PayShards(int equipmentID, int shards)
    {
        EquipmentController.Wardrobe.PayShards(equipmentID, shards);
        Events.equipmentSetShardsChanged.Invoke();
    }
}
