namespace BV;

/// <summary>
/// The context of one game: its events, its scheduler and the data that it reads. It is handed down, never reached through a static,
/// so that one process can hold many; those may share their data, which nothing changes. One thread at a time uses a context.
/// </summary>
public sealed partial class BVAPI
{
    // Identifiers count down from -2: heroes have 0, 1 and 2, and -1 means nobody.
    const int BeforeFirstID = -1;

    int uniqueID = BeforeFirstID, uniqueCharacterID = BeforeFirstID, uniqueDeckID = BeforeFirstID;

    public BVAPI(GameParameters gameParameters, ObjectMapper objectMapper, MiscGameDatasDictionary? miscGameDatasDictionary = null)
    {
        this.gameParameters = gameParameters;
        this.objectMapper = objectMapper;
        this.miscGameDatasDictionary = miscGameDatasDictionary ?? new();
        gameScheduler = CreateObject<GameScheduler>();
        // After the scheduler, which cleans up on the same event.
        Events.endGame.AddListener(ResetUniqueIDs, this);
    }

    public GameParameters gameParameters { get; }
    public ObjectMapper objectMapper { get; }
    public MiscGameDatasDictionary miscGameDatasDictionary { get; }
    public BVEventSystem eventSystem { get; } = new();
    public GameScheduler gameScheduler { get; }
    public CoreEventHolder Events => eventSystem.Events;

    // Identifiers depend on the order of asking, which is part of the simulation: a view must never ask for one.
    public int GetNextUniqueID() => --uniqueID;
    public int GetNextCharacterID() => --uniqueCharacterID;
    public int GetNextDeckID() => --uniqueDeckID;

    public void ResetUniqueIDs() => uniqueID = uniqueCharacterID = uniqueDeckID = BeforeFirstID;

    public T CreateObject<T>() where T : APIObject, new()
    {
        var created = new T();
        created.SetBVAPI(this);
        created.ObjectAwake();
        return created;
    }

    /// <summary>A destroyed object hands itself back here. Objects are not pooled, so nothing is done with it.</summary>
    public static void ReturnObject(APIObject apiObject) { }

    public T? GetMappedObject<T>(int objectID) => objectMapper.SafeGet<T>(objectID);

    /// <summary>
    /// One fixed step of all objects. Exactly one driver calls this for a context: a second one would double the server's ticks.
    /// </summary>
    public void StepObjects()
    {
        Events.bvObjectUpdate.Invoke();
        Events.bvObjectRoutinesUpdate.Invoke();
        Events.bvObjectLateUpdate.Invoke();
        Events.bvObjectRoutinesLateUpdate.Invoke();
    }
}
