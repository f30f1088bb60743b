namespace BV.Gameplay;

// The start of a raid: the team is filled up with AI heroes, which travel as whole records, so that no client draws anything for them.
public sealed partial class GameplayServer
{
    /// <exception cref="GameDataException">The catalogue cannot make this raid.</exception>
    public void StartGame()
    {
        if (state != ServerState.Started) return;
        state = ServerState.GameStarting;
        DebugLog("[Server] Starting Game!");

        var recruiter = new Recruiter(api.gameParameters, api.objectMapper, variables.serverSeed);
        var gate = variables.Gate(api.objectMapper);
        CalculateStartGameVariables(gate, recruiter);

        var players = GetTeamMates();
        var aiLevel = Math.Max(0, gate.alliesAILevel + (gate.alliesAILevelAdaptsToPlayers ? GetPlayersAverageCareerRank() : 0));
        var team = new TeamMate[players.Length];
        for (var role = team.Length - 1; role >= 0; role--) team[role] = players[role] ?? recruiter.Recruit((CareerType)role, aiLevel);
        if (!isDebug) World.teamMates = team;

        var start = CreateGPMessage<StartGameMessage>();
        start.teamMates = team;
        start.startGameVariables = variables;
        // The world first, so that it has a hero to hand to the AI if sending loses a player.
        StartUpdateRoutine(StartRaid());
        SendToObservers(MyMsgType.StartGame, start);
    }

    /// <summary>By role; null where nobody holds it.</summary>
    public TeamMate?[] GetTeamMates()
    {
        var team = new TeamMate?[api.gameParameters.nbHeroes];
        foreach (var client in clients)
            if (client.isPlayer) team[client.characterID] = client.teamMate;
        return team;
    }

    public int GetPlayersAverageCareerRank()
    {
        var ranks = GetTeamMates().OfType<TeamMate>().Select(player => player.careerLevel).ToArray();
        return ranks.Length == 0 ? 0 : ranks.Sum() / ranks.Length;
    }

    void CalculateStartGameVariables(RaidGate gate, Recruiter recruiter)
    {
        variables.raidLevel = variables.raidDifficulty = gate.baseRaidLevel;
        variables.raidInstanceDataIndex = gate.GetRandomRaidInstanceIndex((min, end) => recruiter.Draw(min, end - 1));
        DebugLog($"StartGameVariables: {variables}");
    }
}
