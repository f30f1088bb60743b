namespace Brimvale.Engine;

/// <summary>The scenes by name. A scene is defined by a function that builds its nodes; it is loaded at the end of a frame.</summary>
public static class Scenes
{
    const string FirstName = "Boot";

    static readonly Dictionary<string, (Action Build, Func<Task>? Prepare)> Builders = [];
    static readonly List<Scene> LoadedScenes = [new(FirstName)];
    static readonly List<SceneOperation> Pending = [];
    static Scene? building;

    public static event Action<Scene>? SceneLoaded;

    /// <summary>In loading order.</summary>
    public static IReadOnlyList<Scene> Loaded => LoadedScenes;

    /// <summary>Holds the roots that outlive every load.</summary>
    public static Scene Persistent { get; } = new("Persistent");

    /// <summary>Where new roots go: the scene that is being built, else the oldest loaded one.</summary>
    public static Scene Current => building ?? (LoadedScenes.Count > 0 ? LoadedScenes[0] : Persistent);

    public static IEnumerable<Node> Roots => LoadedScenes.Append(Persistent).SelectMany(scene => scene.Roots);

    public static bool IsLoading => Pending.Count > 0;

    internal static IEnumerable<Task> AwaitedTasks => Pending.Select(operation => operation.Preparation);

    /// <param name="prepare">Begins the slow part in the background; a load waits for it.</param>
    public static void Define(string name, Action build, Func<Task>? prepare = null) => Builders[name] = (build, prepare);

    public static bool IsDefined(string name) => Builders.ContainsKey(name);

    public static Scene? Named(string name) => LoadedScenes.Find(scene => scene.Name == name);
    public static bool IsLoaded(string name) => Named(name) is not null;

    /// <summary>Begins a scene's slow part ahead of its load.</summary>
    public static Task Prepare(string name) => Definition(name).Prepare?.Invoke() ?? Task.CompletedTask;

    public static SceneOperation Load(string name, SceneMode mode) => Begin(() => LoadNow(name, mode), Prepare(name));

    /// <summary>Inside this call. A caller that lives in a replaced scene is destroyed when it returns.</summary>
    public static void LoadNow(string name, SceneMode mode)
    {
        var build = Definition(name).Build;
        if (mode == SceneMode.Alone)
        {
            // What the old scenes were still loading would otherwise turn up in the new one.
            foreach (var operation in Pending) operation.Cancel();
            RemoveAll();
        }
        Build(new Scene(name), build);
    }

    /// <summary>A scene that is not loaded by then is no error.</summary>
    public static SceneOperation Unload(string name) => Begin(() =>
    {
        if (Named(name) is { } scene) Remove(scene);
    });

    internal static void FinishLoads()
    {
        // What the completions begin waits for the next frame.
        for (int i = 0, count = Pending.Count; i < count && i < Pending.Count; i++)
            if (Pending[i] is { IsDone: false, AllowActivation: true, Preparation.IsCompleted: true } due) due.Finish();
        Pending.RemoveAll(static operation => operation.IsDone);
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

    static (Action Build, Func<Task>? Prepare) Definition(string name) =>
        Builders.TryGetValue(name, out var found)
            ? found
            : throw new ArgumentException($"There is no scene \"{name}\": define it first.", nameof(name));

    static SceneOperation Begin(Action work, Task? preparation = null)
    {
        Pending.Add(new SceneOperation(work, preparation ?? Task.CompletedTask));
        return Pending[^1];
    }

    static void Build(Scene scene, Action build)
    {
        var outer = building;
        LoadedScenes.Add(building = scene);
        EngineLog.Guard(build, Templates.Build);
        building = outer;
        SceneLoaded?.Invoke(scene);
    }

    static void RemoveAll()
    {
        while (LoadedScenes.Count > 0) Remove(LoadedScenes[^1]);
    }

    static void Remove(Scene scene)
    {
        scene.DestroyRoots();
        scene.IsLoaded = false;
        LoadedScenes.Remove(scene);
    }
}
