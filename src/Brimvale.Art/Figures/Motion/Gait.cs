namespace Brimvale.Art.Figures.Motion;

/// <summary>A way of getting along. While a foot is down it moves at one steady speed, so at that ground speed it stands still.</summary>
/// <param name="Seconds">For two steps.</param>
/// <param name="Step">Centimetres that the body travels over a planted foot; below 0 it goes backwards.</param>
/// <param name="Contact">The share of the round for which each foot is down.</param>
readonly record struct Gait(float Seconds, float Step, float Contact, float Lift, float Bounce, float Bow)
{
    const float FullStep = 42;

    /// <summary>
    /// The faster the pace for the legs it has, the shorter a figure's feet are down. <paramref name="unit"/> is its puppet's.
    /// </summary>
    public static Gait Run(Manner manner, float unit)
    {
        float seconds = 0.5f / manner.Tempo, step = FullStep * manner.Stride;
        return new(seconds, step, Math.Clamp(step * unit / (manner.Pace * seconds), 0.15f, 0.5f), 17 * manner.Stride, 3.5f, 17);
    }

    public static Gait Back(Manner manner) => new(0.5f / manner.Tempo, -32 * manner.Stride, 0.42f, 8, 1.5f, -3);

    /// <summary>In a hero's centimetres a second.</summary>
    public float Speed => MathF.Abs(Step) / (Contact * Seconds);

    public Posture At(Manner manner, float phase)
    {
        var ready = manner.Ready;
        float pump = Wave.Cos(phase) * Step / FullStep, support = Wave.Cos(phase - Contact / 2), bounce = Wave.Cos(phase * 2 - Contact);
        return Legs(ready, phase) with
        {
            Stretch = -2.5f * bounce,
            Sideways = support * manner.Waddle * 0.3f,
            Sway = -support * manner.Waddle,
            Bow = ready.Bow * 0.6f + Bow + 2 * bounce,
            Twist = 13 * pump,
            Nod = ready.Nod - Bow * 0.2f + 2.5f * Wave.Cos(phase * 2 - Contact - 0.2f),
            Cock = -0.5f * manner.Waddle * Wave.Cos(phase - Contact),
            Flap = 6 + 7 * Wave.Cos(phase * 2 - 0.6f),
            Right = Pumping(ready.Right, pump, manner.Holds != Holding.Nothing),
            Left = Pumping(ready.Left, -pump, manner.Holds == Holding.Both),
        };
    }

    /// <summary>The same trunk and arms on these legs.</summary>
    public Posture Legs(Posture above, float phase) =>
        above.Feet(FootAt(phase), FootAt(phase + 0.5f)) with { Rise = -5 - Bounce * Wave.Cos(phase * 2 - Contact) };

    static Arm Pumping(Arm ready, float pump, bool laden) => laden
        ? ready with { Swing = 18 + 28 * pump, Out = ready.Out + 6, Bend = 75, Tilt = ready.Tilt + 8 - 12 * pump }
        : ready with { Swing = 8 + 48 * pump, Bend = MathF.Min(ready.Bend + 25, 85) + 15 * pump };

    Foot FootAt(float phase)
    {
        phase -= MathF.Floor(phase);
        float ahead = Step * 0.42f, behind = ahead - Step;
        // The heel comes up as the foot pushes off, or the leg would be too short.
        float heel = Step > 0 ? 34 : 0;
        if (phase < Contact) return new(float.Lerp(ahead, behind, phase / Contact), 0, 0, heel * MathF.Max(0, 2 * phase / Contact - 1));

        // The foot kicks out behind, is whipped through high and reaches out before it lands.
        float t = (phase - Contact) / (1 - Contact), arc = MathF.Sin(MathF.PI * t), kick = Wave.Sin(t);
        float forward = float.Lerp(behind, ahead, Wave.Pulse(t / 2)) - Step * 0.24f * kick;
        return new(forward, 0, Lift * MathF.Pow(MathF.Abs(arc), 0.8f), heel * (kick + (1 - t) * (1 - t)) + 18 * arc);
    }
}
