namespace Brimvale.Dev.Benches;

/// <summary>Prints each result beside its aim, and remembers those that fall short.</summary>
public sealed class Aims(TextWriter output)
{
    public List<string> Missed { get; } = [];
    public int ExitCode => Missed.Count == 0 ? 0 : 1;

    public void Report(string result, string aim, bool met)
    {
        output.WriteLine($"{result,-85} aim: {aim,-18} {(met ? "met" : "MISSED")}");
        if (!met) Missed.Add($"{result} (aim: {aim})");
    }

    public void Note(string result) => output.WriteLine(result);

    public static int Run(Func<Aims, Task> trial)
    {
        var aims = new Aims(Console.Out);
        trial(aims).GetAwaiter().GetResult();
        return aims.ExitCode;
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
