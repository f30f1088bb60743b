using Brimvale.Engine.Particles;

namespace Brimvale.Art.Effects;

/// <summary>
/// Round bands. PERF: a band paints only the pixels that show, where one stamp of a large circle would cover half the picture.
/// </summary>
static class Strokes
{
    public static readonly Vector3 Up = Vector3.UnitY;
    /// <summary>Clear of paving that stands a little proud.</summary>
    public const float GroundLevel = 0.08f;

    public static Vector3 Outwards(float angle) => new(MathF.Sin(angle), 0, MathF.Cos(angle));

    /// <summary>From 0 to 1, always the same for one number, and well spread for neighbours.</summary>
    public static float Scatter(int number) => (uint)number * 2654435761 / (float)uint.MaxValue;

    extension(Emitter emitter)
    {
        public Vector3 Ground => emitter.Position with { Y = GroundLevel };

        /// <summary>The share of a timed part that has passed; null before and after it.</summary>
        public float? During(float seconds, float delay = 0) => (emitter.Age - delay) / seconds is >= 0 and < 1 and var share
            ? share
            : null;
    }

    extension(EffectBatch batch)
    {
        /// <summary>A flat ring that reaches inwards from its radius.</summary>
        public void Hoop(Stamp stamp, Vector3 center, float radius, float width, in Ink ink) =>
            batch.Band(stamp, center, new(radius, 0), new(MathF.Max(0, radius - width), 0), ink);

        /// <summary>A round wall of light that fades upwards.</summary>
        public void Curtain(Vector3 center, float radius, float height, in Ink ink) =>
            batch.Band(Stamps.Fade, center, new(radius, 0), new(radius, height), ink);

        /// <summary>
        /// A blade's sweep in the plane of two directions, with its head at the angle <paramref name="to"/> from the first.
        /// </summary>
        /// <param name="sink">How far its inner edge hangs below that plane: a flat sweep is only a line when seen from the side.</param>
        public void Crescent(Vector3 center, Vector3 ahead, Vector3 aside, float width, float from, float to, in Ink ink, float sink = 0)
        {
            int sections = 8 + (int)(MathF.Abs(to - from) * MathF.Sqrt(ahead.Length()) * 2);
            float inner = 1 - width / ahead.Length();
            EffectBatch.Edge before = default;
            for (int i = 0; i <= sections; i++)
            {
                var (sin, cos) = MathF.SinCos(float.Lerp(from, to, i / (float)sections));
                var spoke = ahead * cos + aside * sin;
                var edge = new EffectBatch.Edge(center + spoke, center + spoke * inner - Up * sink, i / (float)sections, ink);
                if (i > 0) batch.Section(Stamps.Swoosh, before, edge);
                before = edge;
            }
        }

        /// <summary>A stamp that lies on the ground with its top away from the centre.</summary>
        public void Spoke(Stamp stamp, Vector3 center, float angle, float distance, float size, in Ink ink) =>
            batch.OnGround(stamp, center + Outwards(angle) * distance, size, ink, angle);

        /// <summary>Turned round the vertical; the stamp's top and bottom are each a radius and a height.</summary>
        void Band(Stamp stamp, Vector3 center, Vector2 top, Vector2 bottom, in Ink ink)
        {
            int sections = Math.Min(48, 16 + (int)(top.X * 8));
            EffectBatch.Edge before = default;
            for (int i = 0; i <= sections; i++)
            {
                var spoke = Outwards(i * MathF.Tau / sections);
                var edge = new EffectBatch.Edge(center + spoke * top.X + Up * top.Y, center + spoke * bottom.X + Up * bottom.Y, 0.5f, ink);
                if (i > 0) batch.Section(stamp, before, edge);
                before = edge;
            }
        }
    }
}
