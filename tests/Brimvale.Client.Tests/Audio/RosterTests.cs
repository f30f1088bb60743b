using System.Reflection;
using Brimvale.Art.Music;
using Brimvale.Art.Sounds;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;
using Brimvale.Ui;

namespace Brimvale.Client.Tests.Audio;

public class RosterTests : AudioTest
{
    [Fact]
    public void Every_sound_is_made_as_soon_as_there_is_a_sound_card()
    {
        var declared = typeof(SoundShelf).Assembly.GetTypes()
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public))
            .Where(field => field.FieldType == typeof(SoundPlan)).Select(field => (SoundPlan)field.GetValue(null)!);
        Assert.Empty(declared.Except(SoundShelf.All).Select(plan => plan.Name));

        var loaded = Game.Loaded;
        FrameLoop.Use<SoundSystem>().IsHeard = true;
        Run.Step();
        Assert.NotSame(loaded, Game.Loaded);
        Finish(Game.Loaded);
        Assert.All(SoundShelf.All.SelectMany(plan => plan.Clips), clip => Assert.True(clip.Seconds > 0, clip.Name));
    }

    [Fact]
    public void The_first_tune_is_ready_when_the_sound_card_comes_late()
    {
        FrameLoop.Use<SoundSystem>().IsExpected = true;
        var soundtrack = GameAudio.Build(isNewcomer: true).Soundtrack;
        Finish(Game.Loaded);
        Assert.True(soundtrack.TakeStory().main.IsReady);
    }

    // Not awaited: the engine must stay on this thread.
    static void Finish(Task loading) => Task.WaitAll(loading);

    /// <summary>The desk tells by its name what a voice is playing.</summary>
    [Fact]
    public void No_two_sounds_share_a_name() => Assert.Distinct(SoundShelf.All.Select(plan => plan.Name));

    [Fact]
    public void Every_sound_is_about_as_loud_as_its_class_and_below_its_ceiling() => Assert.All(SoundShelf.All, plan =>
    {
        var clip = plan.Render(0);
        Assert.InRange(Loudness.Momentary(clip), plan.Class.Lufs - 9, plan.Class.Lufs + 0.1f);
        Assert.InRange(Decibel.FromGain(clip.Peak()), -40, plan.Class.Peak + 0.1f);
    });

    [Fact]
    public void Every_blow_is_heard_when_it_lands() => Assert.All(SoundShelf.OfRaids.Where(IsBlow), plan =>
    {
        const float Moment = 0.05f;
        var clip = plan.Render(0);
        var start = new Clip(clip.Left[..Clip.Samples(Moment)], clip.Right[..Clip.Samples(Moment)]);
        Assert.True(start.Peak() > clip.Peak() / 2, plan.Name);
    });

    static bool IsBlow(SoundPlan plan) =>
        Array.Exists(["Hit", "Blow", "Critical", "-impact", "-tap", "-release"], plan.Name.EndsWith)
        && (plan.Class == SoundClass.Blast || !plan.Name.EndsWith("-release"));

    [Fact]
    public void Every_score_can_be_read_and_every_land_has_its_three()
    {
        Assert.All(MusicShelf.Names, name => Assert.True(MusicShelf.Read(name).Seconds > 2));
        foreach (var land in Enum.GetNames<Element>())
            Assert.All(["raid", "trail", "boss"], kind => Assert.Contains($"{kind}-{land}".ToLowerInvariant(), MusicShelf.Names));
    }
}
