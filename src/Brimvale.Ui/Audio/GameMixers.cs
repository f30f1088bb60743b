using Brimvale.Engine.Sound.Playback;

namespace Brimvale.Ui;

/// <summary>The ways from a voice to the speakers.</summary>
public sealed class GameMixers
{
    /// <summary>The music's mixer, and its two moods.</summary>
    public const string MusicMixer = "MusicMixer", Alive = "In-Raid", Dead = "In-Raid Dead";

    const string FightVolume = "FightVolume", FightLowpass = "FightLowpass", MusicVolume = "Volume", MusicLowpass = "Lowpass";

    /// <summary>Hands the mixers to the manager, under the names that it expects.</summary>
    public GameMixers(AudioManager manager)
    {
        var master = new Mixer(manager.masterGroupName, volumeParameter: manager.globalMasterVolumeParameter);
        var effects = master.AddGroup("SFX", manager.globalSFXVolumeParameter);
        Fight = master.AddGroup("Fight", FightVolume, FightLowpass, parent: effects);
        Interface = master.AddGroup("Interface", parent: effects);
        master.AddSnapshot(manager.defaultSnapshotName);
        Stunned = master.AddSnapshot("Stunned", (FightVolume, -6), (FightLowpass, 1400));

        var music = new Mixer(MusicMixer, master.AddGroup("Music", manager.globalMusicVolumeParameter), MusicVolume, MusicLowpass);
        Music = music.Master;
        music.AddSnapshot(Alive);
        music.AddSnapshot(Dead, (MusicVolume, -4), (MusicLowpass, 700));

        manager.masterMixer = master;
        manager.childrenMixers = [music, new Mixer(manager.focusMixerName, effects)];
    }

    public MixerGroup Music { get; }
    public MixerGroup Fight { get; }
    public MixerGroup Interface { get; }

    /// <summary>The fight is far away for a moment.</summary>
    public MixerSnapshot Stunned { get; }
}
