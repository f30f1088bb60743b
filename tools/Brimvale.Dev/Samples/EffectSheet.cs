/*
 * Draws six effects into one picture, three across and two down, each in its own small stage. For
 * each cell the local function poses the figures, runs the particles in steps of a sixtieth of a
 * second up to the chosen moment, and then has the sheet render that one frame. Effects come in
 * two ways: emit adds particles during the run, draw paints shapes at the final moment. The
 * renderer's features are set per cell and put back to All.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Art.Effects;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;
using Raylib_cs;

namespace Brimvale.Dev.Samples;

/// <summary>Each effect by itself on a dark ground.</summary>
public static class EffectSheet
{
    const int Width = 560, Height = 520;

    public static void Save(Renderer renderer, EffectBatch batch, FigureKind knight, FigureKind cook, FigureKind goblin, string file)
    {
        using var sheet = new Picture(Width * 3, Height * 2);
        // The check on t lets the burst out in the first step only, since the second is already at
        // 0.017. Five steps fit below 0.07, so the sparks are caught young.
        Cell(0, 0, "hit: flash, ring, sparks, chips", [(goblin, 0.1f, 0, "hit", 0.25f, 0.2f)], (p, t) => { if (t < 0.01f) Spells.Hit(p, new(0.1f, 0.70f, 0.35f), Palette.Hex(0xFFB52A), 1.2f); }, null, 0.07f);

        // Lives outside the lambda because the trail passes it on by reference from one step to
        // the next.
        float owed = 0;
        Vector3 speed = new(6, 0.4f, 0.6f), start = new(-1.75f, 0.9f, 0.2f);
        // Trail and ball follow the same straight line. The ball is drawn at 0.42 s, so it stands
        // at x = -1.75 + 6 * 0.42 = 0.77, just ahead of the last trail step.
        Cell(1, 0, "fireball with trail", [], (p, t) => Spells.FireballTrail(p, start + speed * t, speed, 1 / 60f, ref owed, 1.2f), (b, t) => Spells.Fireball(b, start + speed * t, speed, t, 1.3f), 0.42f);

        Cell(2, 0, "explosion and dust", [], (p, t) => { if (t < 0.01f) { Spells.Explosion(p, new(0, 0.6f, 0), 1.2f); Spells.Dust(p, new(0, 0.1f, 0), 1.1f, 14); } }, null, 0.16f);
        Cell(0, 1, "healing ring", [(cook, 0, 0, "cast", 0.6f, 0.3f)], null, (b, t) => Spells.HealingRing(b, new(0, 0.03f, 0), 1.3f, t + 2), 0.3f);
        Cell(1, 1, "warning of an area spell, 60 % charged", [(knight, 0.3f, 0.1f, "run", 0.3f, 1.2f)], null, (b, t) => Spells.DangerZone(b, new(0, 0.03f, 0), 1.5f, 0.6f, t), 0.3f);

        var trail = (Inner: new Vector3[32], Outer: new Vector3[32]);
        // Shadows are switched off for this cell, so that the blob is the only shadow under the
        // knight.
        Cell(2, 1, "weapon trail; blob shadow instead of the map", [(knight, -0.1f, 0, "attack", 0.44f, 0.2f)], null, (b, _) =>
        {
            Spells.BlobShadow(b, new(-0.1f, 0, 0), 0.62f);
            // A second knight serves for the measuring and leaves the visible one in his pose.
            // Position and heading must equal those given for the cell, or the trail would leave
            // the blade.
            var figure = new Figure(knight) { Position = new(-0.1f, 0, 0), Heading = 0.2f };
            var clip = knight.Clips["attack"];
            for (int i = 0; i < 32; i++)
            {
                // Samples run from 0.31 to 0.44 of the clip; the last is the pose shown, so the
                // trail ends at the blade.
                figure.Apply(clip.Sample(clip.Seconds * (0.44f - 0.0042f * (31 - i))));
                // Of the weapon the trail covers the part from 35 % of its length to 8 % beyond
                // the tip.
                Vector3 grip = figure.At(Socket.Grip), tip = figure.At(Socket.WeaponTip);
                (trail.Inner[i], trail.Outer[i]) = (Vector3.Lerp(grip, tip, 0.35f), Vector3.Lerp(grip, tip, 1.08f));
            }
            figure.Dispose();
            b.Slash(trail.Inner, trail.Outer, 0.20f, new(Palette.Hex(0x6FC0FF), 1, 0.1f, 0.8f));
        }, 0.02f, Features.All & ~Features.Shadows);
        sheet.Save(file);

        // The time until is where the particles stop and also what draw receives; at and heading
        // belong to a figure, and at is a fraction of its clip.
        void Cell(int column, int row, string label, (FigureKind Kind, float X, float Z, string Clip, float At, float Heading)[] figures, Action<ParticlePool, float>? emit, Action<EffectBatch, float>? draw, float until, Features features = Features.All)
        {
            // A gap of zero puts all figures on one spot; the loop below gives them their places
            // and poses.
            var stage = Lineup.Build([.. figures.Select(f => f.Kind)], 0, floor: 0x55605C);
            (stage.SkyTop, stage.SkyHorizon) = (new(30, 36, 52, 255), new(62, 74, 84, 255));
            stage.Light = stage.Light with { Fog = Palette.Hex(0x3E4A54), FogTowardsSun = Palette.Hex(0x3E4A54), FogStart = 6, FogEnd = 20 };
            for (int i = 0; i < figures.Length; i++)
            {
                var (kind, x, z, clip, at, heading) = figures[i];
                (stage.Figures[i].Position, stage.Figures[i].Heading) = (new(x, 0, z), heading);
                stage.Figures[i].Apply(kind.Clips[clip].Sample(kind.Clips[clip].Seconds * at));
            }
            var particles = new ParticlePool();
            for (float t = 0; t < until; t += 1 / 60f) { emit?.Invoke(particles, t); particles.Update(1 / 60f); }
            // Runs when the stage is rendered, after the particles have reached their final state,
            // and may run more than once without moving them.
            stage.Effects = camera => { batch.Begin(camera); particles.Draw(batch); draw?.Invoke(batch, until); batch.End(); };
            renderer.Features = features;
            sheet.Add(renderer, stage, new Camera3D(new(0, 2.3f, 5.0f), new(0, 0.75f, 0), Vector3.UnitY, 36, CameraProjection.Perspective), column * Width, row * Height, Width, Height, label);
            renderer.Features = Features.All;
        }
    }
}
