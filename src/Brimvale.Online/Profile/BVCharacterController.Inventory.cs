
/*
 * Opens chests from the inventory, books what they hold, and sells resources. An opening is
 * announced to ChestOpener, requested as a job, and shown; the chest leaves its slot only once
 * content has come. OnChestContentReceived adds the loot to the hero separately from that routine.
 * A sale is checked, sent off, and booked one frame later without looking at the answer.
 */
namespace BV;

public sealed partial class BVCharacterController
{
    const string FreeOrigin = "Free", ChestFailure = "Opening Chest failed.";

    static IEnumerator OnInventoryChestOpeningRequest(int inventoryChestIndex)
    {
        EngineLog.Info($"OnChestOpeningRequest.Index: {inventoryChestIndex}");
        // An index below zero or past the end gives null here, not an exception.
        if (Hero.Inventory.Chests.ElementAtOrDefault(inventoryChestIndex) is not { } chest)
        {
            EngineLog.Error($"{ChestFailure} Slot {inventoryChestIndex} holds none.");
            yield break;
        }
        var opening = new ChestOpening(chest.chestDataID, OriginOf(chest));
        ChestOpener.RequestChestOpening(opening);
        var job = Job.Jobifier!.CreateSeqJob(() => Online.PlayerTransaction.OpenChest(inventoryChestIndex));
        // The job counts as answered only if it brings a result.
        yield return AwaitAnswer(job, () => job.Result is not null, ChestFailure);
        // Called even when the result is null, so the opening that was announced above also gets
        // its end. The chest then stays in its slot.
        yield return ChestOpener.ShowContent(new(opening, job.Result), chest.chestLevel);
        if (job.Result is null) yield break;

        Hero.Inventory.RemoveChest(inventoryChestIndex);
        Events.inventoryChestChanged.Invoke();
    }

    void OnChestContentReceived(ChestContentData chest)
    {
        if (chest.chestContent is not { } content)
        {
            EngineLog.Error("Opening Chest returned a null ChestContent.");
            return;
        }
        Hero.Inventory.AddToSoftCurrency(content.droppedSoftCurrency, SourceOfChange.ChestOpened);
        Hero.Inventory.AddToHardCurrency(content.droppedHardCurrency, SourceOfChange.ChestOpened);
        Hero.Inventory.GiveResources(content.droppedResources);
        foreach (var piece in content.droppedEquipments ?? [])
        {
            // A piece that the wardrobe does not take is skipped, so it is not marked as new or
            // freshly unlocked.
            if (!EquipmentController.Wardrobe.Receive(piece)) continue;
            AddToFreshlyUnlockedEquipments(piece.EquipmentDataID);
            AddToNewEquipmentsOfSession(piece.EquipmentDataID);
        }
        Events.resourceInventoryChanged.Invoke();
        Events.equipmentInventoryChanged.Invoke();
    }

    static IEnumerator OnSellResourceRequest(ResourceAmountData sale)
    {
        var id = sale.resourceID;
        var amount = sale.amount;
        // A negative amount would pass the stock check below and turn the sale into a purchase.
        if (amount < 1)
        {
            EngineLog.Warning($"Tried to sell weird amount of a resource: {amount}");
            yield break;
        }
        // The hero must own that many, and the tables must know the resource, since its price
        // comes from there.
        if (amount > Hero.Inventory.SafeGetResourceAmount(id) || Tables.Resources.GetResourceByID(id) is not { } resource)
        {
            EngineLog.Error($"Tried to sell too much of a Resource: {id}, amount: {amount}");
            yield break;
        }
        OnlineServicesInterface.SellResource(sale);
        yield return null;

        // The cast comes before the multiplication, so the product is a long: 50,000 pieces at
        // 50,000 make 2,500,000,000, more than an int can hold.
        Hero.Inventory.AddToSoftCurrency((long)resource.SellValue * amount, SourceOfChange.SellRsc);
        Hero.Inventory.RemoveResource(id, amount);
        Events.resourceInventoryChanged.Invoke();
    }

    /// <summary>
    /// Gives region, counter and gate names joined by hyphens. The gate index is checked before the
    /// gate is fetched, and if any of the three is not found the whole origin is FreeOrigin.
    /// </summary>
    static string OriginOf(ChestInstance chest) =>
        Tables.Catalogue.SafeGet(chest.fromRegionID) is RaidRegion region
        && Tables.Catalogue.SafeGet(chest.fromCounterID) is RaidCounter counter && counter.IsRaidGateIndexValid(chest.fromGateID)
            ? $"{region.regionName}-{counter.counterName}-{counter.SafeGetRaidGate(chest.fromGateID).raidGateFullName}"
            : FreeOrigin;
}
