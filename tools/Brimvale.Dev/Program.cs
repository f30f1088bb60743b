using Brimvale.Dev;
using Brimvale.Dev.Commands;

DevCommand[] commands =
[
    WorldCommand.Command,
    ContentCommand.Command,
    BalanceCommand.Command,
    RecordsCommand.Command,
    RaidCommand.Command,
    GalleryCommand.Command,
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
    foreach (var known in commands) Console.WriteLine($"  ./dev {known.Name} {known.Usage}".TrimEnd() + $"\n      {known.Summary}");
    return args.Length == 0 ? 0 : 2;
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
