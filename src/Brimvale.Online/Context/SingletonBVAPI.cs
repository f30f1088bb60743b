namespace BV;

/// <summary>
/// Holds the context that the client's views look at, from start-up to the end. Simulation code is handed its own and never comes here.
/// </summary>
public sealed class SingletonBVAPI : Singleton<SingletonBVAPI>
{
    BVAPI? api;

    public static bool HasInstance => Exists;
    public static bool IsReady => Exists && Instance!.api is not null;

    /// <summary>Code that may run before start-up has made the context asks <see cref="IsReady"/> first.</summary>
    public static BVAPI API => Instance?.api ?? throw new InvalidOperationException("There is no game context yet.");

    public static CoreEventHolder Events => API.Events;

    /// <summary>Makes the holder and its context in one go.</summary>
    public static BVAPI Create(
        GameParameters gameParameters, ObjectMapper objectMapper, MiscGameDatasDictionary? miscGameDatasDictionary = null)
    {
        new Node(nameof(SingletonBVAPI)).Attach<SingletonBVAPI>().Initialize(gameParameters, objectMapper, miscGameDatasDictionary);
        return API;
    }

    /// <summary>Safe at any time, also before the context exists and while the game quits.</summary>
    public static void UnregisterFromAllEvents(object context)
    {
        if (IsReady) API.eventSystem.UnregisterFromAllEvents(context);
    }

    public void Initialize(GameParameters gameParameters, ObjectMapper objectMapper, MiscGameDatasDictionary? miscGameDatasDictionary)
    {
        api = new BVAPI(gameParameters, objectMapper, miscGameDatasDictionary);
        Time.FixedDelta = gameParameters.durationBetweenTicks;
        Node.MakePersistent();
    }

    protected override void OnCreate()
    {
        if (HasInstance) EngineLog.Info("Multiple instances of SingletonBVAPI.");
        else base.OnCreate();
    }

    protected override void OnDestroy() => EngineLog.Info("Destroying SingletonBVAPI");
}
