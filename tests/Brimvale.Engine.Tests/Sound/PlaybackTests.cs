using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;
using Brimvale.Engine.Tests.Objects;

namespace Brimvale.Engine.Tests.Sound;

public class PlaybackTests : EngineTest
{
    const float Level = 0.5f;

    Voice Voice => field ??= new Node().Attach(new Voice { Clip = Tone() });

    [Theory]
    [InlineData(false, 1, false, 0.5f)]
    [InlineData(false, 2, false, 0.25f)]
    [InlineData(true, 1, false, 0.5f)]
    [InlineData(true, 0.5f, false, 1)]
    [InlineData(true, 1, true, 2)]
    public void A_voice_runs_its_course_with_or_without_a_sound_card(bool heard, float pitch, bool loop, float seconds)
    {
        FrameLoop.Use<SoundSystem>().IsHeard = heard;
        Voice.Pitch = pitch;
        Voice.Loop = loop;
        Time.Scale = 0;
        for (Voice.Play(); Voice.IsPlaying && Time.RealNow < 2;)
            if (heard) Listen();
            else Run.Step();
        Assert.Equal(seconds, Time.RealNow, 2.1f * Run.FrameSeconds);
    }

    [Fact]
    public void Levels_multiply_through_mixers_and_snapshots_blend_all_but_what_was_set_by_hand()
    {
        var master = new Mixer("Master");
        var music = new Mixer("Music", master.AddGroup("Music", "MusicVolume"), "Volume", "Lowpass");
        Voice.Group = music.Master;
        Voice.Loop = true;
        Voice.Pan = 0.5f;
        Voice.Play();
        Assert.True(master.SetFloat("MusicVolume", -6.02f));
        Assert.False(master.SetFloat("Unknown", 0));
        AssertPeaks(Level / 4, Level / 2);

        master.AddSnapshot("Normal").TransitionTo(0);
        music.AddSnapshot("Quiet", ("Volume", -20)).TransitionTo(1);
        Run.Run(0.5f);
        Assert.Equal(-10, music.GetFloat("Volume")!.Value, 0.01f);
        Run.Run(0.5f);
        AssertPeaks(Level / 40, Level / 20);

        music.AddSnapshot("Muffled", ("Lowpass", 50)).TransitionTo(0);
        AssertPeaks(0, 0);
    }

    [Fact]
    public void A_loop_begins_without_a_click_and_a_stopped_voice_dies_away()
    {
        Voice.Loop = true;
        Voice.Play();
        List<Vector2> heard = [default, .. Listen()];
        Voice.Node.Destroy();
        Vector2[] last = [.. Enumerable.Range(0, 6).SelectMany(_ => Listen())];
        Assert.Equal(Level / 2, last.Skip(Clip.Samples(0.05f)).Max(sample => sample.X), 0.02f);
        heard.AddRange(last);
        // The tone itself takes steps of an eighth of its level.
        Assert.InRange(heard.Zip(heard.Skip(1), (one, next) => MathF.Abs(next.X - one.X)).Max(), Level / 10, Level / 7);
        Assert.Equal(0, heard[^1].X);
    }

    [Fact]
    public async Task What_somebody_waits_for_is_made_before_what_was_asked_for_earlier()
    {
        const int Workers = 3, Others = 20;
        var cancellation = TestContext.Current.CancellationToken;
        using var turns = new SemaphoreSlim(0);
        var others = Enumerable.Range(0, Others).Select(i => new AudioClip($"{i}", () =>
        {
            turns.Wait(cancellation);
            return new Clip(1);
        }));
        AudioClip tune = new("tune", () => new Clip(1)), late = new("late", () => new Clip(1));
        var all = Task.WhenAll(others.Append(late).Select(clip => clip.Prepare()));
        var awaited = Task.WhenAll(tune.Prepare(isAwaited: true), late.Prepare(isAwaited: true));

        // Those that have begun already are finished first; the next ones would keep the workers.
        turns.Release(Workers);
        var winner = await Task.WhenAny(awaited, Task.Delay(10_000, cancellation));
        turns.Release(Others - Workers);
        await all;
        Assert.Same(awaited, winner);
    }

    void AssertPeaks(float left, float right)
    {
        // No level falls faster.
        for (var passed = 0f; passed < 0.1f; passed += Run.FrameSeconds) Listen();
        var block = Listen();
        Assert.Equal(left, block.Max(sample => sample.X), 0.002f);
        Assert.Equal(right, block.Max(sample => sample.Y), 0.002f);
    }

    Vector2[] Listen()
    {
        var system = FrameLoop.Use<SoundSystem>();
        system.IsHeard = true;
        Run.Step();
        var block = new Vector2[Clip.Samples(Run.FrameSeconds)];
        system.Mix(block);
        return block;
    }

    static AudioClip Tone()
    {
        float[] wave = [.. Enumerable.Range(0, Clip.Rate / 2).Select(i => Level * MathF.Cos(MathF.Tau * (i % 48) / 48))];
        return new AudioClip("tone", new Clip(wave, wave));
    }
}
