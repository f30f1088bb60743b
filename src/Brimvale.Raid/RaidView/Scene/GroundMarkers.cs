using Brimvale.Art.Colors;
using Brimvale.Art.Effects;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;

namespace BV;

/// <summary>
/// The looks of the two rings on the ground: gold under a foe that is aimed at, like the arrow over it, green under a friend, and a pale
/// one under the hero. Red is kept for danger.
/// </summary>
static class GroundMarkers
{
    const float SnapSeconds = 0.25f, SnapFrom = 1.9f, Margin = 0.5f, PlayerRadius = 0.68f;

    public static readonly Vector3 Foe = Palette.Hex(0xFFC020), Friend = Palette.Hex(0x3CF08A), Own = Palette.Hex(0x58C8FF);

    /// <summary>A ring with four arrowheads that point inwards.</summary>
    static readonly Stamp Reticle = new(large: true, hill: (x, y) =>
    {
        float radius = float.Hypot(x, y), along = MathF.Max(MathF.Abs(x), MathF.Abs(y)), across = MathF.Min(MathF.Abs(x), MathF.Abs(y));
        float ring = MathF.Min(Stamps.Bump(radius - 0.76f, 0.06f), (across - 0.2f) * 14);
        return MathF.Max(ring, MathF.Min((along - 0.62f) * 0.62f - across, 0.96f - along) * 14);
    });

    /// <summary>A ring with a point that shows where the hero faces.</summary>
    static readonly Stamp Compass = new((x, y) =>
        MathF.Max(Stamps.Bump(float.Hypot(x, y) - 0.72f, 0.085f), MathF.Min((0.98f - y) * 0.9f - MathF.Abs(x), y - 0.7f) * 12));

    public static SceneNode Target(Func<SceneNode?> marked)
    {
        var node = new SceneNode("Target marker") { Active = false };
        var mark = node.Attach(new GroundMark(Reticle, default) { Spin = 0.9f, Lift = -0.06f });
        var snap = new AnimatorState("snap") { Seconds = SnapSeconds, OnStep = (_, time) => Fit(mark, marked(), Math.Min(time, 1)) };
        var layer = new AnimatorLayer(snap) { FromAnyState = [new(snap.Name, 0) { Trigger = TargetManager.Enable }] };
        node.Attach(new Animator(new(layer) { Triggers = [TargetManager.Enable] }));
        return node;
    }

    public static SceneNode Player()
    {
        var node = new SceneNode("Player marker") { Active = false };
        node.Attach(new GroundMark(Compass, new(Own, Cover: 0.85f, Heat: 0.5f), PlayerRadius) { Lift = 0.01f });
        return node;
    }

    static void Fit(GroundMark mark, SceneNode? target, float snapped)
    {
        if (!target.Exists() || target.Get<CharacterBehaviour>()?.myCharacter is not { } character) return;
        float left = 1 - snapped;
        mark.Radius = (character.Radius.ToEngineWorld() * 1.2f + Margin) * float.Lerp(1, SnapFrom, left * left * left);
        mark.Ink = new(character.IsTeamHero ? Friend : Foe, character.isDead ? 0 : 1, Cover: 1, Heat: 0.15f + left, Rim: 0.8f);
    }
}
