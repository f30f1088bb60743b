using Client.Inventory.DTO;

namespace KYR.Online;

/// <summary>Opens the chests of the inventory. The profile's controller takes the loot.</summary>
public sealed class PlayerTransaction(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public bool IsInitialized { get; private set; }

    public IEnumerator AsyncInitialize()
    {
        if (IsInitialized) yield break;
        var finding = AsyncInitializeTask();
        yield return Job.WaitFor(finding);
        IsInitialized = finding.Result;
        if (IsInitialized) EngineLog.Info($"[PlayerTransaction] Initialized = {IsInitialized}");
        else EngineLog.Error("[PlayerTransaction] AsyncInit task failed, abort");
    }

    /// <summary>Whether chests can be opened. A false is not final: each opening asks for the service anew.</summary>
    public async Task<bool> AsyncInitializeTask()
    {
        try
        {
            if (OfflineMode) return true;
            await OnlineServices.Get<PlayerTransactionService>();
            EngineLog.Info("(svc) PlayerTransaction Service.Success ".InGreen());
            return true;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"(svc) PlayerTransaction Exception: {failure}");
            return false;
        }
    }

    /// <summary>Null: the server did not open it. Offline, a slot without a known chest faults the task.</summary>
    public async Task<ChestContentDTO?> OpenChest(int inventoryChestIndex)
    {
        if (OfflineMode) return RollHere(inventoryChestIndex);
        EngineLog.Info("OpenShop".InGreen());
        try
        {
            return await OnlineServices.Call((PlayerTransactionService server) => server.OpenInventoryChest(inventoryChestIndex));
        }
        catch (Exception failure)
        {
            EngineLog.Error($"[PlayerTransaction].OpenChest -> failure.Ex:({failure})");
            return null;
        }
    }

    static ChestContentDTO RollHere(int slot) =>
        BVCharacterController.Hero.Inventory.GetChest(slot) is { } chest
        && OnlineServicesProxy.Instance.fakeData.GetChestContent(chest) is { } content
            ? content.ToDTO()
            : throw new OnlineException($"There is no chest to open in slot {slot}.");
}
