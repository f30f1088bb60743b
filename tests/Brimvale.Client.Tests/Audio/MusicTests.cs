using Brimvale.Engine.Sound.Playback;

namespace Brimvale.Client.Tests.Audio;

public class MusicTests : AudioTest
{
    readonly MusicManager player;
    readonly Music a, b, jingle;

    public MusicTests()
    {
        var group = Game.Mixers.Music;
        player = MusicManager.Instance!;
        Time.Scale = 0;
        (a, b) = (new("A", Silence("a", 3), group), new("B", Silence("b", 3), group) { volume = 0.8f });
        jingle = new("Jingle", Silence("jingle", 1), group) { loop = false };
        player.musics = [jingle with { name = "A" }, a, null, b];
        player.Play("A", crossFade: true);
    }

    [Fact]
    public void A_second_cross_fade_replaces_the_first_and_a_fade_out_ends_it_all()
    {
        player.Play("Unknown", crossFade: false);
        Assert.Equal("a 1", Heard);
        player.Play(jingle, crossFade: true);
        Run.Run(0.2f);
        player.Play("B", crossFade: true);
        Assert.Equal("a 0.3, b 0.2", After(0.12f));
        Assert.Equal(("b 0.8", 1), (After(0.5f), VoicesOut));

        player.Stop(fadeOut: true);
        Assert.Equal("b 0.4", After(0.24f));
        Assert.Equal(("", 0), (After(0.3f), VoicesOut));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 1)]
    [InlineData(true, 0.2f)]
    public void The_main_clip_follows_the_intro_without_a_gap_and_loops(bool crossFade, float intro)
    {
        player.Play(b with { intro = Silence("intro", intro) }, crossFade);
        Assert.Contains("intro", After(intro - 0.1f));
        Assert.Contains("b ", After(0.2f));
        Assert.Equal("b 0.8", After(7));
    }

    [Fact]
    public void A_music_that_does_not_loop_ends_but_not_while_it_is_paused()
    {
        player.Play(jingle, crossFade: false);
        player.Pause();
        Assert.Equal("", After(2));
        player.Resume();
        Assert.Equal("jingle 1", After(0.9f));
        Assert.Equal(("", 0, null), (After(0.2f), VoicesOut, player.currentMusic));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 2.5f)]
    public void After_an_interruption_the_music_goes_on_where_it_was(bool crossFade, float place)
    {
        Run.Run(1);
        player.InterruptWithMusic(jingle, crossFade);
        Assert.Equal(("a 1", 1), (After(2), VoicesOut));
        Assert.Equal(place, Find.All<Voice>().Single(voice => voice.IsPlaying).Seconds, 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_music_that_resumes_goes_on_where_it_was_left(bool crossFade)
    {
        player.Play(b with { resumes = true }, crossFade: false);
        player.musics = [player.currentMusic];
        Run.Run(1);
        player.Play(a, crossFade);
        Run.Run(1);
        player.Play("B", crossFade: false);
        Run.Step();
        Assert.Equal(crossFade ? 1.5f : 1, Find.All<Voice>().Single(voice => voice.IsPlaying).Seconds, 0.1f);
        Assert.Equal("b 0.4", After(0.23f));
    }

    string After(float seconds)
    {
        Run.Run(seconds);
        return Heard;
    }
}
