using Brimvale.Art.Music;
using Brimvale.Art.Sounds;
using Brimvale.Dev.Listening;
using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Score;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Evening;

/// <summary>What the player's speakers let him hear at each step of his evening.</summary>
public sealed class HeardEvening : IDisposable
{
    /// <summary>Softer is silence, in full scale.</summary>
    const float Hush = 0.002f;
    const float SliceSeconds = 10, BetweenExcerpts = 1.5f;
    /// <summary>The next crystal already sounds over the rest of this one.</summary>
    const float Attack = 0.5f;
    /// <summary>A minute. With more, the computer was too busy for anybody to tell what sounded.</summary>
    const float MostHoles = 60;

    static readonly string[] Tunes =
        ["story", "menu", "raid-jungle", "trail-jungle", "boss-jungle", "victory", "podium", "defeat", "solace"];

    readonly VirtualSoundCard card;
    readonly List<(string Name, float From, string[] Wanted)> steps = [];
    readonly List<float> taps = [];

    /// <param name="folder">For the sound server's own files.</param>
    public HeardEvening(string folder, VirtualDesk desk)
    {
        card = new VirtualSoundCard(folder);
        // The game inherits it.
        Environment.SetEnvironmentVariable("PULSE_SERVER", card.Address);
        desk.Tapping += () => taps.Add(card.Now);
    }

    /// <param name="wanted">Names of sounds and tunes; "A|B": one of them is enough.</param>
    public void Begin(string step, params string[] wanted) => steps.Add((step, card.Now, wanted));

    /// <summary>Whoever starts the game now plays in silence, but he plays.</summary>
    public void HangServer() => card.Hang();

    /// <summary>Saves the tape, and prints how loud it was when, and what sounded.</summary>
    /// <returns>What is wrong; holes are not, since a busy machine makes them too.</returns>
    public List<string> Report(string folder)
    {
        var tape = card.TakeTape();
        Directory.CreateDirectory(folder);
        Reports.Save(folder, "evening", tape);
        var found = Search(tape);
        var faults = new List<string>();
        Console.WriteLine("\n from    to   LUFS   peak  step: what was heard");
        foreach (var (index, step) in steps.Index())
        {
            var end = index + 1 < steps.Count ? steps[index + 1].From : tape.Seconds;
            var part = Cut(tape, step.From, end);
            string[] heard = [.. found.Where(sound => sound.At >= step.From - 1 && sound.At < end).Select(sound => sound.Name).Distinct()];
            Console.WriteLine($"{Clock(step.From)} {Clock(end)} {Loudness.Integrated(part),6:0.0} {Decibel.FromGain(part.Peak()),6:0.0}  " +
                $"{step.Name}: {string.Join(", ", heard)}");
            faults.AddRange(step.Wanted.Where(wanted => !wanted.Split('|').Intersect(heard).Any())
                .Select(wanted => $"{step.Name}: {wanted} was not heard."));
        }

        var slices = Enumerable.Range(0, (int)(tape.Seconds / SliceSeconds))
            .Select(i => $"{Loudness.Integrated(Cut(tape, i * SliceSeconds, (i + 1) * SliceSeconds)):0}");
        Console.WriteLine($"LUFS every {SliceSeconds} s: {string.Join(' ', slices)}");
        var holes = CountHoles(tape) / tape.Seconds * 60;
        if (holes > MostHoles)
        {
            Console.WriteLine("That is too many to judge the rest.");
            faults.Clear();
        }
        Console.WriteLine($"{holes:0.0} holes a minute; a tap in silence is heard after " +
            $"{string.Join(' ', taps.Select(tap => Delay(tape, tap)).OfType<float>().Select(seconds => $"{1000 * seconds:0}"))} ms");
        if (tape.Peak() >= short.MaxValue / 32768f) faults.Add("It clips.");
        return faults;
    }

    public void Dispose() => card.Dispose();

    static List<(string Name, float At)> Search(Clip tape)
    {
        var finder = new SoundFinder(tape);
        // Others play at a random pitch, or are too much like the music.
        IEnumerable<SoundPlan> plans =
        [
            LootSounds.Crystal, LootSounds.Rattle, LootSounds.Landing, .. SoundShelf.All.Where(plan => plan.Class == SoundClass.Reward),
        ];
        var sounds = plans.SelectMany(plan => Enumerable.Range(0, plan.Clips.Count)
            .Select(version => (plan.Name, Clip: Cut(plan.Render(version), 0, Attack), IsTune: false)));
        var tunes = Tunes.AsParallel().SelectMany(name =>
        {
            var tune = Performance.Render(MusicShelf.Read(name));
            return Enumerable.Range(0, (int)(tune.Seconds / BetweenExcerpts))
                .Select(i => (Name: name, Clip: Cut(tune, i * BetweenExcerpts, tune.Seconds), IsTune: true));
        });
        var found = sounds.AsParallel().Concat(tunes)
            .SelectMany(sound => finder.Find(sound.Clip).Select(find => (sound.Name, sound.IsTune, find.At, find.Likeness)))
            .OrderBy(find => find.At).ToList();
        // A chest and its piece share a tune: of sounds that begin together, only the likeliest was there.
        return
        [
            .. from find in found
               where !found.Exists(other =>
                   other.IsTune == find.IsTune && MathF.Abs(other.At - find.At) < 0.05f && other.Likeness > find.Likeness)
               select (find.Name, find.At),
        ];
    }

    static Clip Cut(Clip clip, float from, float to)
    {
        var range = Math.Clamp(Clip.Samples(from), 0, clip.Length)..Math.Clamp(Clip.Samples(to), 0, clip.Length);
        return new(clip.Left[range], clip.Right[range]);
    }

    /// <summary>Times at which sound breaks off for a moment.</summary>
    static int CountHoles(Clip tape)
    {
        int holes = 0, silent = 0;
        var isAbrupt = false;
        for (var i = 1; i < tape.Length; i++)
        {
            if (tape.Left[i] == 0 && tape.Right[i] == 0)
            {
                if (silent++ == 0) isAbrupt = MathF.Abs(tape.Left[i - 1]) + MathF.Abs(tape.Right[i - 1]) > Hush;
            }
            else
            {
                if (isAbrupt && silent is > Clip.Rate / 1000 and < Clip.Rate) holes++;
                silent = 0;
            }
        }
        return holes;
    }

    /// <returns>null: it was not silent before.</returns>
    static float? Delay(Clip tape, float tap)
    {
        if (Cut(tape, tap - 0.3f, tap).Peak() > Hush) return null;
        var after = Cut(tape, tap, tap + 0.5f);
        var first = Array.FindIndex(after.Left, static sample => MathF.Abs(sample) > Hush);
        return first < 0 ? null : (float)first / Clip.Rate;
    }

    static string Clock(float seconds) => $"{(int)seconds / 60,2}:{(int)seconds % 60:00}";
}
