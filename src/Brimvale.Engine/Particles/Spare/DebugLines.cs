/*
 * Gathers the lines that GizmosExtensions.LineDrawn reports and draws them as ribbons, holding
 * only those of the latest frame that had any.
 */
using Brimvale.Engine.Rendering;
using KYR;

namespace Brimvale.Engine.Particles;

/// <summary>While one is enabled, gizmos show as thin lines, for the frame in which they are drawn.</summary>
public sealed class DebugLines : Visual
{
    /// <summary>
    /// Widening with distance keeps lines equally thin on screen: 10 metres from the eye gives
    /// 0.012.
    /// </summary>
    const float WidthForEachMetreAway = 0.0012f;

    readonly List<(Vector3 From, Vector3 To, Vector3 Color)> lines = [];
    int frame;

    protected override void OnEnable()
    {
        base.OnEnable();
        GizmosExtensions.LineDrawn += Add;
        WhenOver(() => GizmosExtensions.LineDrawn -= Add);
    }

    void Add(Vector3 from, Vector3 to, Color color)
    {
        if (frame != Time.FrameCount) lines.Clear();
        frame = Time.FrameCount;
        lines.Add((from, to, color.ToRgb()));
    }

    public override void Draw(EffectBatch batch)
    {
        // Only Add clears the list, so without this check a frame with no new lines would show old
        // ones again.
        if (frame != Time.FrameCount) return;
        foreach (var (from, to, color) in lines)
            batch.Ribbon(Stamp.Solid, [from, to], Vector3.Distance(from, batch.Eye) * WidthForEachMetreAway, new(color, Cover: 1));
    }
}
