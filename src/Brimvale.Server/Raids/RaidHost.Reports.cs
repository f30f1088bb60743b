namespace Brimvale.Server.Raids;

/// <summary>What a raid leaves one player with, by the game data that it began with. The plain report: keys spent, nothing won.</summary>
[GenerateSerializer, Immutable]
public sealed record RaidReport(bool KeysBack = false, Victory? Victory = null, EndlessScore? Endless = null)
{
    /// <summary>As if he had never set out.</summary>
    public static RaidReport Refund { get; } = new(KeysBack: true);
}

[GenerateSerializer, Immutable]
public sealed record Victory(int GlobalXP, int CareerXP, int ChestID);

[GenerateSerializer, Immutable]
public sealed record EndlessScore(int LadderID, int Waves, bool IsLegendary);

public sealed partial class RaidHost
{
    /// <returns>Null while it is open.</returns>
    RaidReport? ReportOn(Participant player)
    {
        if (!player.IsGone && player.Outcome is null) return null;
        if (player.IsBlameless) return RaidReport.Refund;
        if (player.HasBegun) return Earned(player);
        // Or it would cost nothing to hold up strangers, again and again.
        if (player.HasKeptOthersWaiting) return new();
        if (!isGroup || player.Place > 0) return RaidReport.Refund;
        // The leader has paid for all: his keys are spent as soon as anybody begins.
        return Array.Exists(players, other => other.HasBegun) ? new() : IsOver ? RaidReport.Refund : null;
    }

    RaidReport Earned(Participant player)
    {
        var gate = World.startGameVariables.Gate(api.objectMapper);
        if (World.RaidInstance is EndlessRaidInstance endless)
        {
            var waves = endless.GetCurrentScore();
            var together = isGroup && players.Count(other => other.HasBegun) > 1;
            var ladder = together ? gate.GetGroupRewardLadderID() : gate.GetSoloRewardLadderID();
            return new(Endless: new(ladder, waves, waves >= api.gameParameters.minScoreToBecomeLegend));
        }
        return player.Outcome is null || World.RaidFailed ? new()
            : new(Victory: new(gate.rewardedGlobalXP, gate.rewardedJobXP, gate.GetCareerRewardedChestID((CareerType)player.Hero.role)));
    }
}
