namespace KYR.Online;

public sealed class UserDataPlugin() : ServicePlugin<UserDataService>(Routes.UserData.Plugin, scene => new(scene));

public sealed partial class UserDataService(Scene scene)
{
    /// <summary>Of another player only the marks that colour his name. Null: there is no such player.</summary>
    public Task<UserDataDTO?> GetUserDataWithUserId(string? userId) =>
        scene.Call(Routes.UserData.GetUserDataWithUserId).With(userId).Answer<UserDataDTO?>();

    public Task<bool> SetUserData(UserDataDTO userData) => scene.Call(Routes.UserData.SetUserData).With(userData).Answer<bool>();
}
