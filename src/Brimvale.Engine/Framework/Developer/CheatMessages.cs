namespace KYR;

public enum CheatCategory { Time, Global, InGame, Perf, Data }

/// <summary>Marks a static method as an entry of the developer menu.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CheatFunctionAttribute(CheatCategory cat, bool autoClose = false) : Attribute
{
    public CheatCategory category { get; } = cat;
    public bool autoClose { get; } = autoClose;

    /// <summary>The name of a method of the same class whose text labels the entry.</summary>
    public string? CustomMenuDisplay { get; set; }
}

/// <summary>The notes that the developer overlay shows, each for some seconds of real time.</summary>
public static class CheatMessages
{
    const float DefaultSeconds = 5;

    static readonly List<(string Text, float Until)> Queue = [];
    static readonly List<string> Passing = [];
    static int passingFrame;

    static CheatMessages() => FrameLoop.Resetting += () =>
    {
        Queue.Clear();
        Passing.Clear();
        enabled = true;
    };

    public static bool enabled { get; set; } = true;

    public static IEnumerable<string> Current =>
        Unexpired().Select(message => message.Text).Concat(Time.FrameCount - passingFrame > 1 ? [] : Passing);

    public static void Display(string message, float duration = 0)
    {
        if (enabled) Unexpired().Add((message, Time.RealNow + (duration == 0 ? DefaultSeconds : duration)));
    }

    /// <summary>For a moment only: what changes all the time is told anew in each frame.</summary>
    public static void Show(string message)
    {
        if (!enabled) return;
        if (passingFrame != Time.FrameCount) Passing.Clear();
        passingFrame = Time.FrameCount;
        Passing.Add(message);
    }

    public static void Append(string addendum)
    {
        if (Unexpired() is [.., var newest]) Queue[^1] = newest with { Text = $"{newest.Text} {addendum}" };
        else Display(addendum);
    }

    static List<(string Text, float Until)> Unexpired()
    {
        Queue.RemoveAll(static message => message.Until <= Time.RealNow);
        return Queue;
    }
}
