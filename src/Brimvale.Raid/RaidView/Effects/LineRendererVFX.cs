using Brimvale.Engine.Particles;

namespace BV;

/// <summary>
/// Lines between two characters while a spell is cast. They fade in, follow both, fade out after
/// <c>delay</c> or when cancelled, and go.
/// </summary>
public sealed class LineRendererVFX(Beam[] lineRenderers, Stack<PooledVFX> shelf) : PooledVFX(shelf)
{
    /// <summary>The seconds that each fade takes.</summary>
    public float fadeDelay = 0.5f;

    readonly float[] opacities = Array.ConvertAll(lineRenderers, line => line.Ink.Life);
    (CharacterBehaviour Start, CharacterBehaviour End)? ends;
    float? untilFade, untilGone;
    float opacity;
    bool fadesOut;

    public void Play(CharacterBehaviour startCharacterBehaviour, CharacterBehaviour endCharacterBehaviour, float delay)
    {
        ends = (startCharacterBehaviour, endCharacterBehaviour);
        LateStep();
        Play(delay);
    }

    public void Play(SceneNode startTransform, SceneNode endTransform, float delay)
    {
        SetStartEndPosition(startTransform.Position, endTransform.Position);
        Play(delay);
    }

    public void Play(float delay)
    {
        Ignite();
        if (delay > 0) WaitForDestroy(delay);
    }

    public void Ignite()
    {
        fadesOut = false;
        SetGradientsAlphaFactor(opacity = 0);
    }

    /// <summary>From as far as it has come: a line that is cancelled early must not flare up first.</summary>
    public void Fade() => fadesOut = true;

    public void WaitForDestroy(float delay)
    {
        untilFade = delay;
        untilGone = delay + fadeDelay;
    }

    public override void CastCancel() => WaitForDestroy(0);

    public void SetStartEndPosition(Vector3 startPosition, Vector3 endPosition)
    {
        foreach (var line in lineRenderers) (line.Start, line.End) = (startPosition, endPosition);
    }

    public void SetGradientsAlphaFactor(float alphaFactor)
    {
        for (int i = 0; i < lineRenderers.Length; i++)
            lineRenderers[i].Ink = lineRenderers[i].Ink with { Life = opacities[i] * alphaFactor };
    }

    protected override void Step()
    {
        if (RunsOut(ref untilFade)) Fade();
        SetGradientsAlphaFactor(opacity = Math.Clamp(opacity + Time.Delta / (fadesOut ? -fadeDelay : fadeDelay), 0, 1));
        if (!RunsOut(ref untilGone)) return;
        ends = null;
        Release();
    }

    protected override void LateStep()
    {
        if (ends is var (start, end) && start.Exists() && end.Exists())
            SetStartEndPosition(start.GetMiddlePosition(), end.GetMiddlePosition());
    }
}
