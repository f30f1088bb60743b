namespace Brimvale.Art.Figures.Motion;

/// <summary>A way of getting along. While a foot is down it moves at one steady speed, so at that ground speed it stands still.</summary>
/// <param name="Seconds">For two steps.</param>
/// <param name="Step">Centimetres that the body travels over a planted foot; below 0 it goes backwards.</param>
/// <param name="Contact">The share of the round for which each foot is down.</param>
internal readonly record struct Gait(float Seconds, float Step, float Contact, float Lift, float Bounce, float Bow)
{
    public static Gait Run(Manner manner) => new(0.5f / manner.Tempo, 44 * manner.Stride, 0.24f, 17 * manner.Stride, 4, 15);
    public static Gait Back(Manner manner) => new(0.46f / manner.Tempo, -34 * manner.Stride, 0.34f, 8, 2, -3);

    /// <summary>In a hero's centimetres a second.</summary>
    public float Speed => MathF.Abs(Step) / (Contact * Seconds);

    public Posture At(Manner manner, float phase)
    {
        var ready = manner.Ready;
        float pump = Wave.Cos(phase) * Step / 44, support = Wave.Cos(phase - Contact / 2), bounce = Wave.Cos(phase * 2 - Contact);
        return Legs(ready, phase) with
        {
            Stretch = -2.5f * bounce,
            Sideways = support * manner.Waddle * 0.3f,
            Sway = -support * manner.Waddle,
            Bow = ready.Bow * 0.6f + Bow + 2 * bounce,
            Twist = 13 * pump,
            Nod = 3 + 2.5f * Wave.Cos(phase * 2 - Contact - 0.2f),
            Cock = -0.5f * manner.Waddle * Wave.Cos(phase - Contact),
            Flap = 6 + 7 * Wave.Cos(phase * 2 - 0.6f),
            Right = Pumping(ready.Right, pump, manner.Holds != Holding.Nothing),
            Left = Pumping(ready.Left, -pump, manner.Holds == Holding.Both),
        };
    }

    /// <summary>The same trunk and arms on these legs.</summary>
    public Posture Legs(Posture above, float phase)
        => above.Feet(FootAt(phase), FootAt(phase + 0.5f)) with { Rise = -2.5f - Bounce * Wave.Cos(phase * 2 - Contact) };

    static Arm Pumping(Arm ready, float pump, bool laden) => laden
        ? ready with { Swing = 18 + 28 * pump, Out = ready.Out + 6, Bend = 75, Tilt = ready.Tilt + 8 - 12 * pump }
        : ready with { Swing = 8 + 48 * pump, Bend = MathF.Min(ready.Bend + 25, 85) + 15 * pump };

    Foot FootAt(float phase)
    {
        phase -= MathF.Floor(phase);
        float ahead = Step * 0.45f, behind = ahead - Step;
        if (phase < Contact) return new(float.Lerp(ahead, behind, phase / Contact), 0);

        // The foot kicks out behind, is whipped through high and reaches out before it lands.
        float t = (phase - Contact) / (1 - Contact), arc = MathF.Sin(MathF.PI * t), kick = Wave.Sin(t);
        float forward = float.Lerp(behind, ahead, Wave.Pulse(t / 2)) - Step * 0.24f * kick;
        return new(forward, 0, Lift * MathF.Pow(MathF.Abs(arc), 0.8f), Step > 0 ? 38 * kick + 22 * arc : 20 * arc);
    }
}
