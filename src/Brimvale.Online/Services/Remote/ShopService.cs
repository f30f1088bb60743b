/*
 * Carries shop requests to the server and relays its notifications to listeners. Purchases and
 * claims answer an offers update, which may be null, while notifications arrive on their own route
 * at any time.
 */
using Scripts.InAppPurchase.ClientServerShared;

namespace KYR.Online;

public sealed class ShopPlugin() : ServicePlugin<ShopService>(Routes.Shop.Plugin, scene => new(scene));

public sealed partial class ShopService
{
    readonly Scene scene;

    /// <summary>
    /// Listeners are checked twice: on arrival, to avoid posting for nobody, and again on the main
    /// thread, because the last one may have unsubscribed before the posted action runs.
    /// </summary>
    public ShopService(Scene scene) => (this.scene = scene).AddRoute<ServerNotification>(Routes.Shop.Notification, news =>
    {
        if (OnNotification is not null) scene.Post(() => OnNotification?.Invoke(news));
    });

    /// <summary>On the main thread. What comes while nobody listens is lost.</summary>
    public event Action<ServerNotification>? OnNotification;

    public Task<ClientOffersUpdate?> GetClientOffersStates() => scene.Call(Routes.Shop.GetClientOffersStates).Answer<ClientOffersUpdate?>();

    /// <param name="receipt">Null unless the offer is paid with real money.</param>
    public Task<ClientOffersUpdate?> AcquireProduct(string? shortCode, string? receipt, string? platform) =>
        scene.Call(Routes.Shop.AcquireProduct).With(shortCode).With(receipt).With(platform).Answer<ClientOffersUpdate?>();

    public Task<ClientOffersUpdate?> ClaimReward(OfferSpecialOrigin origin, int rewardIndex) =>
        scene.Call(Routes.Shop.ClaimProduct).With(origin).With(rewardIndex).Answer<ClientOffersUpdate?>();
}
