namespace Brimvale.Engine.Particles;

/// <summary>How opaque a beam is at a share of its length.</summary>
public readonly record struct AlphaKey(float Position, float Alpha);

/// <summary>A band between two points of the world. The stamp's x runs along it.</summary>
public sealed class Beam(Stamp stamp, Ink ink, float width) : Visual
{
    const int Sections = 36;

    public Vector3 Start { get; set; }
    public Vector3 End { get; set; }
    public Ink Ink { get; set; } = ink;
    /// <summary>The colour at the end; null: that of the ink.</summary>
    public Vector3? EndColor { get; set; }
    /// <summary>Half of it, as all sizes of stamps.</summary>
    public float Width { get; set; } = width;
    /// <summary>In rising order; before the first and after the last their values hold.</summary>
    public AlphaKey[] AlphaKeys { get; set; } = [new(0, 1)];
    /// <summary>Moves the point at a share of the length off the straight line: a sag, a wave, lightning.</summary>
    public Func<float, Vector3>? Bend { get; set; }
    /// <summary>Multiplies the width at a share of the length: beads, gulps.</summary>
    public Func<float, float>? Swell { get; set; }

    public float AlphaAt(float along)
    {
        int next = 0;
        while (next < AlphaKeys.Length && AlphaKeys[next].Position <= along) next++;
        if (next == 0 || next == AlphaKeys.Length) return AlphaKeys[Math.Max(0, next - 1)].Alpha;
        var (from, to) = (AlphaKeys[next - 1], AlphaKeys[next]);
        return float.Lerp(from.Alpha, to.Alpha, (along - from.Position) / (to.Position - from.Position));
    }

    public override void Draw(EffectBatch batch)
    {
        if (Start == End) return;
        EffectBatch.Edge before = default;
        for (int i = 0; i <= Sections; i++)
        {
            float along = i / (float)Sections;
            var point = Vector3.Lerp(Start, End, along) + (Bend?.Invoke(along) ?? default);
            var side = batch.Across(point, End - Start) * (Width * (Swell?.Invoke(along) ?? 1));
            var here = Ink with { Color = Vector3.Lerp(Ink.Color, EndColor ?? Ink.Color, along), Life = Ink.Life * AlphaAt(along) };
            var edge = new EffectBatch.Edge(point + side, point - side, along, here);
            if (i > 0) batch.Section(stamp, before, edge);
            before = edge;
        }
    }
}
