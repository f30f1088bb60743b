namespace KYR;

public partial class SFX
{
    public bool GetLoop() => loop;
    public int GetSoundAmount() => sounds.Length;
    public bool GotAnyNullClip() => Array.Exists(sounds, static sound => sound.clip is null);
}
