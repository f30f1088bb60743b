/*
 * Turns a profile into a Character, either the one the server holds or one newly created from a
 * name and a career. Offline both methods go to OnlineServicesProxy; online both convert with
 * ToCharacter and pass ItemsDeckOf to it.
 */
using Profiles;

namespace KYR.Online;

/// <summary>Loads the player's hero, or makes him.</summary>
public sealed class CharacterOSI(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    /// <returns>Null only if the player has no hero. A load that fails throws: it must never pass for a new player.</returns>
    public async Task<Character?> LoadCharacter()
    {
        EngineLog.Info("[↓]Character.LoadCharacter".InYellow());
        try
        {
            if (OfflineMode) return OnlineServicesProxy.Instance.LoadCharacter();
            // A null profile stays null through the conditional call, which is how a player
            // without a hero is told from a failed load.
            return (await onlineServicesCache.Require<ProfileService>().GetProfile())?.ToCharacter(ItemsDeckOf, SingletonBVAPI.API);
        }
        catch (Exception failure)
        {
            CoreDebug.LogError($"LoadCharacter.Exception:{failure}");
            throw;
        }
    }

    public async Task<Character?> CreateNewProfileTask(string name, CareerType careerType)
    {
        if (OfflineMode) return OnlineServicesProxy.Instance.CreateCharacter(name, careerType);
        // Outside the try: a failure to get the service keeps its own exception type, while a
        // failed creation is wrapped in OnlineException.
        var profiles = await OnlineServices.Get<ProfileService>();
        try
        {
            var hero = (await profiles.CreateProfile(name, careerType))?.ToCharacter(ItemsDeckOf, SingletonBVAPI.API);
            if (hero is not null) EngineLog.Info($"Character {hero.Name} created !");
            return hero;
        }
        catch (Exception failure)
        {
            throw new OnlineException($"failed to retreive profileDTO: {failure}", failure);
        }
    }

    /// <summary>
    /// Online heroes get their deck from the proxy's fakeData as well.
    /// </summary>
    internal static List<GPSpellData> ItemsDeckOf(CareerType career) => OnlineServicesProxy.Instance.fakeData.CreateFakeItemsDeck(career);
}
