using Brimvale.Server.Raids;
using KYR.Core;
using Veltrane;
using Fighter = BV.Gameplay.Character;

namespace Brimvale.Server.Players;

/// <summary>What a gate asks of a player.</summary>
[GenerateSerializer, Immutable]
public sealed record Toll(int Level, int Rank, int Keys)
{
    public static Toll None { get; } = new(0, 0, 0);

    public static Toll Of(RaidGate gate) => new(gate.requiredGlobalLevel, gate.requiredJobRank, gate.requiredKeys);
}

/// <param name="Taken">The careers of those who were enlisted before him.</param>
[GenerateSerializer, Immutable]
public sealed record Enlistment(string RaidId, GateChoice Gate, Toll Toll, CareerType[] Taken);

/// <summary>Stored with the payment for a raid, and removed with its result: that makes both happen exactly once.</summary>
/// <param name="KeysBefore">What he held before he paid.</param>
public sealed record RaidTicket(string RaidId, string ProfileId, GateChoice Gate, CareerType Career, int Keys, int KeysBefore = 0);

public sealed partial class PlayerRules
{
    /// <returns>His hero as it is stored.</returns>
    public TeamMate Enlist(Enlistment call)
    {
        var career = Hero.CurrentActiveCareerType;
        var toll = call.Toll;
        if (state.Ticket is not null) throw new ClientException("Your last raid is not settled yet. Please try again in a moment.");
        if (call.Taken.Contains(career)) throw new ClientException($"This raid has its {career} already.");
        if (Hero.GlobalLevel < toll.Level) throw new ClientException("Your level is too low for this gate.");
        if (Hero.GetCareerRank(career) < toll.Rank) throw new ClientException("Your rank is too low for this gate.");
        var held = 0;
        if (toll.Keys > 0)
        {
            if (Generator(TokenGeneratorType.BossRaidKey) is not { } keys || keys.Accumulator < toll.Keys)
                throw new ClientException("You have not enough keys.");
            held = keys.Accumulator;
            keys.Accumulator -= toll.Keys;
        }
        state.Ticket = new(call.RaidId, Profile.Id, call.Gate, career, toll.Keys, held);
        return TeamMateAs(career);
    }

    /// <summary>Nothing in here may refuse: the ticket would stay for ever.</summary>
    /// <returns>Whether he held that raid's ticket.</returns>
    public bool Settle(string raidId, RaidReport report)
    {
        if (state.Ticket is not { } ticket || ticket.RaidId != raidId) return false;
        state.Ticket = null;
        // The hero who set out may have been deleted meanwhile.
        if (state.Profile?.Id != ticket.ProfileId) return true;

        if (report.KeysBack) GiveBack(ticket);
        if (report.Victory is { } victory) Reward(ticket, victory);
        if (report.Endless is { } score)
        {
            if (data.Catalogue.SafeGet(score.LadderID) is RewardLadder) ReachDailyRaidScore(score.LadderID, score.Waves);
            if (score.IsLegendary) GetUserData().KeyValues[Fighter.ExtraDataLegendKey] = "1";
        }
        return true;
    }

    /// <summary>As if he had never paid: what has been produced since could not have exceeded the capacity.</summary>
    void GiveBack(RaidTicket ticket)
    {
        if (ticket.Keys == 0 || Generator(TokenGeneratorType.BossRaidKey) is not { } keys) return;
        var capacity = data.Metagame.FindByType(TokenGeneratorType.BossRaidKey)!.CapacitySettings.Capacity;
        keys.Accumulator = Math.Max(Math.Min(Sum(keys.Accumulator, ticket.Keys), capacity), Math.Max(keys.Accumulator, ticket.KeysBefore));
    }

    void Reward(RaidTicket ticket, Victory victory)
    {
        var career = ticket.Career;
        var (region, counter, gate) = ticket.Gate;
        if (data.Catalogue.SafeGet(victory.ChestID) is ChestData && !Bag.IsFullOfChests)
            GiveChest(victory.ChestID, Hero.GetCareerRank(career), region, counter, gate);
        Hero.GainGlobalXP(victory.GlobalXP, data.Levels);
        Hero.GainCareerXP(career, victory.CareerXP, data);
    }

    TeamMate TeamMateAs(CareerType career)
    {
        Dictionary<string, string> marks = new() { [Fighter.ExtraDataDrovikIDKey] = userId };
        foreach (var mark in Marks)
            if (state.UserData?.SafeGetInt(mark) == 1) marks[mark] = "1";
        var mate = Wardrobe.TeamMateOf(Hero, career, state.Body);
        mate.extraData = GameJson.Write(marks);
        return mate;
    }
}
