/*
 * Lends voices from a pool, moves the mixers between snapshots, and keeps the master mixer's
 * volume parameters in step with their saved values. OnCreate has to run before anything is
 * played: it fills the pool and gives the saved volumes to the master mixer. After that a voice
 * goes out through Play or GetAndSetupAudioSource and comes back through Stop. A volume change
 * goes to the mixer first and is then saved under the parameter's name.
 */
using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>All sound goes through here: it lends the voices, knows the mixers, and remembers the player's volumes (in dB).</summary>
public partial class AudioManager : Singleton<AudioManager>
{
    public Mixer? masterMixer;
    public List<Mixer> childrenMixers = [];
    public string masterGroupName = "Master", defaultSnapshotName = "Normal", focusMixerName = "Focus";
    public string globalMasterVolumeParameter = "GlobalMasterVolume";
    public string globalMusicVolumeParameter = "GlobalMusicVolume";
    public string globalSFXVolumeParameter = "GlobalSFXVolume";
    /// <summary>
    /// OnCreate reads this and the parent below, so both must be set before it runs.
    /// </summary>
    public int audioSourcePoolSize = 30;
    /// <summary>null: the manager's own node.</summary>
    public Node? audioSourcePoolParent;

    public AudioSourcePool audioSourcePool { get; } = new();
    public bool initialized { get; private set; }

    public virtual Voice Play(AudioClip? clip, MixerGroup? mixerGroup)
    {
        var source = GetAndSetupAudioSource(clip, mixerGroup);
        source.Play();
        return source;
    }

    /// <summary>
    /// The voice is not started, so the caller can still set its loop, volume or pitch, which the
    /// pool has just put back to their defaults.
    /// </summary>
    public virtual Voice GetAndSetupAudioSource(AudioClip? clip, MixerGroup? mixerGroup)
    {
        var source = audioSourcePool.Spawn() ?? throw new InvalidOperationException("Attach the audio manager before playing through it.");
        source.Group = mixerGroup;
        source.Clip = clip;
        return source;
    }

    /// <summary>
    /// The voice loses its clip here and can be lent to somebody else, so the caller must let go of
    /// it.
    /// </summary>
    public virtual void Stop(Voice source) => audioSourcePool.Despawn(source);

    public virtual void ApplySnapshot(MixerSnapshot? snapshot, float duration) => snapshot?.TransitionTo(duration);

    /// <summary>
    /// A null mixer and an unknown name both end in the log and change nothing, whereas the
    /// overload above passes over a null snapshot silently.
    /// </summary>
    public virtual void ApplySnapshot(Mixer? mixer, string snapshotName, float duration)
    {
        if (mixer?.FindSnapshot(snapshotName) is { } snapshot) ApplySnapshot(snapshot, duration);
        else EngineLog.Error($"Snapshot '{snapshotName}' not found. Transition aborted.");
    }

    public virtual void ResetSnapshot(float duration) => ApplySnapshot(masterMixer, defaultSnapshotName, duration);

    public virtual Mixer? GetMixerByName(string mixerName)
    {
        // Of several mixers with the same name, the last in the list is taken.
        var found = childrenMixers.FindLast(mixer => mixer.Name == mixerName);
        if (found is null) EngineLog.Error($"<b>({Node.Name})</b> Can't find AudioMixer {mixerName}, add it to the childrenMixers.");
        return found;
    }

    public MixerGroup? GetFocusMixerGroup() => GetMixerByName(focusMixerName)?.Output;

    /// <summary>Only what the master mixer accepts is saved.</summary>
    public virtual void ChangeGlobalParameter(string name, float value)
    {
        // Without a master mixer the comparison is false as well, so the new value is neither
        // heard nor saved.
        if (masterMixer?.SetFloat(name, value) == true) Saved(name).Value = value;
    }

    public float GetGlobalParameter(string name)
    {
        // Taken when the mixer is missing as well as when it does not know the parameter.
        if (masterMixer?.GetFloat(name) is not { } value)
        {
            EngineLog.Warning($"The master mixer has no parameter {name}. The saved value is used.");
            value = Saved(name);
        }
        EngineLog.Info($"{name}={value:F2}");
        return value;
    }

    public float GetGlobalMusicVolume() => GetGlobalParameter(globalMusicVolumeParameter);

    public void ChangeGlobalMusicVolume(float volume) => ChangeGlobalParameter(globalMusicVolumeParameter, volume);

    public override void SanityCheck()
    {
        if (masterMixer is null) EngineLog.Error("Master Mixer variable is null.");
        if (masterGroupName.Length == 0) EngineLog.Error("Master Group Name should not be empty (usually is 'Master').");
        if (GetFocusMixerGroup() is null) EngineLog.Error($"{focusMixerName} should not be empty (usually is 'Focus').");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Node.MakePersistent();
        audioSourcePool.InitWithSize(audioSourcePoolSize, audioSourcePoolParent ?? Node);
        // Set on the mixer directly and not through ChangeGlobalParameter, as these values come
        // from the store and need no saving.
        foreach (var name in (ReadOnlySpan<string>)[globalMasterVolumeParameter, globalMusicVolumeParameter, globalSFXVolumeParameter])
        {
            float saved = Saved(name);
            EngineLog.Info($"Init {name} to {saved:F2}");
            masterMixer?.SetFloat(name, saved);
        }
        // Set last, so whoever sees true finds the pool filled and the volumes handed over.
        initialized = true;
    }

    /// <summary>
    /// Each call makes a new object, so the value is tied to the parameter's name and not to the
    /// instance.
    /// </summary>
    static SavedFloat Saved(string parameter) => new(parameter, shared: true);
}
