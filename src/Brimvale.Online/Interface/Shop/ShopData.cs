using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

/// <summary>The client's copy of how the player stands with offers and rewards. Every answer of the server about them ends here.</summary>
public sealed class ShopData
{
    Task<ClientOffersUpdate?> latest = Task.FromResult<ClientOffersUpdate?>(null);

    /// <summary>Null offline, before the server's first answer and after <see cref="Stop"/>.</summary>
    public ClientOffersUpdate? CurrentClientOffersState { get; set; }

    /// <summary>A point in time in seconds.</summary>
    public long DailyOffersLastDateGeneration { get; set; }

    /// <summary>Asked anew at each use: a soft restart can bring new game data.</summary>
    public static ShopSettings? GetSafeShopSettings()
    {
        var settings = OnlineServicesInterface.Instance.GameAssetsService.GetCurrentMetagameSettings().ShopSettings;
        if (settings is null) EngineLog.Error("No current shopSettings");
        return settings;
    }

    /// <summary>What the answer does to the profile is for the profile's controller.</summary>
    /// <returns>Whether it was a success.</returns>
    public bool ApplyChanges(ClientOffersUpdate? offersUpdate)
    {
        if (offersUpdate?.InSuccess() != true)
        {
            EngineLog.Error(offersUpdate is null
                ? "ShopData.ApplyChanges Cannot apply changes from a null offers update."
                : $"AcquireProduct. Error:{offersUpdate.ErrorCode}. Details: {offersUpdate.DetailedError}");
            return false;
        }
        DailyOffersLastDateGeneration = offersUpdate.DailyOffersLastDateGeneration;
        if (CurrentClientOffersState is not { } state) return true;
        state.LadderRewards = offersUpdate.LadderRewards ?? state.LadderRewards;
        state.DailyRewards = offersUpdate.DailyRewards ?? state.DailyRewards;
        state.OfferStateList = offersUpdate.OfferStateList ?? state.OfferStateList;
        // An answer without a draw holds one of date 0.
        if (offersUpdate.PlayerDailyOffers.CreationDate > state.PlayerDailyOffers.CreationDate)
            state.PlayerDailyOffers = offersUpdate.PlayerDailyOffers;
        return true;
    }

    public void Stop() => CurrentClientOffersState = null;

    /// <summary>Makes a call and applies its answer, which may be a refusal. Null: there was none.</summary>
    /// <param name="name">What the log calls it.</param>
    internal Task<ClientOffersUpdate?> Ask<TService>(string name, Func<TService, Task<ClientOffersUpdate?>> call) where TService : class =>
        latest = ApplyAfter(latest, OnlineServices.Call(call), name);

    /// <summary>Answers can overtake each other on their way to the main thread, and an older state must not replace a newer.</summary>
    async Task<ClientOffersUpdate?> ApplyAfter(Task earlier, Task<ClientOffersUpdate?> call, string name)
    {
        try
        {
            await earlier;
            var answer = await call;
            ApplyChanges(answer);
            return answer;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{name} -> failure.Ex:({failure})");
            return null;
        }
    }
}
