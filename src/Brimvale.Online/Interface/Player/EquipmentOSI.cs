/*
 * Gives equipment sub-services one way to call TService: Ask logs the start, then takes the
 * offline answer or awaits the server call.
 */
namespace KYR.Online;

/// <summary>What the sub-services of both equipment services share.</summary>
public abstract partial class EquipmentOSI<TService>(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
    where TService : class
{
    protected static OnlineServicesProxy Offline => OnlineServicesProxy.Instance;

    /// <param name="failed">With {0} for the failure.</param>
    protected async Task<T?> Ask<T>(
        Func<TService, Task<T?>> call, Func<T?> offline, string begun, string failed, T? afterFailure = default)
    {
        EngineLog.Info(begun.InYellow());
        if (OfflineMode) return offline();
        // Outside the try, so a missing service reaches the caller as an exception.
        var service = await OnlineServices.Get<TService>();
        try
        {
            return await call(service);
        }
        catch (Exception failure)
        {
            // Goes through string.Format: without {0} the failure is not logged, and literal
            // braces must be doubled.
            EngineLog.Error(string.Format(failed, failure));
            return afterFailure;
        }
    }
}
