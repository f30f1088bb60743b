using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace KYR;

public static class BoundsExtensions
{
    /// <summary>The box round the node's own position and all that is shown at and below it.</summary>
    public static Bounds GetMaxBounds(this SceneNode g) => g.AllBelow<MeshRenderer>()
        .Where(renderer => renderer.Model is not null)
        .Select(WorldBounds)
        .Aggregate(Bounds.Empty.Including(g.Position), (all, one) => all.Including(one.Min).Including(one.Max));

    /// <summary>That box's face nearest to a camera, in the camera's space: bottom left, top left, top right, bottom right.</summary>
    public static void GetWorldCorners(this SceneNode go, Vector3[] corners, SceneNode cameraTransform)
    {
        Matrix4x4.Invert(cameraTransform.World, out var toCamera);
        var (min, max) = go.GetMaxBounds().Transformed(toCamera);
        (corners[0], corners[1], corners[2], corners[3]) = (min, min with { Y = max.Y }, max with { Z = min.Z }, min with { X = max.X });
    }

    /// <summary>The size of the renderer's box, centred on that box's lowest corner as seen from the renderer's node.</summary>
    public static Rect FitTo(this Rect rect, MeshRenderer renderer)
    {
        var box = WorldBounds(renderer);
        return new Rect((box.Min - renderer.Place.Position - box.Size / 2).FromXY(), box.Size.FromXY());
    }

    public static void PutAtMousePosition(this SceneNode t, Camera cam) =>
        t.Position = cam.ScreenPointToRay(Input.Pointer).Origin with { Z = t.Position.Z };

    public static void PutAtMousePosition(this ref Vector3 v, Camera cam) =>
        v = cam.ScreenPointToRay(Input.Pointer).Origin with { Z = v.Z };

    static Bounds WorldBounds(MeshRenderer renderer) => renderer.BoundsOf(renderer.Model!.Full).Transformed(renderer.Placement);
}
