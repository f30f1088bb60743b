using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Motion.Blows;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Gestures of magic and cookery.</summary>
static class Conjuring
{
    const float Snap = 0.1f, Linger = 0.26f;

    /// <summary>A quick flick of the staff.</summary>
    public static Gesture Flick(Posture ready)
    {
        var windup = Coiled(ready) with { Twist = -30, Right = new(95, 58, 80, -32, 14) };
        var flick = ready with { Rise = -6, Forward = 7, Bow = 14, Twist = 26, Flap = 10, Right = new(85, 18, 10, 50, 4, 50) };
        return new(windup, new(Snap, flick, PoseEase.In), new(0.16f, flick with { Right = new(78, 18, 18, 58, 4, 50) }, PoseEase.Out));
    }

    /// <summary>Lifts the staff high behind itself, then shoves it at the foe.</summary>
    public static Gesture Hurl(Posture ready)
    {
        var windup = Coiled(ready) with { Rise = 2, Stretch = 6, Bow = -16, Right = new(155, 50, 35, -34, 14), Left = new(88, 12, 20) };
        var shove = Lunging(ready) with { Right = new(92, 14, 4, 58, 0, 50) };
        return new(windup, new(Snap, shove, PoseEase.In), new(Linger, shove with { Forward = 9, Bow = 14, Stretch = 0 }, PoseEase.Back));
    }

    /// <summary>Gathers low, then up to the sky.</summary>
    public static Gesture Raise(Posture ready)
    {
        var gathered = ready.Arms(new(48, 12, 95, 8, 22)) with { Rise = -11, Stretch = -5, Bow = 20, Twist = 0, Nod = 16 };
        var high = Skyward(ready) with { Twist = 14, Left = new(20, 55, 40, 0, 20, -40) };
        return new(gathered, new(Snap + 0.03f, high, PoseEase.Back), new(Linger + 0.08f, high with { Stretch = 2 }));
    }

    /// <summary>Floats with both arms up, then pulls the sky down.</summary>
    public static Gesture Summon(Posture ready)
    {
        var afloat = Skyward(ready).Feet(new(4, 1, 5, 35), new(-5, 1, 1, 45)) with { Rise = 20, Loose = 1, Flap = 25 };
        var down = Squatting(ready).Arms(new(68, 20, 10, 70, 8)) with { Forward = 8, Flap = 40 };
        return new(afloat, new(Snap + 0.03f, down, PoseEase.In),
            new(Linger, down with { Rise = -11, Stretch = 0, Flap = 0 }, PoseEase.Back))
        {
            HoldSeconds = 0.9f,
            Hold = phase => Circling(afloat, phase, 8) with
            {
                Rise = afloat.Rise + 7 * Wave.Pulse(phase),
                Flap = 25 + 8 * Wave.Sin(phase * 3),
            },
        };
    }

    /// <summary>Hops from foot to foot with its arms in the air: everybody is about to get some.</summary>
    public static Gesture Dance(Posture ready)
    {
        Posture Hopping(float phase)
        {
            float side = Wave.Sin(phase);
            var hop = Skyward(ready).Feet(new(4, 8, 16 * MathF.Max(0, side)), new(4, 8, 16 * MathF.Max(0, -side)));
            return Circling(hop, phase, 14) with { Rise = -7 + 7 * side * side, Sideways = -5 * side, Sway = 12 * side, Cock = 10 * side };
        }
        return Summon(ready) with { Windup = Hopping(0), Hold = Hopping, HoldSeconds = 0.7f };
    }

    /// <summary>Leans against the pull of a beam.</summary>
    public static Gesture Beam(Posture ready)
    {
        var braced = Lunging(ready) with
        {
            Forward = 2,
            Bow = -8,
            Twist = 22,
            Flap = 35,
            Right = new(88, 14, 8, 62, 0, 50),
            Left = new(130, 60, 50),
        };
        var recoil = Coiled(ready) with { Bow = -16, Right = new(120, 45, 60, -10, 15) };
        return new(braced, new Beat(0.16f, recoil, PoseEase.Out))
        {
            Lingers = true,
            HoldSeconds = 0.6f,
            Hold = phase => Circling(braced, phase, 9) with { Rise = -12 - 4 * Wave.Pulse(phase), Bow = -8 - 9 * Wave.Pulse(phase) },
        };
    }

