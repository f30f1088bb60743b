using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>The camera that the menus' canvases are bound to. It sees no scene, and lies over the cameras that do.</summary>
public sealed class MetaGameCamera(Camera myCamera, Node cameraParent) : Singleton<MetaGameCamera>
{
    const float Depth = 10;

    public static MetaGameCamera Create()
    {
        var root = new Node(nameof(MetaGameCamera));
        var emptyStage = root.Add(new Stage { Lighting = new() { Sky = null } });
        return root.Attach(new MetaGameCamera(emptyStage.Attach(new Camera { Depth = Depth }), emptyStage));
    }

    public Camera GetCamera() => myCamera;

    /// <summary>Canvases are flat, so they need no distance from the camera.</summary>
    public void SetCanvasWorldCamera(Canvas canvas) => canvas.Camera = myCamera;

    public void EnableCamera(bool enable) => cameraParent.Active = enable;
}
