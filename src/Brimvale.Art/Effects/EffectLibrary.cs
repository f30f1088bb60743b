using System.Numerics;
using Brimvale.Engine;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Effects;

/// <summary>Every effect of the game, by name.</summary>
public static class EffectLibrary
{
    static readonly Vector3 AbovePaving = new(0, 0.07f, 0);

    public static IReadOnlyDictionary<string, Effect> All { get; } = new Dictionary<string, Effect>
    {
        ["hit"] = new() { Burst = emitter => Spells.Hit(emitter, Hex(0xFFB52A)) },
        ["dust"] = new() { Burst = emitter => Spells.Dust(emitter, radius: 1) },
        ["explosion"] = new() { Burst = emitter => Spells.Explosion(emitter) },
        ["fireball"] = new()
        {
            Looping = true, Rate = 90, Stream = Spells.FireballTrail, FadeOut = 0.05f,
            Draw = (batch, emitter) => Spells.Fireball(batch, emitter.Position, -emitter.Place.Forward, emitter.Age, emitter.Scale * emitter.Presence),
        },
        ["danger-zone"] = new()
        {
            Duration = 2, Layer = VisualLayer.Ground,
            Draw = (batch, emitter) =>
                Spells.DangerZone(batch, emitter.Position + AbovePaving, emitter.Scale * emitter.Presence, emitter.Age / emitter.Effect.Duration, emitter.Age),
        },
        ["healing-ring"] = new()
        {
            Looping = true, Layer = VisualLayer.Ground,
            Draw = (batch, emitter) => Spells.HealingRing(batch, emitter.Position + AbovePaving, emitter.Scale, emitter.Age, emitter.Presence),
        },
    };

    /// <summary>Starts an effect on a node of its own, which removes itself when the effect is over.</summary>
    public static Emitter Play(string name, Vector3 at, float scale = 1)
    {
        var node = new SceneNode(name) { LocalPosition = at, LocalScale = new(scale) };
        var emitter = node.Attach(new Emitter(All[name]) { StopAction = StopAction.Destroy });
        emitter.Play();
        return emitter;
    }
}
