using System.Text.Json;
using System.Text.Json.Nodes;

namespace KYR.Online;

public sealed class LeaderboardPlugin() : ServicePlugin<LeaderboardService>("veltrane.leaderboard", scene => new(scene))
{
    public const string SCENE_NAME = "leaderboards";
}

public sealed class LeaderboardService(Scene scene)
{
    public static string GetGeneralLeaderboardName() => "general";
    public static string GetLeadboardsNameOfEvent(string eventId) => $"event{eventId}";

    public Task<LeaderboardResultDto?> Query(LeaderboardQuery query) =>
        scene.Call("leaderboard.query").With(query).Answer<LeaderboardResultDto?>();

    /// <param name="cursor">A page's <see cref="LeaderboardResultDto.Next"/> or <see cref="LeaderboardResultDto.Previous"/>.</param>
    public Task<LeaderboardResultDto?> Query(string? cursor) =>
        scene.Call("leaderboard.cursor").With(cursor).Answer<LeaderboardResultDto?>();

    public Task<LeaderboardResultDto?> GetRank(string? leaderboardName, string? playerId) =>
        scene.Call("leaderboard.getranking").With(leaderboardName).With(playerId).Answer<LeaderboardResultDto?>();
}

/// <summary>A <see cref="ScoreDto"/> whose document can be read.</summary>
public sealed class ScoreRecord
{
    public string? Id;
    public int Score;
    public DateTime CreatedOn;
    public JsonObject? Document;
}

public sealed class LeaderboardRanking
{
    public int Ranking;
    public ScoreRecord? Document;
}

public static class ScoreRecordExtensions
{
    static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    public static ScoreRecord ToRecord(this ScoreDto scoreDto) => new()
    {
        Id = scoreDto.Id, Score = scoreDto.Score, CreatedOn = scoreDto.CreatedOn,
        Document = scoreDto.Document is { } text ? JsonNode.Parse(text)?.AsObject() : null,
    };

    public static ScoreDto ToDto(this ScoreRecord scoreRecord) => new()
    {
        Id = scoreRecord.Id, Score = scoreRecord.Score, CreatedOn = scoreRecord.CreatedOn,
        Document = scoreRecord.Document?.ToJsonString(Indented),
    };
}
