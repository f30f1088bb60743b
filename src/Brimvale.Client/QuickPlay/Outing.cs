using Brimvale.Content;

namespace Brimvale.Client.QuickPlay;

/// <summary>A raid of the world map, with the region that it lies in.</summary>
public sealed record Destination(RaidRegion Region, RaidCounter Counter)
{
    /// <summary>In the map's order, the endless raid last.</summary>
    public static List<Destination> All(ObjectMapper catalogue) =>
    [
        .. from authored in Authored.Game.Regions.Append(Authored.Game.DailyRegion)
           let region = catalogue.Require<RaidRegion>(authored.raidRegionID)
           from entry in region.raidCountersDatas ?? []
           select new Destination(region, catalogue.Require<RaidCounter>(entry.raidCounterID)),
    ];

    /// <summary>The scene of the arena in which the raid ends.</summary>
    public string LastArena(ObjectMapper catalogue)
    {
        var arena = Counter.raidGates[0].GetRaidInstanceGateDataFromIndex(0).Data(catalogue).RaidArenaDataIDs.Last();
        return catalogue.Require<RaidArenaData>(arena).associatedScenes![0];
    }
}

/// <summary>What the player chose on the start screen.</summary>
public sealed record Outing(CareerType Career, Destination Destination, int GateIndex)
{
    static readonly SavedInt LastCareer = new("QuickPlay-Career"), LastCounter = new("QuickPlay-Counter"),
        LastGate = new("QuickPlay-Gate");

    /// <summary>0: any.</summary>
    public int Seed { get; init; }

    /// <summary>The player only watches.</summary>
    public bool PlayedByAI { get; init; }

    /// <summary>Of all three heroes; null: what the gate expects.</summary>
    public int? TeamLevel { get; init; }

    public RaidGate Gate => Destination.Counter.raidGates[GateIndex];
    public MatchMakingParamsDTO Raid => new(Destination.Region.raidRegionID, Destination.Counter.raidCounterID, GateIndex);

    /// <summary>The choice of last time, as far as it still exists.</summary>
    public static Outing Remembered(List<Destination> destinations)
    {
        var destination = destinations.Find(known => known.Counter.raidCounterID == LastCounter) ?? destinations[0];
        var career = (CareerType)Math.Clamp(LastCareer, (int)CareerType.Knight, (int)CareerType.Cook);
        return new(career, destination, Math.Clamp(LastGate, 0, destination.Counter.GetNbRaidGates() - 1));
    }

    /// <summary>The raid that is being played, wherever it was chosen.</summary>
    public static Outing Of(BVAPI api)
    {
        var (raid, catalogue) = (api.gameScheduler.startGameVariables, api.objectMapper);
        var place = new Destination(catalogue.Require<RaidRegion>(raid.raidRegionID), catalogue.Require<RaidCounter>(raid.raidCounterID));
        return new((CareerType)api.gameScheduler.playerCharacterID, place, raid.raidGateIndex);
    }

    /// <summary>A full disk is no reason not to play.</summary>
    public void Remember()
    {
        try
        {
            (LastCareer.Value, LastCounter.Value, LastGate.Value) = ((int)Career, Destination.Counter.raidCounterID, GateIndex);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The choice of raid cannot be saved: {refusal.Message}");
        }
    }

    /// <summary>Those of the gate's first variant; the server may draw another.</summary>
    public IEnumerable<string> ArenaScenes(ObjectMapper catalogue) => Gate.GetRaidInstanceGateDataFromIndex(0)
        .Data(catalogue).RaidArenaDataIDs
        .SelectMany(arena => catalogue.Require<RaidArenaData>(arena).associatedScenes ?? []);

    /// <summary>The next gate, or the first of the next raid; null after the last.</summary>
    public Outing? Next(List<Destination> destinations)
    {
        if (Destination.Counter.IsRaidGateIndexValid(GateIndex + 1)) return this with { GateIndex = GateIndex + 1 };
        return destinations.ElementAtOrDefault(destinations.IndexOf(Destination) + 1) is { } next
            ? this with { Destination = next, GateIndex = 0 } : null;
    }

    /// <summary>Empty where the server is to find them.</summary>
    public IEnumerable<TeamMate> TeamMates(BVAPI api)
    {
        var recruiter = new Recruiter(api.gameParameters, api.objectMapper, Seed);
        var others = Enumerable.Range(0, api.gameParameters.nbHeroes).Select(role => (CareerType)role).Where(career => career != Career);
        return TeamLevel is { } level ? others.Select(career => recruiter.Recruit(career, level)) : [];
    }

    /// <summary>A hero as strong as the gate expects, in the career's first clothes.</summary>
    public TeamMate Hero(BVAPI api)
    {
        var level = TeamLevel ?? Math.Max(Gate.baseRaidLevel, Gate.requiredGlobalLevel);
        var hero = new Recruiter(api.gameParameters, api.objectMapper, Seed).Recruit(Career, level);
        var outfit = Authored.Game.Tutorial.Outfits[(int)Career];
        hero.pseudo = "You";
        hero.extraData = PlayedByAI ? Recruiter.PlayedByAI : null;
        hero.characterBodyCusto = Authored.Game.Tutorial.Bodies[(int)Career];
        hero.equipmentAppearanceSetData = new(
            outfit.HelmetEquipment.Identifier, outfit.ChestEquipment.Identifier, outfit.GlovesEquipment.Identifier,
            outfit.GreavesEquipment.Identifier, outfit.WeaponEquipment.Identifier, outfit.AccessoryEquipment.Identifier);
        return hero;
    }
}
