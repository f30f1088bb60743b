using System.Numerics;

namespace KYR;

/// <summary>Takes a transform apart. Matrices are those of System.Numerics: the axes and the position are their rows.</summary>
public static class Matrix4xExtensions
{
    public static Matrix4x4 Sub(this Matrix4x4 m0, Matrix4x4 m1) => m0 - m1;
    public static Vector3 Position(this Matrix4x4 m) => m.Translation;
    public static Vector3 Scale(this Matrix4x4 m) => new(m.X.Length(), m.Y.Length(), m.Z.Length());

    /// <summary>Of a matrix without scale.</summary>
    public static Quaternion Rotation(this Matrix4x4 m) => Quaternion.CreateFromRotationMatrix(m) is var turn && turn.W < 0 ? -turn : turn;
}
