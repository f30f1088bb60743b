namespace KYR;

public partial class AudioManager
{
    public float GetGlobalVolume() => GetGlobalParameter(globalMasterVolumeParameter);
    public float GetGlobalSFXVolume() => GetGlobalParameter(globalSFXVolumeParameter);

    public virtual void ChangeGlobalVolume(float volume) => ChangeGlobalParameter(globalMasterVolumeParameter, volume);
    public void ChangeGlobalSFXVolume(float volume) => ChangeGlobalParameter(globalSFXVolumeParameter, volume);
}
