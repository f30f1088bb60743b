using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Raid;
using Brimvale.Ui;

namespace Brimvale.Client.Tests.Audio;

public class EffectTests : AudioTest
{
    SFXPlayer Player => field ??= new Node().Attach(new SFXPlayer { audioMixerGroup = Game.Mixers.Fight });

    [Fact]
    public void Volumes_come_from_the_preferences_and_only_known_ones_go_back()
    {
        Preferences.Shared.SetFloat("GlobalMusicVolume", -80);
        Assert.Equal(-80, Manager.masterMixer!.GetFloat("GlobalMusicVolume"));
        Manager.ChangeGlobalSFXVolume(-6);
        Manager.ChangeGlobalParameter("Unknown", -6);
        Assert.Equal((-6, false), (Preferences.Shared.GetFloat("GlobalSFXVolume"), Preferences.Shared.HasKey("Unknown")));
    }

    [Fact]
    public void An_effect_in_focus_holds_its_snapshot_and_its_voice_for_its_length_in_game_time()
    {
        Player.Play(new SFX { sounds = [new(Silence("knell", 1))], overrideSnapshot = true, snapshot = Game.Mixers.Stunned });
        Time.Scale = 0;
        Run.Run(2);
        Assert.Equal((-6, 1), (Manager.masterMixer!.GetFloat("FightVolume"), VoicesOut));
        Time.Scale = 1;
        Run.Run(1.6f);
        Assert.Equal((0, 0), (Manager.masterMixer.GetFloat("FightVolume"), VoicesOut));
    }

    [Fact]
    public void A_stopped_effect_leaves_the_next_user_of_its_voice_alone()
    {
        Player.StopAudioSource(Player.Internal_Play(new SFX { sounds = [new(Silence("short", 0.2f))] }, Game.Mixers.Fight)!);
        var loop = new SFX { sounds = [new(Silence("loop", 0.5f), volume: 0.8f)], globalVolume = 1.5f, loop = true };
        Player.Play(loop);
        Player.Play(loop);
        Player.SetVolume(loop, 0.3f);
        Run.Run(0.3f);
        Assert.Equal("loop 0.3, loop 1", Heard);
        Run.Run(2);
        Assert.Equal("loop 1, loop 1", Heard);
        Player.Enabled = false;
        Assert.Equal(0, VoicesOut);
    }

    [Fact]
    public void A_crowd_is_held_to_the_desks_voices_and_never_drives_out_a_warning()
    {
        var desk = new Node().Attach(new MixDesk(Game));
        SoundClass[] classes = [SoundClass.Light, SoundClass.Hit, SoundClass.Spell, SoundClass.Blast, SoundClass.Cry];
        var crowd = Enumerable.Range(0, 30).Select(i => Hum(classes[i % classes.Length], "noise")).ToArray();
        var warning = Hum(SoundClass.Warning, "warning");
        Assert.Null(desk.Play(warning));
        Synthesise(crowd.Append(warning));

        desk.Play(warning);
        Assert.Null(desk.Play(warning));
        foreach (var plan in crowd) desk.Play(plan);
        Run.Run(0.1f);
        Assert.Equal(MixDesk.MostVoices, Find.All<Voice>().Count(voice => voice.IsPlaying));
        Assert.Contains("warning", Heard);
        Assert.InRange(Game.Mixers.Music.Trim, 0.65f, 0.75f);
        Run.Run(2);
        Assert.Equal(1, Game.Mixers.Music.Trim, 0.01f);
    }

    [Fact]
    public void Of_sounds_that_begin_together_the_nearest_are_heard_then_the_first()
    {
        var desk = new Node().Attach(new MixDesk(Game));
        var cries = "abcd".ToDictionary(name => name, name => Hum(SoundClass.Cry, $"{name}"));
        Synthesise(cries.Values);
        string After(string names, float far)
        {
            foreach (var name in names) desk.Play(cries[name], far: far);
            return string.Concat(Heard.Where(char.IsLetter));
        }

        Assert.Equal("ab", After("abc", far: 1));
        Assert.Equal("bc", After("cbd", far: 0));
    }

    [Fact]
    public void The_music_steps_back_for_a_reward_in_the_menus_too()
    {
        var music = Game.Mixers.Music;
        GameAudio.Play(LootSounds.CommonPiece);
        Run.Run(0.2f);
        Assert.InRange(music.Trim, 0.5f, 0.6f);
        Run.Run(4);
        Assert.Equal(1, music.Trim, 0.01f);
    }

    [Fact]
    public void A_voice_that_was_made_deeper_is_heard_to_its_end()
    {
        var desk = new Node().Attach(new MixDesk(Game));
        var call = Hum(SoundClass.Spell, "call");
        Synthesise([call]);
        desk.Play(call)!.Pitch = 0.5f;
        Run.Run(1.7f * call.Clips[0].Seconds);
        Assert.Contains("call", Heard);
        Run.Run(0.5f * call.Clips[0].Seconds);
        Assert.Equal(("", 0), (Heard, VoicesOut));
    }

    [Fact]
    public void Frames_in_which_music_fades_and_effects_sound_allocate_nothing()
    {
        var group = Game.Mixers.Music;
        var music = MusicManager.Instance!;
        new Node().Attach(new MixDesk(Game));
        music.Play(new Music("A", Silence("a", 9), group), crossFade: true);
        music.Play(new Music("B", Silence("b", 9), group), crossFade: true);
        Player.Play(new SFX { sounds = [new(Silence("long", 9))], overrideSnapshot = true, snapshot = Game.Mixers.Stunned });
        Run.Step(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 15; i++) FrameLoop.Step(Run.FrameSeconds);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    static SoundPlan Hum(SoundClass rules, string name) => new(rules, 1, 0, sketch => sketch.Hum(0, 0.45f, 440, 1), name);

    // Not awaited: the engine must stay on this thread.
    static void Synthesise(IEnumerable<SoundPlan> plans) => Task.WaitAll(plans.Select(plan => plan.Clips[0].Prepare()));
}
