using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>The camera that the menus' canvases are bound to: without it they are not shown. It films no scene.</summary>
public sealed class MetaGameCamera(Camera myCamera, Node cameraParent) : Singleton<MetaGameCamera>
{
    public static MetaGameCamera Create()
    {
        var root = new Node(nameof(MetaGameCamera));
        root.MakePersistent();
        var cameraParent = root.Add(new SceneNode());
        return root.Attach(new MetaGameCamera(cameraParent.Attach(new Camera { FilmsScene = false }), cameraParent));
    }

    public Camera GetCamera() => myCamera;

    /// <summary>Canvases are flat, so they need no distance from the camera.</summary>
    public void SetCanvasWorldCamera(Canvas canvas) => canvas.Camera = myCamera;

    public void EnableCamera(bool enable) => cameraParent.Active = enable;
}
