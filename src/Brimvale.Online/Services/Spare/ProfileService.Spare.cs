namespace KYR.Online;

public sealed partial class ProfileService
{
    public Task<UserDataDTO?> GetOrCreateUserData(string userId) =>
        scene.Call(Routes.Profiles.GetOrCreateUserData).With(userId).Answer<UserDataDTO?>();
    public Task<int> GetServerProfileVersionNumber() => scene.Call(Routes.Profiles.GetProfileVersionNumber).Answer<int>();
    public Task<bool> UpdateDeckJob(List<Spell> l) =>
        scene.Call(Routes.Profiles.UpdateDeck).With(l.ConvertAll(spell => spell.spellID)).Answer<bool>();
    public Task<FarmingSettings?> GetFarmingSettings() => scene.Call(Routes.Profiles.GetFarmingSettings).Answer<FarmingSettings?>();

    // Cheats

    public Task<int> RemoveLevel(int levelAmount, string? secretKey) => LevelAction(-levelAmount, secretKey);
    public Task<int> XpAction(int xpAmount, string? secretKey) =>
        scene.Call(Routes.Profiles.XpActions).With(xpAmount).With(secretKey).Answer<int>();
    public Task<int> AddXp(int xpAmount, string? secretKey) => XpAction(xpAmount, secretKey);
    public Task<int> RemoveXp(int xpAmount, string? secretKey) => XpAction(-xpAmount, secretKey);

    public Task<UserResourceInfo?> DoKeyOperation(int amount, string? secretKey) =>
        scene.Call(Routes.Profiles.KeyOperation).With(amount).With(secretKey).Answer<UserResourceInfo?>();
}
