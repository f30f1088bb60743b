using static Brimvale.Content.Game.Monsters;

namespace Brimvale.Content.Game;

/// <summary>The daily endless raid: round the three regions until the heroes fall. Its gates take turns, one a day.</summary>
public static class Picnic
{
    public const int OpensAtLevel = 3;
    /// <summary>The number of waves that makes a player a legend.</summary>
    public const int LegendaryScore = 22;

    const int LastWave = 30;

    public static readonly RaidRegionScriptable Region = new("picnic")
    {
        raidRegionID = 14,
        regionName = "The Bottomless Picnic",
        regionDescription = "Spread a cloth anywhere in Brimvale and they will come. All of them. They do not stop coming.",
        regionIcon = "region-picnic",
        regionBackgroundImage = "map-picnic",
        raidCountersSettings =
        [
            new(new("bottomless-picnic")
            {
                raidMapID = 30,
                counterName = "The Bottomless Picnic",
                counterIcon = "raid-bottomless-picnic",
                cyclingRaidCounter = true,
                equipmentLevelDropChances = Chests.LevelChances,
                raidGates =
                [
                    Menu("Finger Food", "Today: lots of little things, all at once.", "Bring spells that hit a circle.",
                        [[Goblin, Goblin, Goblin], [BigGoblin, Goblin, Goblin]],
                        [[Penguin, Penguin, Penguin], [Penguin, Penguin, Penguin, Owl]],
                        [[Imp, Imp, Imp, Imp], [JungleKing, Imp]]),
                    Menu("Hearty Fare", "Today: large portions that take some getting through.", "Chew slowly: your mana has to last.",
                        [[FatGoblin, Goblin], [FatGoblin, FatGoblin, Druid]],
                        [[Walrus, Penguin, Snowman], [BigWalrus, Owl]],
                        [[Golem, Imp, Imp], [YetiQueen, Mole]]),
                    Menu("Something Spicy", "Today: everything is thrown at you, and most of it is hot.", "Bring every stun that you own.",
                        [[Goblin, Shaman, Shaman], [BigShaman, Goblin, Druid]],
                        [[Penguin, Snowman, Snowman], [Walrus, Snowman, Owl]],
                        [[Imp, Salamander, Salamander], [OvenLord, Salamander]]),
                ],
            }),
        ],
    };

    static RaidGateScriptable Menu(string name, string description, string hint, Foe[][] jungle, Foe[][] frost, Foe[][] ember) => new()
    {
        gateName = name,
        gateShortName = "Daily",
        raidGateIcon = "gate-endless",
        gateDescription = description,
        gateInfos = RegionTable.Hint($"{hint} Each of the first twenty waves earns a treat."),
        requiredGlobalLevel = OpensAtLevel,
        requiredKeys = 1,
        baseRaidLevel = 0,
        alliesAILevel = 0,
        alliesAILevelAdaptsToPlayers = true,
        soloRewardLadder = Rewards.SoloLadder,
        groupRewardLadder = Rewards.GroupLadder,
        overrideRaidInstances = true,
        raidInstanceScriptables =
        [
            new EndlessRaidInstanceScriptable(name)
            {
                teleportCharactersPhaseScriptable = GroundPlan.BetweenWaves,
                // Two levels a wave, so that even the strongest are done in about a quarter of an hour.
                waveDifficultyMultiplier = new(3, 1),
                maximumWaves = LastWave,
                raidParts =
                [
                    new(Arenas.JungleClearing, Waves.Of($"{name} jungle", jungle)),
                    new(Arenas.FrostPass, Waves.Of($"{name} frost", frost)),
                    new(Arenas.EmberMine, Waves.Of($"{name} ember", ember)),
                ],
            },
        ],
    };
}
