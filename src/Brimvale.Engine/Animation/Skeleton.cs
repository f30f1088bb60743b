namespace Brimvale.Engine.Animation;

public enum Bone : byte
{
    Hips, Spine, Chest, Head,
    ArmL, ForearmL, HandL, ArmR, ForearmR, HandR,
    LegL, ShinL, FootL, LegR, ShinR, FootR,
    /// <summary>The one loose thing a figure has: cape, hat tip, pigtail, mane. Follows by itself.</summary>
    Trail,
}

/// <summary>
/// Joint positions of one kind of figure, standing with hanging arms and looking along +Z (its left is +X).
/// All bones are unrotated in this pose, so a clip made for one figure fits every other.
/// </summary>
public sealed class Skeleton
{
    public const int Count = 17;

    static readonly Bone[] Parents =
    [
        Bone.Hips, Bone.Hips, Bone.Spine, Bone.Chest,
        Bone.Chest, Bone.ArmL, Bone.ForearmL, Bone.Chest, Bone.ArmR, Bone.ForearmR,
        Bone.Hips, Bone.LegL, Bone.ShinL, Bone.Hips, Bone.LegR, Bone.ShinR,
        Bone.Chest,
    ];

    public readonly Vector3[] Joints = new Vector3[Count];
    public readonly Bone TrailParent;

    public Skeleton(float hips, float waist, float chest, float neck, Vector2 shoulder, float upperArm, float forearm,
        float hipWidth, float knee, float ankle, Vector3 trail, Bone trailParent = Bone.Chest, float lean = 0)
    {
        TrailParent = trailParent;
        Joints[(int)Bone.Hips] = new(0, hips, 0);
        Joints[(int)Bone.Spine] = new(0, waist, 0);
        Joints[(int)Bone.Chest] = new(0, chest, lean * 0.5f);
        Joints[(int)Bone.Head] = new(0, neck, lean);
        for (int side = 0; side < 2; side++)
        {
            float s = side == 0 ? 1 : -1;
            int arm = (int)(side == 0 ? Bone.ArmL : Bone.ArmR), leg = (int)(side == 0 ? Bone.LegL : Bone.LegR);
            Joints[arm] = new(s * shoulder.X, shoulder.Y, lean * 0.6f);
            Joints[arm + 1] = Joints[arm] - new Vector3(0, upperArm, 0);
            Joints[arm + 2] = Joints[arm + 1] - new Vector3(0, forearm, 0);
            Joints[leg] = new(s * hipWidth, hips - 0.02f, 0);
            Joints[leg + 1] = new(s * hipWidth, knee, 0);
            Joints[leg + 2] = new(s * hipWidth, ankle, 0);
        }
        Joints[(int)Bone.Trail] = trail;
    }

    public Vector3 this[Bone bone] => Joints[(int)bone];

    public Bone ParentOf(Bone bone) => bone == Bone.Trail ? TrailParent : Parents[(int)bone];
}
