using System.Runtime.InteropServices;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Where an arm and the thing in its hand point, in degrees, however the trunk is bent. Both arms read alike.</summary>
/// <param name="Swing">0 hangs, 90 points ahead, 180 up.</param>
/// <param name="Out">Away from the body; below 0 across it.</param>
/// <param name="Bend">Of the elbow.</param>
/// <param name="Tilt">Of the thing held: 0 upright, 90 ahead, below 0 back over the shoulder.</param>
/// <param name="Lean">Of the thing held, away from the body.</param>
/// <param name="Roll">Of the thing held, about its own length: 90 brings its outer edge to the front.</param>
readonly record struct Arm(float Swing, float Out, float Bend, float Tilt = 0, float Lean = 0, float Roll = 0);

/// <summary>Where a foot is, in a hero's centimetres from its place at rest; <paramref name="Pitch"/> raises the heel.</summary>
readonly record struct Foot(float Forward, float Out = 3, float Lift = 0, float Pitch = 0);

/// <summary>
/// A pose as an animator thinks of it, for any build of body. Lengths are a hero's centimetres, angles degrees.
/// It holds nothing but floats, so that two of them blend number by number and swings travel on arcs.
/// </summary>
readonly record struct Posture
{
    public float Rise { get; init; }
    public float Forward { get; init; }
    /// <summary>To the figure's left.</summary>
    public float Sideways { get; init; }
    /// <summary>Per cent taller; below 0 squashed.</summary>
    public float Stretch { get; init; }

    /// <summary>The whole figure turned to its left.</summary>
    public float Spin { get; init; }
    /// <summary>The whole figure tipped on to its face.</summary>
    public float Fall { get; init; }
    /// <summary>The whole figure tipped to its right.</summary>
    public float Keel { get; init; }
    /// <summary>0 keeps the feet on the ground, 1 lets them go with the hips.</summary>
    public float Loose { get; init; }
    /// <summary>1 lowers the hips to where they are when the figure lies or sits.</summary>
    public float Down { get; init; }

    public float Bow { get; init; }
    /// <summary>Brings the right shoulder forward.</summary>
    public float Twist { get; init; }
    /// <summary>The trunk bent to the figure's right.</summary>
    public float Sway { get; init; }

    // The head goes only a little of the way with the trunk; these add to that.
    public float Nod { get; init; }
    public float Look { get; init; }
    public float Cock { get; init; }

    /// <summary>Lifts the cape, tail or wings.</summary>
    public float Flap { get; init; }

    public Arm Right { get; init; }
    public Arm Left { get; init; }
    public Foot RightFoot { get; init; }
    public Foot LeftFoot { get; init; }

    /// <summary>The same with both arms held alike.</summary>
    public Posture Arms(Arm arm) => this with { Right = arm, Left = arm };

    public Posture Feet(Foot left, Foot right) => this with { LeftFoot = left, RightFoot = right };

    public static Posture Blend(Posture from, Posture to, float share)
    {
        var numbers = MemoryMarshal.Cast<Posture, float>(new Span<Posture>(ref from));
        var goals = MemoryMarshal.Cast<Posture, float>(new Span<Posture>(ref to));
        for (int i = 0; i < numbers.Length; i++) numbers[i] = float.Lerp(numbers[i], goals[i], share);
        return from;
    }
}
