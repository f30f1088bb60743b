using Brimvale.Content.Authoring;
using Brimvale.Engine.Particles;

namespace BV;

/// <summary>One entry of a spell's look: which effect plays at which moment, and where.</summary>
public sealed record VFXBehaviour
{
    public enum VFXType { Default, Link, AOE }

    public enum Target { Opponent, Ally, Anyone }

    public enum Behaviour
    {
        Cast, Hit, Projectile, ProjectileCast,
        /// <summary>When the cast time is over.</summary>
        PlayAtNormalizedTime,
        /// <summary>On a character, for as long as the spell is active on it.</summary>
        Linger,
        /// <summary>Where the spell's marker is tapped.</summary>
        Tap,
    }

    public enum PlayPosition { Feet, Middle, Head, Scalp, Weapon }

    public enum Character
    {
        Self, Target,
        /// <summary>Where a spell that is cast on the ground will land.</summary>
        Aim,
        /// <summary>Each living member of the other team.</summary>
        Opponents,
    }

    static readonly AnimationCurve Straight = AnimationCurve.Linear(0, 0, 1, 0);

    public VFXType vfxType { get; init; }
    public Effect? vfx { get; init; }
    public Func<Beam[]>? lineRendererVFX { get; init; }
    public Target target { get; init; } = Target.Anyone;
    public Behaviour behaviour { get; init; }
    /// <summary>A projectile's height above the straight way, over the share of its flight.</summary>
    public AnimationCurve projectileCurve { get; init; } = Straight;
    public PlayPosition vfxPosition { get; init; }
    public Character character { get; init; }
    public bool attachOnPlay { get; init; }

    /// <summary>The spell's value that gives the effect its radius. null: it fits the body that it is on.</summary>
    public string? RadiusKey { get; init; }
    /// <summary>A cast effect that outlasts the cast time, for as long as the spell's script runs: a dash.</summary>
    public bool UntilTheCastEnds { get; init; }
    /// <summary>What the camera feels of it. null: nothing.</summary>
    public ShakeParameters? Jolt { get; init; }
    /// <summary>Only for monsters of this family. null: for every caster.</summary>
    public Element? Family { get; init; }
}
