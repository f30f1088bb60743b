using System.Text.Json.Serialization;
using BV;
using Veltrane;

namespace BVModels;

/// <summary>The hero's chests, resources, gold and crystal.</summary>
public sealed partial class Inventory
{
    public const int chestSlots = 4;

    [JsonInclude] long softCurrency;
    [JsonInclude] long hardCurrency;

    /// <summary>By slot; null is an empty one.</summary>
    public ChestInstance?[] Chests = new ChestInstance?[chestSlots];
    /// <summary>An entry is replaced, never changed: whoever kept one keeps the amount of that moment.</summary>
    public List<ResourceAmountData> Resources = [];

    /// <summary>Hears of each change of a currency, on the main thread. The client hands its own in; the server has none.</summary>
    [JsonIgnore] public BVAPI? Context { get; set; }

    /// <summary>Gold.</summary>
    public long SoftCurrency => softCurrency;
    /// <summary>Crystal.</summary>
    public long HardCurrency => hardCurrency;

    public ChestInstance? GetChest(int chestIndex) => Chests[chestIndex];
    public void RemoveChest(int chestIndex) => Chests[chestIndex] = null;
    public int GetNbChests() => Chests.Count(chest => chest is not null);

    /// <summary>The next chest that he wins is lost.</summary>
    public bool IsFullOfChests => GetNbChests() == chestSlots;

    /// <summary>Puts the chest into the first empty slot. False: there is none, and the chest is lost.</summary>
    public bool GiveChest(ChestInstance chest)
    {
        var slot = Array.IndexOf(Chests, null);
        if (slot >= 0) Chests[slot] = chest;
        else CoreDebug.LogWarning($"Chest {chest.chestDataID} is lost: every slot is taken.");
        return slot >= 0;
    }

    public int GetResourceIndex(int resourceID) => Resources.FindLastIndex(held => held.resourceID == resourceID);

    public int SafeGetResourceAmount(int resourceID) => GetResourceIndex(resourceID) is >= 0 and var index ? Resources[index].amount : 0;

    public void SetResourceAmount(int resourceID, int resourceAmount)
    {
        var index = GetResourceIndex(resourceID);
        if (index >= 0) Resources[index] = new(resourceID, resourceAmount);
        else Resources.Add(new(resourceID, resourceAmount));
    }

    public void GiveResource(int resourceID, int resourceAmount) =>
        SetResourceAmount(resourceID, SafeGetResourceAmount(resourceID) + resourceAmount);
    public void GiveResource(ResourceAmountData resourceAmountData) =>
        GiveResource(resourceAmountData.resourceID, resourceAmountData.amount);
    public void GiveResources(List<ResourceAmountData>? resources) => resources?.ForEach(GiveResource);

    /// <summary>Takes at most what is there; an entry that reaches 0 stays.</summary>
    public void RemoveResource(int resourceID, int resourceAmount)
    {
        if (GetResourceIndex(resourceID) >= 0)
            SetResourceAmount(resourceID, Math.Max(0, SafeGetResourceAmount(resourceID) - resourceAmount));
    }

    public void RemoveResource(ResourceAmountData resourceAmountData) =>
        RemoveResource(resourceAmountData.resourceID, resourceAmountData.amount);
    public void RemoveResources(List<ResourceAmountData> resources) => resources.ForEach(RemoveResource);

    /// <param name="source">A word for why the amount changed, such as "ChestOpened".</param>
    /// <param name="param0">Passed on to the listeners.</param>
    public void SetSoftCurrency(long value, string source, object? param0 = null) => SetCurrency(CurrencyType.Soft, value, source, param0);
    public void SetHardCurrency(long value, string source) => SetCurrency(CurrencyType.Hard, value, source, null);

    public void AddToSoftCurrency(long amount, string source, object? param0 = null) =>
        SetSoftCurrency(softCurrency + amount, source, param0);
    public void AddToHardCurrency(long amount, string source) => SetHardCurrency(hardCurrency + amount, source);

    ref long Balance(CurrencyType currency) => ref currency == CurrencyType.Soft ? ref softCurrency : ref hardCurrency;

    void SetCurrency(CurrencyType currency, long value, string source, object? param0)
    {
        var before = Balance(currency);
        if (value == before) return;
        Balance(currency) = value;
        if (string.IsNullOrEmpty(source)) CoreDebug.LogError("Invalid Source ");
        if (Context is not { Events: var events }) return;

        if (MainThread.IsCurrent) Announce();
        else MainThread.Post(Announce);

        // Reads the balance when it runs, so that a posted announcement never shows an amount that is over.
        void Announce() => (currency == CurrencyType.Soft ? events.softCurrencyChanged : events.hardCurrencyChanged)
            .Invoke(new CurrencyChange(before, Balance(currency), source, param0));
    }
}
