using Brimvale.Engine.Rendering;

namespace HUD;

/// <summary>The root of the HUD. It covers the whole window, so that a place on it is a place of the scene's picture.</summary>
public sealed partial class UI_MainCanvas : HudWidget
{
    public static UI_MainCanvas? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>Holds the clock and the progress.</summary>
    internal RectNode Status { get; } = new("Status");

    /// <summary>Pixels per unit.</summary>
    public static float scaleFactor => UiScale.Factor;
    public static Vector2 screenSize => UiScale.Window.Size;

    public static Camera? SceneCamera => GameCamera.Exists ? GameCamera.Instance!.GetCamera() : null;

    /// <summary>Units from the lower left corner, and in Z the depth, which is negative behind the camera. Null without a camera.</summary>
    public static Vector3? Project(Vector3 worldPoint) =>
        SceneCamera?.WorldToScreenPoint(worldPoint) / new Vector3(scaleFactor, scaleFactor, 1);

    public void MakeRoomForResult() => Status.FadeTo(0, 0.2f);

    protected override void OnCreate()
    {
        if (Instance is null)
        {
            Instance = this;
            return;
        }
        EngineLog.Error($"Two {Node.Name} detected!");
        Node.Destroy();
    }
}
