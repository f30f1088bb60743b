using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// The raid's one camera. Anybody may read it; only the holder of its token may move it, and the calls of others are ignored.
/// </summary>
public sealed partial class GameCamera(Camera myCamera) : Singleton<GameCamera>
{
    public object? owner
    {
        get;
        set
        {
            field = value;
            myCamera.Roams = value is ICombatCamera;
        }
    }

    public void SetOwner(object? newOwner) => owner = newOwner;
    public bool IsOwnedBy(object? caller) => ReferenceEquals(owner, caller);

    public Camera GetCamera() => myCamera;
    public void SetProstProcessingProfile(PostProcessing profile) => myCamera.PostProcessing = profile;

    public Vector3 GetPosition() => Place.Position;
    public Quaternion GetWorldRotation() => Place.Rotation;

    /// <summary>Pixels from the lower left corner, and in Z the depth along the view.</summary>
    public Vector3 WorldToScreenPoint(Vector3 worldPosition) => myCamera.WorldToScreenPoint(worldPosition);

    public void SetParent(object caller, Node parent, bool worldPositionStays)
    {
        if (IsOwnedBy(caller)) Node.SetParent(parent, worldPositionStays);
    }

    public void SetLocalRotation(object caller, Quaternion rotation)
    {
        if (IsOwnedBy(caller)) Place.LocalRotation = rotation;
    }

    public void SetLocalPosition(object caller, Vector3 position)
    {
        if (IsOwnedBy(caller)) Place.LocalPosition = position;
    }

    public void SetLocalPositionAndRotation(object caller, Vector3 position, Quaternion rotation)
    {
        SetLocalPosition(caller, position);
        SetLocalRotation(caller, rotation);
    }

    public void SetWorldPosition(object caller, Vector3 position)
    {
        if (IsOwnedBy(caller)) Place.Position = position;
    }

    public void SetForward(object caller, Vector3 direction)
    {
        if (IsOwnedBy(caller)) Place.Forward = direction;
    }

    public void SetFOV(object caller, float fieldOfView)
    {
        if (IsOwnedBy(caller)) myCamera.FieldOfView = fieldOfView;
    }
}
