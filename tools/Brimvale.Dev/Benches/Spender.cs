using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Benches;

/// <summary>
/// What one of the crowd does with his gold, in turn: chests, upgrades and purchases. Every call is a write to the store.
/// </summary>
sealed class Spender(Bot bot)
{
    const int Plenty = 1_000_000;

    static readonly GameTables Data = Packaged.Tables;

    static readonly string?[] Wares =
    [
        .. Data.Metagame.ShopSettings!.GetShelvedOffers()
            .Where(offer => offer is { ProductPayment.ProductPaymentType: ProductPaymentType.BVCurrency } and not KeyOffer { Amount: > 1 })
            .Select(offer => offer.ShortCode),
    ];

    static readonly int[] Pieces = [.. Data.Parameters.profileInitializationData!.initialUnlockedEquipments.Keys];

    // Not the first of each list for all, or the whole crowd would do the same in the same second.
    readonly int start = Random.Shared.Next(1000);
    int[] spells = [];

    /// <summary>Makes him rich, and frees his first chest slot.</summary>
    public async Task Prepare()
    {
        var profile = await bot.Enter();
        var inventory = await bot.Get<InventoryServices>();
        spells = [.. profile.Careers!.Values.SelectMany(career => career.EquippedSpells).Select(int.Parse)];
        await inventory.AddSoftCurrency(100L * Plenty, null);
        await inventory.AddHardCurrency(Plenty, null);
        foreach (var resource in Data.Resources.Keys) await inventory.GiveResourceAmount($"{resource}", Plenty, null);
        await Win();
        await Open();
    }

    /// <returns>False: the server's rules refused it, so that nothing was written.</returns>
    public Task<bool> Spend(int turn)
    {
        Func<int, Task<bool>>[] round = [_ => Win(), _ => Open(), Buy, UpgradePiece, UpgradeSpell];
        var kind = (start + turn) % round.Length;
        // There is no chest to open before he has won one.
        return round[turn == 0 && kind == 1 ? 2 : kind](start + (turn / round.Length));
    }

    async Task<bool> Win() => await (await bot.Get<RewardServices>()).GiveCheatChest(0, null) is not null;

    async Task<bool> Open() => await (await bot.Get<PlayerTransactionService>()).OpenInventoryChest(0) is not null;

    async Task<bool> Buy(int number) =>
        (await (await bot.Get<ShopService>()).AcquireProduct(Wares[number % Wares.Length], null, Shop.StorePlatform))!.InSuccess();

    async Task<bool> UpgradePiece(int number)
    {
        var piece = Data.Catalogue.Require<EquipmentData>(Pieces[number % Pieces.Length]);
        var upgrade = new EquipmentUpgradeParams(piece.EquipmentDataID, [new(piece.GetUsableResourceIDsToLevelUpAtRank(0)[0], 1)], 0);
        return await (await bot.Get<UpgradableEquipmentService>()).EquipmentLevelUpgrade(upgrade);
    }

    async Task<bool> UpgradeSpell(int number) => await (await bot.Get<RewardServices>()).UpgradeSpellRank(spells[number % spells.Length]);
}
