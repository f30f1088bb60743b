/*
 * Pairs a manner of moving with a victory timeline and a weapon reach for knight, wizard and cook,
 * and turns such a record into a performer. The ready postures feed the table All, and Cast works
 * on one of its entries. Cast builds the Repertoire first, because the FigureKind takes its clips
 * from it, and then hands both to the Performer. Skeleton, height and radius are the same for the
 * three careers.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>How the heroes of one career move.</summary>
/// <param name="Reach">Metres from the grip to where the weapon's effects appear.</param>
sealed record Career(string Name, Manner Manner, Func<Posture, Timeline> Victory, float Reach)
{
    static readonly Posture OnGuard = new()
    {
        Rise = -3.5f, Bow = 6, Twist = -14, Right = new(20, 38, 70, 28, 24),
        Left = new(38, 30, 80, 4, 4, -28), LeftFoot = new(8, 4), RightFoot = new(-7, 5),
    };

    static readonly Posture Poised = new()
    {
        Rise = -1.5f, Bow = -2, Twist = 8, Right = new(26, 44, 62, 4, 10), Left = new(36, 34, 78, 0, 0, -20),
        LeftFoot = new(-3, 2), RightFoot = new(4, 3),
    };

    static readonly Posture HandOnHip = new()
    {
        Rise = -2.5f, Twist = -6, Sway = 2, Right = new(24, 44, 76, 8, 28, 20), Left = new(-4, 30, 88),
        LeftFoot = new(4, 5), RightFoot = new(-3, 5),
    };

    /// <summary>
    /// Static fields are set in the order they are written, so the postures must stay above this
    /// table; below it, they would still be unset when the entries read them.
    /// </summary>
    public static readonly Career[] All =
    [
        new("knight", new(OnGuard, Blows.Slash) { Holds = Holding.Both }, Antics.Brandish, 0.8f),
        new("wizard", new(Poised, Conjuring.Flick) { Holds = Holding.Both, Stride = 0.9f, Pace = 3.4f }, Antics.TakeABow, 0.8f),
        new("cook", new(HandOnHip, Blows.Swat) { Pace = 3.4f, Waddle = 5, Girth = 23 }, Antics.Jig, 0.56f),
    ];

    public Performer Cast(bool female)
    {
        // The with expression works on a copy, so the lighter stance does not reach the shared
        // entry in All.
        var repertoire = new Repertoire(HeroBody.Skeleton, female ? Manner with { Ready = Lighter(Manner.Ready) } : Manner);
        var kind = new FigureKind
        {
            Name = Name,
            Skeleton = HeroBody.Skeleton,
            Clips = repertoire.Clips(Victory),
            Sockets = new Dictionary<Socket, (Bone, Vector3)>
            {
                // Grip and weapon tip differ only along z, 0.01 against Reach, so the cook's tip
                // lies 0.55 beyond the grip.
                [Socket.Grip] = (Bone.HandR, new(0, -0.06f, 0.01f)),
                [Socket.WeaponTip] = (Bone.HandR, new(0, -0.06f, Reach)),
                [Socket.Shield] = (Bone.HandL, new(0, -0.16f, 0.01f)),
                [Socket.Crown] = (Bone.Head, new(0, 0.8f, 0)),
                [Socket.Eyes] = (Bone.Head, new(0, 0.225f, 0.26f)),
                [Socket.Heart] = (Bone.Chest, default),
            },
            Height = 1.7f,
            Radius = 0.4f,
        };
        return new(kind, repertoire);
    }

    /// <summary>Feet closer together, the head a little to one side.</summary>
    static Posture Lighter(Posture ready) =>
        ready.Feet(ready.LeftFoot with { Out = 1 }, ready.RightFoot with { Out = 2 }) with
        {
            Sideways = 1.5f,
            Sway = ready.Sway + 3,
            Cock = -4,
        };
}
