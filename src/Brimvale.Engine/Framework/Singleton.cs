namespace KYR;

/// <summary>A component that a scene holds once. A later one takes over; the earlier one lives on.</summary>
public class Singleton<T> : KYRMono where T : Singleton<T>
{
    private protected static T? instance;

    public static bool Exists => instance.Exists();

    /// <summary>null: no scene holds one.</summary>
    public static T? Instance => Exists ? instance : instance = Search();

    public static T? Search()
    {
        var found = Find.All<T>();
        if (found.Count < 2) return found.FirstOrDefault();
        EngineLog.Error(
            "[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
        return null;
    }

    /// <summary>Set where the first one stays: a later one logs this error and is destroyed with its node.</summary>
    protected virtual string? ErrorIfInstanceExists => null;

    protected virtual bool ShouldAutoDestroyIfInstanceExists() => false;

    /// <summary>Overrides call this.</summary>
    protected override void OnCreate()
    {
        if (instance.Exists() && instance != this)
        {
            if (ErrorIfInstanceExists is { } error)
            {
                EngineLog.Error(error);
                Node.Destroy();
                return;
            }
            var type = GetType().FullName;
            if (ShouldAutoDestroyIfInstanceExists())
            {
                EngineLog.Info($"Instance of {type} already exists. Destroying the {type} component in {Node.Name}");
                Destroy();
                return;
            }
            EngineLog.Error($"Instance of {type} already existing at {Whereabouts(instance)} ... overriding it with {Whereabouts(this)}");
        }
        instance = (T)this;
    }

    static string Whereabouts(Component component) => $"{component.Node.Scene?.Name}:{component.HierarchyPath()}";
}

/// <summary>A component that makes itself when it is first asked for, and outlives the scenes.</summary>
public partial class AutoSingleton<T> : Singleton<T> where T : AutoSingleton<T>, new()
{
    /// <summary>While the game quits nothing is made any more, and this is null where none is left.</summary>
    public static new T Instance => Exists ? instance! : Create()!;

    public static T? Create()
    {
        instance = Search();
        if (Exists || FrameLoop.IsQuitting) return instance;

        var made = instance = new Node(typeof(T).Name).Attach<T>();
        EngineLog.Info($"[Singleton] An instance of {typeof(T).FullName} is needed in the scene, so '{made.Node.Name}' was created.");
        MakeDontDestroyOnLoadInPlayMode(made.Node);
        return made;
    }

    public static void MakeDontDestroyOnLoadInPlayMode(Node singleton)
    {
        singleton.MakePersistent();
        EngineLog.Info($"[Singleton] gameobject {singleton.Name} set to don't destroy on load");
    }

    protected override void OnQuit() => instance = null;
}
