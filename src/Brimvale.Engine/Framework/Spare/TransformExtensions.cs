namespace KYR;

public static class TransformExtensions
{
    public static void Reset(this SceneNode place)
    {
        place.ResetPositionAndRotation();
        place.LocalScale = Vector3.One;
    }

    public static void ResetPositionAndRotation(this SceneNode place)
    {
        place.LocalPosition = Vector3.Zero;
        place.LocalRotation = Quaternion.Identity;
    }

    public static Vector3 LerpTowardsPosition(this SceneNode place, Vector3 targetPosition, float lerp) =>
        place.Position = Vector3.Lerp(place.Position, targetPosition, Math.Clamp(lerp, 0, 1));

    public static Quaternion LerpTowardsRotation(this SceneNode place, Quaternion targetRotation, float lerp) =>
        place.Rotation = Quaternion.Slerp(place.Rotation, targetRotation, Math.Clamp(lerp, 0, 1));

    public static Quaternion LerpTowardsLocalRotation(this SceneNode place, Quaternion targetRotation, float lerp) =>
        place.LocalRotation = Quaternion.Slerp(place.LocalRotation, targetRotation, Math.Clamp(lerp, 0, 1));

    public static Quaternion LerpTowardsRotation(this SceneNode place, Vector3 eulerAngles, float lerp) =>
        place.LerpTowardsRotation(Rotations.Euler(eulerAngles), lerp);

    public static Quaternion LerpTowardsLocalRotation(this SceneNode place, Vector3 eulerAngles, float lerp) =>
        place.LerpTowardsLocalRotation(Rotations.Euler(eulerAngles), lerp);
}
