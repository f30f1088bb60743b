using Brimvale.Dev.Gallery;
using Brimvale.Dev.Sight;
using SkiaSharp;

namespace Brimvale.Dev.Commands;

/// <summary>How well fights read, in figures and in pictures: see docs/raid-view.md.</summary>
public static class SightCommand
{
    const int FramesOnASheet = 6;
    /// <summary>Judging a picture takes many drawings, so only one frame in so many is judged, or drawn by lot.</summary>
    const int Stride = 45;
    /// <summary>Outlines are cheaper to compare.</summary>
    const int LineupStride = 15;
    /// <summary>Of a lead, behind others, before the seat counts as bad.</summary>
    const float MostBehind = 0.35f;
    /// <summary>Of a lead, on top of others, before it counts as a stain.</summary>
    const float MostPaintedOver = 0.1f;
    const float MostHidden = 0.03f, MostStained = 0.05f, MostCovered = 0.05f, MostInside = 0.02f, LeastWithLandmark = 0.85f;

    public static DevCommand Command { get; } = new(
        "sight",
        "measure [--keep FOLDER | --quick] | frames FOLDER [--career C] [--land L] [--gate N] [--seed N] [--size WxH] [--profile P]"
        + " | casts [--career C] [--quick]",
        "Watches AI raids of each career in each land: measures how well their fights read, or writes six frames of each, drawn by lot. "
        + "Or watches each spell: whether its blow lands with its effect, and the hero moves with the click.",
        Run);

    static int Run(Arguments arguments)
    {
        if (arguments.Words is ["casts"])
            return new CastTable().Print(arguments.Choice<CareerType>("career"), withClicks: !arguments.Has("quick")) ? 0 : 1;
        var folder = arguments.Word(0, "\"measure\" or \"frames\"") switch
        {
            "measure" => null,
            "frames" => arguments.Word(1, "The folder"),
            var other => throw new UsageException($"There is nothing called \"{other}\" to do."),
        };
        using var faults = new FaultWatch();
        using var window = new Window("Brimvale", arguments.Size("size") ?? (folder is null ? (360, 640) : (720, 1280)));
        bool met = folder is not null || Measure(arguments, window);
        if (folder is not null)
            foreach (var raid in Screening.All(arguments))
                ShotCommand.Save(ContactSheet.Of(DrawLots(raid, arguments, window), FramesOnASheet / 2),
                    Path.Combine(folder, raid.Name + ".jpg"));
        return met && faults.Count == 0 ? 0 : 1;
    }

    static bool Measure(Arguments arguments, Window window)
    {
        var witness = new Eyewitness(window);
        var all = new Tally();
        Console.WriteLine($"{"",-20} {"frames",7} {"judged",7} "
            + $"{"hidden",8} {"drawn",8} {"stained",8} {"covered",8} {"inside",8} {"landmark",8} {"behind",8}");
        foreach (var raid in Screening.All(arguments))
        {
            var tally = new Tally();
            foreach (var hero in raid.FightFrames(arguments))
            {
                bool judged = !arguments.Has("quick") && tally.Frames % Stride == Stride / 2;
                List<Appearance> leads = !judged ? [] :
                    [.. Screening.Standing.Where(view => view == hero || view.myCharacter == Player.Instance!.currentTarget)
                        .Select(witness.LookAt)];
                bool hidden = leads.Any(lead => lead.MostlyHidden), stained = leads.Any(lead => lead.PaintedOver > MostPaintedOver);
                if ((hidden || stained) && arguments.Text("keep") is { } kept)
                    ShotCommand.Save(window.Capture(), Path.Combine(kept, $"{raid.Name}-{Time.Now:0}{(stained ? "-stained" : "")}.jpg"));
                bool compared = tally.Frames % LineupStride == LineupStride / 2;
                tally += new Tally(1, One(judged), One(hidden), leads.Count == 0 ? 0 : leads.Average(lead => lead.Drawn), One(stained),
                    One(Eyewitness.NumbersCoverEachOther()),
                    One(Eyewitness.KnightStandsInsideAnother()), One(Eyewitness.ALandmarkIsBehind(hero)),
                    One(compared), One(compared && Lineup.MostHiddenLead(hero, window) > MostBehind));
            }
            Console.WriteLine($"{raid.Name,-20} {tally}");
            all += tally;
        }
        Console.WriteLine($"{"all",-20} {all}");
        return all.Hidden <= MostHidden * all.Judged && all.Stained <= MostStained * all.Judged
            && all.Covered < MostCovered * all.Frames && all.Inside < MostInside * all.Frames
            && all.Landmark >= LeastWithLandmark * all.Frames;

        static int One(bool holds) => holds ? 1 : 0;
    }

    /// <summary>Every moment has the same chance, though nobody knows beforehand how many will come.</summary>
    static List<(string Caption, SKBitmap Picture)> DrawLots(Screening raid, Arguments arguments, Window window)
    {
        var dice = new Random((arguments.Number("seed") ?? 1) * 1000 + raid.Name.Sum(letter => letter));
        List<(string Caption, SKBitmap Picture)> drawn = [];
        var frames = dice.Next(Stride);
        var moments = 0;
        foreach (var _ in raid.FightFrames(arguments))
        {
            if (++frames % Stride != 0 || dice.Next(++moments) is var lot && lot >= FramesOnASheet) continue;
            if (drawn.Count == FramesOnASheet) drawn.RemoveAt(lot);
            drawn.Add(($"{Time.Now:0} s", window.Capture()));
        }
        return drawn;
    }

    readonly record struct Tally(int Frames, int Judged, int Hidden, float Drawn, int Stained, int Covered, int Inside, int Landmark,
        int Compared, int Behind)
    {
        public static Tally operator +(Tally a, Tally b) => new(
            a.Frames + b.Frames, a.Judged + b.Judged, a.Hidden + b.Hidden, a.Drawn + b.Drawn, a.Stained + b.Stained,
            a.Covered + b.Covered, a.Inside + b.Inside, a.Landmark + b.Landmark,
            a.Compared + b.Compared, a.Behind + b.Behind);

        public override string ToString() => $"{Frames,7} {Judged,7} "
            + $"{Share(Hidden, Judged)} {Share(Drawn, Judged)} {Share(Stained, Judged)} "
            + $"{Share(Covered, Frames)} {Share(Inside, Frames)} {Share(Landmark, Frames)} {Share(Behind, Compared)}";

        static string Share(float part, int whole) => whole == 0 ? $"{"-",8}" : $"{part / whole,8:P1}";
    }
}