    /// <summary>Stirs the air overhead.</summary>
    public static Gesture Stir(Posture ready)
    {
        var stirring = Skyward(ready) with { Left = new(30, 55, 60, 0, 10, -30) };
        Posture Stirring(float phase) => Circling(stirring, phase, 26) with { Sway = 7 * Wave.Cos(phase), Bow = -8 + 7 * Wave.Sin(phase) };
        return Hurl(ready) with { Windup = Stirring(0), Hold = Stirring, HoldSeconds = 0.45f };
    }

    /// <summary>Drives the weapon into the ground.</summary>
    public static Gesture Plant(Posture ready)
    {
        var lifted = Skyward(ready) with { Right = new(140, 36, 30, -4, 6), Left = ready.Left };
        var driven = Squatting(ready) with { Rise = -11, Bow = 14, Twist = 16, Flap = 30, Right = new(62, 24, 30, 4, 4) };
        return new(lifted, new(Snap, driven, PoseEase.In), new(Linger, driven with { Stretch = 0, Flap = 0 }, PoseEase.Back));
    }

    /// <summary>Hugs itself, then gives its all with open arms.</summary>
    public static Gesture Offer(Posture ready)
    {
        var open = ready.Arms(new(110, 72, 10, 0, 45, -30)) with { Rise = 1, Stretch = 7, Bow = -22, Twist = 0, Nod = -22, Flap = 35 };
        return new(Hugging(ready), new(Snap + 0.03f, open, PoseEase.Back), new(Linger + 0.14f, open with { Stretch = 2, Flap = 10 }));
    }

    /// <summary>Shivers in a ball until it bursts out.</summary>
    public static Gesture Huddle(Posture ready) =>
        Offer(ready) with { Lingers = true, HoldSeconds = 0.2f, Hold = phase => Hugging(ready) with { Sway = 1.5f * Wave.Sin(phase) } };

    /// <summary>Ducks, is gone, and pops up elsewhere with a pirouette.</summary>
    public static Gesture Vanish(Posture ready)
    {
        var ducked = Hugging(ready) with { Stretch = -16, Spin = -360 };
        var popped = Skyward(ready) with { Rise = 18, Loose = 1, Stretch = 14, Spin = -170, Flap = 45 };
        return new(ducked, new(0.01f, ducked), new(0.13f, popped, PoseEase.Linear), new(0.16f, Squatting(ready), PoseEase.Linear))
        {
            Hold = _ => Hugging(ready) with { Stretch = -16 },
        };
    }

    /// <summary>An overarm throw with the left hand.</summary>
    public static Gesture Throw(Posture ready)
    {
        var windup = ready with
        {
            Forward = -6,
            Stretch = 3,
            Bow = -14,
            Twist = 46,
            Left = new(170, 62, 70, -40),
            Right = new(55, 36, 50, 20, 24),
            RightFoot = new(10, 4, 12, -15),
            LeftFoot = ready.LeftFoot,
        };
        var thrown = windup with
        {
            Rise = -8,
            Forward = 14,
            Bow = 26,
            Twist = -38,
            Flap = 20,
            Left = new(95, 6, 6, 50),
            Right = new(-15, 45, 50, 10, 35),
            RightFoot = new(24, 4),
            LeftFoot = ready.LeftFoot with { Pitch = 30 },
        };
        return new(windup, new(Snap, thrown, PoseEase.In),
            new(Linger, thrown with { Stretch = 0, Left = new(45, -18, 20, 70) }, PoseEase.Out));
    }

