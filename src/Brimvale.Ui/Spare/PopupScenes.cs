namespace KYR;

/// <summary>A scene's name as a value.</summary>
public sealed record ScenePath(string path)
{
    public static bool IsSceneValidButNotLoaded(ScenePath? scenePath) =>
        scenePath?.path is { Length: > 0 } path && Scenes.IsDefined(path) && !Scenes.IsLoaded(path);

    public SceneOperation Load(SceneMode loadSceneMode) => Scenes.Load(path, loadSceneMode);

    public override string ToString() => path;
}

public static partial class PopupManager
{
    /// <summary>For a pop-up that needs a scene's slow preparation.</summary>
    public static void PopWindowFromScenePath<T>(ScenePath scenePath) where T : BaseWindow
    {
        var loader = Find.First<PopupManagerSceneLoader>() ?? new Node("popupSceneLoader").Attach<PopupManagerSceneLoader>();
        loader.Node.MakePersistent();
        loader.PopFromScenePath<T>(scenePath);
    }
}

/// <summary>Takes a pop-up out of the scene that holds it, and unloads that scene again.</summary>
public sealed class PopupManagerSceneLoader : Component
{
    public void PopFromScenePath<T>(ScenePath scenePath) where T : BaseWindow
    {
        StartRoutine(Popping());

        IEnumerator Popping()
        {
            yield return scenePath.Load(SceneMode.Added);
            var found = Scenes.Named(scenePath.path)?.Roots.SelectMany(root => root.AllBelow<T>(includeInactive: true)).FirstOrDefault();
            if (found is not null) PopupManager.PopWindow(() => found);
            else EngineLog.Error($"The scene {scenePath} holds no {typeof(T).Name}.");
            Scenes.Unload(scenePath.path);
        }
    }
}

public static class UI_Helper
{
    /// <summary>The copy lies in its parent as the template says.</summary>
    public static T PopUITemplateWithAnchors<T>(Func<T> template, RectNode parent) where T : RectNode =>
        Templates.Instantiate(template, parent);

    public static void ApplyRectangleOnObject(RectNode thing, RectNode templateRect)
    {
        thing.AnchorMin = templateRect.AnchorMin;
        thing.AnchorMax = templateRect.AnchorMax;
        thing.Pivot = templateRect.Pivot;
        thing.AnchoredPosition = templateRect.AnchoredPosition;
        thing.SizeDelta = templateRect.SizeDelta;
    }
}
