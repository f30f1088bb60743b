using Brimvale.Engine.Tweens;

namespace Brimvale.Engine.Particles;

/// <summary>One flying stamp. <see cref="Emitter.Add"/> takes position and velocity in the emitter's own space.</summary>
public struct Particle
{
    const float Floor = 0.07f, Bounce = 0.4f, Friction = 0.5f, PopSeconds = 0.16f;

    public required Stamp Stamp;
    public Vector3 Position, Velocity;
    /// <summary>The colour at birth and at death.</summary>
    public Vector3 From, To;
    /// <summary>Seconds. A negative age holds the particle back.</summary>
    public float Age, Life;
    /// <summary>It ends at <c>Size * (1 + Growth)</c>.</summary>
    public float Size, Growth;
    public float Turn, Spin;
    /// <summary>What falls bounces off the ground; negative gravity rises.</summary>
    public float Gravity, Drag;
    public float Cover, Heat, Rim;
    /// <summary>Springs up and shrinks away whole, where others wear away from the edge: signs that must be recognised.</summary>
    public bool Pops;
    /// <summary>Above 0: drawn as a streak along its flight, this many seconds long.</summary>
    public float Stretch;
    /// <summary>Lies flat instead of facing the camera: shock rings, scorch marks.</summary>
    public bool Flat;

    internal void Advance(float seconds)
    {
        Age += seconds;
        if (Age < 0) return;
        Velocity *= MathF.Max(0, 1 - Drag * seconds);
        Velocity.Y -= Gravity * seconds;
        Position += Velocity * seconds;
        Turn += Spin * seconds;
        if (Gravity <= 0 || Position.Y >= Floor) return;
        Position.Y = Floor;
        Velocity *= new Vector3(Friction, -Bounce, Friction);
    }

    internal readonly void Draw(EffectBatch batch, Vector3 origin)
    {
        if (Age < 0) return;
        float spent = Age / Life, size = Size * (1 + Growth * Ease.OutQuad.Apply(spent));
        if (Pops) size *= Ease.OutBack.Apply(Age / PopSeconds) * Ease.OutQuad.Apply((Life - Age) / PopSeconds);
        var ink = new Ink(Vector3.Lerp(From, To, spent), Pops ? 1 : 1 - spent * spent, Cover, Heat, Rim);
        if (Flat) batch.OnGround(Stamp, origin + Position, size, ink, Turn);
        else if (Stretch > 0) batch.Streak(Stamp, origin + Position, Velocity * Stretch, size, ink);
        else batch.Billboard(Stamp, origin + Position, size, ink, Turn);
    }
}
