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

        /// <summary>Where weather hangs: below the HUD, but clear of a giant's face.</summary>
        public Vector3 Overhead => emitter.Position with { Y = MathF.Max(3.9f, emitter.Height + 0.7f) };

        /// <summary>Degrees; for a prop that faces the way the emitter does.</summary>
        public float Heading => float.RadiansToDegrees(MathF.Atan2(emitter.Place.Forward.X, emitter.Place.Forward.Z));

        /// <summary>Metres: the given radius, grown with the emitter, or else its reach.</summary>
        public float Out(float? radius) => radius * emitter.Scale ?? emitter.Reach;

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

        /// <summary>A stamp that stands on a point, reaches out from there and turns its width to the eye.</summary>
        public void Tongue(Stamp stamp, Vector3 root, Vector3 reach, float width, in Ink ink) =>
            batch.Quad(stamp, root + reach / 2, batch.Across(root, reach) * width, reach / 2, ink);

        /// <summary>Where a billboard of that size must go to be seen round what is at a point, and not over it.</summary>
        public Vector3 Behind(Vector3 point, float size) => point + Vector3.Normalize(point - batch.Eye) * (size + 0.8f);

        /// <summary>1 on the side of a circle that is turned to the eye, 0 on the far side.</summary>
        public float Nearness(Vector3 center, Vector3 outwards) =>
            0.5f + 0.5f * Vector3.Dot(outwards, Vector3.Normalize((batch.Eye - center) with { Y = 0 }));

        /// <summary>Lightning between two points; another seed, another path.</summary>
        public void Zap(Vector3 from, Vector3 to, float width, Hue hue, int seed, float life = 1)
        {
            Span<Vector3> path = stackalloc Vector3[9];
            var aside = batch.Across(from, to - from) * (Vector3.Distance(from, to) * 0.11f);
            for (int i = 0, last = path.Length - 1; i <= last; i++)
                path[i] = Vector3.Lerp(from, to, i / (float)last)
                    + aside * (i % last == 0 ? 0 : (i % 2 - 0.5f) * 2 * Scatter(seed * 31 + i * i));
            batch.Ribbon(Stamps.Haze, path, width * 3.5f, hue.Glow(0.7f * life));
            batch.Ribbon(Stamps.Line, path, width, hue.Paint(life, heat: 1.0f) with { Rim = 0 });
        }

        /// <summary>A ribbon that winds round the line from <paramref name="tail"/> to <paramref name="head"/>.</summary>
        public void Helix(Vector3 tail, Vector3 head, Vector2 radii, float turns, float phase, float width, in Ink ink)
        {
            Span<Vector3> path = stackalloc Vector3[20];
            Vector3 aside = batch.Across(head, head - tail), over = Vector3.Normalize(Vector3.Cross(aside, head - tail + Up * 1e-4f));
            for (int i = 0; i < path.Length; i++)
            {
                float along = i / (path.Length - 1f);
                var (sin, cos) = MathF.SinCos(phase + along * turns * MathF.Tau);
                path[i] = Vector3.Lerp(tail, head, along) + (aside * cos + over * sin) * float.Lerp(radii.X, radii.Y, along);
            }
            batch.Ribbon(Stamps.Streak, path, width, ink);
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
