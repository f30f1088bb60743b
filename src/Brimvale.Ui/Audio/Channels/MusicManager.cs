using Brimvale.Engine.Sound.Playback;

namespace KYR;

/// <summary>Plays one music at a time. All its fades and waits run in real time.</summary>
public sealed partial class MusicManager : Singleton<MusicManager>
{
    public List<Music?> musics = [];
    /// <summary>Milliseconds.</summary>
    public int crossFadeDuration = 500, fadeOutDuration = 500;

    Voice? playing, incoming;
    Routine? playingRoutine, crossFadeRoutine, interruptionRoutine;

    /// <summary>During a cross-fade this is still the one that leaves.</summary>
    public Music? currentMusic { get; private set; }
    public bool musicPaused { get; private set; }

    AudioManager Audio => field ??= AudioManager.Instance!;
    float CrossFadeSeconds => crossFadeDuration / 1000f;

    public override IEnumerator Init()
    {
        Node.MakePersistent();
        yield break;
    }

    /// <summary>Of two with the same name, the later; -1: there is none.</summary>
    public int GetIndexOfMusic(string musicName) => musics.FindLastIndex(music => music?.name == musicName);

    public void Play(string musicName, bool crossFade) => Play(GetIndexOfMusic(musicName), crossFade);
    public void Play(int musicIndex, bool crossFade) => Play(musics.ElementAtOrDefault(musicIndex), crossFade);
    public void Play(Music? music, bool crossFade) => Internal_Play(music, crossFade, skipIntro: false);

    /// <param name="specificClip">If given, a cross-fade is cancelled only if it leads to this clip.</param>
    public void Stop(bool fadeOut, AudioClip? specificClip = null)
    {
        this.DestroyCoroutine(ref interruptionRoutine);
        Silence(fadeOut, specificClip);
    }

    /// <summary>Plays a music once, then goes on with the present one where it left off.</summary>
    public void InterruptWithMusic(Music? music, bool crossFade)
    {
        if (music is null) return;
        var old = currentMusic;
        var place = playing?.Seconds ?? 0;
        Play(music, crossFade);
        if (old is not null) this.StopAndStartCoroutine(ref interruptionRoutine, ReturnAfter(music, crossFade, old, place));
    }

    public void Pause()
    {
        musicPaused = true;
        playing?.Pause();
        incoming?.Pause();
    }

    public void UnPause()
    {
        musicPaused = false;
        playing?.UnPause();
        incoming?.UnPause();
    }

    public void ChangeMusicVolume(float volume) => Audio.ChangeGlobalMusicVolume(volume);

    void Internal_Play(Music? music, bool crossFade, bool skipIntro)
    {
        if (music is null) return;
        musicPaused = false;
        if (crossFade && playing is not null)
        {
            Release(ref incoming);
            incoming = SetupAudioSourceForMusic(music, skipIntro);
            incoming.Volume = 0;
            this.StopAndStartCoroutine(ref crossFadeRoutine, CrossFading(incoming, music));
            return;
        }
        Stop(fadeOut: false);
        MakeCurrent(SetupAudioSourceForMusic(music, skipIntro), music);
        // It comes back in the middle of a phrase.
        if (music is { resumes: true, place: > 0 }) StartRoutine(FadingIn(playing!, music));
    }

    Voice SetupAudioSourceForMusic(Music music, bool skipIntro)
    {
        var intro = skipIntro ? null : music.intro;
        var source = Audio.Play(intro ?? music.main, music.audioMixerGroup);
        source.Loop = intro is null && music.loop;
        source.Volume = music.volume;
        source.Pitch = music.pitch;
        source.Pan = music.panStereo;
        if (music.resumes) source.Seconds = music.place;
        return source;
    }

    void MakeCurrent(Voice source, Music music)
    {
        playing = source;
        currentMusic = music;
        this.StopAndStartCoroutine(ref playingRoutine, Playing(source, music));
    }

    void Silence(bool fadeOut, AudioClip? specificClip)
    {
        musicPaused = false;
        MarkPlace();
        this.DestroyCoroutine(ref playingRoutine);
        if (specificClip is null || incoming?.Clip == specificClip)
        {
            this.DestroyCoroutine(ref crossFadeRoutine);
            Release(ref incoming);
        }
        if (fadeOut && playing is not null) StartRoutine(FadingOut(playing, currentMusic!));
        else Release(ref playing);
        playing = null;
        currentMusic = null;
    }

    void MarkPlace()
    {
        if (playing is not null) currentMusic!.place = playing.Seconds;
    }

    void Release(ref Voice? source)
    {
        if (source is not null) Audio.Stop(source);
        source = null;
    }
}
