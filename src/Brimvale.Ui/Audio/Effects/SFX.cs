using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>A sound effect: alternatives of which each play picks one, and how they may vary.</summary>
public partial class SFX
{
    public const float minPitch = 0.05f, maxPitch = 10;

    public Sound[] sounds = [];
    public float globalVolume = 1, globalPitch = 1, panStereo;
    public bool randomizeVolume, randomizePitch;
    /// <summary>Of the offset that is added.</summary>
    public MinMaxRange randomVolumeRange = new(), randomPitchRange = new();
    /// <summary>It goes on until it is stopped, with a fresh pick each time.</summary>
    public bool loop;

    /// <summary>It plays in the focus group, and <see cref="snapshot"/> holds meanwhile.</summary>
    public bool overrideSnapshot;
    public MixerSnapshot? snapshot;
    /// <summary>Seconds.</summary>
    public float transitionDuration = 0.5f;

    public bool onlyOneSound => sounds.Length == 1;

    public virtual int GetRandomSoundIndex() => Random.Shared.Next(sounds.Length);

    public AudioClip? GetAudioClip(int index) => sounds[index].clip;

    public float GetVolume(int index) =>
        Math.Clamp(sounds[index].volume * globalVolume + (randomizeVolume ? randomVolumeRange.Value : 0), 0, 1);

    public float GetPitch(int index) =>
        Math.Clamp(sounds[index].pitch * globalPitch + (randomizePitch ? randomPitchRange.Value : 0), minPitch, maxPitch);

    public float GetPanStereo() => panStereo;

    public void GetSound(out AudioClip? clip, out float volume, out float pitch, out float panStereo)
    {
        var index = GetRandomSoundIndex();
        clip = GetAudioClip(index);
        volume = GetVolume(index);
        pitch = GetPitch(index);
        panStereo = GetPanStereo();
    }

    public sealed record Sound(AudioClip? clip, float volume = 1, float pitch = 1);
}
