using System.Numerics;
using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;
using Brimvale.Raid;
using BV.UI;

namespace Brimvale.Client.Tests.Audio;

public class HeardRaidTests
{
    [Fact]
    public void The_music_follows_a_lost_raid_and_is_unmuffled_after_it()
    {
        using var game = new RunningGame();
        var pieces = new List<string>();
        var lowest = Mixer.OpenFilter;
        var mixer = AudioManager.Instance!.GetMixerByName("MusicMixer")!;
        bool Listening(bool done)
        {
            if (MusicManager.Instance!.currentMusic?.main.Name is { } piece && piece != pieces.LastOrDefault()) pieces.Add(piece);
            lowest = Math.Min(lowest, mixer.GetFloat("Lowpass")!.Value);
            return done;
        }

        LocalRaids.Launch(new(CareerType.Knight, Packaged.Gates[^1]) { TeamLevel = 0, PlayedByAI = true });
        game.Until(() => Listening(Find.First<Screen_EndRaid>() is not null));
        Find.First<Screen_EndRaid>()!.CloseScreen();
        game.UntilOutside();

        Assert.Equal(["raid-ember", "solace"], pieces.Where(piece => piece != "boss-ember"));
        Assert.True(lowest < Mixer.OpenFilter, "The hero's death did not begin to muffle the music.");
        Assert.Equal(Mixer.OpenFilter, mixer.GetFloat("Lowpass"));
    }

    [Fact]
    public void A_fight_reaches_the_speakers_in_many_voices_and_leaves_room_below_full_scale()
    {
        using var game = new RunningGame();
        LocalRaids.LaunchFirstGate();
        game.Until(() => RunningGame.IsFighting);
        // Only now, and only the sounds: the music would take long to make and hide a silent fight.
        MusicManager.Instance!.Stop(fadeOut: false);
        var speakers = FrameLoop.Use<SoundSystem>();
        var heard = new HashSet<string>();
        var peak = 0f;
        speakers.IsHeard = true;
        MakeSounds();
        var swing = 0f;
        var leads = new List<float>();
        Find.First<MixDesk>()!.Played += plan =>
        {
            heard.Add(plan.Name);
            if (plan.Name == "Swing") swing = Time.Now;
            if (plan.Name == "SwordHit") leads.Add(Time.Now - swing);
        };

        var block = new Vector2[Clip.Samples(game.Run.FrameSeconds)];
        game.Until(() =>
        {
            speakers.Mix(block);
            peak = Math.Max(peak, block.Max(sample => MathF.Abs(sample.X)));
            return heard.Contains("WaveCleared");
        });
        Assert.InRange(peak, 0.1f, 0.8f);
        Assert.All(["Swing", "-arrival", "-attack", "-hurt", "-death", "-cast", "-impact"],
            kind => Assert.Contains(heard, name => name.Contains(kind)));
        // A sword is heard on its way, and then on its mark.
        Assert.All(leads, lead => Assert.InRange(lead, 0.05f, 0.2f));
    }

    static void MakeSounds() => Task.WaitAll(SoundShelf.OfRaids.SelectMany(plan => plan.Clips).Select(clip => clip.Prepare()));
}
