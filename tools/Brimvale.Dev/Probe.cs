using Brimvale.Dev.Benches;

namespace Brimvale.Dev;

/// <summary>A bench or a trial: it reports what it finds beside its aims.</summary>
/// <param name="Minutes">On a quiet machine with 8 cores, without options.</param>
public sealed record Probe(string Name, string Usage, int Minutes, string Summary, Func<Aims, Arguments, Task> Run)
{
    /// <summary>The command that runs the one that is named, or a <see cref="Series"/> of several, or of all.</summary>
    public static DevCommand Command(string name, string summary, params Probe[] probes)
    {
        return new(name, $"[{string.Join('|', probes.Select(probe => probe.Name))}] [OPTION...]", summary, arguments =>
        {
            Probe[] chosen = arguments.Words is [] ? probes : [.. arguments.Words.Select(Find)];
            return chosen is [var only] ? only.RunAlone(arguments) : Series.Run(name, chosen, arguments.Options);
        })
        {
            Details = string.Concat(probes.Select(probe => $"\n  {probe.Name} {probe.Usage}".TrimEnd()
                + $"\n      {probe.Summary} ({Series.About(probe.Minutes)})")),
        };

        Probe Find(string word) =>
            Array.Find(probes, probe => probe.Name == word) ?? throw new UsageException($"There is no {name} \"{word}\".");
    }

    int RunAlone(Arguments arguments)
    {
        var aims = new Aims(Console.Out);
        Series.Follow(this, aims);
        Run(aims, arguments).GetAwaiter().GetResult();
        return aims.ExitCode;
    }
}
