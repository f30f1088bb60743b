using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>A node's own player: its effects end when it is disabled.</summary>
public sealed class SFXPlayer : SFXAbstractPlayer
{
    public MixerGroup? audioMixerGroup;
    public SFX? playThisOnEnable;

    public void Play(SFX? sfx) => Internal_Play(sfx, audioMixerGroup);
    public void PlayNoOverlap(SFX? sfx) => Internal_PlayNoOverlap(sfx, audioMixerGroup);

    protected override void OnEnable() => Play(playThisOnEnable);
}
