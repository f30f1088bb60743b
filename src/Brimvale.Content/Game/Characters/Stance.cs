namespace Brimvale.Content.Game;

/// <summary>From how far a character fights, in game units to its target's edge, and how long its automatic attack flies.</summary>
public sealed record Stance(MinMaxRangeInt Keeps, MinMaxRangeInt Strikes, int Flight)
{
    /// <summary>No nearer than a body is thick, or the one would stand in the other.</summary>
    public static readonly Stance Close = new(new(70, 200), new(0, 220), 0);
    public static readonly Stance Towering = new(new(90, 260), new(0, 290), 0);
    public static readonly Stance Distant = new(new(180, 760), new(0, 900), 400);
}
