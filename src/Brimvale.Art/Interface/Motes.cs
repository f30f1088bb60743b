/*
 * Scatters glowing images along the bottom edge once, then works out their height, sway and
 * opacity anew in each Step from the running time and a phase of their own.
 */
using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>Specks of light that drift upwards and glimmer.</summary>
public sealed class Motes : RectNode
{
    readonly (Image Speck, float Phase)[] specks;
    float time;

    public Motes(int count, Color color)
    {
        // The fixed seed gives the same scatter each time.
        var random = new Random(4);
        specks = new (Image, float)[count];
        for (int i = 0; i < count; i++)
        {
            float size = 14 + random.Next(34);
            specks[i] = (Add(new Image(Mounts.Glow) { Additive = true, Tint = color }
                .Centered(new(random.NextSingle(), 0), 0, 0, size, size)), random.NextSingle());
        }
    }

    protected override void Step(float realSeconds)
    {
        time += realSeconds;
        float height = Size.Y;
        for (int i = 0; i < specks.Length; i++)
        {
            var (speck, phase) = specks[i];
            // A climb takes 20 s: with phase 0.25, a speck is at 0.75 after 10 s.
            float risen = (time * 0.05f + phase) % 1;
            speck.AnchoredPosition = new(MathF.Sin(time * 0.6f + i) * 40, risen * height);
            // Zero at both ends, which hides the jump back down.
            speck.Opacity = MathF.Sin(risen * MathF.PI) * (0.6f + 0.4f * MathF.Sin(time * 3 + i * 2));
        }
    }
}
