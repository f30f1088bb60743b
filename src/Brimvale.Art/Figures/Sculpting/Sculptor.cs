using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Art.Figures.Sculpting;

/// <summary>The three copies of every model.</summary>
enum Grade { Full, Light, Shade }

/// <summary>
/// Sculpts on a skeleton at rest. <see cref="On"/> and its kin put the origin into a joint and tie what follows to bones;
/// <see cref="At"/>, <see cref="Both"/>, <see cref="Around"/> and <see cref="Fan"/> move it for a while.
/// </summary>
sealed partial class Sculptor(Skeleton skeleton, Grade grade)
{
    const int BonesInLimb = 3;
    static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    bool mirrored;

    public MeshBuilder Mesh { get; } = new() { CastOnly = grade == Grade.Shade, SmallestShade = skeleton[Bone.Head].Y * 0.32f };
    /// <summary>The decals, kept apart so that their vertices are the same in every expression.</summary>
    public MeshBuilder Painted { get; } = new();
    public Grade Grade => grade;
    /// <summary>A monster is drawn a second time with this set, for the face shape that closes its eyes.</summary>
    public bool EyesShut { get; set; }

    /// <summary>Shapes that ask for the first of a pair get the second.</summary>
    public (Paint Asked, Paint Given)[] Repaints { get; set; } = [];

    /// <summary>Centimetres from one joint down to the next.</summary>
    public double Length(Bone upper) => (skeleton[upper].Y - skeleton[upper + 1].Y) * 100;

    public Sculptor On(Bone bone) => Tie(bone, bone, _ => 0);

    /// <summary>For a limb that hangs from <paramref name="upper"/> and bends at the next joint.</summary>
    public Sculptor OnLimb(Bone upper)
    {
        double length = Length(upper);
        return OnBoth(upper, upper + 1, -length * 0.75, -length * 1.25);
    }

    /// <summary>Goes over from one bone to another between two heights above the first one's joint.</summary>
    public Sculptor OnBoth(Bone first, Bone second, double from, double to) =>
        Tie(first, second, point => Trig.Ramp((point.Y - skeleton[first].Y) * 100, from, to));

    /// <summary>For skirts: they hang from the hips and give way to the nearer leg further down.</summary>
    public Sculptor OnSkirt(double length, float share = 0.5f)
    {
        const float Seam = -0.001f;
        float hips = skeleton[Bone.Hips].Y;
        On(Bone.Hips);
        Mesh.Skin = point =>
            ((byte)Bone.Hips, (byte)(point.X > Seam ? Bone.LegL : Bone.LegR), share * Trig.Ramp((hips - point.Y) * 100, 0, length));
        return this;
    }

    /// <summary>For a long cape: it lies on the back as far as the waist, and swings a little from there on.</summary>
    public Sculptor OnCloak(double waist, double length)
    {
        const float Swing = 0.25f;
        On(Bone.Trail);
        float top = skeleton[Bone.Trail].Y;
        Mesh.Skin = point => (top - point.Y) * 100 is var down && down < waist
            ? ((byte)Bone.Chest, (byte)Bone.Hips, Trig.Ramp(down, 0, waist))
            : ((byte)Bone.Hips, (byte)Bone.Trail, Swing * Trig.Ramp(down, waist, length));
        return this;
    }

    /// <summary>For a thing held: it is sculpted upright with its grip in the origin, as it is seen when the hand holds it up.</summary>
    public Sculptor InHand(Bone hand, double palm = 6)
    {
        On(hand);
        Mesh.Frame = Placing((0, -palm, 1), 90, 0, 0, 1) * Mesh.Frame;
        return this;
    }

    /// <summary>Sculpts somewhere else: rolled to the right first, then pitched forward, then turned to the left.</summary>
    public Sculptor At(Spot at, Action sculpt, double pitch = 0, double yaw = 0, double roll = 0, double scale = 1) =>
        Within(Placing(at, pitch, yaw, roll, scale), sculpt);

    /// <summary>Sculpts with the origin on a surface and up pointing away from it.</summary>
    public Sculptor Upon(Egg egg, double around, double down, Action sculpt) => At(egg.Surface(around, down), sculpt, down, around);

    /// <summary>Sculpts the left side and again, mirrored, the right: bones named for the left are then those of the right.</summary>
    public Sculptor Both(Action left)
    {
        var skin = Mesh.Skin;
        Within(Matrix4x4.Identity, left);
        Mesh.Skin = skin;
        mirrored = !mirrored;
        Within(Mirror, left);
        Mesh.Skin = skin;
        mirrored = !mirrored;
        return this;
    }

    /// <summary>Repeats what is sculpted at the front all the way round.</summary>
    public Sculptor Around(int count, Action<int> sculpt, double start = 0)
    {
        for (int i = 0; i < count; i++) At(0, () => sculpt(i), yaw: start + 360.0 * i / count);
        return this;
    }

    /// <summary>Spreads what is sculpted upright like a hand of cards; each gets its distance from the middle one.</summary>
    public Sculptor Fan(int count, double step, Action<double> sculpt)
    {
        for (int i = 0; i < count; i++)
        {
            double place = i - (count - 1) / 2.0;
            At(0, () => sculpt(Math.Abs(place)), roll: place * step);
        }
        return this;
    }

    /// <summary>Trimmings that only close-ups get.</summary>
    public Sculptor Finely(Action sculpt)
    {
        if (grade == Grade.Full) sculpt();
        return this;
    }

    Paint Repainted(Paint asked) => Repaints.Where(pair => pair.Asked == asked).Select(pair => pair.Given).FirstOrDefault(asked);

    Sculptor Within(Matrix4x4 placing, Action sculpt)
    {
        var frame = Mesh.Frame;
        Mesh.Frame = placing * frame;
        sculpt();
        Mesh.Frame = frame;
        return this;
    }

    Sculptor Tie(Bone first, Bone second, Func<Vector3, float> share)
    {
        (first, second) = (OnThisSide(first), OnThisSide(second));
        Mesh.Skin = point => ((byte)first, (byte)second, share(point));
        Mesh.Frame = (mirrored ? Mirror : Matrix4x4.Identity) * Matrix4x4.CreateTranslation(skeleton[first]);
        return this;
    }

    Bone OnThisSide(Bone bone) =>
        mirrored && bone is (>= Bone.ArmL and <= Bone.HandL) or (>= Bone.LegL and <= Bone.FootL) ? bone + BonesInLimb : bone;

    static Matrix4x4 Placing(Spot at, double pitch, double yaw, double roll, double scale) =>
        Matrix4x4.CreateScale((float)scale)
            * Matrix4x4.CreateFromQuaternion(Pose.Turn((float)pitch, (float)yaw, (float)roll))
            * Matrix4x4.CreateTranslation(at.Metres);
}
