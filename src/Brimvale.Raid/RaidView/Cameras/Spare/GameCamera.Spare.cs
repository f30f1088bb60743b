namespace BV;

public sealed partial class GameCamera
{
    public void EnableCamera(bool enable) => myCamera.Enabled = enable;
    public void StartRendering() => EnableCamera(true);
    public void StopRendering() => EnableCamera(false);

    public Vector3 GetLocalPosition() => Place.LocalPosition;
    public Quaternion GetLocalRotation() => Place.LocalRotation;

    /// <summary>A negative Z is behind the camera.</summary>
    public Vector3 InverseTransformPoint(Vector3 worldPosition) => Place.ToLocal(worldPosition);
}
