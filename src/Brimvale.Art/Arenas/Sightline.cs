using System.Numerics;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>Fades out the tall things that stand between the camera and the fight, or so close that the near plane would slice them.</summary>
public sealed class Sightline : Component
{
    const float FadeSeconds = 0.2f;
    /// <summary>The circle round the origin that stays in full view.</summary>
    const float FightRadius = 5.5f;
    const float Elbowroom = 2.5f;

    readonly List<(MeshRenderer Renderer, Bounds Obstacle, float Opacity)> watched = [];
    bool settled;

    public void Watch(MeshRenderer renderer, Bounds obstacle) => watched.Add((renderer, obstacle, renderer.Overrides.Opacity));

    public static bool Blocks(in Bounds obstacle, Vector3 eye)
    {
        if (obstacle.DistanceSquared(eye) < Elbowroom * Elbowroom) return true;
        float distance = float.Hypot(eye.X, eye.Z);
        if (distance <= FightRadius) return false;

        var ahead = -(eye with { Y = 0 }) / distance;
        var (aside, offset, half) = (new Vector3(ahead.Z, 0, -ahead.X), obstacle.Center - eye, obstacle.Size / 2);
        float along = Vector3.Dot(offset, ahead), depth = Vector3.Dot(half, Vector3.Abs(ahead));
        if (along + depth < 0 || along > distance) return false;
        float beside = MathF.Abs(Vector3.Dot(offset, aside)) - Vector3.Dot(half, Vector3.Abs(aside));
        return beside < FightRadius * along / distance && obstacle.Max.Y > eye.Y * (1 - along / (distance - FightRadius));
    }

    protected override void Step()
    {
        if (Camera.Main is not { } camera || Stage.Of(camera.Node) != Stage.Of(Node)) return;
        var (eye, step) = (camera.Place.Position, settled ? Time.Delta / FadeSeconds : 1);
        settled = true;
        foreach (var (renderer, obstacle, opacity) in watched)
            renderer.Overrides.Opacity = Math.Clamp(renderer.Overrides.Opacity + (Blocks(obstacle, eye) ? -step : step), 0, opacity);
    }
}
