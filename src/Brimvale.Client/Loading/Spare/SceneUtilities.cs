using System.Diagnostics;
using System.Text.RegularExpressions;

namespace BV;

public sealed class PersistAcrossScenes : KYRMono
{
    public override IEnumerator Init()
    {
        Node.MakePersistent();
        yield break;
    }
}

/// <summary>Runs a routine on a node of its own, which goes when the routine has ended, or with its scene.</summary>
public sealed class RoutineStarter : Component
{
    public static RoutineStarter Start(IEnumerator routine)
    {
        var starter = new Node(nameof(RoutineStarter)).Attach<RoutineStarter>();
        starter.StartInternal(routine);
        return starter;
    }

    public void StartInternal(IEnumerator routine) => StartRoutine(MasterRoutine(routine));

    IEnumerator MasterRoutine(IEnumerator routine)
    {
        yield return StartRoutine(routine);
        Node.Destroy();
    }
}

public static partial class LoaderTools
{
    /// <summary>Keeps letters, digits and what else a login may hold.</summary>
    public static string CleanInput(string strIn) => Unwanted().Replace(strIn, "");

    public static void StopWatchFunction(Action action, string displayName)
    {
        var watch = Stopwatch.StartNew();
        action();
        EngineLog.Info($"{displayName} execution time: {watch.ElapsedMilliseconds} ms".InRed());
    }

    [GeneratedRegex(@"[^\w.@-]")]
    private static partial Regex Unwanted();
}

/// <summary>How an editor's window lists the project's scenes. The first that is made is the one.</summary>
public sealed class SceneShortcutsLoader
{
    public List<ScenePath> allScenes = [], sortedSceneList = [];

    /// <summary>By name, the scenes of each category.</summary>
    public Dictionary<string, List<ScenePath>> sceneCategories = [];

    public bool scanScenesFolderOnly, sortScenesByName, displayAllScenesInTwoColomns, openWithPreload;
    public ScenePath? preloadScene;
    public int toolbarTab, categoryGridTab;
    public string currentToolbarTab = "", currentCategoryGridTab = "", newCategoryName = "";
    public bool confirmationDeleteCategory, creatingNewCategory;

    static SceneShortcutsLoader() => FrameLoop.Resetting += () => Instance = null;

    public SceneShortcutsLoader() => Instance ??= this;

    public static SceneShortcutsLoader? Instance { get; set; }
}
