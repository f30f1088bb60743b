using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Motion.Antics;

namespace Brimvale.Art.Figures.Motion;

/// <summary>How each boss passes the time, and how he ends.</summary>
static class Airs
{
    /// <summary>Heaves with rage, flexes, and drums on his chest.</summary>
    public static Timeline Swagger(Posture ready)
    {
        var sunk = ready.Right with { Swing = ready.Right.Swing - 10, Bend = ready.Right.Bend + 12 };
        var heaving = ready.Arms(sunk) with { Rise = -10, Bow = 12 };
        var flexing = ready.Arms(new(150, 62, 95)) with { Rise = 0, Stretch = 5, Bow = -12, Nod = -8 };
        Arm near = new(72, -10, 128), far = new(72, 56, 94);
        Beat left = new(0.13f, flexing with { Left = near, Right = far, Twist = -9 }),
            right = new(0.13f, flexing with { Left = far, Right = near, Twist = 9 });
        return new(ready, new(0.5f, heaving with { Look = 10 }), new(0.5f, ready), new(0.5f, heaving with { Look = -10 }),
            new(0.35f, flexing, PoseEase.Back), new(0.4f, flexing with { Stretch = 7 }), left, right, left, right, new(0.4f, ready));
    }

    /// <summary>Sways to music of her own, and acknowledges the applause.</summary>
    public static Timeline Preen(Posture ready)
    {
        var swayed = ready with { Sideways = -ready.Sideways, Sway = -ready.Sway, Cock = -ready.Cock, Rise = -4, Flap = 14 };
        var gracious = ready with { Stretch = 4, Bow = -12, Twist = 20, Look = -22, Flap = 20, Right = new(95, 75, 12) };
        return new(ready, new(0.8f, swayed with { Right = ready.Right with { Bend = 75 } }), new(0.8f, ready),
            new(0.5f, gracious), new(0.5f, gracious with { Nod = 10 }), new(0.6f, ready));
    }

    /// <summary>Bobs on his toes and mills his mitts, like a gentleman in the ring.</summary>
    public static Timeline Spar(Posture ready)
    {
        var dipped = ready with { Rise = -11, Stretch = -3, Right = ready.Left, Left = ready.Right, Twist = -ready.Twist };
        Beat aside = new(0.3f, dipped with { Sideways = 6, Sway = -7 }), back = new(0.3f, ready);
        return new(ready, aside, back, new(0.3f, dipped with { Sideways = -6, Sway = 7 }), back, aside, back,
            new(0.1f, ready with { Twist = -30, Forward = 5, Left = new(88, 10, 8) }, PoseEase.Out), back);
    }

    /// <summary>Staggers, reaches for the sky and comes down like a tree.</summary>
    public static Timeline Topple(Posture ready)
    {
        var reaching = Struck(ready);
        return new(ready, [new(0.12f, reaching, PoseEase.Out), new(0.28f, Reel(ready, 0) with { Spin = 15 }),
            new(0.26f, Reel(ready, 0.5f) with { Spin = -15 }), new(0.22f, reaching with { Keel = 12 }), .. Crash(Felled(ready))]);
    }

    /// <summary>One last high note, a pirouette with a hand to her brow, and a faint.</summary>
    public static Timeline Swoon(Posture ready)
    {
        var singing = Struck(ready) with { Left = new(70, -15, 120), Right = new(125, 70, 8) };
        var fainting = singing with { Right = new(165, 20, 115), Left = new(40, 75, 10), Bow = -26, Flap = 40, Spin = 360, Keel = 14 };
        return new(ready, [new(0.12f, singing, PoseEase.Out), new(0.26f, singing with { Stretch = 9, Cock = 10 }),
            new(0.52f, fainting), .. Crash(Felled(ready) with { Spin = 360 })]);
    }

    /// <summary>Rattles like a kettle, boils over into the air and lands on his flue.</summary>
    public static Timeline BoilOver(Posture ready)
    {
        var swollen = ready.Arms(new(60, 78, 10)) with { Rise = 0, Stretch = -8, Twist = 0, Nod = -14 };
        var rattling = Enumerable.Range(0, 8).Select(i => new Beat(0.06f, swollen with { Keel = i % 2 == 0 ? 6 : -6, Stretch = -2 * i }));
        var blown = Struck(ready).Feet(new(14, 8, 10), new(6, 8, 6)) with { Rise = 42, Loose = 1, Stretch = 12, Keel = 25 };
        return new(ready, [new(0.12f, Struck(ready), PoseEase.Out), .. rattling, new(0.28f, blown, PoseEase.Out), .. Crash(Felled(ready))]);
    }

    static Posture Struck(Posture ready) =>
        ready.Arms(new(150, 55, 25)) with { Rise = 0, Sideways = 0, Stretch = 6, Bow = -20, Twist = 0, Nod = -30 };

    /// <summary>On the right side and a little on the back, with an arm for a pillow: who stands before them sees their faces.</summary>
    static Posture Felled(Posture ready) => Lying(ready) with
    {
        Keel = 75,
        Fall = -35,
        Forward = 0,
        Sideways = 25,
        Cock = -25,
        Right = new(150, 20, 20),
        Left = new(35, -15, 30),
    };

    static Beat[] Crash(Posture felled) =>
    [
        new(0.3f, felled with { Stretch = -12 }, PoseEase.In) { Lands = true },
        new(0.16f, felled.Feet(new(26, 8, 8), new(18, 8, 6)) with { Down = 0.7f, Cock = -8, Left = new(60, 40, 20) }, PoseEase.Out),
        new(0.18f, felled, PoseEase.In), new(0.3f, felled with { Nod = 14 }),
    ];
}
