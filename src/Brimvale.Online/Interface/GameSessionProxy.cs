namespace KYR.Online;

/// <summary>Carries the last match's team from one scene to the next.</summary>
public sealed class GameSessionProxy : AutoSingleton<GameSessionProxy>
{
    public List<TeamMate> teamMateList { get; } = [];
}
