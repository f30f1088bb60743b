namespace Brimvale.Engine.Particles;

/// <summary>A stamp that lies on the ground at its node, and turns and grows with it.</summary>
public sealed class GroundMark : Visual
{
    public GroundMark(Stamp stamp, Ink ink, float radius = 1)
    {
        Stamp = stamp;
        Ink = ink;
        Radius = radius;
        Layer = VisualLayer.Ground;
    }

    public Stamp Stamp { get; set; }
    public Ink Ink { get; set; }
    public float Radius { get; set; }
    /// <summary>Radians a second.</summary>
    public float Spin { get; set; }
    /// <summary>Keeps the mark clear of paving that stands a little proud.</summary>
    public float Lift { get; set; } = 0.07f;

    public override void Draw(EffectBatch batch)
    {
        var forward = Place.Forward;
        batch.OnGround(Stamp, Place.Position + Vector3.UnitY * Lift, Radius * Place.WorldScale.X,
            Ink, MathF.Atan2(forward.X, forward.Z) + Spin * Time.Now);
    }
}
