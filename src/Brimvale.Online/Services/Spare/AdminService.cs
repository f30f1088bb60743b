namespace KYR.Online;

public sealed class AdminPlugin() : ServicePlugin<AdminService>("brimvale.admin", scene => new(scene));

public sealed class AdminService(Scene scene)
{
    public const string GET_USER_ID = "admin.getuserid";

    /// <returns>The login that is connected to this account.</returns>
    public Task<string?> GetConnectedLogin(string? drovikId) => scene.Call(GET_USER_ID).With(drovikId).Answer<string?>();
}