    /// <summary>Tosses one thing after another out of the pan.</summary>
    public static Gesture Flip(Posture ready)
    {
        var low = ready with { Rise = -9, Bow = 16, Twist = 14, Nod = 10, Right = new(42, 16, 35, 98), Left = new(10, 55, 80) };
        var high = low with { Rise = 0, Stretch = 5, Bow = -10, Nod = -14, Right = new(112, 22, 20, 42, 6) };
        return new(low, new(Snap, high, PoseEase.Back), new(Linger, high with { Stretch = 0 }))
        {
            HoldSeconds = 0.45f,
            Hold = phase => Posture.Blend(low, high, Wave.Pulse(MathF.Pow(phase, 0.65f))),
        };
    }

    /// <summary>Shakes the pan over the fire, then serves with a bow.</summary>
    public static Gesture Serve(Posture ready)
    {
        var frying = Flip(ready).Windup;
        var served = Lunging(ready) with { Bow = 14, Cock = 10, Right = new(100, 12, 6, 78), Left = new(120, 75, 15) };
        return new(frying, new(Snap + 0.03f, served, PoseEase.Back), new(Linger, served with { Stretch = 0 }))
        {
            HoldSeconds = 0.4f,
            Hold = phase => frying with
            {
                Rise = frying.Rise + 7 * Wave.Pulse(phase),
                Sway = 5 * Wave.Sin(phase),
                Twist = 14 + 16 * Wave.Sin(phase),
                Right = frying.Right with { Bend = 35 + 30 * Wave.Pulse(phase) },
            },
        };
    }

    /// <summary>Seasons from on high with the left hand, then scatters the rest.</summary>
    public static Gesture Sprinkle(Posture ready)
    {
        var pinch = ready with { Rise = 0, Stretch = 3, Twist = -24, Sway = 9, Cock = 10, Nod = -6, Left = new(135, 34, 55) };
        var cast = ready with { Rise = -8, Forward = 6, Bow = 14, Twist = 32, Sway = -8, Flap = 20, Left = new(85, 92, 6) };
        return new(pinch, new(Snap + 0.05f, cast, PoseEase.Out), new(Linger, cast with { Twist = 38 }))
        {
            HoldSeconds = 0.24f,
            Hold = phase => pinch with { Left = pinch.Left with { Swing = 135 - 14 * Wave.Pulse(phase) } },
        };
    }

    /// <summary>Sits down and stuffs itself, hand after hand.</summary>
    public static Gesture Feast(Posture ready)
    {
        var seated = Antics.Sitting(ready);
        static Arm Feeding(float full) => new(45 + 58 * full, 30 - 40 * full, 30 + 88 * full);
        Posture Munching(float phase) => seated with
        {
            Right = Feeding(Wave.Pulse(phase)),
            Left = Feeding(Wave.Pulse(phase + 0.5f)),
            Nod = 8 + 6 * Wave.Sin(phase * 4),
            Twist = -10 * Wave.Cos(phase),
            Stretch = 1.5f * Wave.Sin(phase * 4),
        };
        var burp = seated.Arms(new(30, 40, 70)) with { Stretch = 7, Bow = -14, Nod = -22 };
        return new(Munching(0), new(0.18f, burp, PoseEase.Back), new(0.3f, Squatting(ready))) { Hold = Munching, HoldSeconds = 1 };
    }

    static Posture Skyward(Posture ready) =>
        ready.Arms(new(165, 42, 10, 0, 8)) with { Rise = 0, Stretch = 6, Bow = -12, Twist = 0, Nod = -18 };

    static Posture Hugging(Posture ready) =>
        ready.Arms(new(55, -8, 105, 0, 26)) with { Rise = -12, Stretch = -5, Bow = 22, Twist = 0, Nod = 22 };

    /// <summary>The tip of the weapon goes round a circle of so many degrees.</summary>
    static Posture Circling(Posture about, float phase, float degrees)
    {
        float ahead = degrees * Wave.Sin(phase), aside = degrees * (1 - Wave.Cos(phase));
        var arm = about.Right;
        return about with
        {
            Right = new(arm.Swing - ahead / 2, arm.Out + aside / 3, arm.Bend, arm.Tilt + ahead, arm.Lean + aside, arm.Roll),
        };
    }
}
