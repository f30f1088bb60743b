namespace KYR.Online;

// One call each: find the service, and pass the arguments on. Any thread may make them.
public sealed partial class OnlineServices
{
    public static Task<bool> DeleteProfile(string profileName) => Call((ProfileService profiles) => profiles.DeleteProfile(profileName));

    public static Task<UserResourceInfo?> DoKeyOperation(int amount, string? secretKey) =>
        Call((ProfileService profiles) => profiles.DoKeyOperation(amount, secretKey));

    public static Task<FarmingSettings?> GetFarmingSettings() => Call((ProfileService profiles) => profiles.GetFarmingSettings());

    public static Task<UserDataDTO?> GetOrCreateUserData(string userId) =>
        Call((ProfileService profiles) => profiles.GetOrCreateUserData(userId));

    public static Task<GeneratorStateStoreDTO?> GetGeneratorsStatesSnapshot() =>
        Call((GeneratorsService generators) => generators.GetGeneratorsStatesSnapshot());

    public static Task<GeneratorStateStoreDTO?> ResetGenerators(string? secretKey) =>
        Call((GeneratorsService generators) => generators.ResetGeneratorsToDefault(secretKey));

    public static Task<bool> AddSpellToDeck(CareerType career, string spellId) =>
        Call((CareerServices careers) => careers.AddSpellToDeck(career, spellId));

    public static Task<bool> ReplaceSpellInDeck(CareerType career, string spellId, int index) =>
        Call((CareerServices careers) => careers.ReplaceSpellInDeck(career, spellId, index));

    public static Task<bool> UpgradeSpellRank(int spellID) => Call((RewardServices rewards) => rewards.UpgradeSpellRank(spellID));
    public static Task<int> GetDailyRaidScore(int ladderId) => Call((RewardServices rewards) => rewards.GetDailyRaidScore(ladderId));

    public static Task<bool> SellResource(ResourceAmountData resourceAmountData) =>
        Call((RewardServices rewards) => rewards.SellResource(resourceAmountData));

    /// <param name="careerCallback">Posted to the main thread, after a success only.</param>
    public static async Task SwitchCareerAsync(CareerType careerType, Action<CareerType>? careerCallback)
    {
        var profiles = await Get<ProfileService>().ConfigureAwait(false);
        try
        {
            var career = await profiles.SwitchCareer(careerType).ConfigureAwait(false) ?? throw new OnlineException("There is none.");
            MainThread.Post(() => careerCallback?.Invoke(career.Type));
        }
        catch (Exception failure)
        {
            throw new OnlineException($"failed to retreive careerDTO :\n {failure}", failure);
        }
    }

    /// <summary>While the scene is connected the call leaves before this returns, so calls reach the server in their order.</summary>
    public static async Task<T> Call<TService, T>(Func<TService, Task<T>> call) where TService : class =>
        await call(await Get<TService>().ConfigureAwait(false)).ConfigureAwait(false);
}
