/*
 * Hands each angle, with a lower bound and a full turn, to the class's wrapping; Euler angles go
 * axis by axis.
 */
using System.Numerics;

namespace KYR.Core;

public static partial class AngleExtensions
{
    public static float NormalizeAngleInRadians(this float angle, float min) => Normalize(angle, min, MathF.Tau);

    public static Vector3 NormalizeEulerAngles(this Vector3 e) =>
        new(e.X.NormalizeAngleInDegrees(-180), e.Y.NormalizeAngleInDegrees(-180), e.Z.NormalizeAngleInDegrees(-180));
}
