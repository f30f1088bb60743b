namespace Brimvale.Content.Authoring;

/// <summary>Its text has the form of a compiler's error, so that builds and editors show it as one.</summary>
public sealed record Mistake(string File, string Entry, string Problem, string Mend)
{
    public override string ToString() => $"{File} : error BV0001: {Entry}: {Problem.TrimEnd()} Mend: {Mend}";
}

/// <summary>Where conversions and checks report to: a list while somebody collects, the error log otherwise.</summary>
public static class Mistakes
{
    [ThreadStatic] static List<Mistake>? collected;

    public static IReadOnlyList<Mistake> During(Action work)
    {
        List<Mistake> found = [];
        var outer = collected;
        collected = found;
        try
        {
            work();
        }
        finally
        {
            collected = outer;
        }
        return [.. found.Distinct()];
    }

    internal static void Report(Mistake mistake)
    {
        if (collected is null) CoreDebug.LogError(mistake.ToString());
        else collected.Add(mistake);
    }
}
