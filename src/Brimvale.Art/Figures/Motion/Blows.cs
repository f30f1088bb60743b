using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Gestures of arms and muscle. Each is made from the posture in which a figure stands ready.</summary>
static class Blows
{
    const float Snap = 0.09f, Settle = 0.2f;

    /// <summary>Weight on the back foot, right shoulder drawn back.</summary>
    public static Posture Coiled(Posture ready) =>
        ready with { Rise = -8, Forward = -9, Stretch = -4, Bow = -12, Twist = -52, Look = 6, Nod = 6 };

    /// <summary>A long step in with the right shoulder.</summary>
    public static Posture Lunging(Posture ready) => ready with
    {
        Rise = -12,
        Forward = 17,
        Stretch = 2,
        Bow = 28,
        Twist = 30,
        Nod = -2,
        Flap = 18,
        LeftFoot = new(32, 4),
        RightFoot = ready.RightFoot with { Pitch = 28 },
        Left = new(-25, 42, 60, 20, 20, -70),
    };

    /// <summary>Knees deep and wide, as after a landing.</summary>
    public static Posture Squatting(Posture ready) =>
        ready.Feet(new(5, 10), new(-5, 10)) with { Rise = -16, Stretch = -7, Bow = 26, Twist = 0, Nod = 12 };

    public static Gesture Slash(Posture ready)
    {
        var cut = Lunging(ready) with { Right = new(88, 0, 8, 88, -5, 130) };
        var through = cut with { Twist = 52, Bow = 32, Stretch = 0, Right = new(62, -42, 20, 112, -78, 150) };
        var windup = Coiled(ready) with { Right = new(160, 58, 45, -42, 26, 70), Left = new(70, 15, 60, 0, 0, -15) };
        return new(windup, new(Snap, cut, PoseEase.In), new(Settle, through, PoseEase.Out));
    }

    /// <summary>A flat forehand from far behind.</summary>
    public static Gesture Swat(Posture ready)
    {
        var smack = Lunging(ready) with { Right = new(85, 5, 8, 80, 0, 90) };
        var through = smack with { Twist = 60, Sway = -8, Stretch = 0, Right = new(95, -48, 30, 70, -80, 90) };
        var windup = Coiled(ready) with { Twist = -62, Sway = 8, Right = new(80, 112, 40, 55, 118, 90), Left = new(85, 10, 25) };
        return new(windup, new(Snap, smack, PoseEase.In), new(Settle, through, PoseEase.Out));
    }

    /// <summary>Low and all the way round the ankles.</summary>
    public static Gesture Sweep(Posture ready)
    {
        var low = Squatting(ready);
        var windup = low with { Twist = -65, Look = -15, Right = new(60, 105, 25, 95, 130, 180), Left = new(70, 0, 60) };
        var cut = low with { Forward = 6, Twist = 15, Right = new(62, 0, 5, 100, 0, 180), Left = new(10, 55, 40, 0, 20, -60) };
        var through = cut with { Twist = 65, Spin = 35, Flap = 25, Right = new(65, -50, 15, 98, -95, 180) };
        return new(windup, new(Snap, cut, PoseEase.In), new(Settle + 0.06f, through, PoseEase.Out));
    }

    public static Gesture Chop(Posture ready)
    {
        var windup = Coiled(ready) with
        {
            Rise = 0,
            Stretch = 5,
            Bow = -16,
            Twist = -28,
            Right = new(178, 34, 45, -65, 8, 80),
            Left = new(60, 40, 50),
        };
        var blow = Lunging(ready) with { Rise = -14, Stretch = -6, Bow = 36, Nod = 14, Right = new(62, 4, 6, 98, -8, 90) };
        return new(windup, new(Snap, blow, PoseEase.In), new(Settle, blow with { Rise = -11, Stretch = 0, Bow = 30 }, PoseEase.Back));
    }

