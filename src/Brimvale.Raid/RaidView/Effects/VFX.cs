using Brimvale.Engine.Particles;

namespace BV;

/// <summary>
/// A particle effect: it plays at a point, follows an anchor or flies at a character, and ends itself.
/// A <c>delay</c> is the seconds after which it is stopped; with 0 it lasts until its emitter is done or somebody stops it.
/// </summary>
public sealed partial class VFX(Emitter emitter, Stack<PooledVFX> shelf) : PooledVFX(shelf)
{
    /// <summary>Ticks and frames do not line up: a cast that ends this close to its effect's start has been completed.</summary>
    const float CastEndSlack = 0.1f;

    public float defaultScale = 1;
    /// <summary>When it is stopped, its particles vanish at once.</summary>
    public bool killOnDestroy;

    float scaleFactor = 1;
    float? untilPlay, untilStop;
    (Vector3 Start, CharacterBehaviour Target, AnimationCurve Curve)? flight;
    float flown;

    public Emitter particleSystem => emitter;

    /// <summary>It follows its anchor only until it plays: a crater stays where the blow fell.</summary>
    public bool StaysWherePlayed { get; set; }

    /// <summary>Shakes the camera when it plays.</summary>
    public ShakeParameters? Jolt { get; set; }

    /// <summary>Tells the effect the size of the body that it is about.</summary>
    public VFX Around(Character body)
    {
        emitter.Reach = body.Radius.ToEngineWorld();
        emitter.Height = body.Height.ToEngineWorld();
        return this;
    }

    public void Play(float delay = 0)
    {
        Place.LocalScale = new(defaultScale * scaleFactor);
        untilPlay = null;
        if (delay > 0) WaitForDestroy(emitter.Seconds = delay);
        emitter.Play();
        if (Jolt is not null) GameEventSystem.Events.cameraShake.Invoke(Jolt);
        if (StaysWherePlayed) emitter.Follows = null;
    }

    public void Play(Vector3 position, float delay = 0)
    {
        Place.Position = position;
        Play(delay);
    }

    public void Play(Vector3 position, Quaternion rotation, float delay = 0)
    {
        Place.Rotation = rotation;
        Play(position, delay);
    }

    public void Play(Vector3 position, Vector3 direction, float delay = 0) => Play(position, Rotations.Look(direction), delay);

    public void Play(SceneNode? followTransform, float delay = 0) => Play(followTransform, default, delay);

    public void Play(SceneNode? followTransform, Vector3 followTransformOffset, float delay = 0)
    {
        SetFollowTransform(followTransform, followTransformOffset);
        Play(delay);
    }

    public void SetFollowTransform(SceneNode? followTransform, Vector3 followTransformOffset = default)
    {
        emitter.Follows = followTransform;
        emitter.FollowOffset = followTransformOffset;
    }

    public void SetScaleFactor(float scaleFactor) => this.scaleFactor = scaleFactor;

    public void PlayDelayed(float startDelay) => untilPlay = startDelay;

    /// <summary>Lands on the target's middle, wherever that is by then. The curve lifts it above the straight way.</summary>
    public void PlayProjectile(Vector3 position, CharacterBehaviour projectileTarget, float travelDuration, AnimationCurve projectileCurve)
    {
        Play(position + Vector3.UnitY * projectileCurve.Evaluate(0), projectileTarget.GetMiddlePosition() - position, travelDuration);
        if (travelDuration > 0)
        {
            flight = (position, projectileTarget, projectileCurve);
            flown = 0;
        }
        else StopAndDestroy();
    }

    public void WaitForDestroy(float delay) => untilStop = delay;

    /// <summary>It is gone when its last particle is. One that was still waiting to play never does.</summary>
    public void StopAndDestroy()
    {
        untilPlay = null;
        untilStop = null;
        flight = null;
        emitter.Stop();
        if (killOnDestroy) Clear();
    }

    public override void CastCancel()
    {
        // In a long frame the cast ends before its effect has counted down.
        if (untilPlay <= CastEndSlack + Time.Delta) Play();
        StopAndDestroy();
    }

    public void Clear() => emitter.Clear();

    internal void Reset()
    {
        defaultScale = 1;
        scaleFactor = 1;
        killOnDestroy = false;
        StaysWherePlayed = false;
        Jolt = null;
        untilPlay = null;
        untilStop = null;
        flight = null;
        emitter.Follows = null;
        Place.Rotation = Quaternion.Identity;
    }

    protected override void Step()
    {
        if (RunsOut(ref untilPlay)) Play();
        Fly();
        if (RunsOut(ref untilStop)) StopAndDestroy();
        if (untilPlay is null && !emitter.IsAlive) Release();
    }

    void Fly()
    {
        if (flight is not var (start, target, curve)) return;
        if (!target.Exists())
        {
            StopAndDestroy();
            return;
        }
        var goal = target.GetMiddlePosition();
        var share = Math.Min(1, (flown += Time.Delta) / emitter.Seconds);
        Place.Position = Vector3.Lerp(start, goal, share) + Vector3.UnitY * curve.Evaluate(share);
        Place.LookAt(goal);
    }
}
