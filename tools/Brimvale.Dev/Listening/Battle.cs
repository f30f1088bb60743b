using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Mix;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>Half a minute of a crowded fight through the real mix rules: is it loud enough, and is nothing cut off?</summary>
public static class Battle
{
    private static readonly string[] Events =
    [
        "swing", "swing", "hit", "hit", "bolt", "bolt", "small-hit", "small-hit", "middle-hit", "step", "step", "step", "small-death",
        "middle-death", "fireball", "explosion", "ice", "lightning", "heal", "shield", "hurt", "coin", "large-hit", "tornado", "buff",
    ];

    /// <param name="rate">Events per second.</param>
    public static (Clip Mix, int Most, int Refused) Play(Clip music, Func<SoundPlan, int, Clip> sounds, float rate, float seconds = 30)
    {
        var mix = new Clip(Clip.Samples(seconds));
        var desk = new MixDesk(3);
        var dice = new Dice(9);
        var (most, refused) = (0, 0);
        const int frame = Clip.Rate / 60;
        var ends = new Dictionary<(SoundPlan, int), (Clip Clip, int At, float Volume)>();
        for (var at = 0; at + frame <= mix.Length; at += frame)
        {
            desk.Advance(1 / 60f);
            var volume = desk.MusicVolume;
            for (var i = at; i < at + frame; i++)
            {
                mix.Left[i] += music.Left[i % music.Length] * volume;
                mix.Right[i] += music.Right[i % music.Length] * volume;
            }
            for (var chance = rate / 60; chance > 0; chance--)
            {
                if (dice.Share() > chance) continue;
                var name = Events[(int)(dice.Share() * (Events.Length - 0.01f))];
                var plan = SoundShelf.All.First(p => p.Name == name);
                var start = desk.Ask(plan, sounds(plan, 0).Seconds, dice.Next(), dice.Share() < 0.35f ? 0 : dice.Share());
                most = Math.Max(most, desk.Voices);
                if (start is not { } s)
                {
                    refused++;
                    continue;
                }
                // A voice that makes room is taken out again from here on.
                if (s.Stop is { } stop && ends.TryGetValue(stop, out var old) && at - old.At < old.Clip.Length)
                    mix.Add(new Clip(old.Clip.Left[(at - old.At)..], old.Clip.Right[(at - old.At)..]), -old.Volume, at);
                var clip = sounds(plan, s.Version);
                mix.Add(clip, s.Volume, at);
                ends[(plan, s.Version)] = (clip, at, s.Volume);
            }
        }
        return (mix, most, refused);
    }
}
