namespace Brimvale.Engine;

/// <summary>The scenes by name. A scene is defined by a function that builds its nodes; it is loaded at the end of a frame.</summary>
public static class Scenes
{
    private const string FirstName = "Start";

    private static readonly Dictionary<string, Action> Builders = [];
    private static readonly List<Scene> LoadedScenes = [new(FirstName)];
    private static readonly List<SceneOperation> Pending = [];
    private static Scene? building;

    public static event Action<Scene>? SceneLoaded;

    /// <summary>In loading order.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>Holds the roots that outlive every load.</summary>
    public static Scene Persistent { get; } = new("Persistent");

    /// <summary>Where new roots go: the scene that is being built, else the oldest loaded one.</summary>
    public static Scene Current => building ?? (LoadedScenes.Count > 0 ? LoadedScenes[0] : Persistent);

    public static IEnumerable<Node> Roots => LoadedScenes.Append(Persistent).SelectMany(scene => scene.Roots);

    public static bool IsLoading => Pending.Count > 0;

    public static void Define(string name, Action build) => Builders[name] = build;
    public static bool IsDefined(string name) => Builders.ContainsKey(name);

    public static Scene? Named(string name) => LoadedScenes.Find(scene => scene.Name == name);
    public static bool IsLoaded(string name) => Named(name) != null;

    public static SceneOperation Load(string name, SceneMode mode)
    {
        if (!Builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene \"{name}\": define it first.", nameof(name));
        return Begin(() =>
        {
            if (mode == SceneMode.Alone) RemoveAll();
            Build(new Scene(name), build);
        });
    }

    /// <summary>A scene that is not loaded by then is no error.</summary>
    public static SceneOperation Unload(string name) => Begin(() =>
    {
        if (Named(name) is { } scene) Remove(scene);
    });

    internal static void FinishLoads()
    {
        if (Pending.Count == 0) return;
        foreach (var operation in Pending.ToArray())
            if (operation.AllowActivation && Pending.Remove(operation)) operation.Finish();
    }

    internal static void DestroyAll()
    {
        RemoveAll();
        Persistent.DestroyRoots();
        Pending.Clear();
    }

    internal static void Reset()
    {
        Builders.Clear();
        SceneLoaded = null;
        LoadedScenes.Add(new Scene(FirstName));
    }

    private static SceneOperation Begin(Action work)
    {
        Pending.Add(new SceneOperation(work));
        return Pending[^1];
    }

    private static void Build(Scene scene, Action build)
    {
        LoadedScenes.Add(building = scene);
        EngineLog.Guard(build, Templates.Build);
        building = null;
        SceneLoaded?.Invoke(scene);
    }

    private static void RemoveAll()
    {
        while (LoadedScenes.Count > 0) Remove(LoadedScenes[^1]);
    }

    private static void Remove(Scene scene)
    {
        scene.DestroyRoots();
        scene.IsLoaded = false;
        LoadedScenes.Remove(scene);
    }
}
