/*
 * Resets loop, volume, pitch and pan whenever a voice is lent, so that no earlier use is heard in
 * the next, and stops it and drops its clip when it returns.
 */
using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>Voices that are handed out as good as new.</summary>
public sealed class AudioSourcePool : AbstractBehaviourPool<Voice>
{
    protected override void OnObjectSpawned(Voice theObject)
    {
        if (!theObject.Exists()) EngineLog.Error("NULL OnObjectSpawned");
        else
        {
            theObject.Loop = false;
            theObject.Volume = 1;
            theObject.Pitch = 1;
            theObject.Pan = 0;
        }
    }

    protected override void OnObjectDespawned(Voice theObject)
    {
        theObject.Stop();
        theObject.Clip = null;
    }
}
