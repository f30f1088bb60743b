using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>The player that buttons and pop-ups share. It goes with its scene, and is made again at the next call.</summary>
public sealed class SFXSingletonPlayer : SFXAbstractPlayer
{
    static SFXSingletonPlayer? _Instance;

    public static bool HasInstance => _Instance.Exists();

    /// <summary>null: the game is quitting, and none is left.</summary>
    public static SFXSingletonPlayer? Instance => HasInstance ? _Instance : _Instance = Find.First<SFXSingletonPlayer>() ?? Create();

    public static Voice? StaticPlay(SFX? sfx, MixerGroup? audioMixerGroup) => Instance?.Play(sfx, audioMixerGroup);
    public static void StaticPlayNoOverlap(SFX? sfx, MixerGroup? audioMixerGroup) => Instance?.PlayNoOverlap(sfx, audioMixerGroup);
    public static void StaticStop(SFX? sfx) => Instance?.Stop(sfx);

    public Voice? Play(SFX? sfx, MixerGroup? audioMixerGroup) => Internal_Play(sfx, audioMixerGroup);
    public void PlayNoOverlap(SFX? sfx, MixerGroup? audioMixerGroup) => Internal_PlayNoOverlap(sfx, audioMixerGroup);

    protected override void OnCreate()
    {
        if (HasInstance && _Instance != this) EngineLog.Error("Multiple instances of SFXSingletonPlayer!");
        else _Instance = this;
    }

    static SFXSingletonPlayer? Create() => FrameLoop.IsQuitting ? null : new Node(nameof(SFXSingletonPlayer)).Attach<SFXSingletonPlayer>();
}
