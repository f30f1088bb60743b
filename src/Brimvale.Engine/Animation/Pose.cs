using System.Numerics;
using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Animation;

[InlineArray(Skeleton.Count)]
public struct Turns { Quaternion first; }

/// <summary>
/// A turn for each bone, the shift of the hips and a squash of the whole figure. A plain value:
/// poses blend without garbage.
/// </summary>
public struct Pose
{
    public Turns Turns;
    /// <summary>In units of a hero (hips at 0.5 m); taller figures move further.</summary>
    public Vector3 Shift;
    /// <summary>Height factor; the width answers so that the volume stays.</summary>
    public float Squash;

    public static Pose Rest
    {
        get
        {
            var pose = new Pose { Squash = 1 };
            for (int i = 0; i < Skeleton.Count; i++) pose.Turns[i] = Quaternion.Identity;
            return pose;
        }
    }

    /// <summary>
    /// Degrees: x bows the spine forward and swings limbs BACK (-x raises them forward),
    /// y turns to the figure's left, z tips to its right (and lifts the left arm sideways).
    /// </summary>
    public static Quaternion Turn(float x, float y, float z)
        => Quaternion.CreateFromYawPitchRoll(y * MathF.PI / 180, x * MathF.PI / 180, z * MathF.PI / 180);

    public static Pose Blend(in Pose a, in Pose b, float t)
    {
        Pose result = default;
        for (int i = 0; i < Skeleton.Count; i++) result.Turns[i] = Quaternion.Slerp(a.Turns[i], b.Turns[i], t);
        result.Shift = Vector3.Lerp(a.Shift, b.Shift, t);
        result.Squash = a.Squash + (b.Squash - a.Squash) * t;
        return result;
    }

    /// <summary>Takes hips and legs from <paramref name="legs"/>, the rest from this: attack while running.</summary>
    public readonly Pose OnLegsOf(in Pose legs, float share = 1)
    {
        var result = Blend(this, legs, 0);
        result.Turns[0] = Quaternion.Slerp(Turns[0], legs.Turns[0], share);
        for (int i = (int)Bone.LegL; i <= (int)Bone.FootR; i++) result.Turns[i] = Quaternion.Slerp(Turns[i], legs.Turns[i], share);
        result.Shift = Vector3.Lerp(Shift, legs.Shift, share);
        return result;
    }

    /// <summary>The same pose with left and right exchanged.</summary>
    public readonly Pose Mirrored()
    {
        var result = this;
        for (int i = 0; i < Skeleton.Count; i++)
        {
            int other = i switch
            {
                >= (int)Bone.ArmL and <= (int)Bone.HandL => i + 3,
                >= (int)Bone.ArmR and <= (int)Bone.HandR => i - 3,
                >= (int)Bone.LegL and <= (int)Bone.FootL => i + 3,
                >= (int)Bone.LegR and <= (int)Bone.FootR => i - 3,
                _ => i,
            };
            var q = Turns[other];
            result.Turns[i] = new(q.X, -q.Y, -q.Z, q.W);
        }
        result.Shift.X = -Shift.X;
        return result;
    }
}
