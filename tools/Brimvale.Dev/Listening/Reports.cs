using System.Diagnostics;
using Brimvale.Art.Music;
using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Score;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Listening;

/// <summary>What a composer without ears looks at.</summary>
static class Reports
{
    public static void Music(string folder, string[] names)
    {
        Directory.CreateDirectory(folder);
        // The compiler warms up on a short piece, so that the speeds are true.
        Performance.Render(MusicShelf.Read("victory"));
        Console.WriteLine("name          seconds   LUFS   peak     DC  seam  slope  2-4k   side  corr  mono  speed");
        foreach (var name in OrAll(names))
        {
            var watch = Stopwatch.StartNew();
            var clip = Performance.Render(MusicShelf.Read(name));
            var speed = clip.Seconds / watch.Elapsed.TotalSeconds;
            Save(folder, name, clip);
            var r = TrackReport.Of(clip);
            Console.WriteLine(
                $"{name,-13} {r.Seconds,7:0.0} {r.Lufs,6:0.0} {r.PeakDb,6:0.0} {r.DcDb,6:0} {r.Seam,5:0.00} {r.Slope,6:0.0} " +
                    $"{r.Presence,5:0.0} {r.SideDb,6:0.0} {r.Correlation,5:0.00} {r.MonoLoss,5:0.0} {speed,5:0}x");
        }
    }

    public static void Sounds(string folder)
    {
        Directory.CreateDirectory(folder);
        var watch = Stopwatch.StartNew();
        var sounds = SoundShelf.All.Select(plan => (Plan: plan, Clips: Versions(plan))).ToList();
        Console.WriteLine($"{sounds.Sum(s => s.Clips.Length)} clips of {sounds.Count} sounds in {watch.Elapsed.TotalSeconds:0.0} s");
        var fight = sounds.Where(s => s.Plan.Class != SoundClass.Button && s.Plan.Class != SoundClass.Reward);
        var crowd = new Crowd([.. fight.Select(s => (s.Plan, s.Clips[0]))], Performance.Render(MusicShelf.Read("raid-jungle")));
        Console.WriteLine("name                        class  seconds   LUFS   peak  attack   main  sharp  clear");
        foreach (var (plan, clips) in sounds)
        {
            for (var i = 0; i < clips.Length; i++) Save(folder, $"{plan.Name}-{i + 1}", clips[i]);
            var r = SoundReport.Of(clips[0]);
            Console.WriteLine($"{plan.Name,-26} {plan.Class.Name,-7} {r.Seconds,6:0.00} {r.Lufs,6:0.0} {r.PeakDb,6:0.0} " +
                $"{r.Attack,4:0} ms {r.MainHz,6:0} {r.Sharp,6:0} {crowd.Clearness(clips[0]),6:0}");
        }
    }

    public static void Check(string[] names)
    {
        foreach (var name in OrAll(names))
        {
            var song = MusicShelf.Read(name);
            var (strong, inChord, clashes) = HarmonyCheck.Of(song);
            Console.WriteLine(
                $"{name}: {song.Seconds:0.0} s, {100f * inChord / strong:0} % of {strong} notes on strong beats belong to the chord");
            foreach (var clash in clashes) Console.WriteLine("  " + clash);
            foreach (var part in song.Parts.Where(part => part.Instrument != "wash"))
            {
                var errors = PitchCheck.Of(part);
                if (errors.Count > 0) Console.WriteLine($"  {part.Name,-8} pitch from {errors.Min():0} to {errors.Max():0} cents off");
            }
        }
    }

    public static void Parts(string name)
    {
        foreach (var part in MusicShelf.Read(name).Parts)
        {
            var bands = new Spectrum(Performance.Render(MusicShelf.Read(name), part.Name)).Bands;
            var top = bands.Max(b => b.Level);
            Console.WriteLine($"{part.Name,-8} "
                + string.Join(" ", bands.Where((_, i) => i % 3 == 1).Select(b => $"{b.Hz:0}:{b.Level - top:0}")));
        }
    }

    static string[] OrAll(string[] names) => names.Length > 0 ? names : MusicShelf.Names;

    static Clip[] Versions(SoundPlan plan) => [.. Enumerable.Range(0, plan.Clips.Count).Select(plan.Render)];

    public static void Save(string folder, string name, Clip clip) =>
        File.WriteAllBytes(Path.Combine(folder, name + ".wav"), WaveFile.Encode(clip));
}
