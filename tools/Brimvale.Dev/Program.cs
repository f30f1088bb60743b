/*
 * Finds the command named by the first argument, hands it the rest and returns its result as the
 * exit code. Help is answered before anything runs; a usage error ends in 2 and broken game data
 * in 1.
 */
using Brimvale.Dev;
using Brimvale.Dev.Commands;

DevCommand[] commands =
[
    ContentCommand.Command,
    BalanceCommand.Command,
    RecordsCommand.Command,
    RaidCommand.Command,
    GalleryCommand.Command,
    JourneyCommand.Command,
    ShotCommand.Command,
    SightCommand.Command,
    SoundCommand.Command,
    TrialCommand.Command,
    BenchCommand.Command,
    PackageCommand.Command,
];

if (args.Length == 0 || Array.Find(commands, c => c.Name == args[0]) is not { } command)
{
    Console.WriteLine("The developers' commands:\n");
    foreach (var known in commands) Console.WriteLine(known.Help);
    // Asking for the list is no error, but an unknown word such as "frob" gets the same list and
    // 2.
    return args is [] or ["--help"] ? 0 : 2;
}
if (args.Contains("--help"))
{
    Console.WriteLine(command.Help + command.Details);
    return 0;
}

try
{
    return command.Run(new Arguments(args[1..]));
}
catch (UsageException wrong)
{
    Console.Error.WriteLine($"{wrong.Message}\nusage: ./dev {command.Name} {command.Usage}");
    return 2;
}
catch (GameDataException broken)
{
    Console.Error.WriteLine(broken.Message);
    return 1;
}
