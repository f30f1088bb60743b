using Scripts.InAppPurchase.ClientServerShared;
using ErrorCode = Scripts.Transaction.ClientServerShared.ErrorCode;

namespace Brimvale.Server.Players;

/// <summary>How what an offer holds gets to the player, be it bought or earned.</summary>
public sealed partial class PlayerRules
{
    /// <summary>Gives the goods, and notes in the answer what the totals do not tell.</summary>
    delegate void Goods(ClientOffersUpdate answer);

    /// <summary>Changes nothing yet, so that an offer can still be refused. Null: the game data cannot make it good.</summary>
    Goods? GoodsOf(OfferBase offer) => offer switch
    {
        BVCurrencyOffer { Amount: >= 0 } money => _ => Earn(money.CurrencyType, money.Amount),
        ResourceOffer lot when IsLot(lot.ResourceId, lot.Amount) => _ => GiveResource(lot.ResourceId, lot.Amount),
        ResourceBagOffer bag when bag.ResourceItemList?.TrueForAll(item => IsLot(item.ResourceId, item.Amount)) != false =>
            _ => bag.ResourceItemList?.ForEach(item => GiveResource(item.ResourceId, item.Amount)),
        ShardOffer { Amount: >= 0 } shards when data.Catalogue.SafeGet(shards.EquipmentSetID) is EquipmentSetData =>
            _ => Profile.Shards.GiveShards(shards.EquipmentSetID, shards.Amount),
        KeyOffer { Amount: >= 0 } keys when data.Metagame.FindByType(TokenGeneratorType.BossRaidKey) is not null =>
            answer => answer.GeneratorStateChangeList = [GiveKeys(keys.Amount)],
        ChestOffer offered when offered.GetBestChestForThisLevel(Hero.GlobalLevel) is var chest && IsChest(chest) =>
            answer => answer.ChestOpenedChangeList = [Open(new() { chestDataID = chest })],
        Bundle bundle when bundle.ChestDataID == ChestOfferBase.NoChest || IsChest(bundle.ChestDataID) =>
            answer => answer.ChestOpenedChangeList = Unpack(bundle),
        _ => null,
    };

    ClientOffersUpdate Deliver(Goods give)
    {
        var answer = new ClientOffersUpdate();
        give(answer);
        answer.CurrencyChange = new()
        {
            IsCurrencyChange = true, SoftCurrency = (int)Bag.SoftCurrency, HardCurrency = (int)Bag.HardCurrency,
        };
        answer.ResourcesChanged = Bag.Resources.ToDictionary(held => held.resourceID.ToString(), held => held.amount);
        answer.ShardsChanges = Profile.Shards.SetIdToShardsCount;
        return WithShopState(answer);
    }

    /// <summary>A client takes equipment only out of chests, so the bundle's lies in its chest, or makes one.</summary>
    List<ChestContentDTO>? Unpack(Bundle bundle)
    {
        if (bundle.BVCurrencyAmount is { Amount: > 0 } money) Earn(money.BVCurrency, money.Amount);
        List<EquipmentInstance> pieces = [.. bundle.EquipmentInstanceSet?.ToList().OfType<EquipmentInstance>() ?? []];
        if (!IsChest(bundle.ChestDataID) && pieces is []) return null;

        var content = IsChest(bundle.ChestDataID) ? Roll(new() { chestDataID = bundle.ChestDataID }) : new() { droppedResources = [] };
        content.droppedEquipments = [.. content.droppedEquipments ?? [], .. pieces];
        return [Take(content)];
    }

    GeneratorStateDTO GiveKeys(int amount)
    {
        var keys = Generator(TokenGeneratorType.BossRaidKey)!;
        keys.Accumulator = Sum(keys.Accumulator, amount);
        return keys;
    }

    void Earn(BVCurrencyType currency, int amount) =>
        Earn(gold: currency == BVCurrencyType.Gold ? amount : 0, crystal: currency == BVCurrencyType.Gold ? 0 : amount);

    bool IsLot(int resourceID, int amount) => amount >= 0 && data.Resources.ContainsKey(resourceID);
    bool IsChest(int chestID) => data.Catalogue.SafeGet(chestID) is ChestData;

    static ClientOffersUpdate CannotGive(OfferBase offer) =>
        Refusal(ErrorCode.NotImplementedFunctionality, $"What {offer.ShortCode} holds cannot be given.");

    static ClientOffersUpdate Refusal(ErrorCode code, string? details = null) => ClientOffersUpdate.CreateErrorMsg(code, details);
}
