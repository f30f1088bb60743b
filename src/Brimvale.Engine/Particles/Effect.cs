using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Particles;

/// <summary>
/// What an <see cref="Emitter"/> plays. What flies about is left to particles; the rest is a function of the emitter's age.
/// One effect serves any number of emitters, so it keeps no state. Effects add up: <c>flash + sparks + ring</c>.
/// </summary>
public sealed record Effect
{
    /// <summary>The seconds that its timed parts need. Like particles, they run their course even when the emitter is stopped.</summary>
    public float Duration { get; init; }
    /// <summary>It goes on until it is stopped. Such parts scale with <see cref="Emitter.Presence"/>.</summary>
    public bool Looping { get; init; }

    public Action<Emitter>? Burst { get; init; }
    /// <summary>Called when the emitter is stopped: what shatters or pops.</summary>
    public Action<Emitter>? Ending { get; init; }
    public Flow[] Flows { get; init; } = [];
    public Prop[] Props { get; init; } = [];

    /// <summary>Drawn over the particles.</summary>
    public Action<EffectBatch, Emitter>? Draw { get; init; }
    /// <summary>Drawn under all that any effect has in the air.</summary>
    public Action<EffectBatch, Emitter>? DrawOnGround { get; init; }

    /// <summary>What it does to all the light of its stage: see <see cref="Visual.Tint"/>.</summary>
    public Func<Emitter, Vector3>? Tint { get; init; }

    /// <summary>The particles move along with the emitter instead of staying behind in the world.</summary>
    public bool CarriesParticles { get; init; }
    /// <summary>
    /// The particles are drawn nearer to the eye by the emitter's reach, so that the body they start in does not hide them.
    /// </summary>
    public bool InFront { get; init; }

    public static Effect operator +(Effect under, Effect over) => new()
    {
        Duration = Math.Max(under.Duration, over.Duration),
        Looping = under.Looping || over.Looping,
        Burst = under.Burst + over.Burst,
        Ending = under.Ending + over.Ending,
        Flows = [.. under.Flows, .. over.Flows],
        Props = [.. under.Props, .. over.Props],
        Draw = under.Draw + over.Draw,
        DrawOnGround = under.DrawOnGround + over.DrawOnGround,
        Tint = over.Tint ?? under.Tint,
        CarriesParticles = under.CarriesParticles || over.CarriesParticles,
        InFront = under.InFront || over.InFront,
    };
}

/// <summary>Called <paramref name="Rate"/> times a second; what it adds is spread along the way the emitter has moved.</summary>
public sealed record Flow(float Rate, Action<Emitter> Emit);

/// <summary>A solid thing in an effect, lit like a figure. It has an outline unless one can see through it.</summary>
/// <param name="MakesWay">It is loose, and may be faint where it would hide somebody.</param>
public sealed record Prop(Model Model, Func<Emitter, PropPose> Pose, float Opacity = 1, bool MakesWay = false);

/// <summary>
/// In the emitter's space, but for the turns: a thrown bowl stays level. They are pitch, yaw and roll in degrees. No size, no prop.
/// </summary>
public readonly record struct PropPose(Vector3 Position, Vector3 Size, Vector3 Turns = default);
