/*
 * Makes a stage with plain light, a round ground and the given figures in a row centred on the
 * origin. A figure without the wanted clip is left unposed.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Dev.Samples;

/// <summary>Figures side by side on a neutral ground.</summary>
public static class Lineup
{
    public static Stage Build(IReadOnlyList<FigureKind> kinds, float gap, float turn = 0, string clip = "idle", float at = 0, int floor = 0xA8B0A8)
    {
        var stage = new Stage { SkyTop = new(96, 118, 138, 255), SkyHorizon = new(176, 190, 190, 255) };
        stage.Light = new Light { Fog = Palette.Hex(0xB0BEBE), FogStart = 13, FogEnd = 34, Dapples = 0 };
        var ground = new MeshBuilder();
        // Squaring v packs the rings near the middle, where the figures stand: half way out the
        // radius is 7.5, at the rim 30.
        ground.Color(Palette.Hex(floor)).Surface(0, 0.25f).Grid(40, 5, (u, v) => new Vector3(MathF.Sin(-u * MathF.Tau), 0, MathF.Cos(u * MathF.Tau)) * (0.01f + 30 * v * v), 80, closed: false);
        stage.Scenery.AddRange(Chunk.Cut(ground, 1));
        for (int i = 0; i < kinds.Count; i++)
        {
            // The first figure gets the largest x: three with a gap of 2 stand at 2, 0 and -2.
            var figure = new Figure(kinds[i]) { Position = new((i - (kinds.Count - 1) / 2f) * -gap, 0, 0), Heading = turn };
            if (kinds[i].Clips.TryGetValue(clip, out var c)) figure.Apply(c.Sample(at));
            stage.Figures.Add(figure);
        }
        return stage;
    }
}
