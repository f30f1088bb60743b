using System.Numerics;

namespace Brimvale.Engine.Particles;

/// <summary>Thin lines in the world that show for the frame in which they are asked for.</summary>
public sealed class DebugLines : Visual
{
    const float WidthForEachMetreAway = 0.0012f;

    readonly List<(Vector3 From, Vector3 To, Vector3 Color)> lines = [];
    int frame;

    public void Add(Vector3 from, Vector3 to, Vector3 color)
    {
        if (frame != Time.FrameCount) lines.Clear();
        frame = Time.FrameCount;
        lines.Add((from, to, color));
    }

    public override void Draw(EffectBatch batch)
    {
        if (frame != Time.FrameCount) return;
        foreach (var (from, to, color) in lines)
            batch.Ribbon(Stamp.Solid, [from, to], Vector3.Distance(from, batch.Eye) * WidthForEachMetreAway, new(color, Cover: 1));
    }
}
