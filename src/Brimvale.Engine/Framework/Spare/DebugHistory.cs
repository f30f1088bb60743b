namespace KYR.DebugTools;

/// <summary>A moment that an editor could show in the scene. The game has no editor, and so keeps none.</summary>
public interface IDebugHistoryStep
{
    void DrawGizmos(float markerSize);
    void DrawGizmosSelected(float markerSize);
    void DrawInspector();

    /// <summary>Where to look; null: nowhere in particular.</summary>
    Vector3? POI();
}

public abstract class HistoryStepWithStack : IDebugHistoryStep
{
    public abstract void DrawGizmos(float markerSize);
    public abstract void DrawGizmosSelected(float markerSize);
    public abstract void DrawInspector();
    public abstract Vector3? POI();
}

public class DebugHistory : KYRMono
{
    public static void AddEntry(IDebugHistoryStep entry) { }
    public static void Clear() { }
}

/// <summary>Texts in the scene, for the same editor.</summary>
public class DebugText : AutoSingleton<DebugText>
{
    public static void AddText(string text, Vector3 position, Color color, float duration, bool shadow) { }
    public static void DrawText() { }
    public static void Reset() { }
}

// One place to call them from.
public static partial class DebugUtils
{
    public static void AddDebugHistory(IDebugHistoryStep entry) => DebugHistory.AddEntry(entry);
    public static void ClearDebugHistory() => DebugHistory.Clear();

    public static void AddText(string text, Vector3 position, Color color, float duration, bool shadow) =>
        DebugText.AddText(text, position, color, duration, shadow);
    public static void DrawText() => DebugText.DrawText();
    public static void ResetText() => DebugText.Reset();

    public static void DrawArrow(Vector3 from, Vector3 to, Color color, float duration) { }
    public static void ShowPositionInSceneEditor(Vector3 position) { }
    public static Vector3 GetPositionInSceneEditor() => Vector3.Zero;
}
