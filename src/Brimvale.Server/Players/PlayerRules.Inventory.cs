using Client.Inventory.DTO;
using Veltrane;

namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    // Nobody listens to a balance on the server, so one word serves for every change.
    const string Source = "Server";

    Inventory Bag => Hero.Inventory;

    public bool SellResource(int resourceID, int amount)
    {
        if (data.Resources.GetResourceByID(resourceID) is not { } resource || amount < 1 || amount > Bag.SafeGetResourceAmount(resourceID))
            return false;
        Bag.RemoveResource(resourceID, amount);
        Earn(gold: (long)resource.SellValue * amount);
        return true;
    }

    ChestInstance GiveChest(int chestID, int level, int regionID, int counterID, int gateID)
    {
        if (!IsChest(chestID)) throw new ClientException("There is no such chest.");
        if (Bag.IsFullOfChests) throw new ClientException("Every chest slot is taken.");
        var chest = new ChestInstance
        {
            chestDataID = chestID, chestLevel = level, fromRegionID = regionID, fromCounterID = counterID, fromGateID = gateID,
        };
        Bag.GiveChest(chest);
        return chest;
    }

    public ChestContentDTO OpenChest(int slot)
    {
        var chest = Bag.Chests.ElementAtOrDefault(slot) ?? throw new ClientException("There is no chest in that slot.");
        Bag.RemoveChest(slot);
        return Open(chest);
    }

    ChestContentDTO Open(ChestInstance chest) => Take(Roll(chest));

    ChestContent Roll(ChestInstance chest) =>
        chest.GenerateChestContent(data, luck) ?? throw new ClientException("This chest is no longer in the game.");

    ChestContentDTO Take(ChestContent content)
    {
        Earn(content.droppedSoftCurrency, content.droppedHardCurrency);
        content.droppedResources?.ForEach(dropped => GiveResource(dropped.resourceID, dropped.amount));
        content.droppedEquipments?.ForEach(piece => Wardrobe.Receive(piece));
        return content.ToDTO();
    }

    void Earn(long gold = 0, long crystal = 0)
    {
        Bag.SetSoftCurrency(Sum(Bag.SoftCurrency, gold), Source);
        Bag.SetHardCurrency(Sum(Bag.HardCurrency, crystal), Source);
    }

    void GiveResource(int resourceID, int amount) => Bag.SetResourceAmount(resourceID, Sum(Bag.SafeGetResourceAmount(resourceID), amount));

    /// <summary>Nothing that a player holds goes below zero, or beyond the 32 bits in which the shop reports it.</summary>
    static int Sum(long held, long change) => (int)Int128.Clamp((Int128)held + change, 0, int.MaxValue);
}
