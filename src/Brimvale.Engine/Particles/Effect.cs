namespace Brimvale.Engine.Particles;

/// <summary>
/// What an <see cref="Emitter"/> plays. What flies about is left to particles; what lasts is drawn as a function of the emitter's age.
/// One effect serves any number of emitters, so it keeps no state.
/// </summary>
public sealed record Effect
{
    /// <summary>Seconds after which the emitter stops by itself, or begins again if it loops.</summary>
    public float Duration { get; init; }
    public bool Looping { get; init; }

    /// <summary>Called at the start, and at the start of every loop.</summary>
    public Action<Emitter>? Burst { get; init; }

    /// <summary>Called <see cref="Rate"/> times a second; what it adds is spread along the way the emitter has moved.</summary>
    public Action<Emitter>? Stream { get; init; }
    public float Rate { get; init; } = 30;

    /// <summary>The lasting part, drawn over the particles. Its inks should scale with <see cref="Emitter.Presence"/>.</summary>
    public Action<EffectBatch, Emitter>? Draw { get; init; }
    /// <summary>Seconds that the lasting part takes to come, and to go once the emitter has stopped.</summary>
    public float FadeIn { get; init; } = 0.1f;
    public float FadeOut { get; init; } = 0.2f;

    /// <summary>The particles move along with the emitter instead of staying behind in the world.</summary>
    public bool CarriesParticles { get; init; }
    public VisualLayer Layer { get; init; } = VisualLayer.Air;
}
