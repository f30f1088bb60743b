using System.Diagnostics;
using Brimvale.Dev.Gallery;
using Brimvale.Engine.Sound.Effects;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;
using Brimvale.Raid;
using Brimvale.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Listening;

/// <summary>
/// The real game without a window, from a raid's camp to its end screen and out, with a tape in place of the sound card.
/// </summary>
sealed class RaidSoundtrack
{
    const float FrameSeconds = 1 / 60f, EndSeconds = 8, LongestRaidSeconds = 600, SliceSeconds = 5;

    readonly List<Vector2> tape = [];
    readonly Vector2[] block = new Vector2[Clip.Samples(FrameSeconds)];
    readonly Dictionary<string, int> heard = [];
    readonly Stopwatch mixing = new();
    readonly HeadlessRun run;
    MixDesk? desk;
    string? music;
    int mostVoices;

    RaidSoundtrack(HeadlessRun run) => this.run = run;

    public static void Make(string folder, Arguments arguments)
    {
        Directory.CreateDirectory(folder);
        using var run = new HeadlessRun(720, 1280) { FrameSeconds = FrameSeconds };
        var recording = new RaidSoundtrack(run);
        recording.Play(arguments);
        var clip = new Clip([.. recording.tape.Select(sample => sample.X)], [.. recording.tape.Select(sample => sample.Y)]);
        Reports.Save(folder, "raid", clip);
        recording.Report(clip);
    }

    void Play(Arguments arguments)
    {
        FrameLoop.Use<SoundSystem>().IsHeard = true;
        var loading = Stopwatch.StartNew();
        LocalRaids.BuildGame(Packaged.Tables);
        Task.WaitAll(GameAudio.Instance!.Loaded);
        Console.WriteLine($"All sounds were made after {loading.Elapsed.TotalSeconds:0.0} s.");

        LocalRaids.Launch(GameWing.RaidOf(arguments, "7"));
        Record(LongestRaidSeconds, until: () => Time.FrameCount % 30 == 0 && Find.First<Screen_EndRaid>() is not null);
        Record(EndSeconds);
        Find.First<Screen_EndRaid>()?.CloseScreen();
        Record(EndSeconds);
    }

    void Record(float seconds, Func<bool>? until = null)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end && until?.Invoke() != true;)
        {
            FrameLoop.WaitForWorkers(TimeSpan.FromMinutes(5));
            run.Step();
            mixing.Start();
            FrameLoop.Use<SoundSystem>().Mix(block);
            mixing.Stop();
            tape.AddRange(block);
            TakeNotes();
        }
    }

    void TakeNotes()
    {
        if (!desk.Exists() && (desk = Find.First<MixDesk>()) is not null)
            desk.Played += plan => heard[plan.Name] = heard.GetValueOrDefault(plan.Name) + 1;
        mostVoices = Math.Max(mostVoices, desk?.Voices ?? 0);
        var now = MusicManager.Instance!.currentMusic?.main.Name;
        if (now != music) Console.WriteLine($"{Time.RealNow,6:0.0} s  {(music = now) ?? "no music"}");
    }

    void Report(Clip clip)
    {
        var slice = Clip.Samples(SliceSeconds);
        var levels = Enumerable.Range(0, clip.Length / slice)
            .Select(i => Loudness.Integrated(
                new Clip(clip.Left[(i * slice)..((i + 1) * slice)], clip.Right[(i * slice)..((i + 1) * slice)])));
        Console.WriteLine($"{clip.Seconds:0} s: {Loudness.Integrated(clip):0.0} LUFS, loudest moment {Loudness.Momentary(clip):0.0}, " +
            $"peak {Decibel.FromGain(clip.Peak()):0.0} dB, at most {mostVoices} voices, " +
            $"mixed in {mixing.Elapsed.TotalSeconds / clip.Seconds:0.0 %} of the time");
        Console.WriteLine($"LUFS every {SliceSeconds} s: {string.Join(" ", levels.Select(level => $"{level:0}"))}");
        Console.WriteLine($"{heard.Values.Sum()} plays of {heard.Count} sounds: " +
            string.Join(", ", heard.OrderByDescending(sound => sound.Value).Select(sound => $"{sound.Key} {sound.Value}")));
    }
}
