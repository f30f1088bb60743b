using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>The joints of a body, in centimetres.</summary>
/// <param name="Arm">From shoulder to wrist.</param>
/// <param name="Stoop">How far the head sits ahead of the hips.</param>
sealed record Build(float Hips, float Neck, Dot Shoulder, float Arm, float HipWidth, float Stoop = 0)
{
    /// <summary>Where the cape, tail or wings are fixed, and to which bone.</summary>
    public (Spot At, Bone Parent) Trail { get; init; } = ((0, Shoulder.Y, -Shoulder.X / 2), Bone.Chest);

    public Skeleton Skeleton()
    {
        float Trunk(float share) => float.Lerp(Hips, Neck, share) / 100;
        return new(Hips / 100, Trunk(0.2f), Trunk(0.55f), Neck / 100, Shoulder.Metres, Arm / 200, Arm / 200,
            HipWidth / 100, Hips * 0.56f / 100, Hips * 0.2f / 100, Trail.At.Metres, Trail.Parent, Stoop / 100);
    }
}

/// <summary>One kind of monster. <paramref name="height"/> and <paramref name="radius"/> are in metres.</summary>
abstract class Monster(Build build, Manner manner, float height, float radius)
{
    const float EliteWeapon = 1.3f;

    public bool HasElite => EliteColors.Length > 0;

    /// <summary>The paints that its elite has in place of the commoner's.</summary>
    protected virtual (Paint Common, Paint Elite)[] EliteColors => [];
    /// <summary>Measured from the head's joint.</summary>
    protected abstract Egg Skull { get; }
    /// <summary>Centimetres from the wrist to the middle of the fist.</summary>
    protected virtual float Palm => 6;
    /// <summary>Centimetres from the grip to where the weapon's effects appear.</summary>
    protected virtual float Reach => 0;

    public Performer Cast(string name)
    {
        var skeleton = build.Skeleton();
        var repertoire = new Repertoire(skeleton, manner);
        var kind = new FigureKind
        {
            Name = name,
            Skeleton = skeleton,
            Clips = repertoire.Clips(Antics.Jig),
            Sockets = new Dictionary<Socket, (Bone, Vector3)>
            {
                [Socket.Grip] = (Bone.HandR, new(0, -Palm / 100, 0)),
                [Socket.WeaponTip] = (Bone.HandR, new(0, -Palm / 100, Reach / 100)),
                [Socket.Crown] = (Bone.Head, new(0, height - build.Neck / 100, 0)),
                [Socket.Eyes] = (Bone.Head, Skull.Surface(0, 85).Metres),
                [Socket.Heart] = (Bone.Chest, default),
            },
            Height = height,
            Radius = radius,
        };
        return new(kind, repertoire);
    }

    public void Sculpt(Sculptor s, bool elite, bool fainted)
    {
        s.EyesShut = fainted;
        s.Repaints = elite ? EliteColors : [];
        Body(s);
        Head(s.On(Bone.Head));
        s.InHand(Bone.HandR, Palm).At(0, () => Weapon(s), scale: elite ? EliteWeapon : 1);
        s.Repaints = [];
        if (elite) EliteHat(s.On(Bone.Head));
        else Hat(s.On(Bone.Head));
        if (elite) Finery(s);
    }

    protected abstract void Body(Sculptor s);
    /// <summary>Starts in the head's joint.</summary>
    protected abstract void Head(Sculptor s);

    /// <summary>An elite wears its <see cref="EliteHat"/> in place of this. Both start in the head's joint.</summary>
    protected virtual void Hat(Sculptor s) { }
    protected virtual void EliteHat(Sculptor s) => Hat(s);
    /// <summary>What else only an elite wears.</summary>
    protected virtual void Finery(Sculptor s) { }

    /// <summary>Upright, the grip in the origin, its edge towards -X.</summary>
    protected virtual void Weapon(Sculptor s)
    {
    }
}
