using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>A clock and the time that is left. It asks in every frame, so it is right after a pause or a moved clock.</summary>
public sealed class CountdownChip : Row
{
    readonly Func<TimeSpan> left;
    readonly Counter text;
    bool running;

    public CountdownChip(Func<TimeSpan> left)
    {
        var style = Texts.Number.Colored(Theme.Sun);
        this.left = left;
        text = new Counter(style);
        Fit = Fit.Both;
        Add(Kit.Chip(Kit.Tag("clock", text, style)));
    }

    /// <summary>The time ran out while it was shown, or since it last was.</summary>
    public event Action? Ended;

    /// <summary>Stands before the time.</summary>
    public string Caption { get; init; } = "";

    /// <summary>Always down to the second, with units that are 0.</summary>
    public bool InFull { get; init; }

    protected override void Step(float realSeconds)
    {
        // Rounded up: it reads 0 only when the time has come.
        long seconds = (long)Math.Ceiling(Math.Max(0, left().TotalSeconds));
        Write(TimeSpan.FromSeconds(seconds));
        bool ends = running && seconds == 0;
        running = seconds > 0;
        if (ends) Ended?.Invoke();
    }

    void Write(TimeSpan left)
    {
        if (left.Days > 0 && InFull) text.Set($"{Caption}{left.Days}d {left.Hours}h {left.Minutes}m {left.Seconds}s");
        else if (left.Days > 0) text.Set($"{Caption}{left.Days}d {left.Hours}h {left.Minutes}m");
        else if (left.Hours > 0 || InFull) text.Set($"{Caption}{left.Hours}h {left.Minutes}m {left.Seconds}s");
        else if (left.Minutes > 0) text.Set($"{Caption}{left.Minutes}m {left.Seconds}s");
        else text.Set($"{Caption}{left.Seconds}s");
    }
}
