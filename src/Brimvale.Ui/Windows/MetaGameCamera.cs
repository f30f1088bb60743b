using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>The camera that the menus' canvases are bound to: without it they are not shown. It films no scene.</summary>
public sealed partial class MetaGameCamera(Camera myCamera, Node cameraParent) : Singleton<MetaGameCamera>
{
    public static MetaGameCamera Create()
    {
        var root = new Node(nameof(MetaGameCamera));
        root.MakePersistent();
        var cameraParent = root.Add(new SceneNode());
        // Beside canvases that hang on no camera, layer and order decide who lies on top.
        var camera = cameraParent.Attach(new Camera { FilmsScene = false, Depth = float.MaxValue });
        return root.Attach(new MetaGameCamera(camera, cameraParent));
    }

    /// <summary>Canvases are flat, so they need no distance from the camera.</summary>
    public void SetCanvasWorldCamera(Canvas canvas) => canvas.Camera = myCamera;
}
