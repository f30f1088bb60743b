using System.Numerics;
using System.Runtime.InteropServices;

namespace Brimvale.Engine.Particles;

/// <summary>What happens to an emitter's node when it has stopped and the last of it is gone.</summary>
public enum StopAction { None, Disable, Destroy, Callback }

/// <summary>Plays an effect at its node, which gives it place, direction and scale.</summary>
public sealed class Emitter : Visual
{
    const int MostParticles = 512;

    // PERF: a fight starts dozens of effects a second, and they hand their lists on.
    static readonly Stack<List<Particle>> Spare = [];
    static readonly List<Particle> NoParticles = [];
    static int seeds;

    List<Particle> particles = NoParticles;
    Vector3 lastPosition, spawnOffset;
    float owed;
    uint chance;

    public Emitter(Effect effect) => (Effect, Layer) = (effect, effect.Layer);

    /// <summary>Raised under <see cref="StopAction.Callback"/>.</summary>
    public event Action? Finished;

    public Effect Effect { get; }
    public StopAction StopAction { get; set; }
    /// <summary>A node whose position the emitter takes on after each frame's steps, for as long as it exists.</summary>
    public SceneNode? Follows { get; set; }

    public bool IsEmitting { get; private set; }
    /// <summary>From <see cref="Play"/> until the last of it is gone.</summary>
    public bool IsAlive { get; private set; }
    public int ParticleCount => particles.Count;
    /// <summary>Seconds since <see cref="Play"/>.</summary>
    public float Age { get; private set; }
    /// <summary>How much of the lasting part shows, 0 to 1.</summary>
    public float Presence { get; private set; }

    public Vector3 Position => Place.Position;
    public float Scale => Place.WorldScale.X;
    /// <summary>Metres a second in the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>Starts from the beginning; particles that are still about live on.</summary>
    public void Play()
    {
        if (Follows.Exists()) Place.Position = Follows.Position;
        (IsEmitting, IsAlive, Age, owed, lastPosition) = (true, true, 0, 0, Position);
        chance = (uint)++seeds * 2654435761;
        Effect.Burst?.Invoke(this);
    }

    /// <summary>Emits no more; what is there lives out its life.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Takes away at once all that shows.</summary>
    public void Clear()
    {
        particles.Clear();
        Presence = 0;
    }

    public void Add(Particle particle)
    {
        if (particles == NoParticles) particles = Spare.TryPop(out var spare) ? spare : [];
        if (particles.Count == MostParticles) return;
        var world = Place.World;
        particle.Position = Vector3.TransformNormal(particle.Position, world) + (Effect.CarriesParticles ? default : world.Translation + spawnOffset);
        particle.Velocity = Vector3.TransformNormal(particle.Velocity, world);
        particle.Size *= Scale;
        particles.Add(particle);
    }

    public float Between(float least, float most)
    {
        chance = chance * 747796405 + 2891336453;
        return float.Lerp(least, most, (chance >> 8) / (float)(1 << 24));
    }

    /// <summary>A random direction: any at <paramref name="up"/> = 0, only upward ones at 1.</summary>
    public Vector3 Direction(float up = 0)
    {
        float height = Between(-1, 1), flat = MathF.Sqrt(1 - height * height);
        var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
        return Vector3.Normalize(new(flat * cos, float.Lerp(height, MathF.Abs(height), up) + 1e-4f, flat * sin));
    }

    public override void Draw(EffectBatch batch)
    {
        var origin = Effect.CarriesParticles ? Position : default;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles)) particle.Draw(batch, origin);
        if (Presence > 0) Effect.Draw?.Invoke(batch, this);
    }

    protected override void LateStep()
    {
        if (Follows.Exists()) Place.Position = Follows.Position;
        float seconds = Time.Delta;
        if (!IsAlive || seconds == 0) return;
        Velocity = (Position - lastPosition) / seconds;
        AdvanceParticles(seconds);
        if (IsEmitting) Emit(seconds);
        Age += seconds;
        lastPosition = Position;
        if (Effect.Draw != null) Presence = Math.Clamp(Presence + seconds / (IsEmitting ? Effect.FadeIn : -Effect.FadeOut), 0, 1);
        if (!IsEmitting && particles.Count == 0 && Presence == 0) Finish();
    }

    protected override void OnDestroy()
    {
        particles.Clear();
        if (particles != NoParticles) Spare.Push(particles);
        particles = NoParticles;
    }

    void AdvanceParticles(float seconds)
    {
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles)) particle.Advance(seconds);
        particles.RemoveAll(static particle => particle.Age >= particle.Life);
    }

    void Emit(float seconds)
    {
        if (Effect.Stream is { } stream)
        {
            float due = seconds * Effect.Rate;
            for (owed += due; owed >= 1; owed--)
            {
                spawnOffset = (lastPosition - Position) * ((owed - 1) / due);
                stream(this);
            }
            spawnOffset = default;
        }
        if (!Effect.Looping) IsEmitting = Age + seconds < Effect.Duration;
        else if (Effect.Duration > 0 && Age % Effect.Duration + seconds >= Effect.Duration) Effect.Burst?.Invoke(this);
    }

    void Finish()
    {
        IsAlive = false;
        if (StopAction == StopAction.Disable) Node.Active = false;
        else if (StopAction == StopAction.Destroy) Node.Destroy();
        else if (StopAction == StopAction.Callback) Finished?.Invoke();
    }
}
