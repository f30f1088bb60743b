namespace KYR.Online;

public sealed partial class UserDataService
{
    public Task<UserDataDTO?> GetUserData() => scene.Call(Routes.UserData.GetUserData).Answer<UserDataDTO?>();

    public Task<bool> CheatSetUserData(string? userId, UserDataDTO userData, string? secretKey) =>
        scene.Call(Routes.UserData.CheatSetUserData).With(userId).With(userData).With(secretKey).Answer<bool>();
}
