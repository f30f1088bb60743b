using System.Collections.Concurrent;

namespace Brimvale.Client.Developer;

/// <summary>The last lines of the log, over everything else.</summary>
public sealed class DebugConsole : KYRMono
{
    const int KeptLines = 60, LongestLine = 400;

    static readonly Vector2 ButtonSize = new(0, Widgets.TouchSize);

    readonly ConcurrentQueue<LogLine> lines = [];
    Canvas? canvas;
    ImmediateGui? gui;

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void ShowDebugConsole() => Find.First<DebugConsole>()?.Open();

    public void Open()
    {
        if (canvas.Exists()) return;
        var text = new Column(Gap.Tight / 2) { Padding = new(Gap.Usual) };
        canvas = new Canvas(nameof(DebugConsole)) { SortingLayer = CanvasLayer.Overlay, CoversWindow = true };
        Node.Add(canvas).With(new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.92f), BlocksTouches = true }.Fill()
            .With(new ScrollView(Axis.Vertical, text).WithScrollBar()));
        gui = new(text);
    }

    protected override void OnEnable()
    {
        EngineLog.Written += Keep;
        WhenOver(() => EngineLog.Written -= Keep);
    }

    protected override void Step()
    {
        if (!canvas.Exists() || gui is null) return;
        var isClosed = false;
        gui.Draw(() =>
        {
            isClosed = gui.Button("Close Console", ButtonSize, Theme.Danger);
            // The newest first, where the eye begins.
            foreach (var line in lines.Reverse()) gui.Label(Colored(line), canvas.Size.X - 2 * Gap.Usual);
        });
        if (isClosed) canvas.Destroy();
    }

    static string Colored(LogLine line)
    {
        var text = RichText.Neutralise(EngineLog.WithoutTags(line.Text));
        if (text.Length > LongestLine) text = $"{text[..LongestLine]}…";
        return line.Type switch
        {
            LogType.Log => text,
            LogType.Warning => text.InColor(Theme.Sun),
            _ => text.InColor(Theme.Bad),
        };
    }

    /// <summary>On any thread.</summary>
    void Keep(LogLine line)
    {
        lines.Enqueue(line);
        if (lines.Count > KeptLines) lines.TryDequeue(out _);
    }
}
