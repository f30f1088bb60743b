/*
 * Draws motes, light shafts and fires by adding stamps to the batch it is given. Each method works
 * out every stamp from the time and the stamp's index, so callers draw again each frame with a
 * later time, and equal arguments give an equal picture.
 */
using System.Numerics;
using Brimvale.Engine.Particles;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Effects;

/// <summary>Life in the air: motes, light shafts, fires. All pure functions of time, nothing is stored.</summary>
public static class Ambience
{
    public static void Motes(EffectBatch batch, Vector3 around, float time, int count = 42)
    {
        for (int i = 0; i < count; i++)
        {
            // Turning by the golden angle while the radius grows with a square root spreads the
            // motes evenly over a disc. With 42 of them the radius runs from about 0.8 to 7.5.
            float a = i * 2.39996f, r = 7.5f * MathF.Sqrt((i + 0.5f) / count), drift = time * (0.12f + 0.05f * (i % 5)) + i;
            // The remainder keeps heights between 0.5 and 4.1 above the centre; a mote climbs 0.1
            // a second and starts again at the bottom after 36.
            var p = around + new Vector3(MathF.Cos(a) * r + 0.7f * MathF.Sin(drift), 0.5f + (i * 0.37f + time * 0.10f) % 3.6f, MathF.Sin(a) * r + 0.7f * MathF.Cos(drift * 0.8f));
            float twinkle = 0.62f + 0.38f * MathF.Sin(time * 2 + i * 1.9f);
            batch.Billboard(Stamps.Glow, p, 0.050f + 0.030f * (i % 3), new(i % 4 == 0 ? Hex(0xB8FFD0) : Hex(0xFFF0A8), twinkle, 0, 0.8f));
        }
    }

    /// <summary>Slanted beams that fall through gaps in the canopy.</summary>
    public static void Shafts(EffectBatch batch, Vector3 sunDirection, float time)
    {
        ReadOnlySpan<(float X, float Z, float Width)> gaps = [(-3.6f, 7.5f, 1.3f), (-1.2f, 10.5f, 0.8f), (1.2f, 9.5f, 1.9f), (5.4f, 10.0f, 1.2f), (-4.2f, 3.0f, 0.9f)];
        int i = 0;
        foreach (var (x, z, width) in gaps)
        {
            // Strength sways between 0.25 and 0.35, and i shifts the phase so that the beams do
            // not pulse together.
            float strength = 0.30f + 0.05f * MathF.Sin(time * 0.5f + 2.1f * i++);
            batch.Upright(Stamps.Beam, new Vector3(x, 0, z) + sunDirection * 5.5f, width, -sunDirection.Y * 5.5f, new(Hex(0xFFF2B8), strength, 0, 0), -new Vector3(sunDirection.X, 0, 0) * 5.5f);
        }
    }

    public static void Fire(EffectBatch batch, Vector3 at, float size, float time)
    {
        batch.Billboard(Stamps.Glow, at + new Vector3(0, size * 0.7f, 0), size * 2.6f, new(Hex(0xFF8A2A), 0.60f + 0.05f * MathF.Sin(time * 11), 0, 0));
        for (int i = 0; i < 5; i++)
        {
            // Later flames are shorter, narrower and quicker: the first is about 0.85 of size
            // tall, the fifth 0.45. The 0.01 steps in z keep them out of one plane.
            float wave = time * (5 + i) + i * 2.1f, tall = size * (0.85f - 0.10f * i + 0.12f * MathF.Sin(wave));
            var foot = at + new Vector3((i - 2) * size * 0.16f * MathF.Cos(i * 3f), 0, 0.01f * i);
            batch.Upright(Stamps.Flame, foot + new Vector3(0, tall * 0.78f, 0), size * (0.52f - 0.06f * i), tall, new(i < 2 ? Hex(0xE8401A) : i < 4 ? Hex(0xFF8A1E) : Hex(0xFFD048), 0.92f, 0.5f, 0.3f + 0.15f * i), new(0.10f * size * MathF.Sin(wave * 0.7f), 0, 0));
        }
        for (int i = 0; i < 4; i++)
        {
            // Each spark's life runs from 0 to 1 in about 1.4 seconds. It has faded to nothing
            // when t wraps, which hides the jump back down.
            float t = (time * 0.7f + i * 0.27f) % 1;
            batch.Billboard(Stamps.Glow, at + new Vector3(0.25f * MathF.Sin(i * 5 + t * 4), size + 1.6f * t, 0), 0.05f, new(Hex(0xFFB040), 1 - t, 0, 1));
        }
    }
}
