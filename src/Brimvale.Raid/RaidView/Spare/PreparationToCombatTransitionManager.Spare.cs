using Brimvale.Engine.Rendering;

namespace BV;

public sealed partial class PreparationToCombatTransitionManager
{
    public static AnchorTransitionStep SetAnchor(SceneNode obj) => new(obj.Position, obj.Rotation.ToEuler());
    public static CameraTransitionStep SetCameraAnchor(Camera cam) =>
        new(cam.Place.Position, cam.Place.Rotation.ToEuler(), (int)cam.FieldOfView);
}
