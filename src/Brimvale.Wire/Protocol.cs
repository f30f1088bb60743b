namespace Brimvale.Wire;

/// <summary>What the game and its server must agree on.</summary>
public static class Protocol
{
    public const int GameVersion = 58;
    public const string Account = "kyr-bv", Application = "dev";
    public const string ServicesScene = "services", MatchmakerScene = "matchmaker-fast";
    public const string GameDataBranch = "gamedata";

    /// <summary>Every record that travels.</summary>
    public static CodecTable Codecs { get; } = new CodecTable().AddPlatformRecords().AddGameRecords().WritingDates();
}
