namespace KYR;

public sealed partial class MusicManager
{
    public void FadeIn(Music? music)
    {
        var wasSilent = playing is null;
        Play(music, crossFade: true);
        if (wasSilent && music is not null) StartRoutine(FadingIn(playing!, music));
    }

    public void Resume() => UnPause();

    public void LowPassMusic(float value) => currentMusic?.audioMixerGroup?.Mixer.SetFloat("Lowpass", value);
}
