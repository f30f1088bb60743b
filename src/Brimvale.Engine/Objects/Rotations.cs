namespace Brimvale.Engine;

/// <summary>
/// Rotations of the left-handed scene, in degrees: yaw grows from +z toward +x, pitch looks down; applied as roll, pitch, yaw.
/// </summary>
public static class Rotations
{
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), float.DegreesToRadians(roll));

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    public static Quaternion Around(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(degrees));

    /// <summary>Turns +z into <paramref name="forward"/>, without roll.</summary>
    public static Quaternion Look(Vector3 forward) => Quaternion.CreateFromYawPitchRoll(Yaw(forward), Pitch(forward), 0);

    /// <summary>Pitch, yaw and roll, each from 0 to 360.</summary>
    public static Vector3 ToEuler(this Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var right = Vector3.Transform(Vector3.UnitX, Quaternion.Inverse(Look(forward)) * rotation);
        return new Vector3(Degrees(Pitch(forward)), Degrees(Yaw(forward)), Degrees(MathF.Atan2(right.Y, right.X)));
    }

    static float Yaw(Vector3 forward) => MathF.Atan2(forward.X, forward.Z);
    static float Pitch(Vector3 forward) => MathF.Atan2(-forward.Y, float.Hypot(forward.X, forward.Z));
    static float Degrees(float radians) => (float.RadiansToDegrees(radians) + 360) % 360;
}
