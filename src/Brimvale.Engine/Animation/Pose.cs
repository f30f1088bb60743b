using System.Runtime.CompilerServices;

namespace Brimvale.Engine.Animation;

[InlineArray(Skeleton.Count)]
public struct Turns { Quaternion first; }

/// <summary>The bones that a layer moves. The hips bring shift and squash with them.</summary>
[Flags]
public enum BoneMask
{
    All = (1 << Skeleton.Count) - 1,
    Legs = 1 << (int)Bone.Hips | 0b111111 << (int)Bone.LegL,
    UpperBody = All & ~Legs,
    Trunk = 0b111 << (int)Bone.Spine,
}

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
    public static Quaternion Turn(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * MathF.PI / 180, x * MathF.PI / 180, z * MathF.PI / 180);

    public static Pose Blend(in Pose from, in Pose to, float share)
    {
        var result = from;
        result.Overlay(to, BoneMask.All, share);
        return result;
    }

    /// <summary>Moves the masked bones a share of the way to another pose, or beyond it.</summary>
    public void Overlay(in Pose other, BoneMask mask, float share)
    {
        if (share == 0) return;
        for (int i = 0; i < Skeleton.Count; i++)
            if (((int)mask >> i & 1) != 0) Turns[i] = Quaternion.Slerp(Turns[i], other.Turns[i], share);
        if ((mask & BoneMask.Legs) != 0)
        {
            Shift = Vector3.Lerp(Shift, other.Shift, share);
            Squash = float.Lerp(Squash, other.Squash, share);
        }
    }
}
