namespace KYR.Online;

// How the sub-services reach the server. Any thread may call.
public sealed partial class OnlineServices
{
    /// <summary>While the scene is connected the call leaves before this returns, so calls reach the server in their order.</summary>
    /// <param name="call">It may run on another thread, so read what belongs to the game before.</param>
    public static async Task<T> Call<TService, T>(Func<TService, Task<T>> call) where TService : class =>
        await call(await Get<TService>().ConfigureAwait(false)).ConfigureAwait(false);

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
}
