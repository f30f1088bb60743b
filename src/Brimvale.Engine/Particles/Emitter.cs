using System.Runtime.InteropServices;
using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Particles;

/// <summary>What happens to an emitter's node when it has stopped and the last of it is gone.</summary>
public enum StopAction { None, Disable, Destroy, Callback }

/// <summary>Plays an effect at its node, which gives it place, direction and scale.</summary>
public sealed class Emitter(Effect effect) : Visual
{
    const int MostParticles = 512;
    /// <summary>The seconds that lasting parts take to come, and to go once the emitter has stopped.</summary>
    const float FadeIn = 0.18f, FadeOut = 0.15f;

    static readonly Material Solid = new(Shading.Figure, Outlined: true), Glass = new(Shading.Figure);
    static int seeds;

    static Emitter() => FrameLoop.Resetting += () => seeds = 0;

    readonly List<Particle> particles = [];
    MeshRenderer[] props = [];
    Vector3 lastPosition, spawnOffset;
    uint chance;

    /// <summary>Raised under <see cref="StopAction.Callback"/>.</summary>
    public event Action? Finished;

    public Effect Effect { get; } = effect;
    public StopAction StopAction { get; set; }
    /// <summary>A node whose position the emitter takes on after each frame's steps, for as long as it exists.</summary>
    public SceneNode? Follows { get; set; }
    public Vector3 FollowOffset { get; set; }

    /// <summary>The radius of the area or body that the effect is about, in metres whatever the scale.</summary>
    public float Reach { get; set; } = 0.5f;
    /// <summary>The height of that body, likewise.</summary>
    public float Height { get; set; } = 1.7f;
    /// <summary>How long a lasting effect is expected to run, for those that count down to something.</summary>
    public float Seconds { get; set; } = 1;
    public float Progress => Age >= Seconds ? 1 : Age / Seconds;

    /// <summary>Of those props that can make way.</summary>
    public float Solidity { get; set; } = 1;
    /// <summary>The first of these; null: none shows.</summary>
    public MeshRenderer? Obstacle { get; private set; }
    /// <summary>Plays on unseen, for as long as nobody is to see the one whom it is about.</summary>
    public bool Veiled { get; set; }

    public bool IsEmitting { get; private set; }
    /// <summary>From <see cref="Play"/> until the last of it is gone.</summary>
    public bool IsAlive { get; private set; }
    /// <summary>Seconds since <see cref="Play"/>.</summary>
    public float Age { get; private set; }
    /// <summary>How much of the lasting part shows, 0 to 1.</summary>
    public float Presence { get; private set; }

    public Vector3 Position => Place.Position;
    public float Scale => Place.WorldScale.X;
    /// <summary>Metres a second in the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    public override Vector3 Tint => IsAlive ? Effect.Tint?.Invoke(this) ?? default : default;

    /// <summary>Starts from the beginning; particles that are still about live on.</summary>
    public void Play()
    {
        if (Follows.Exists()) Place.Position = Follows.Position + FollowOffset;
        IsEmitting = true;
        IsAlive = true;
        Age = 0;
        Solidity = 1;
        Veiled = false;
        Velocity = default;
        lastPosition = Position;
        chance = (uint)++seeds * 2654435761;
        Effect.Burst?.Invoke(this);
    }

    /// <summary>Emits no more; what is there lives out its life.</summary>
    public void Stop()
    {
        if (IsEmitting) Effect.Ending?.Invoke(this);
        IsEmitting = false;
    }

    /// <summary>Takes away at once the particles and the lasting parts.</summary>
    public void Clear()
    {
        particles.Clear();
        Presence = 0;
    }

    public void Add(Particle particle)
    {
        if (particles.Count == MostParticles) return;
        var world = Place.World;
        particle.Position = Vector3.TransformNormal(particle.Position, world)
            + (Effect.CarriesParticles ? default : world.Translation + spawnOffset);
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

    public override void DrawOnGround(EffectBatch batch)
    {
        if (!IsAlive) return;
        DrawParticles(batch, flat: true, default);
        Effect.DrawOnGround?.Invoke(batch, this);
    }

    public override void Draw(EffectBatch batch)
    {
        if (!IsAlive) return;
        DrawParticles(batch, flat: false, Effect.InFront ? Vector3.Normalize(batch.Eye - Position) * Reach : default);
        Effect.Draw?.Invoke(batch, this);
    }

    protected override void OnCreate() => props =
        [.. Effect.Props.Select(
            prop => Node.Add(new SceneNode(nameof(Prop))).Attach(new MeshRenderer(null, prop.Opacity < 1 ? Glass : Solid)))];

    protected override void LateStep()
    {
        if (Follows.Exists()) Place.Position = Follows.Position + FollowOffset;
        float seconds = Time.Delta;
        if (!IsAlive || seconds == 0) return;
        Velocity = (Position - lastPosition) / seconds;
        AdvanceParticles(seconds);
        if (IsEmitting) Emit(seconds);
        Age += seconds;
        lastPosition = Position;
        if (!Effect.Looping && Age >= Effect.Duration) Stop();
        Presence = Math.Clamp(Presence + seconds / (IsEmitting && !Veiled ? FadeIn : -FadeOut), 0, 1);
        PoseProps();
        if (!IsEmitting && particles.Count == 0 && Age >= Effect.Duration && (Presence == 0 || !Effect.Looping)) Finish();
    }

    void DrawParticles(EffectBatch batch, bool flat, Vector3 shift)
    {
        if (Veiled) return;
        if (Effect.CarriesParticles) shift += Position;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles))
            if (particle.Flat == flat) particle.Draw(batch, shift);
    }

    void AdvanceParticles(float seconds)
    {
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles)) particle.Advance(seconds);
        particles.RemoveAll(static particle => particle.Age >= particle.Life);
    }

    void Emit(float seconds)
    {
        foreach (var (rate, emit) in Effect.Flows)
            for (float count = MathF.Ceiling(Age * rate); count < (Age + seconds) * rate; count++)
            {
                spawnOffset = (lastPosition - Position) * (1 - (count / rate - Age) / seconds);
                emit(this);
            }
        spawnOffset = default;
    }

    void PoseProps()
    {
        Obstacle = null;
        for (int i = 0; i < props.Length; i++)
        {
            var prop = Effect.Props[i];
            var place = props[i].Place;
            var pose = IsAlive ? prop.Pose(this) : default;
            props[i].Model = pose.Size.X > 0 ? prop.Model : null;
            props[i].Overrides.Opacity = prop.MakesWay ? prop.Opacity * Solidity : prop.Opacity;
            if (prop.MakesWay && props[i].Model is not null) Obstacle ??= props[i];
            place.LocalPosition = pose.Position;
            place.LocalScale = pose.Size;
            place.Rotation = Rotations.Euler(pose.Turns);
        }
    }

    void Finish()
    {
        IsAlive = false;
        Presence = 0;
        PoseProps();
        if (StopAction == StopAction.Disable) Node.Active = false;
        else if (StopAction == StopAction.Destroy) Node.Destroy();
        else if (StopAction == StopAction.Callback) Finished?.Invoke();
    }
}