    /// <summary>Both arms over the head and down with the whole body behind them.</summary>
    public static Gesture Slam(Posture ready)
    {
        var windup = ready.Arms(new(182, 28, 40, -75, -10, 80)) with
        {
            Rise = 1,
            Forward = -5,
            Stretch = 7,
            Bow = -22,
            Twist = 0,
            Nod = -10,
        };
        var blow = Squatting(ready).Arms(new(52, -4, 6, 98, -8, 90)) with { Forward = 12, Bow = 46, Stretch = -9, Flap = 30 };
        return new(windup, new(Snap + 0.02f, blow, PoseEase.In),
            new(Settle + 0.12f, blow with { Rise = -13, Stretch = -2, Bow = 40, Flap = 0 }, PoseEase.Back));
    }

    public static Gesture Stab(Posture ready)
    {
        var windup = Coiled(ready) with { Right = new(-30, 40, 95, 80, 0), Left = new(85, 15, 20) };
        var thrust = Lunging(ready) with { Forward = 18, Right = new(88, 4, 4, 84, -4) };
        return new(windup, new(Snap, thrust, PoseEase.In), new(Settle, thrust with { Forward = 14, Stretch = 0 }, PoseEase.Back));
    }

    public static Gesture Punch(Posture ready)
    {
        var windup = Coiled(ready) with { Twist = -52, Sway = -8, Bow = -10, Right = new(175, 62, 85), Left = new(75, 18, 35) };
        var blow = Lunging(ready) with { Twist = 42, Bow = 34, Right = new(66, -6, 4), Left = new(-20, 35, 85) };
        return new(windup, new(Snap, blow, PoseEase.In),
            new(Settle + 0.05f, blow with { Stretch = -3, Twist = 36, Forward = 10 }, PoseEase.Back));
    }

    public static Gesture Stomp(Posture ready)
    {
        var windup = ready.Arms(new(100, 68, 55, 0, 20, -20)) with
        {
            Rise = 1,
            Sideways = -7,
            Stretch = 5,
            Bow = -10,
            Twist = 0,
            Sway = 16,
            Cock = 8,
            LeftFoot = new(16, 14, 30, -20),
        };
        var down = Squatting(ready).Arms(new(15, 50, 50, 45, 40, -40)) with { Stretch = -11, Flap = 30, RightFoot = ready.RightFoot };
        return new(windup, new(Snap, down, PoseEase.In),
            new(Settle + 0.08f, down with { Rise = -11, Stretch = 0, Flap = 0 }, PoseEase.Back));
    }

    /// <summary>Up, over in a somersault, and down weapon first.</summary>
    public static Gesture Leap(Posture ready)
    {
        var flying = ready.Feet(new(14, 5, 16, 10), new(-16, 5, 12, 50)) with
        {
            Rise = 75,
            Loose = 1,
            Stretch = 6,
            Bow = -16,
            Twist = -20,
            Nod = 12,
            Flap = 30,
            Right = new(180, 32, 45, -70, 5, 80),
            Left = new(70, 55, 45, 0, 20, -40),
        };
        var tucked = flying.Feet(new(12, 4, 24), new(12, 4, 24)) with { Rise = 110, Stretch = 0, Bow = 35, Nod = 25 };
        var landed = Squatting(ready) with { Rise = -20, Stretch = -12, Bow = 40, Flap = 55, Right = new(55, 8, 6, 105, 0, 90) };
        return new(flying, new(Snap, landed, PoseEase.In),
            new(Settle + 0.1f, landed with { Rise = -15, Stretch = 0, Flap = 0 }, PoseEase.Back))
        {
            HoldSeconds = 0.66f,
            Hold = phase => Posture.Blend(flying, tucked, Wave.Pulse(phase)) with { Fall = 360 * Wave.Pulse(phase / 2) },
        };
    }

    public static Gesture Whirl(Posture ready)
    {
        var spread = ready.Arms(new(85, 80, 10, 88, 82, 180)).Feet(new(0, 6), new(0, 6, 5, 25)) with
        {
            Rise = -3,
            Bow = -4,
            Twist = 0,
            Flap = 50,
        };
        var dizzy = ready with { Rise = -8, Spin = 40, Sway = 12, Cock = 14 };
        return new(spread, new Beat(Settle, dizzy, PoseEase.Out))
        {
            Lingers = true,
            HoldSeconds = 0.36f,
            Hold = phase => spread with { Spin = 360 * phase, Keel = 6 * Wave.Sin(phase), Rise = -3 + 4 * Wave.Pulse(phase) },
        };
    }

