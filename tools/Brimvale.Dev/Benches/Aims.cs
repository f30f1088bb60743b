namespace Brimvale.Dev.Benches;

public sealed record Finding(string Result, string Aim, bool Met);

/// <summary>Prints each result beside its aim, and remembers them.</summary>
public sealed class Aims(TextWriter output)
{
    public event Action<Finding>? Reported;

    public List<Finding> Missed { get; } = [];
    public int ExitCode => Missed.Count == 0 ? 0 : 1;

    public void Report(string result, string aim, bool met)
    {
        Note($"{result,-85} aim: {aim,-18} {(met ? "met" : "MISSED")}");
        Remember(new(result, aim, met));
    }

    /// <param name="row">Of a table that has the result in its columns.</param>
    /// <param name="result">The same for those who don't see the table.</param>
    public void ReportRow(string row, string result, string aim, bool met)
    {
        Note(met ? row : $"{row}  MISSED");
        Remember(new(result, aim, met));
    }

    public void Note(string result) => output.WriteLine(result);

    void Remember(Finding finding)
    {
        if (!finding.Met) Missed.Add(finding);
        Reported?.Invoke(finding);
    }
}

public static class Measurements
{
    /// <summary>The value below which so many percent lie.</summary>
    public static double Percentile(this IEnumerable<double> values, int percent)
    {
        double[] sorted = [.. values.Order()];
        return sorted[(int)((sorted.Length - 1L) * percent / 100)];
    }
}
