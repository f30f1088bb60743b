using System.Collections.Concurrent;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Bakes the movements of one kind of figure into clips.</summary>
sealed class Repertoire(Skeleton skeleton, Manner manner)
{
    const float SamplesPerSecond = 60;
    const float WindupSeconds = 0.24f, RecoverySeconds = 0.26f;
    /// <summary>A wind-up without a hold lasts so long, and is hurried by shorter casts.</summary>
    const float LongestWindup = 2;

    readonly Puppet puppet = new(skeleton, manner);
    readonly ConcurrentDictionary<string, SpellClips> spells = new();

    /// <summary>The clips that every figure has, by name.</summary>
    public Dictionary<string, Clip> Clips(Func<Posture, Timeline> victory)
    {
        var ready = manner.Ready;
        var death = manner.Death(manner.Ready);
        Clip[] clips =
        [
            manner.Habit is { } habit
                ? Play("idle", habit(ready), loops: true)
                : Cycle("idle", 3.2f, phase => Antics.Breathe(manner, phase)),
            Cycle("stun", 1.1f, phase => Antics.Reel(ready, phase)),
            Walk("run", Gait.Run(manner, puppet.Unit)),
            Walk("back", Gait.Back(manner)),
            Attack(),
            Play("hit", Antics.Flinch(ready)),
            Play("potion", Antics.Drink(ready), events: [new(Antics.BottleOut, "prop", 0), new(Antics.BottleAway, "weapon", 0)]),
            Play("death", death, events: death.Landing is { } landing ? [new(landing, "thud", 0)] : null),
            Play("resurrect", Antics.Revive(ready)),
            Play("get-up", Antics.SquareUp(ready)),
            Play("victory", victory(ready), loops: true),
        ];
        return clips.ToDictionary(clip => clip.Name);
    }

    public SpellClips Spell(string name) => spells.GetOrAdd(name, _ =>
    {
        var gesture = SpellGestures.Of(name)(manner.Ready);
        var release = new Timeline(gesture.Windup, [.. gesture.Release, new(RecoverySeconds, manner.Ready)]);
        float strike = gesture.Release[0].Arrival / release.Seconds;
        Beat[] windup = gesture.Hold is null ? Gather(gesture.Windup)
            : gesture.Holding(0) is { Loose: > 0 } afloat ? TakeOff(afloat)
            : [new(WindupSeconds, gesture.Holding(0), PoseEase.Out)];
        return new SpellClips(
            Play($"{name}-start", new(manner.Ready, windup)),
            Cycle($"{name}-loop", gesture.HoldSeconds, gesture.Holding),
            Play($"{name}-end", release, events: gesture.Lingers ? null : [new(strike, "strike", 0)]));
    });

    /// <summary>It grows until the blow, for a pose that stands still looks dead. Who is going to stand tall ducks first.</summary>
    Beat[] Gather(Posture windup)
    {
        var begun = Posture.Blend(manner.Ready, windup, 0.65f);
        float dip = MathF.Max(0, windup.Rise - manner.Ready.Rise + 8);
        begun = begun with { Rise = begun.Rise - dip, Bow = begun.Bow + dip * 1.8f };
        return [new(LongestWindup * 0.3f, begun, PoseEase.Out), new(LongestWindup * 0.7f, windup, PoseEase.Linear)];
    }

    /// <summary>The first half stays on the ground, for the spell may yet be refused.</summary>
    Beat[] TakeOff(Posture afloat)
    {
        var crouch = Blows.Squatting(Posture.Blend(manner.Ready, afloat, 0.4f)) with { Loose = 0 };
        return [new(WindupSeconds / 2, crouch, PoseEase.Out), new(WindupSeconds / 2, afloat, PoseEase.Out)];
    }

    Clip Attack()
    {
        var blow = manner.Blow(manner.Ready);
        // The wind-up keeps creeping back until the blow: a pose that stands still looks dead.
        Beat[] windup = [new(0.26f, Posture.Blend(manner.Ready, blow.Windup, 0.88f)), new(0.13f, blow.Windup, PoseEase.Out)];
        var timeline = new Timeline(manner.Ready, [.. windup, .. blow.Release, new(RecoverySeconds, manner.Ready)]);
        float strike = (windup.Sum(beat => beat.Seconds) + blow.Release[0].Seconds) / timeline.Seconds;
        return Play("attack", timeline, events: [new(strike, "strike", 0)]);
    }

    Clip Walk(string name, Gait gait) =>
        new(name, gait.Seconds, true, Sample(gait.Seconds, true, phase => gait.At(manner, phase)))
        {
            GroundSpeed = gait.Speed * puppet.Unit,
        };

    Clip Cycle(string name, float seconds, Func<float, Posture> posture) =>
        new(name, seconds / manner.Tempo, true, Sample(seconds, true, posture));

    Clip Play(string name, Timeline timeline, bool loops = false, ClipEvent[]? events = null)
    {
        var keys = Sample(timeline.Seconds, loops, share => timeline.At(share * timeline.Seconds));
        return new(name, timeline.Seconds / MathF.Sqrt(manner.Tempo), loops, keys) { Events = events ?? [] };
    }

    PoseKey[] Sample(float seconds, bool loops, Func<float, Posture> posture)
    {
        int steps = (int)MathF.Ceiling(seconds * SamplesPerSecond);
        var shares = Enumerable.Range(0, loops ? steps : steps + 1).Select(step => step / (float)steps);
        return [.. shares.Select(share => new PoseKey(share, PoseEase.Linear, puppet.Solve(posture(share))))];
    }
}
