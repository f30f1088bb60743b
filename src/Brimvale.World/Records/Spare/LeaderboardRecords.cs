namespace Veltrane;

public enum LeaderboardOrdering { Ascending, Descending }

public enum ScoreFilterType { GreaterThanOrEqual, GreaterThan, LesserThanOrEqual, LesserThan }

public sealed class LeaderboardQuery : IRecord<LeaderboardQuery>
{
    public string? StartId;
    public List<ScoreFilter> ScoreFilters = [];
    public List<FieldFilter> FieldFilters = [];
    public int Count;
    public int Skip;
    public string? Name;
    public List<string> FriendsIds = [];
    public LeaderboardOrdering Order = LeaderboardOrdering.Descending;

    public static RecordLayout<LeaderboardQuery> Layout => new()
    {
        r => ref r.StartId,
        r => ref r.ScoreFilters,
        r => ref r.FieldFilters,
        r => ref r.Count,
        r => ref r.Skip,
        r => ref r.Name,
        r => ref r.FriendsIds,
        r => ref r.Order,
    };
}

public sealed class ScoreFilter : IRecord<ScoreFilter>
{
    public ScoreFilterType Type;
    public long Value;

    public static RecordLayout<ScoreFilter> Layout => new() { r => ref r.Type, r => ref r.Value };
}

/// <summary>Keeps the entries whose document has this value in this field.</summary>
public sealed class FieldFilter : IRecord<FieldFilter>
{
    public string? Field;
    public string? Value;

    public static RecordLayout<FieldFilter> Layout => new() { r => ref r.Field, r => ref r.Value };
}

/// <summary>One page of a leaderboard, with the cursors of its neighbours.</summary>
public sealed class LeaderboardResultDto : IRecord<LeaderboardResultDto>
{
    public string LeaderboardName = "";
    public List<LeaderboardRankingDto> Results = [];
    public string? Next;
    public string? Previous;

    public static RecordLayout<LeaderboardResultDto> Layout => new()
    {
        r => ref r.LeaderboardName,
        r => ref r.Results,
        r => ref r.Next,
        r => ref r.Previous,
    };
}

public sealed class LeaderboardRankingDto : IRecord<LeaderboardRankingDto>
{
    public int Ranking;
    public ScoreDto? Document;

    public static RecordLayout<LeaderboardRankingDto> Layout => new() { r => ref r.Ranking, r => ref r.Document };
}

public sealed class ScoreDto : IRecord<ScoreDto>
{
    public string? Id;
    public int Score;
    public DateTime CreatedOn;
    /// <summary>The text of a JSON object.</summary>
    public string? Document;

    public static RecordLayout<ScoreDto> Layout => new()
    {
        r => ref r.Id,
        r => ref r.Score,
        r => ref r.CreatedOn,
        r => ref r.Document,
    };
}
