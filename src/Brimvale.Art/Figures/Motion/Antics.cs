using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Motion.Blows;

namespace Brimvale.Art.Figures.Motion;

/// <summary>What every figure does when it is not fighting: breathe, reel, fall, get up, drink, cheer.</summary>
static class Antics
{
    /// <summary>When the bottle comes into the hand and when the weapon is back, as shares of <see cref="Drink"/>.</summary>
    public const float BottleOut = 0.12f, BottleAway = 0.86f;

    /// <summary>Two breaths and one shift of weight.</summary>
    public static Posture Breathe(Manner manner, float phase)
    {
        var ready = manner.Ready;
        float breath = Wave.Pulse(phase * 2), late = Wave.Pulse(phase * 2 - 0.14f) - Wave.Pulse(-0.14f), weight = Wave.Sin(phase);
        Arm Heaving(Arm arm) => arm with { Swing = arm.Swing - 5 * late, Out = arm.Out + 3 * late, Tilt = arm.Tilt + 4 * late };
        return ready with
        {
            Rise = ready.Rise - 2.2f * breath,
            Stretch = -1.5f * breath,
            Sideways = 1.2f * weight,
            Bow = ready.Bow + 3 * breath,
            Sway = ready.Sway + (1 + manner.Waddle / 3) * weight,
            Nod = ready.Nod + 2.5f * late,
            Cock = ready.Cock - 2.5f * weight,
            Look = ready.Look + 3 * weight,
            Flap = 7 * Wave.Pulse(phase * 2 * manner.Flaps),
            Right = Heaving(ready.Right),
            Left = Heaving(ready.Left),
        };
    }

    public static Posture Reel(Posture ready, float phase) => ready.Arms(new(8 + 10 * Wave.Sin(phase - 0.15f), 24, 14, 75, 25, -40)) with
    {
        Rise = -7,
        Sideways = -5 * Wave.Cos(phase),
        Forward = 3 * Wave.Sin(phase),
        Twist = 0,
        Bow = 6 + 14 * Wave.Sin(phase),
        Sway = 16 * Wave.Cos(phase),
        Nod = -4 + 14 * Wave.Sin(phase - 0.12f),
        Cock = 18 * Wave.Cos(phase - 0.12f),
    };

    public static Timeline Flinch(Posture ready)
    {
        var struck = ready with
        {
            Rise = -5,
            Forward = -8,
            Stretch = -7,
            Bow = -20,
            Twist = ready.Twist + 14,
            Nod = -18,
            Cock = 9,
            Right = ready.Right with { Swing = 60, Out = 52, Tilt = -12 },
            Left = ready.Left with { Swing = 60, Out = 50 },
        };
        return new(ready, new(0.06f, struck, PoseEase.Out), new(0.16f, ready with { Bow = ready.Bow + 7, Nod = 8 }), new(0.14f, ready));
    }

    /// <summary>Knocked off its feet, with one bounce.</summary>
    public static Timeline FallBack(Posture ready)
    {
        var flung = ready.Arms(new(110, 55, 20, -20, 40)).Feet(new(14, 5, 8), new(4, 5, 3)) with
        {
            Rise = 16,
            Forward = -12,
            Stretch = 7,
            Fall = -32,
            Loose = 1,
            Bow = -16,
            Twist = 0,
            Nod = -20,
        };
        var lying = Lying(ready);
        var bounced = lying.Arms(new(55, 62, 25, 10, 60)).Feet(new(22, 8, 8), new(16, 8, 4)) with { Down = 0.78f, Fall = -76, Nod = 24 };
        return new(ready, new(0.2f, flung, PoseEase.Out), new(0.26f, lying with { Stretch = -12 }, PoseEase.In),
            new(0.14f, bounced, PoseEase.Out),
            new(0.18f, lying, PoseEase.In), new(0.25f, lying with { Look = 14 }));
    }

    /// <summary>Sits up, shakes its head and hops to its feet.</summary>
    public static Timeline Revive(Posture ready)
    {
        var seated = Sitting(ready) with { Forward = -22 };
        var hop = ready.Arms(new(140, 55, 15, 0, 25)) with { Rise = 18, Forward = -6, Loose = 1, Stretch = 8, Bow = -8 };
        return new(Lying(ready) with { Look = 14 }, new(0.3f, seated, PoseEase.Back), new(0.12f, seated with { Look = 25 }),
            new(0.12f, seated with { Look = -25 }), new(0.12f, seated with { Bow = 28 }), new(0.2f, hop, PoseEase.Out),
            new(0.16f, Squatting(ready), PoseEase.In), new(0.24f, ready, PoseEase.Back));
    }

    /// <summary>Pulls up from a run and squares off.</summary>
    public static Timeline SquareUp(Posture ready)
    {
        var braking = ready with { Rise = -11, Stretch = -5, Bow = 20, Nod = 8, Flap = 20 };
        var flourish = ready with { Rise = 0, Stretch = 4, Bow = -6, Right = new(115, 48, 40, -12, 18) };
        return new(ready, new(0.13f, braking, PoseEase.Out), new(0.22f, flourish), new(0.28f, ready, PoseEase.Back));
    }

