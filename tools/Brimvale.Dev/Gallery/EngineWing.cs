using Brimvale.Engine.Particles;
using KYR;

namespace Brimvale.Dev.Gallery;

public sealed class EngineWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        // What a frame costs before anything is in it.
        new("empty", _ => { }) { Aim = new FrameAim(5, Still: true) },
        new("gizmos", Gizmos),
    ];

    static void Gizmos(Arguments arguments)
    {
        Studio.Neutral(arguments);
        Studio.Camera(new(2, 4, -8), Vector3.UnitY);
        new Node().Attach<DebugLines>();
        Studio.EachFrame(() =>
        {
            Geometry.DrawCircleGizmo(Vector3.UnitY / 10, 1.5f, Color.Yellow, segments: 32);
            foreach (var (axis, color) in new[] { (Vector3.UnitX, Color.Red), (Vector3.UnitY, Color.Green), (Vector3.UnitZ, Color.Blue) })
                GizmosExtensions.DrawVector(Vector3.UnitY / 10, axis * 1.5f, markerSize: 0.3f, color);
        });
    }
}
