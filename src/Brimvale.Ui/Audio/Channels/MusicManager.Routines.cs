/*
 * Coroutines that follow a piece from intro to main clip, fade voices, and bring back the old
 * music after an interruption. They share playing, incoming and currentMusic, which can change
 * between two frames, so the fades look at them again at each step.
 */
using Brimvale.Engine.Sound.Playback;

namespace KYR;

public sealed partial class MusicManager
{
    // It watches the voice and not the clock: a pause, or a cross-fade that took part of the intro, would put the clock wrong.
    IEnumerator Playing(Voice source, Music music)
    {
        while (source.Clip != music.main || !music.loop)
        {
            yield return null;
            FollowIntro(source, music);
            if (!HasEnded(source)) continue;
            // An interruption outlives the end of its own music.
            Silence(fadeOut: false, music.main);
            yield break;
        }
    }

    IEnumerator CrossFading(Voice source, Music music)
    {
        for (var end = Time.RealNow + CrossFadeSeconds; playing is not null && Time.RealNow < end;)
        {
            if (musicPaused) yield return null;
            source.Volume += FadeStep(music, crossFadeDuration);
            playing?.Volume -= FadeStep(currentMusic!, crossFadeDuration);
            FollowIntro(source, music);
            yield return null;
        }
        // Release must meet the old voice in playing, so MakeCurrent comes last.
        MarkPlace();
        Release(ref playing);
        incoming = null;
        source.Volume = music.volume;
        MakeCurrent(source, music);
    }

    IEnumerator FadingIn(Voice source, Music music)
    {
        // Ends the fade once other music or a cross-fade takes over, or two routines would set one
        // volume.
        bool HasTheStage() => playing == source && ReferenceEquals(currentMusic, music) && incoming is null;

        source.Volume = 0;
        for (var end = Time.RealNow + CrossFadeSeconds; Time.RealNow < end && HasTheStage();)
        {
            source.Volume += FadeStep(music, crossFadeDuration);
            yield return null;
        }
        if (HasTheStage()) source.Volume = music.volume;
    }

    IEnumerator FadingOut(Voice source, Music music)
    {
        while (source.Volume > 0)
        {
            source.Volume -= FadeStep(music, fadeOutDuration);
            yield return null;
        }
        Audio.Stop(source);
    }

    IEnumerator ReturnAfter(Music music, bool crossFade, Music old, float place)
    {
        // With a 4 s intro, a 30 s main clip and a 2 s cross-fade it waits 32 s, so the fade
        // covers the end.
        yield return Wait.RealSeconds((music.intro?.Seconds ?? 0) + music.main.Seconds - (crossFade ? CrossFadeSeconds : 0));
        Internal_Play(old, crossFade, skipIntro: true);
        (incoming ?? playing)!.Seconds = place;
    }

    static void FollowIntro(Voice source, Music music)
    {
        if (source.Clip == music.main || !HasEnded(source)) return;
        source.Clip = music.main;
        source.Loop = music.loop;
        source.Play();
    }

    /// <summary>
    /// A paused voice is not playing either, but has not ended.
    /// </summary>
    static bool HasEnded(Voice source) => !source.IsPlaying && !source.IsPaused;

    /// <summary>
    /// At volume 0.5 over 1000 ms, a frame of 0.02 s gives 0.01: 50 frames, one second.
    /// </summary>
    static float FadeStep(Music music, int milliseconds) => Time.RealDelta * music.volume * 1000 / Math.Max(1, milliseconds);
}
