using Brimvale.Engine.Rendering;

namespace BV;

public sealed partial class MetaGameCamera
{
    public Camera GetCamera() => myCamera;

    public void EnableCamera(bool enable) => cameraParent.Active = enable;
}
