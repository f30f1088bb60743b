namespace Brimvale.Engine.Tweens;

/// <summary>Moves every tween on, after the frame's steps and routines: one that they start shows in the same frame.</summary>
sealed class TweenSystem : FrameSystem
{
    readonly List<Tween> tweens = [];

    public Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    /// <param name="property">Null: all of the owner's.</param>
    public void Kill(EngineObject owner, string? property)
    {
        for (int i = 0; i < tweens.Count; i++)
            if (tweens[i].Owner == owner && (property is null || tweens[i].Property == property)) tweens[i].Kill();
    }

    protected internal override void Animate()
    {
        // What a completion starts takes its first step in the next frame.
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (!tweens[i].IsRunning) continue;
            try
            {
                tweens[i].Advance();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
                tweens[i].Kill();
            }
        }
        tweens.RemoveAll(static tween => !tween.IsRunning);
    }
}
