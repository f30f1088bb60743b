/*
 * Holds the shared manners that monsters take as they are or copy using a with expression, which
 * leaves the role itself untouched. Each joins a resting Posture and a blow to settings of pace
 * and size, and what a role leaves out keeps Manner's own default. A change here reaches each
 * monster that doesn't override the value.
 */
using Brimvale.Art.Figures.Motion;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>How the monsters of each role carry themselves. Their chins are up, for the camera looks down on them.</summary>
static class Roles
{
    public static readonly Manner Rusher = new(new Posture
    {
        Rise = -8, Bow = 18, Twist = -10, Nod = -15, Cock = 4,
        Right = new(24, 56, 72, 18, 34), Left = new(24, 46, 58), LeftFoot = new(9, 7), RightFoot = new(-7, 7),
    }, Blows.Slash)
    { Tempo = 1.3f, Pace = 4.2f, Stride = 1.05f, Waddle = 5 };

    public static readonly Manner Tank = new(new Posture
    {
        Rise = -3, Bow = 3, Nod = -7, Right = new(20, 44, 74, 10, 24), Left = new(8, 32, 38), LeftFoot = new(4, 5), RightFoot = new(-3, 5),
    }, Blows.Chop)
    { Tempo = 0.78f, Pace = 2.4f, Waddle = 9, Girth = 42 };

    public static readonly Manner Caster = new(new Posture
    {
        Rise = -3, Bow = 4, Twist = 6, Nod = -8, Right = new(26, 52, 56, 4, 11), Left = new(34, 42, 66),
        LeftFoot = new(-2, 4), RightFoot = new(4, 4),
    }, Conjuring.Flick)
    { Tempo = 1.1f, Pace = 2.9f, Waddle = 5, Girth = 24 };

    /// <summary>
    /// Arms takes one position for both hands, where the other roles set Right and Left apart. This
    /// is the role that sets Holds.
    /// </summary>
    public static readonly Manner Boss = new(new Posture
    {
        Rise = -5, Bow = 12, Nod = -8, LeftFoot = new(1, 5), RightFoot = new(-1, 5),
    }.Arms(new(16, 22, 42)), Blows.Slam)
    { Tempo = 0.62f, Pace = 2.6f, Waddle = 7, Holds = Holding.Nothing, Girth = 55 };
}
