/*
 * Makes the beams for links between two characters, as arrays whose parts are drawn on top of the
 * same line. Shape and thickness are functions of the place along the beam, from 0 at its start to
 * 1 at its end, and they read Time.Now whenever they are called, so a beam moves without being
 * updated. Arch bends a beam and Gulps makes it bulge.
 */
using Brimvale.Engine;
using Brimvale.Engine.Particles;

namespace Brimvale.Art.Effects;

/// <summary>Lines between two characters; each call makes new beams. What pulses in them runs from their end to their start.</summary>
public static class Tethers
{
    /// <summary>
    /// Haze and wine line share one Bend, so the line stays inside its haze; the rose thread swings
    /// between 0.15 and 0.85 of the arch around them.
    /// </summary>
    public static Beam[] Sip() =>
    [
        new(Stamps.Haze, Hue.Wine.Light(0.6f), 0.34f) { Bend = along => Strokes.Up * (0.5f * Arch(along)) },
        new(Stamps.Line, Hue.Wine.Paint(heat: 0.8f) with { Rim = 0 }, 0.085f)
        {
            Bend = along => Strokes.Up * (0.5f * Arch(along)), Swell = along => Gulps(along, 4, 2.2f),
        },
        new(Stamps.Line, Hue.Rose.Paint(heat: 0.6f) with { Rim = 0 }, 0.035f)
        {
            Bend = along => Strokes.Up * (Arch(along) * (0.5f + 0.35f * MathF.Sin(along * 16 + Time.Now * 12))),
        },
    ];

    /// <summary>
    /// The minus before Time.Now sends these waves from start to end. The factor stays between 0
    /// and 0.6, so the noodle never sags below the straight line.
    /// </summary>
    public static Beam[] Noodle() =>
    [
        new(Stamps.Line, Hue.Gold.Paint(), 0.11f)
        {
            Bend = along => Strokes.Up * (Arch(along) * (0.3f + 0.3f * MathF.Sin(along * 18 - Time.Now * 22))),
        },
    ];

    public static Beam[] Mending() =>
    [
        new(Stamps.Line, Hue.Sickly.Paint(heat: 0.4f), 0.075f)
        {
            Bend = along => Strokes.Up * (0.8f * Arch(along)), Swell = along => Gulps(along, 4, 1.2f),
        },
    ];

    /// <summary>Thin, and only there to say who is aiming at whom.</summary>
    public static Beam[] Threat() =>
    [
        new(Stamps.Line, Hue.Danger.Paint(heat: 0), 0.035f)
        {
            // The negative speed makes these pulses run from start to end, at 2 / 5 of the length
            // per unit of time. Taking 0.25 off leaves a thickness between 0.45 and 1.45.
            Swell = along => Gulps(along, 5, -2) - 0.25f, AlphaKeys = [new(0, 0), new(0.15f, 1), new(0.85f, 1), new(1, 0)],
        },
    ];

    /// <summary>
    /// Zero at both ends, so a bent beam still meets its characters, and 1 in the middle; a quarter
    /// of the way along it is 0.75.
    /// </summary>
    static float Arch(float along) => 4 * along * (1 - along);

    /// <summary>
    /// The fourth power keeps the sine positive and narrows its peaks, giving count bulges between
    /// 0.7 and 1.7. A positive speed moves them towards the start, by speed / count of the length
    /// per unit of time.
    /// </summary>
    static float Gulps(float along, int count, float speed) => 0.7f
        + MathF.Pow(MathF.Sin((along * count + Time.Now * speed) * MathF.PI), 4);
}
