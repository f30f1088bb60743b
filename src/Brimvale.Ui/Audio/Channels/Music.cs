using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>A piece of music, and how it is played.</summary>
public sealed record Music(string name, AudioClip main, MixerGroup? audioMixerGroup)
{
    /// <summary>Played once before the main clip.</summary>
    public AudioClip? intro { get; init; }
    public bool loop { get; init; } = true;
    public float volume { get; init; } = 1;
    public float pitch { get; init; } = 1;
    public float panStereo { get; init; }

    /// <summary>Played again, it goes on where it was left.</summary>
    public bool resumes { get; init; }
    internal float place { get; set; }
}
