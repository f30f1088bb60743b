using Brimvale.Engine.Sound.Playback;

namespace KYR;

public abstract partial class SFXAbstractPlayer
{
    /// <summary>Of the effect's latest play.</summary>
    public void SetPitch(SFX sfx, float pitch) => LatestOf(sfx)?.Pitch = pitch;

    /// <summary>Of the effect's latest play.</summary>
    public void SetVolume(SFX sfx, float volume) => LatestOf(sfx)?.Volume = volume;

    Voice? LatestOf(SFX sfx) => currentlyPlaying.FindLast(record => record.sfx == sfx).audioSource;
}
