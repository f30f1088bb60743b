namespace Brimvale.Dev;

/// <summary>One of the words that follow <c>./dev</c>. <paramref name="Run"/> returns the exit code.</summary>
public sealed record DevCommand(string Name, string Usage, string Summary, Func<Arguments, int> Run);

/// <summary>The command line does not fit the command; the message is shown above its usage.</summary>
public sealed class UsageException(string message) : Exception(message);
