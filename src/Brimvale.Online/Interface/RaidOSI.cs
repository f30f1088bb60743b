namespace KYR.Online;

/// <summary>Asks for the raid of a group by its number. The game reaches its raids by matchmaking instead.</summary>
public sealed partial class RaidOSI(NetworkMode networkMode, OnlineServicesCache cache) : BaseOSI(networkMode, cache)
{
    public bool IsInitialized { get; private set; }

    public IEnumerator AsyncInitialize()
    {
        if (IsInitialized) yield break;
        yield return null;
        IsInitialized = true;
        EngineLog.Info($"RaidService Initialized = {IsInitialized}");
    }
}
