namespace Veltrane.Plugins.Matchmaking;

/// <summary>The raw first byte of a match update. A <see cref="MatchmakingResponse"/> follows Success and Canceled.</summary>
public enum MatchState : byte { SearchStart, CandidateFound, WaitingPlayersReady, Success, Failed, Canceled, Unknown = 255 }

public sealed class MatchmakingResponse : IRecord<MatchmakingResponse>
{
    /// <summary>The scene of the game session that the matched players join.</summary>
    public string? GameId;
    public List<Player>? Team1;
    public List<Player>? Team2;
    /// <summary>The reasons of a cancellation.</summary>
    public List<string>? OptionalParameters;

    public static RecordLayout<MatchmakingResponse> Layout => new()
    {
        r => ref r.GameId,
        r => ref r.Team1,
        r => ref r.Team2,
        r => ref r.OptionalParameters,
    };
}

public sealed class Player : IRecord<Player>
{
    public string? PlayerId;
    public string? Pseudo;

    public static RecordLayout<Player> Layout => new() { r => ref r.PlayerId, r => ref r.Pseudo };
}

public enum Readiness { Unknown, Ready, NotReady }

public sealed class ReadyVerificationRequestDto : IRecord<ReadyVerificationRequestDto>
{
    /// <summary>The number of a <see cref="Readiness"/> by user.</summary>
    public Dictionary<string, int>? Members;
    public string? MatchId;
    public int Timeout;

    public static RecordLayout<ReadyVerificationRequestDto> Layout => new()
    {
        r => ref r.Members,
        r => ref r.MatchId,
        r => ref r.Timeout,
    };
}
