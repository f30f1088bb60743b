/*
 * Paints two landscapes with Skia, layer over layer from the sky to the near ground, so the order
 * of the calls decides what covers what. Valley and RaidView each give a Picture a drawing
 * function of canvas and size, which builds the scene from helpers such as Ridge and Trees. Chance
 * comes from Random objects with fixed seeds, so the same size gives the same scenery. Valley gets
 * more things as it grows wider, through Across, while RaidView keeps its counts fixed.
 */
using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Interface;

/// <summary>Painted scenery behind the screens.</summary>
public static class Backdrops
{
    /// <summary>The width for which things are counted. A wider picture has more of them.</summary>
    const float Usual = 1080;

    public static readonly Picture Valley = new("valley", (canvas, size) =>
    {
        float w = size.Width, h = size.Height, horizon = h * 0.6f;
        using var all = Brush.Rounded(SKRect.Create(w, h), 0);
        // Six colours make five equal steps, so the fourth falls at 60% of the height, right on
        // the horizon, and the repeated last one keeps the lowest fifth plain.
        canvas.FillDown(all, Color.Hex(0x2B2A6B), Color.Hex(0x5B3F95), Color.Hex(0xC0629A), Color.Hex(0xFF9A6B),
            Color.Hex(0xFFD58C), Color.Hex(0xFFD58C));
        using var sun = Brush.Circle(w * 0.5f, horizon - 120, 620);
        canvas.FillAround(sun, new(w * 0.5f, horizon - 120), 620,
            Color.White.WithAlpha(0.85f), Color.Hex(0xFFE9A0).WithAlpha(0.5f), Color.Hex(0xFFB070).WithAlpha(0));
        canvas.Rays(w * 0.5f, horizon - 120, 1300, 14, Color.Hex(0xFFF2C0).WithAlpha(0.22f), 0.15f);

        // Stars, trees and bushes draw from this one generator in turn, so one more star shifts
        // the trees and bushes after it. The ridges have seeds of their own and stay put.
        var random = new Random(5);
        for (int i = Across(w, 40); i > 0; i--)
        {
            using var star = Brush.Circle(random.Next((int)w), random.Next((int)(h * 0.24f)), 1 + random.NextSingle() * 2.4f);
            canvas.Fill(star, Color.White.WithAlpha(0.25f + random.NextSingle() * 0.5f));
        }
        // Groups of four clouds repeat every 1080 units from the middle outwards. At 1080 wide
        // reach is 0 and one group is drawn; at 2160 it is 0.5 rounded up to 1, and the groups
        // start at -540, 540 and 1620.
        int reach = (int)MathF.Ceiling((w / Usual - 1) / 2);
        for (int group = -reach; group <= reach; group++)
        {
            float left = (w - Usual) / 2 + group * Usual, rise = group % 2 * 90;
            Cloud(canvas, left + 130, 480 - rise, 1.2f);
            Cloud(canvas, left + 930, 400 + rise, 1);
            Cloud(canvas, left + 1010, 760 - rise, 1.3f);
            Cloud(canvas, left + 40, 850 - rise, 0.9f);
        }

        Ridge(canvas, w, h, horizon - 150, 110, Across(w, 9), Color.Hex(0xC97AA6), Color.Hex(0xF0A48E), 3, jagged: true);
        Ridge(canvas, w, h, horizon - 50, 70, Across(w, 7), Color.Hex(0x7D5AA0), Color.Hex(0xB06C9C), 11, jagged: true);
        Ridge(canvas, w, h, horizon + 40, 40, Across(w, 5), Color.Hex(0x5C6FA0), Color.Hex(0x3F4E86), 4, jagged: false);
        Trees(canvas, w, horizon + 96, Across(w, 26), 90, Color.Hex(0x3A467E), random);
        Ridge(canvas, w, h, horizon + 130, 36, Across(w, 4), Color.Hex(0x3F6E8C), Color.Hex(0x2C3F74), 8, jagged: false);
        Trees(canvas, w, horizon + 262, Across(w, 13), 190, Color.Hex(0x26356A), random);
        Ridge(canvas, w, h, horizon + 290, 30, Across(w, 3), Color.Hex(0x32547C), Color.Hex(0x1E2350), 2, jagged: false);
        Bushes(canvas, w, horizon + 300, Color.Hex(0x3C5C98), Color.Hex(0x26366E), random);
        Bushes(canvas, w, horizon + 440, Color.Hex(0x2E447E), Color.Hex(0x1A2250), random);
    });

