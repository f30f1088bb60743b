using Brimvale.Dev.Gallery;
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Dev.Commands;

public static class ShotCommand
{
    const float DefaultInterval = 0.2f;

    public static DevCommand Command { get; } = new(
        "shot",
        "NAME FILE [--size WxH] [--at SECONDS] [--frames N [--every SECONDS]] [--columns N]",
        "Writes the picture of an exhibit. Several frames, or a name with *, make a contact sheet.",
        Run);

    static int Run(Arguments arguments)
    {
        var exhibits = Wing.Matching(arguments.Word(0, "The exhibit's name"));
        var file = arguments.Word(1, "The file's name");
        var frameCount = Math.Max(1, arguments.Number("frames") ?? 1);
        var interval = arguments.Fraction("every") ?? DefaultInterval;

        using var faults = new FaultWatch();
        using var window = new Window("Brimvale", arguments.Size("size") ?? exhibits[0].Size);
        List<(string Caption, SKBitmap Picture)> frames = [];
        foreach (var exhibit in exhibits)
        {
            exhibit.Open(arguments);
            UiSystem.Current.WaitsForPictures = true;
            var start = arguments.Fraction("at") ?? exhibit.Seconds;
            for (var i = 0; i < frameCount; i++)
            {
                LetPass(i == 0 ? start : interval, window);
                frames.Add((frameCount == 1 ? exhibit.Name : $"{exhibit.Name} {start + i * interval:0.00} s", window.Capture()));
            }
        }

        Save(frames.Count == 1 ? frames[0].Picture : ContactSheet.Of(frames, arguments.Number("columns")), file);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Only the last frame is drawn, so a late moment is quickly reached.</summary>
    static void LetPass(float seconds, Window window)
    {
        var steps = Math.Max(1, (int)MathF.Round(seconds / Stepping.FrameSeconds));
        for (var i = 1; i < steps; i++) Stepping.Skip(seconds / steps);
        window.Step(seconds / steps);
    }

    internal static void Save(SKBitmap picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        picture.Encode(stream, Path.GetExtension(file) == ".jpg" ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png, 90);
        Console.WriteLine($"{file}: {picture.Width} × {picture.Height}");
    }
}
