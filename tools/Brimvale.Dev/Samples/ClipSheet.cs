using System.Numerics;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using Raylib_cs;

namespace Brimvale.Dev.Samples;

/// <summary>Contact sheet: one clip a row, poses at even steps, seen from the front right.</summary>
public static class ClipSheet
{
    const int Columns = 8, Width = 210, Height = 220;

    public static void Save(Renderer renderer, string file, params (FigureKind Kind, string Clip)[] rows)
    {
        using var sheet = new Picture(Columns * Width, rows.Length * Height);
        for (int row = 0; row < rows.Length; row++)
        {
            var (kind, name) = rows[row];
            // "run+attack": the second clip on the legs of the first
            var legs = name.Contains('+') ? kind.Clips[name.Split('+')[0]] : null;
            var clip = kind.Clips[name.Split('+')[^1]];
            float size = kind.Height / 1.7f, step = 2.25f * size;
            var stage = Lineup.Build([.. Enumerable.Repeat(kind, Columns)], step, 0.75f);
            stage.Light = stage.Light with { FogStart = 500, FogEnd = 900 };
            for (int i = 0; i < Columns; i++)
            {
                float at = clip.Seconds * (clip.Loops ? i / (float)Columns : i / (Columns - 1f));
                var pose = clip.Sample(at);
                stage.Figures[Columns - 1 - i].Apply(legs == null ? pose : pose.OnLegsOf(legs.Sample(at)));
            }
            // narrow lens from far away: every figure is seen from the same side
            float distance = 60 * size, span = step * Height / Width;
            var camera = new Camera3D(new(0, 9 * size, distance), new(0, 1.06f * size, 0), Vector3.UnitY, 2 * MathF.Atan(span / 2 / distance) * 180 / MathF.PI, CameraProjection.Perspective);
            sheet.Add(renderer, stage, camera, 0, row * Height, Columns * Width, Height, $"{kind.Name}: {name}, {clip.Seconds:0.00} s");
        }
        sheet.Save(file);
    }
}
