using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>
/// Plays effects on the audio manager's voices, and gives each voice back when its clip's length has passed in game time.
/// </summary>
public abstract partial class SFXAbstractPlayer : KYRMono
{
    /// <summary>Oldest first.</summary>
    protected readonly List<SFXPlaying> currentlyPlaying = [];

    /// <returns>null: nothing plays.</returns>
    public virtual Voice? Internal_Play(SFX? sfx, MixerGroup? audioMixerGroup)
    {
        if (sfx is not { sounds.Length: > 0 } || audioMixerGroup is null || AudioManager.Instance is not { } audio) return null;
        if (sfx.overrideSnapshot)
        {
            if (audio.GetFocusMixerGroup() is not { } focus) return null;
            audioMixerGroup = focus;
            audio.ApplySnapshot(sfx.snapshot, sfx.transitionDuration);
        }
        var source = GetAndSetupAudioSource(sfx, audioMixerGroup);
        currentlyPlaying.Add(new(sfx, source, StartRoutine(sfx.loop ? LoopingSound(source, sfx) : WaitForEndOfSound(source, sfx))));
        return source;
    }

    public virtual Voice? Internal_PlayNoOverlap(SFX? sfx, MixerGroup? audioMixerGroup)
    {
        StopAll();
        return Internal_Play(sfx, audioMixerGroup);
    }

    public virtual void StopAll()
    {
        while (currentlyPlaying.Count > 0) StopAt(currentlyPlaying.Count - 1);
    }

    public virtual void Stop(SFX? sfx)
    {
        for (var i = currentlyPlaying.Count - 1; i >= 0; i--)
            if (currentlyPlaying[i].sfx == sfx) StopAt(i);
    }

    public virtual void StopAudioSource(Voice audioSource)
    {
        for (var i = currentlyPlaying.Count - 1; i >= 0; i--)
            if (currentlyPlaying[i].audioSource == audioSource) StopAt(i);
    }

    protected override void OnDisable() => StopAll();

    protected virtual Voice GetAndSetupAudioSource(SFX sfx, MixerGroup audioMixerGroup)
    {
        var source = AudioManager.Instance!.GetAndSetupAudioSource(null, audioMixerGroup);
        SetupAudioSource(source, sfx);
        source.Play();
        return source;
    }

    protected virtual void SetupAudioSource(Voice source, SFX sfx)
    {
        sfx.GetSound(out var clip, out var volume, out var pitch, out var pan);
        source.Clip = clip;
        source.Loop = false;
        source.Volume = volume;
        source.Pitch = pitch;
        source.Pan = pan;
    }

    protected virtual IEnumerator WaitForEndOfSound(Voice source, SFX sfx)
    {
        if (ClipOf(source) is not { } clip) yield break;
        yield return Wait.Seconds(clip.Seconds);
        if (sfx.overrideSnapshot) AudioManager.Instance?.ResetSnapshot(sfx.transitionDuration);
        StopAudioSource(source);
    }

    protected virtual IEnumerator LoopingSound(Voice source, SFX sfx)
    {
        while (ClipOf(source) is { } clip)
        {
            yield return Wait.Seconds(clip.Seconds);
            SetupAudioSource(source, sfx);
            source.Play();
        }
    }

    // The watching routine ends with its play: it would otherwise stop whoever has the voice next.
    void StopAt(int index)
    {
        var (_, source, routine) = currentlyPlaying[index];
        currentlyPlaying.RemoveAt(index);
        routine.Stop();
        if (AudioManager.Exists) AudioManager.Instance!.Stop(source);
    }

    static AudioClip? ClipOf(Voice source)
    {
        if (!source.Exists()) EngineLog.Error("No Audio Source");
        else if (source.Clip is null) EngineLog.Error($"Audio Source {source.Node.Name} has no clip");
        else return source.Clip;
        return null;
    }

    protected readonly record struct SFXPlaying(SFX sfx, Voice audioSource, Routine routine);
}
