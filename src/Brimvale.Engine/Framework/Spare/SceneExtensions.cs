/*
 * Moves or switches a scene's root nodes, reports the screen's size and measures paths.
 */
namespace KYR;

public static class SceneExtensions
{
    public static void MoveRootObjectsTo(this Scene scene, Vector3 wantedPosition)
    {
        // Each root lands on the same point, so their offsets from each other are lost; roots that
        // are not a SceneNode are skipped.
        foreach (var root in RootsTo("move", scene).OfType<SceneNode>()) root.Position = wantedPosition;
    }

    public static void SetRootObjectsActivation(this Scene scene, bool p_active)
    {
        foreach (var root in RootsTo(p_active ? "activate" : "deactivate", scene)) root.Active = p_active;
    }

    public static bool ScenesAreAllLoaded() => !Scenes.IsLoading;

    /// <summary>
    /// An unloaded scene brings a warning, not a stop. The array is a copy, so callers loop over a
    /// fixed set while they change the nodes.
    /// </summary>
    static Node[] RootsTo(string verb, Scene scene)
    {
        if (!scene.IsLoaded) EngineLog.Warning($"You are trying to {verb} RootObjects of a scene that is not loaded ({scene.Name})");
        return [.. scene.Roots];
    }
}

public static class ScreenHelpers
{
    public static Vector2 GetRealScreenSize() => Screen.Size;
    public static float GetRealScreenRatio() => Screen.Size.X / Screen.Size.Y;
}

/// <summary>
/// GetLength pairs each corner with the point before it, beginning at the start position: from (0,
/// 0, 0) over (3, 0, 0) to (3, 0, 4) is 3 + 4 = 7. An empty path gives 0.
/// </summary>
public static class NavigationExtensions
{
    /// <param name="thePath">The path's corners.</param>
    public static float GetLength(this IReadOnlyList<Vector3> thePath, Vector3 startPosition) =>
        thePath.Prepend(startPosition).Zip(thePath, Vector3.Distance).Sum();
}