    public static Timeline Drink(Posture ready)
    {
        var fetching = ready with { Twist = -26, Nod = 12, Look = -20, Right = new(-20, 24, 50, 20) };
        var toast = ready with { Twist = 12, Look = -12, Right = new(95, 48, 30) };
        var gulp = ready with { Rise = 0, Bow = -16, Twist = 30, Look = -16, Nod = -24, Right = new(126, 2, 12, -100, -24) };
        var swallowed = gulp with { Stretch = 4, Bow = -21, Nod = -29 };
        return new(ready, new(0.17f, fetching, PoseEase.Out), new(0.2f, toast, PoseEase.Back), new(0.18f, gulp),
            new(0.13f, swallowed), new(0.13f, gulp), new(0.13f, swallowed),
            new(0.26f, fetching with { Stretch = -4 }), new(0.2f, ready, PoseEase.Back));
    }

    /// <summary>A jump, then the weapon thrust at the sky.</summary>
    public static Timeline Brandish(Posture ready)
    {
        var crouch = Squatting(ready) with { Right = new(30, 30, 100, 10, 20) };
        var proud = crouch with
        {
            Rise = -1,
            Stretch = 3,
            Bow = -10,
            Sway = -7,
            Nod = 4,
            Cock = -6,
            Flap = 20,
            Right = new(168, 44, 5, 0, 14),
        };
        var jump = proud.Feet(new(12, 6, 14), new(-10, 6, 6, 40)) with { Rise = 38, Loose = 1, Stretch = 9 };
        return new(crouch, new(0.26f, jump, PoseEase.Out), new(0.22f, proud with { Rise = -12, Stretch = -7 }, PoseEase.In),
            new(0.22f, proud, PoseEase.Back),
            new(0.2f, proud with { Rise = -5, Right = new(140, 50, 70, 0, 14) }), new(0.16f, proud, PoseEase.Back),
            new(0.5f, proud with { Stretch = 1, Flap = 5 }), new(0.24f, crouch));
    }

    /// <summary>A pirouette in the air and a bow to the house.</summary>
    public static Timeline TakeABow(Posture ready)
    {
        var crouch = Squatting(ready) with { Rise = -10, Twist = -25 };
        var star = ready.Arms(new(135, 52, 8, 0, 10)) with { Rise = 0, Stretch = 4, Bow = -10, Twist = 0, Nod = 2, Spin = 360 };
        var bow = star with { Rise = -6, Stretch = 0, Bow = 36, Nod = 24, Right = new(60, 50, 20, 10, 8), Left = new(50, -10, 100) };
        return new(crouch, new(0.28f, star with { Rise = 34, Loose = 1, Spin = 200, Flap = 45 }, PoseEase.Linear),
            new(0.24f, star with { Rise = -10, Stretch = -6 }, PoseEase.Linear), new(0.2f, star, PoseEase.Back),
            new(0.4f, star with { Cock = 8 }),
            new(0.35f, bow), new(0.25f, bow with { Bow = 40 }), new(0.35f, crouch with { Spin = 360 }));
    }

    /// <summary>A jig from foot to foot, the pan beaten like a drum.</summary>
    public static Timeline Jig(Posture ready)
    {
        var down = ready.Feet(new(0, 5), new(0, 5)).Arms(new(80, 20, 70, 10, 20)) with { Rise = -10, Stretch = -6, Twist = 0 };
        var up = down.Arms(new(150, 52, 15, 0, 24)) with { Rise = 1, Stretch = 6, Bow = -6, Nod = 2 };
        var left = up with { Sideways = -6, Sway = 13, Cock = 12, LeftFoot = new(16, 14, 18, -30) };
        var right = up with { Sideways = 6, Sway = -13, Cock = -12, RightFoot = new(16, 14, 18, -30) };
        return new(down, new(0.26f, left, PoseEase.Out), new(0.2f, down, PoseEase.In), new(0.26f, right, PoseEase.Out),
            new(0.2f, down, PoseEase.In));
    }

    public static Posture Sitting(Posture ready) => ready.Arms(new(20, 45, 30, 40, 50)).Feet(new(33, 9, 32, -60), new(33, 9, 32, -60)) with
    {
        Rise = 0,
        Down = 1.22f,
        Loose = 1,
        Bow = 6,
        Twist = 0,
    };

    // A big head keeps the shoulders a little off the ground.
    public static Posture Lying(Posture ready) => ready.Arms(new(-30, 70, 15, -10, 60, -10)).Feet(new(7, 8), new(4, 6)) with
    {
        Rise = 0,
        Forward = -26,
        Down = 1,
        Loose = 1,
        Fall = -80,
        Bow = 0,
        Twist = 0,
        Nod = 8,
        Flap = -14,
    };
}
