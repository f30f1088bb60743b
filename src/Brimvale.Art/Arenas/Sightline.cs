/*
 * Moves each watched renderer's opacity towards 0 while its obstacle blocks the camera, and
 * otherwise back to the opacity it had when Watch was called, which must therefore be set first.
 */
using Brimvale.Engine;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>Fades out the tall things that stand between the camera and the fight.</summary>
sealed class Sightline : Component
{
    const float FadeSeconds = 0.2f;

    readonly List<(MeshRenderer Renderer, Obstacle Obstacle, float Opacity)> watched = [];
    bool settled;

    public void Watch(MeshRenderer renderer, Obstacle obstacle) => watched.Add((renderer, obstacle, renderer.Overrides.Opacity));

    protected override void Step()
    {
        if (Camera.Main is not { } camera || Stage.Of(camera.Node) != Stage.Of(Node)) return;
        var eye = camera.Place.Position;
        // A step of 1 spans the whole range, so the first update jumps to its goal without a fade.
        var step = settled ? Time.Delta / FadeSeconds : 1;
        settled = true;
        foreach (var (renderer, obstacle, opacity) in watched)
            renderer.Overrides.Opacity = Math.Clamp(renderer.Overrides.Opacity + (obstacle.Blocks(eye) ? -step : step), 0, opacity);
    }
}