    /// <summary>A window onto the place of a raid.</summary>
    public static readonly Picture RaidView = new("raid view", (canvas, size) =>
    {
        float w = size.Width, h = size.Height;
        using var frame = Brush.Rounded(SKRect.Create(w, h), 34);
        canvas.Shadow(frame, 6, 5);
        canvas.Fill(frame, Theme.Ink);
        using var inner = Brush.Rounded(SKRect.Create(w, h).Inset(6), 28);
        canvas.Save();
        canvas.ClipPath(inner, antialias: true);
        canvas.FillDown(inner, Color.Hex(0x2F8F8A), Color.Hex(0x9ED9A0), Color.Hex(0xF4F0B0));
        canvas.Rays(w * 0.5f, h * 0.4f, w * 0.7f, 12, Color.White.WithAlpha(0.35f), 0.2f);
        var random = new Random(9);
        Trees(canvas, w, h * 0.72f, 14, 190, Color.Hex(0x6DB894), random);
        Trees(canvas, w, h * 0.86f, 9, 230, Color.Hex(0x2F8070), random);
        Ridge(canvas, w, h, h * 0.8f, 30, 4, Color.Hex(0x5FA848), Color.Hex(0x2F6A44), 6, jagged: false);
        canvas.Restore();
        canvas.Edge(inner, 0, 8, Theme.Ink.WithAlpha(0.5f), 6);
    })
    { Bleed = 14 };

    /// <summary>
    /// Scales a count with the width: 40 at 1080 become 80 at 2160. The result is at least 1,
    /// because Ridge and Bushes divide by it.
    /// </summary>
    static int Across(float width, int usual) => Math.Max(1, (int)MathF.Round(usual * width / Usual));

    static void Cloud(SKCanvas canvas, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        using var cloud = Brush.Path($"""
            M-150 40 C-180 40 -184 4 -150 2 C-146 -30 -100 -40 -80 -18 C-60 -60 10 -62 30 -20
            C60 -40 104 -24 100 6 C140 0 150 40 116 40 Z
            """);
        canvas.FillDown(cloud, Color.Hex(0xFFE3C8).WithAlpha(0.85f), Color.Hex(0xF49BA0).WithAlpha(0.45f));
        canvas.Restore();
    }

    static void Ridge(SKCanvas canvas, float w, float h, float y, float height, int peaks, Color top, Color bottom, int seed, bool jagged)
    {
        var random = new Random(seed);
        using var line = new SKPathBuilder();
        line.MoveTo(-20, h);
        line.LineTo(-20, y);
        float step = (w + 40) / peaks;
        for (int i = 0; i < peaks; i++)
        {
            // The peak lies 0.5 to 1.5 times height above y, so 55 to 165 for a height of 110. A
            // jagged line goes through it, but for a smooth one it is only the control point, and
            // the curve rises half as far.
            float x = -20 + i * step, peak = y - height * (0.5f + random.NextSingle());
            if (jagged)
            {
                line.LineTo(x + step * (0.3f + random.NextSingle() * 0.3f), peak);
                line.LineTo(x + step, y - height * random.NextSingle() * 0.4f);
            }
            else line.QuadTo(x + step / 2, peak, x + step, y);
        }
        line.LineTo(w + 20, h);
        line.Close();
        using var path = line.Detach();
        // Tied to y instead of the path's bounds, so a taller picture doesn't stretch the colours;
        // from 420 below y the bottom colour simply goes on.
        using var shader = SKShader.CreateLinearGradient(
            new(0, y - height), new(0, y + 420), Brush.ToSkia(top, bottom), SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, IsDither = true };
        canvas.DrawPath(path, paint);
        canvas.Edge(path, 0, 6, Color.White.WithAlpha(0.18f));
    }

    /// <summary>Dark bushes that grow towards both edges and frame the middle.</summary>
    static void Bushes(SKCanvas canvas, float w, float y, Color top, Color bottom, Random random)
    {
        using var bushes = new SKPathBuilder();
        int gaps = Across(w, 25);
        for (int i = 0; i <= gaps; i++)
        {
            // away is 0 in the middle and 1 at both edges. The radius grows with its square from
            // 26 to 100, plus 0 to 21 by chance, while the centres rise from y + 90 to y + 40.
            float x = i * w / gaps, away = MathF.Abs(x - w / 2) / (w / 2), radius = 26 + 74 * away * away + random.Next(22);
            bushes.AddCircle(x, y + 90 - 50 * away, radius);
        }
        bushes.AddRect(new SKRect(-10, y + 80, w + 10, y + 500));
        using var parts = bushes.Detach();
        using var path = parts.Simplify();
        canvas.FillDown(path, top, bottom, bottom);
        canvas.Edge(path, 1, 5, Color.Hex(0x7C86C8).WithAlpha(0.55f));
    }

    static void Trees(SKCanvas canvas, float w, float y, int count, float height, Color color, Random random)
    {
        for (int i = 0; i < count; i++)
        {
            float x = (i + random.NextSingle()) * w / count, tall = height * (0.7f + random.NextSingle() * 0.6f),
                foot = y + random.Next(0, 50);
            using var tree = Brush.Path($"M0 -100 L22 -62 L12 -64 L32 -30 L18 -32 L40 0 L-40 0 L-18 -32 L-32 -30 L-12 -64 L-22 -62 Z");
            // The outline is 100 units tall with its foot at zero, hence tall / 100. PreConcat
            // makes the scaling come first; the other way round, x and foot would be scaled too.
            tree.Transform(SKMatrix.CreateTranslation(x, foot).PreConcat(SKMatrix.CreateScale(tall / 100, tall / 100)));
            canvas.FillDown(tree, Color.Lerp(color, Color.White, 0.12f), color);
        }
    }
}
