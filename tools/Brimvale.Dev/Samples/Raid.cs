/*
 * Stages a fight in a clearing, either as one fixed picture or as an endless loop. The constructor
 * places the cast and hooks DrawEffects into the stage; after that the caller uses Freeze for the
 * picture, or Update once a frame for the loop. Both leave behind the state that DrawEffects reads
 * when the stage is rendered: the clock, the ball and whether it flies, the knight's phase and the
 * particles. Sockets are read after posing, since hands and weapons move with the pose.
 */
using System.Numerics;
using Brimvale.Art.Arenas;
using Brimvale.Art.Colors;
using Brimvale.Art.Effects;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;
using Raylib_cs;

namespace Brimvale.Dev.Samples;

/// <summary>The scene as in play: three heroes against the jungle king and his goblins.</summary>
public sealed class Raid
{
    /// <summary>
    /// Strike is the fraction of the knight's clip at which the blow lands; Flight is how many
    /// seconds the fireball is under way.
    /// </summary>
    const float Strike = 0.44f, Flight = 0.75f;
    static readonly Vector3 HitColor = Palette.Hex(0xFFB52A), Blade = Palette.Hex(0x6FC0FF);

    public readonly Stage Stage;
    /// <summary>Above and behind the heroes; the boss stands in the upper third, the lower sixth is left to the skill buttons.</summary>
    public readonly Camera3D Camera = new(new(0.35f, 5.6f, 12.2f), new(0, 1.75f, -1), Vector3.UnitY, 50, CameraProjection.Perspective);

    readonly EffectBatch batch;
    readonly ParticlePool particles = new();
    readonly Clearing arena;
    readonly Figure knight, wizard, cook, king, victim;
    /// <summary>
    /// At has two meanings: Freeze takes it as a fraction of the clip, Update as seconds by which a
    /// figure runs ahead of the clock.
    /// </summary>
    readonly (Figure Figure, Clip Clip, float At)[] cast;
    readonly Vector3[] trailInner = new Vector3[32], trailOuter = new Vector3[32];
    /// <summary>
    /// The phase is counted in lengths of the knight's clip, and owed is handed from one trail call
    /// to the next.
    /// </summary>
    float time, owed, knightPhase;
    /// <summary>
    /// Both hold the state of the previous frame while Update runs, so that a hit or an explosion
    /// happens once and not in every frame.
    /// </summary>
    bool flying, struck;
    Vector3 ball, speed = new(0, 2, -9);

    public Raid(EffectBatch batch, FigureKind knightKind, FigureKind wizardKind, FigureKind cookKind, FigureKind goblin, FigureKind fat, FigureKind kingKind, float lush = 1)
    {
        this.batch = batch;
        arena = new Clearing(lush);
        Stage = arena.Stage;
        Stage.Effects = DrawEffects;
        Stage.Near = 4.5f;
        // The order matters: the first five entries become the named figures below, and the
        // knight's clip is later fetched as entry 0.
        cast =
        [
            Add(knightKind, "attack", Strike, 0.10f, 3.1f, MathF.PI + 0.05f),
            Add(wizardKind, "attack", 0.52f, 1.55f, 4.3f, MathF.PI + 0.45f),
            Add(cookKind, "idle", 0.30f, -1.45f, 4.7f, MathF.PI - 0.45f),
            Add(kingKind, "cast", 0.60f, 0.25f, -3.8f, 0, 1.2f),
            Add(goblin, "hit", 0.08f, -0.85f, 1.3f, 0.3f),
            Add(fat, "idle", 0.38f, 2.75f, -0.7f, -0.35f),
            Add(goblin, "idle", 0.10f, -2.3f, 0.4f, 0.5f),
            Add(goblin, "run", 0.60f, -3.1f, -2.6f, 0.6f),
        ];
        (knight, wizard, cook, king, victim) = (cast[0].Figure, cast[1].Figure, cast[2].Figure, cast[3].Figure, cast[4].Figure);
    }

    (Figure, Clip, float) Add(FigureKind kind, string clip, float at, float x, float z, float heading, float scale = 1)
    {
        var figure = new Figure(kind) { Position = new(x, 0.04f, z), Heading = heading, Scale = scale };
        Stage.Figures.Add(figure);
        return (figure, kind.Clips[clip], at);
    }

    /// <summary>Puts everybody into the pose of the picture and lets the effects run up to it.</summary>
    public void Freeze()
    {
        foreach (var (figure, clip, at) in cast)
        {
            var forward = new Vector3(MathF.Sin(figure.Heading), 0, MathF.Cos(figure.Heading));
            // Half a second of movement before the picture, as if everybody had been going
            // forward, the knight five times as fast as the others.
            for (int i = 0; i < 30; i++) figure.Swing(1 / 60f, forward * (figure == knight ? 4 : 0.8f));
            figure.Apply(clip.Sample(clip.Seconds * at));
        }
        victim.Flash = new(1, 0.85f, 0.7f, 0.18f);
        // Taken only now, when the loop above has posed wizard and king.
        Vector3 from = wizard.At(Socket.WeaponTip), to = king.At(Socket.Heart);
        speed = Vector3.Normalize(to - from) * 9;
        (flying, knightPhase) = (true, Strike);
        const int Steps = 25;
        for (int i = 1; i <= Steps; i++)
        {
            time += 1 / 60f;
            // Counts back from the end: the first step is 24/60 s * 9 = 3.6 units behind, the last
            // exactly at 60 % of the way, so the trail leads up to the ball.
            ball = Vector3.Lerp(from, to, 0.6f) - speed * ((Steps - i) / 60f);
            // Released in step 21 of 25, so the sparks have lived five steps when the picture is
            // taken.
            if (i == Steps - 4) Spells.Hit(particles, victim.At(Socket.Heart) + new Vector3(0.1f, 0.15f, 0.3f), HitColor, 0.85f);
            Spells.FireballTrail(particles, ball, speed, 1 / 60f, ref owed, 1.1f);
            particles.Update(1 / 60f);
        }
    }

