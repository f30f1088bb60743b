namespace Brimvale.Art.Figures.Motion;

/// <summary>How one kind of figure carries itself. All its clips are made from this.</summary>
/// <param name="Ready">The posture that every clip starts from and comes back to.</param>
/// <param name="Blow">Its plain attack.</param>
sealed record Manner(Posture Ready, Func<Posture, Gesture> Blow)
{
    /// <summary>Below 1 for heavy figures.</summary>
    public float Tempo { get; init; } = 1;
    /// <summary>Metres a second at which its run looks best.</summary>
    public float Pace { get; init; } = 3.7f;
    /// <summary>Length of its steps, 1 being a hero's for its legs.</summary>
    public float Stride { get; init; } = 1;
    /// <summary>Degrees by which it rocks from foot to foot.</summary>
    public float Waddle { get; init; } = 2;
    /// <summary>An empty hand stays in line with its forearm.</summary>
    public Holding Holds { get; init; } = Holding.Right;
    /// <summary>Centimetres between its hips and the ground when it lies on its back.</summary>
    public float Girth { get; init; } = 19;
    /// <summary>What it does while it waits, from its ready posture and back to it; null: it only breathes.</summary>
    public Func<Posture, Timeline>? Habit { get; init; }
    /// <summary>Its last act.</summary>
    public Func<Posture, Timeline> Death { get; init; } = Antics.FallBack;
    /// <summary>Beats of its wings or tail in each breath.</summary>
    public int Flaps { get; init; } = 1;
}

enum Holding { Nothing, Right, Both }
