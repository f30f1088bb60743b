namespace Brimvale.Dev.Gallery;

/// <summary>Something to look at. <paramref name="Build"/> makes its nodes in a fresh run, and may read options of its own.</summary>
public sealed record Exhibit(string Name, Action<Arguments> Build)
{
    /// <summary>The moment that a picture shows unless another is asked for.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>The size of its picture unless another is asked for.</summary>
    public (int Width, int Height) Size { get; init; } = (720, 1280);

    /// <summary>With an aim, the frame bench measures it.</summary>
    public FrameAim? Aim { get; init; }

    public void Open(Arguments arguments)
    {
        FrameLoop.Reset();
        using var awaits = MainThreadAwaits.Enter();
        Build(arguments);
    }
}

/// <summary>What a frame may cost at 720 × 1280 in software rendering. A <paramref name="Still"/> exhibit may allocate nothing.</summary>
public sealed record FrameAim(double Milliseconds, double? OwnMilliseconds = null, bool Still = false, double? SlowestMilliseconds = null)
{
    public override string ToString() => $"{Milliseconds} ms" + (OwnMilliseconds is { } own ? $", {own} of our own" : "")
        + (SlowestMilliseconds is { } slowest ? $", slowest {slowest}" : "") + (Still ? ", next to no garbage" : "");
}

/// <summary>A group of exhibits. Every class of this tool that derives from it is part of the gallery.</summary>
public abstract class Wing
{
    public abstract IEnumerable<Exhibit> Exhibits { get; }

    public static IReadOnlyList<Exhibit> AllExhibits => field ??=
    [
        .. typeof(Wing).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Wing)) && !type.IsAbstract)
            .OrderBy(type => type.Name)
            .SelectMany(type => ((Wing)Activator.CreateInstance(type)!).Exhibits),
    ];

    /// <summary>By name, in which <c>*</c> stands for anything; several are joined by commas.</summary>
    public static List<Exhibit> Matching(string pattern)
    {
        if (pattern.Contains(',')) return [.. pattern.Split(',').SelectMany(Matching)];
        var found =
            AllExhibits.Where(exhibit => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(pattern, exhibit.Name)).ToList();
        return found.Count > 0
            ? found
            : throw new UsageException($"There is no exhibit \"{pattern}\"; \"./dev gallery --list\" names them all.");
    }
}
