using Brimvale.Net.Login;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Harness;

/// <summary>A player as a test or an exhibit wants to find him. He is made on a real server, by the calls that a game would make.</summary>
/// <param name="Grow">Leads from the new hero to this one; null: he stays as he is made.</param>
public sealed record NamedPlayer(string Name, CareerType Career, Func<Bot, Task>? Grow = null)
{
    /// <summary>Opens the cheats of the server on which named players are made.</summary>
    public static string DeveloperKey { get; } = Guid.NewGuid().ToString();

    /// <summary>Straight from the hero's creation.</summary>
    public static NamedPlayer New { get; } = new("Pip", CareerType.Cook);

    /// <summary>Half-way through the game, and able to pay for anything.</summary>
    public static NamedPlayer Rich { get; } = new("Maerwen", CareerType.Knight, async bot =>
    {
        var careers = await bot.Get<CareerServices>();
        var inventory = await bot.Get<InventoryServices>();
        await (await bot.Get<ProfileService>()).AddLevel(11, DeveloperKey);
        // Rank by rank, since each brings its spells into the deck.
        foreach (var career in BVModels.Career.AllTypes)
            for (int rank = 1; rank <= 9; rank++) await careers.SetLevel(career, rank, DeveloperKey);
        await inventory.AddSoftCurrency(250_000, DeveloperKey);
        await inventory.AddHardCurrency(8_000, DeveloperKey);
        foreach (var resource in Packaged.Tables.Resources.Keys) await inventory.GiveResourceAmount($"{resource}", 500, DeveloperKey);
    });

    /// <summary>Rich, with every piece that a knight can wear: some new, some far ahead, and a mix of all sets on.</summary>
    public static NamedPlayer Armed { get; } = new("Wilhelmina", CareerType.Knight, async bot =>
    {
        await Rich.Grow!(bot);
        var rewards = await bot.Get<RewardServices>();
        var equipment = await bot.Get<UpgradableEquipmentService>();
        var pieces = Packaged.Tables.Catalogue.All<EquipmentData>().Select(entry => entry.Record)
            .Where(piece => piece.careerType == CareerType.Knight).OrderBy(piece => piece.EquipmentDataID).ToArray();
        var owned = (await equipment.GetEquipementStatesSnapshot())!;
        var missing = pieces.Where(piece => !owned.ContainsEquipment(piece.EquipmentDataID)).ToList();
        while (missing.Count > 0)
        {
            // The later the gate, the rarer its loot.
            var gate = Packaged.Gates[(Packaged.Gates.Count - 1) * (int)missing[0].EquipmentRarity / (int)EquipmentRarity.Legendary];
            await rewards.GiveRaidChest(CareerType.Knight, careerRank: 25, gate.RegionID, gate.CounterID, gate.GateIndex, DeveloperKey);
            var found = (await rewards.OpenInventoryChest(0))!.droppedEquipments.Select(piece => piece.EquipmentDataID).ToHashSet();
            missing.RemoveAll(piece => found.Contains(piece.EquipmentDataID));
        }
        foreach (var (index, piece) in pieces.Index())
            for (int rank = 0; rank < index % 5; rank++) await equipment.EquipmentRankUpgrade_Cheat(piece.EquipmentDataID, DeveloperKey);
        // One of each set in turn.
        foreach (var (place, ofType) in pieces.GroupBy(piece => piece.EquipmentType).Index())
            await equipment.WearEquipment(ofType.ElementAt((place + 2) % ofType.Count()).EquipmentDataID);
    });

    /// <summary>A chest from another gate in every slot that was free.</summary>
    public static NamedPlayer ChestsFull { get; } = new("Fennick", CareerType.Wizard, async bot =>
    {
        var rewards = await bot.Get<RewardServices>();
        var profile = await bot.Enter();
        var free = Inventory.chestSlots - profile.Inventory!.Chests.Count(chest => chest is not null);
        foreach (var gate in Packaged.Gates.Where(gate => gate.GateIndex == 0).Take(free))
            await rewards.GiveRaidChest(CareerType.Wizard, careerRank: 0, gate.RegionID, gate.CounterID, gate.GateIndex, DeveloperKey);
    });

    /// <summary>Today's login rewards still wait for him, and open over his home page. Otherwise he has claimed them.</summary>
    public bool HasRewardsWaiting { get; init; }

    /// <returns>His profile.</returns>
    public async Task<PlayerProfileDTO> Make(Uri server, InstallIdentity identity)
    {
        using var bot = new Bot(server, identity);
        await bot.Enter(Name, Career);
        if (Grow is not null) await Grow(bot);
        if (!HasRewardsWaiting) await ClaimTodaysRewards(bot);
        return await bot.Enter();
    }

    static async Task ClaimTodaysRewards(Bot bot)
    {
        var shop = await bot.Get<ShopService>();
        await shop.GetClientOffersStates();
        foreach (var track in (OfferSpecialOrigin[])[OfferSpecialOrigin.WELCOME_REWARD, OfferSpecialOrigin.DAILY_REWARD])
            await shop.ClaimReward(track, 0);
    }
}
