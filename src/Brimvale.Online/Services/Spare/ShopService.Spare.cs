namespace KYR.Online;

public sealed partial class ShopService
{
    public Task<string?> GetAccountDetails() => scene.Call(Routes.Shop.GetAccountDetails).Answer<string?>();
}
