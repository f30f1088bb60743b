namespace Brimvale.Engine;

/// <summary>Root nodes that were loaded together and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }
    public bool IsLoaded { get; internal set; } = true;
    public IReadOnlyList<Node> Roots => RootList;

    internal List<Node> RootList { get; } = [];

    internal void DestroyRoots()
    {
        // What a dying component builds in this scene goes too.
        while (RootList.Count > 0) RootList[^1].DestroyNow();
    }
}

public enum SceneMode
{
    /// <summary>Replaces all scenes, also those still loading; persistent roots stay.</summary>
    Alone,
    Added,
}

/// <summary>A load or an unload under way. It never ends inside the call that began it.</summary>
public sealed class SceneOperation : IWait
{
    internal SceneOperation(Action work, Task preparation)
    {
        Work = work;
        Preparation = preparation;
    }

    /// <summary>While false, the operation waits, and its scene's components do not exist yet.</summary>
    public bool AllowActivation { get; set; } = true;
    public bool IsDone { get; private set; }
    public event Action? Completed;

    bool IWait.KeepWaiting => !IsDone;

    internal Task Preparation { get; }
    Action Work { get; }

    /// <summary>It ends without having done anything.</summary>
    internal void Cancel() => IsDone = true;

    internal void Finish()
    {
        EngineLog.Guard(Work);
        IsDone = true;
        EngineLog.Guard(Completed);
    }
}
