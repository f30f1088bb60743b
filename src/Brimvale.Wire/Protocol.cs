namespace Brimvale.Wire;

/// <summary>What the game and its server must agree on.</summary>
public static class Protocol
{
    /// <summary>
    /// Raise it when the code of fights or an existing member of a record changes: older games are then told to update. Otherwise their
    /// fights drift apart from the server's, and no player learns why. New members at a record's end need no raise, nor does game data
    /// unless it names an arena that older games lack: they would lose the raid there.
    /// </summary>
    public const int GameVersion = 59;
    public const string Account = "kyr-bv", Application = "dev";
    public const string ServicesScene = "services", MatchmakerScene = "matchmaker-fast";
    public const string GameDataBranch = "gamedata";

    /// <summary>
    /// Why the server ends a connection whose game has asked for something by prices or rules that no longer hold. It fetches the new
    /// ones when it starts anew.
    /// </summary>
    public const string NewGameData = "gamedata.changed";

    /// <summary>How long a group stays closed to whom its leader has sent away.</summary>
    public static readonly TimeSpan KickBan = TimeSpan.FromMinutes(10);

    /// <summary>Every record that travels, as a game writes it.</summary>
    public static CodecTable Codecs { get; } = AllRecords();

    public static CodecTable ServerCodecs { get; } = AllRecords().WritingDates();

    static CodecTable AllRecords() => new CodecTable().AddPlatformRecords().AddGameRecords();
}
