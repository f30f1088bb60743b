using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Turns postures into the bone turns of one skeleton. The legs are solved, so feet stay where a posture puts them.</summary>
sealed class Puppet(Skeleton skeleton, Manner manner)
{
    // A pose's shift is measured for hips of this height.
    const float StandardHips = 0.5f;
    const float ElbowFlare = 22, ToesOut = 9, WithFist = 1.36f;
    // The share of the trunk's bow and twist that each of its bones has reached.
    const float HipShare = 0.3f, SpineShare = 0.65f, HeadShare = 0.35f;

    /// <summary>This figure's metres in one of a posture's centimetres.</summary>
    public float Unit { get; } = skeleton[Bone.Hips].Y / StandardHips / 100;

    public Pose Solve(Posture p)
    {
        var pose = Pose.Rest;
        var whole = Pose.Turn(p.Fall, p.Spin, p.Keel);
        Quaternion Trunk(float share) => whole * Pose.Turn(p.Bow * share, p.Twist * share, p.Sway * share);
        Quaternion hips = Trunk(HipShare), spine = Trunk(SpineShare), chest = Trunk(1);

        var shift = new Vector3(p.Sideways, p.Rise, p.Forward) * Unit;
        shift.Y = float.Lerp(shift.Y, manner.Girth / 100 - skeleton[Bone.Hips].Y, p.Down);
        pose.Shift = shift / (Unit * 100);
        pose.Squash = 1 + p.Stretch / 100;

        pose.Turns[(int)Bone.Hips] = hips;
        pose.Turns[(int)Bone.Spine] = Within(hips, spine);
        pose.Turns[(int)Bone.Chest] = Within(spine, chest);
        pose.Turns[(int)Bone.Head] = Within(chest, Trunk(HeadShare) * Pose.Turn(p.Nod, p.Look, p.Cock));
        pose.Turns[(int)Bone.Trail] = Pose.Turn(p.Flap, 0, 0);

        var heart = skeleton[Bone.Hips] + shift + Span(Bone.Hips, Bone.Spine, hips) + Span(Bone.Spine, Bone.Chest, spine);
        Arm Clear(Arm arm, Bone shoulder) => AboveGround(arm, (heart + Span(Bone.Chest, shoulder, chest)).Y, p.Down);
        PoseArm(ref pose, Bone.ArmL, 1, Clear(p.Left, Bone.ArmL), manner.Holds == Holding.Both, whole, chest);
        PoseArm(ref pose, Bone.ArmR, -1, Clear(p.Right, Bone.ArmR), manner.Holds != Holding.Nothing, whole, chest);
        PoseLeg(ref pose, Bone.LegL, 1, p.LeftFoot, p, shift);
        PoseLeg(ref pose, Bone.LegR, -1, p.RightFoot, p, shift);
        return pose;
    }

    Vector3 Span(Bone from, Bone to, Quaternion turn) => Vector3.Transform(skeleton[to] - skeleton[from], turn);

    /// <summary>Long arms meet the ground when the body stoops: they are swung ahead until the fist rests on it.</summary>
    Arm AboveGround(Arm arm, float shoulderHeight, float lying)
    {
        float length = (skeleton[Bone.ArmL].Y - skeleton[Bone.HandL].Y) * WithFist * Cos(arm.Bend / 2) * Cos(arm.Out);
        if (length * Cos(arm.Swing) <= shoulderHeight || shoulderHeight <= 0) return arm;
        float resting = float.RadiansToDegrees(MathF.Acos(shoulderHeight / length));
        return arm with { Swing = float.Lerp(resting, arm.Swing, MathF.Min(lying, 1)) };

        static float Cos(float degrees) => float.CosPi(degrees / 180);
    }

    static void PoseArm(ref Pose pose, Bone shoulder, int side, Arm arm, bool holds, Quaternion whole, Quaternion chest)
    {
        var reach = whole * Pitch(-arm.Swing) * Roll(side * arm.Out) * Yaw(-side * ElbowFlare);
        Quaternion upper = reach * Pitch(arm.Bend / 2), lower = reach * Pitch(-arm.Bend / 2);
        pose.Turns[(int)shoulder] = Within(chest, upper);
        pose.Turns[(int)shoulder + 1] = Pitch(-arm.Bend);
        if (!holds) return;

        // At rest a hand holds its thing pointing ahead, a quarter turn from upright.
        var hand = whole * Pitch(arm.Tilt) * Roll(-side * arm.Lean) * Yaw(-side * arm.Roll) * Pitch(-90);
        pose.Turns[(int)shoulder + 2] = Within(lower, hand);
    }

    void PoseLeg(ref Pose pose, Bone hip, int side, Foot foot, Posture p, Vector3 shift)
    {
        Quaternion hips = pose.Turns[(int)Bone.Hips], whole = Pose.Turn(p.Fall, p.Spin, p.Keel);
        var middle = skeleton[Bone.Hips] + shift;
        var root = middle + Span(Bone.Hips, hip, hips);

        // A foot that rolls on its toes or heel lifts its ankle.
        float lift = foot.Lift + MathF.Abs(MathF.Sin(float.DegreesToRadians(foot.Pitch))) * 11;
        var place = skeleton[hip + 2] + new Vector3(side * foot.Out, lift, foot.Forward) * Unit;
        var planted = Vector3.Transform(place, Yaw(p.Spin));
        var carried = middle + Vector3.Transform(place - skeleton[Bone.Hips], whole);
        var toAnkle = Vector3.Lerp(planted, carried, p.Loose) - root;
        var facing = Quaternion.Slerp(Yaw(p.Spin), whole, p.Loose) * Yaw(side * ToesOut);

        float thigh = skeleton[hip].Y - skeleton[hip + 1].Y, shin = skeleton[hip + 1].Y - skeleton[hip + 2].Y;
        float span = Math.Clamp(toAnkle.Length(), (thigh + shin) * 0.3f, thigh + shin);
        var upper = Hanging(toAnkle, Vector3.Transform(Vector3.UnitX, facing)) * Pitch(-AngleOpposite(shin, thigh, span));
        var knee = Pitch(180 - AngleOpposite(span, thigh, shin));
        pose.Turns[(int)hip] = Within(hips, upper);
        pose.Turns[(int)hip + 1] = knee;
        pose.Turns[(int)hip + 2] = Within(upper * knee, facing * Pitch(foot.Pitch));
    }

    /// <summary>
    /// The turn that makes a hanging limb point along <paramref name="direction"/>, its hinge kept near <paramref name="hinge"/>.
    /// </summary>
    static Quaternion Hanging(Vector3 direction, Vector3 hinge)
    {
        var y = -Vector3.Normalize(direction);
        var x = Vector3.Normalize(hinge - y * Vector3.Dot(hinge, y));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    static float AngleOpposite(float side, float a, float b) =>
        float.RadiansToDegrees(MathF.Acos(Math.Clamp((a * a + b * b - side * side) / (2 * a * b), -1, 1)));

    static Quaternion Within(Quaternion parent, Quaternion child) => Quaternion.Conjugate(parent) * child;
    static Quaternion Pitch(float degrees) => Pose.Turn(degrees, 0, 0);
    static Quaternion Yaw(float degrees) => Pose.Turn(0, degrees, 0);
    static Quaternion Roll(float degrees) => Pose.Turn(0, 0, degrees);
}
