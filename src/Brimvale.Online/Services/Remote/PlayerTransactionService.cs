/*
 * Opens a chest, chosen by its inventory index, through one server call, and answers its content
 * or null.
 */
namespace KYR.Online;

public sealed class PlayerTransactionPluggin()
    : ServicePlugin<PlayerTransactionService>(Routes.PlayerTransaction.Plugin, scene => new(scene));

public sealed class PlayerTransactionService(Scene scene)
{
    public Task<ChestContentDTO?> OpenInventoryChest(int inventoryChestIndex) =>
        scene.Call(Routes.PlayerTransaction.OpenChest).With(inventoryChestIndex).Answer<ChestContentDTO?>();
}
