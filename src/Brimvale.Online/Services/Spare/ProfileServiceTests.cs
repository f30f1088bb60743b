using Profiles;

namespace KYR.Online;

/// <summary>
/// Tries the start of the online layer and the making of a hero against the server, and tells the log what came of it. It stands beside
/// <see cref="OnlineServices"/>.
/// </summary>
public sealed class ProfileServiceTests : Component
{
    OnlineServices OnlineService => field ??=
        Node.Get<OnlineServices>() ?? throw new InvalidOperationException("Attach OnlineServices first.");

    public static void DisplayProfile(Character character)
    {
        EngineLog.Info($"New character received ! CareerType :{character.CurrentActiveCareerType}");
        EngineLog.Info($"{character}");
    }

    public static void DisplayPlayerProfileDTO(PlayerProfileDTO record) => EngineLog.Info($"{record}");

    /// <returns>What the next task gives; nothing when this one has failed.</returns>
    public static async Task<TNext?> CheckTaskAndContinue<T, TNext>(
        Task<T> taskInProgress, string customMessage, Func<T, T, bool> expectedCheck, T expectedValue, Func<Task<TNext>> nextTask)
    {
        T result;
        try
        {
            result = await taskInProgress;
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{customMessage} : task failed");
            EngineLog.Error($"{failure}");
            return default;
        }
        EngineLog.Info($"{customMessage} : {(expectedCheck(result, expectedValue) ? "SUCCES" : "FAILED")}");
        return await nextTask();
    }

    /// <summary>Any thread may call it.</summary>
    public static void CheckActionAndContinue<T>(T expectedValue, T resultValue, string customMessage) => MainThread.Post(() =>
    {
        if (EqualityComparer<T>.Default.Equals(expectedValue, resultValue)) EngineLog.Info($"{customMessage} SUCCESS");
        else EngineLog.Error($"{customMessage} FAIL");
    });

    /// <summary>Without waiting for the first start, so that the second meets it under way.</summary>
    public void TestDoubleAskingStartOnlineService()
    {
        Start("online service ");
        Start("online service 2 ");

        void Start(string name) => _ = OnlineService.StartServiceAsync(
            started => EngineLog.Info(name + (started ? "started" : "failed")), Folders.PackagedGameData);
    }

    // These only see that the services' component is there.

    public void TestGetSpells() => _ = OnlineService;
    public void TestGameAssetCheckDatabase() => _ = OnlineService;
    public void CareerServicesTests() => _ = OnlineService;
    public void InventoryServicesTests() => _ = OnlineService;

    /// <exception cref="OnlineException">The server made no hero.</exception>
    public async Task<Character> CreateNewProfile(string name, CareerType careerType)
    {
        await OnlineService.StartServiceAsync(_ => { }, Folders.PackagedGameData);
        Character character;
        try
        {
            character = (await OnlineServices.CreateProfile(name, careerType))!.ToCharacter(CharacterOSI.ItemsDeckOf);
        }
        catch (Exception failure)
        {
            throw new OnlineException("fail to create new profile", failure);
        }
        EngineLog.Info($"Character {character.Name} retreived !");
        return character;
    }
}
