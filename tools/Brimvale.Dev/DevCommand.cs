namespace Brimvale.Dev;

/// <summary>One of the words that follow <c>./dev</c>. <paramref name="Run"/> returns the exit code.</summary>
public sealed record DevCommand(string Name, string Usage, string Summary, Func<Arguments, int> Run)
{
    /// <summary>What <c>--help</c> says beyond the list of all commands.</summary>
    public string Details { get; init; } = "";

    public string Help => $"  ./dev {Name} {Usage}".TrimEnd() + $"\n      {Summary}";
}

/// <summary>The command line does not fit the command; the message is shown above its usage.</summary>
public sealed class UsageException(string message) : Exception(message);
