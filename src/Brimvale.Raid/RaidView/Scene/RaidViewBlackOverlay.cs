namespace BV;

/// <summary>The black behind which arenas change.</summary>
public sealed partial class RaidViewBlackOverlay(Image blackOverlayImage) : Component
{
    Routine? fadeCoroutine;
    bool fadeIn, fadeOut;

    /// <summary>Ignored, with its callback, while a fade to black runs.</summary>
    public void FadeIn(float fadeDuration, Action? OnFinished)
    {
        if (fadeIn) return;
        fadeIn = true;
        fadeOut = false;
        blackOverlayImage.Active = true;
        this.StopAndStartCoroutine(ref fadeCoroutine, Fade(0, 1, fadeDuration, ForceToBlack + OnFinished));
    }

    /// <summary>Ignored, with its callback, while a fade to clear runs.</summary>
    public void FadeOut(float fadeDuration, Action? OnFinished)
    {
        if (fadeOut) return;
        fadeIn = false;
        fadeOut = true;
        this.StopAndStartCoroutine(ref fadeCoroutine, Fade(1, 0, fadeDuration, ForceToClear + OnFinished));
    }

    public void ForceToBlack() => Force(black: true);
    public void ForceToClear() => Force(black: false);

    protected override void OnEnable() => ForceToClear();

    void Force(bool black)
    {
        fadeIn = false;
        fadeOut = false;
        blackOverlayImage.Active = black;
        blackOverlayImage.Tint = black ? Color.Black : Color.Clear;
        this.DestroyCoroutine(ref fadeCoroutine);
    }

    IEnumerator Fade(float from, float to, float duration, Action finish)
    {
        for (float start = Time.Now; Time.Now < start + duration;)
        {
            blackOverlayImage.Tint = Color.Black.WithAlpha(float.Lerp(from, to, (Time.Now - start) / duration));
            yield return null;
        }
        finish();
    }
}
