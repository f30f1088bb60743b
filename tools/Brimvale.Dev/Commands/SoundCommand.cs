using Brimvale.Dev.Listening;

namespace Brimvale.Dev.Commands;

public static class SoundCommand
{
    public static DevCommand Command { get; } = new(
        "sound",
        "music FOLDER [NAME...] | sounds FOLDER | raid FOLDER [--gate N|daily] [--career C] [--level N] [--seed N] | check [NAME...] "
        + "| parts NAME | evening FOLDER [OPTION...]",
        "Renders music, sounds or a whole raid to WAV files and measures them; looks for wrong notes; shows a score's parts; "
        + "records what a player hears in ./dev journey, whose options it takes.",
        Run);

    static int Run(Arguments arguments)
    {
        switch (arguments.Words.ToArray())
        {
            case ["music", var folder, .. var names]: Reports.Music(folder, names); break;
            case ["sounds", var folder]: Reports.Sounds(folder); break;
            case ["raid", var folder]: RaidSoundtrack.Make(folder, arguments); break;
            case ["check", .. var names]: Reports.Check(names); break;
            case ["parts", var name]: Reports.Parts(name); break;
            default: throw new UsageException("Say what to listen to.");
        }
        return 0;
    }
}