    /// <summary>An endless fight for the window: everybody repeats his clip, a fireball flies every two seconds.</summary>
    public void Update(float seconds)
    {
        time += seconds;
        foreach (var (figure, clip, at) in cast)
        {
            figure.Swing(seconds, new(MathF.Sin(time), 0, MathF.Cos(time * 0.7f)));
            // A flash of 0.8 is gone after 0.16 s. Fading comes before new flashes are set below,
            // so these start at full strength.
            figure.Flash.W = MathF.Max(0, figure.Flash.W - seconds * 5);
            // A round lasts 1.6 clip lengths, and the different offsets keep the figures out of
            // step.
            figure.Apply(clip.Sample((time + at) % (clip.Seconds * 1.6f)));
        }
        var blow = cast[0].Clip;
        // The same clock and offset as in the knight's pose above, divided by the clip's length:
        // it runs from 0 to 1.6, and the blade's trail fits the pose.
        knightPhase = (time + cast[0].At) % (blow.Seconds * 1.6f) / blow.Seconds;
        if (knightPhase > Strike && !struck)
        {
            Spells.Hit(particles, victim.At(Socket.Heart) + new Vector3(0.1f, 0.15f, 0.3f), HitColor, 0.85f);
            victim.Flash = new(1, 0.9f, 0.8f, 0.8f);
        }
        // Falls back to false when the phase starts again from 0, which arms the next hit.
        struck = knightPhase > Strike;

        float t = time % 2;
        if (t < Flight)
        {
            Vector3 from = wizard.At(Socket.WeaponTip), to = king.At(Socket.Heart);
            // Both ends are read anew in each frame, so the ball follows the moving staff and
            // king; 0.3 s into the flight it is 40 % of the way.
            ball = Vector3.Lerp(from, to, t / Flight);
            speed = (to - from) / Flight;
            Spells.FireballTrail(particles, ball, speed, seconds, ref owed, 1.1f);
        }
        else if (flying)
        {
            // Reached only in the first frame after a flight, because flying is cleared below. The
            // ball still has its last place in the air.
            Spells.Explosion(particles, ball);
            king.Flash = new(1, 0.9f, 0.7f, 0.7f);
        }
        flying = t < Flight;
        particles.Update(seconds);
    }

    /// <summary>
    /// Draws from the present state and does not advance it, apart from posing the knight again for
    /// his trail. All drawing has to lie between Begin and End of the batch.
    /// </summary>
    void DrawEffects(Camera3D camera)
    {
        batch.Begin(camera);
        if (Stage.BlobShadows) foreach (var figure in Stage.Figures) Spells.BlobShadow(batch, figure.Position, figure.Kind.Radius * 1.5f * figure.Scale);
        Spells.DangerZone(batch, new(1.2f, 0.10f, 0.6f), 1.7f, 0.55f, time);
        Spells.HealingRing(batch, cook.Position + new Vector3(0, 0.08f, 0), 1.15f, time + 2);
        Ambience.Shafts(batch, Stage.Light.SunDirection, time);
        // what shines by itself gets a halo: the beast on the gate, the staff, the king's eyes
        for (int side = -1; side <= 1; side += 2) batch.Billboard(Sprite.Glow, new(0.74f * side, 7.4f, -13.3f), 0.9f, new(Palette.Hex(0xFFB43A), 0.7f));
        batch.Billboard(Sprite.Glow, wizard.At(Socket.WeaponTip), 0.60f, new(Palette.Hex(0x4FE8FF), 0.55f));
        batch.Billboard(Sprite.Glow, king.At(Socket.Eyes), 0.62f, new(Palette.Hex(0xFF5A1E), 0.45f));
        // The position shifts the clock, so fires with different x do not flicker alike.
        foreach (var fire in arena.Fires) Ambience.Fire(batch, fire, 0.55f, time + fire.X);
        // A window around the blow at 0.44; at its upper end the trail has already faded out.
        if (knightPhase is > 0.32f and < 0.60f) WeaponTrail();
        particles.Draw(batch);
        if (flying) Spells.Fireball(batch, ball, speed, time, 1.15f);
        Ambience.Motes(batch, new(0, 0, 1), time);
        batch.End();
    }

    /// <summary>A strike lasts five frames, too few for a round trail: so the clip is asked where the blade was in between.</summary>
    void WeaponTrail()
    {
        var clip = cast[0].Clip;
        for (int i = 0; i < trailInner.Length; i++)
        {
            // This poses the visible knight himself. The samples must run from old to new, because
            // the last one has offset 0 and gives him back the pose he had.
            knight.Apply(clip.Sample(clip.Seconds * (knightPhase - 0.0042f * (trailInner.Length - 1 - i))));
            Vector3 grip = knight.At(Socket.Grip), tip = knight.At(Socket.WeaponTip);
            trailInner[i] = Vector3.Lerp(grip, tip, 0.35f);
            trailOuter[i] = Vector3.Lerp(grip, tip, 1.08f);
        }
        // Opaque up to phase 0.46, then fading evenly: half at 0.53, nothing at 0.60.
        batch.Slash(trailInner, trailOuter, 0.20f, new(Blade, 1 - Math.Clamp((knightPhase - 0.46f) / 0.14f, 0, 1), 0.1f, 0.8f));
    }
}