    /// <summary>Head down behind the left arm, at a sprint.</summary>
    public static Gesture Charge(Posture ready)
    {
        var braced = ready with
        {
            Bow = 34,
            Twist = -30,
            Nod = 10,
            Flap = 45,
            Left = new(85, 0, 60, 10),
            Right = new(-35, 35, 40, -50, 30),
        };
        var bump = Lunging(ready) with { Twist = -35, Bow = 10, Left = new(105, 5, 10, -15), Right = braced.Right };
        return Sprint(braced, bump);
    }

    /// <summary>A waiter's sprint, the dish held high.</summary>
    public static Gesture Hurry(Posture ready)
    {
        var serving = ready with { Bow = 8, Twist = 10, Nod = -8, Flap = 35, Right = new(150, 42, 25, 75, 15), Left = new(85, 15, 15) };
        var skid = serving.Feet(new(22, 4, 0, -25), new(-2, 5)) with { Rise = -9, Bow = -22, Left = new(30, 70, 20) };
        return Sprint(serving, skid);
    }

    /// <summary>Throws both arms out and hauls in.</summary>
    public static Gesture Haul(Posture ready)
    {
        var reaching = Lunging(ready).Arms(new(92, 32, 8, 50, 30)) with { Twist = 0 };
        var heaved = reaching.Arms(new(5, 28, 115, -15, 25)) with
        {
            Forward = -9,
            Rise = -12,
            Bow = -24,
            Nod = -10,
            RightFoot = new(-16, 6),
        };
        var grabbing = reaching.Arms(new(92, 8, 20, 50, 30)) with { Forward = 20, Bow = 34 };
        return new(reaching, new(0.05f, grabbing), new(Snap + 0.03f, heaved, PoseEase.Out),
            new(Settle, heaved with { Bow = -16, Stretch = -3 }));
    }

    public static Gesture Roar(Posture ready)
    {
        var inhaled = ready.Arms(new(-15, 42, 95, 0, 30)) with { Rise = 1, Forward = -5, Stretch = 8, Bow = -24, Twist = 0, Nod = -28 };
        return new(inhaled, Bellow(ready));
    }

    /// <summary>Drums on its chest before it roars.</summary>
    public static Gesture Drum(Posture ready)
    {
        var tall = ready with { Rise = 0, Stretch = 5, Bow = -16, Nod = -16 };
        static Arm Fist(float swing) => new(72, 22 + 34 * swing, 112 - 18 * swing);
        Posture Drumming(float phase) =>
            tall with { Twist = 9 * Wave.Sin(phase), Right = Fist(-Wave.Sin(phase)), Left = Fist(Wave.Sin(phase)) };
        return new(Drumming(0), Bellow(ready)) { Hold = Drumming, HoldSeconds = 0.36f };
    }

    static Beat[] Bellow(Posture ready)
    {
        var loud = ready.Arms(new(-20, 68, 45, -20, 55, -40)) with
        {
            Rise = -9,
            Forward = 9,
            Stretch = 3,
            Bow = 30,
            Twist = 0,
            Nod = -14,
            Flap = 45,
        };
        return [new(Snap, loud, PoseEase.Out), new(0.13f, loud with { Look = 14, Cock = 7 }),
            new(0.13f, loud with { Look = -14, Cock = -7 }), new(0.13f, loud)];
    }

    static Gesture Sprint(Posture running, Posture stop)
    {
        var legs = new Gait(0.3f, 46, 0.24f, 18, 3, 0);
        return new(legs.Legs(running, 0), new(Snap, stop, PoseEase.Out), new(Settle, stop with { Stretch = -3 }))
        {
            HoldSeconds = legs.Seconds,
            Hold = phase => legs.Legs(running, phase),
        };
    }
}
