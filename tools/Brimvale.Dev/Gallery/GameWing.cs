using BV.UI;

namespace Brimvale.Dev.Gallery;

/// <summary>
/// The game itself. <c>raid</c> takes <c>--gate 1..27|daily</c>, <c>--career</c>, <c>--seed</c>, <c>--level</c>, <c>--manual</c> (the AI
/// leaves the hero alone), and <c>--phase</c> with <c>--wave N</c>; <c>--at</c> counts from the beginning of that phase.
/// </summary>
public sealed class GameWing : Wing
{
    const float LongestRaidSeconds = 900;
    const int WinningLevel = 30;
    const string UsualGate = "2", HardGate = "27", CrowdedGate = "16", BossGate = "7";

    enum Phase { Preparation, Travel, Fight, Leaving, Boss, Fall, Dead, Defeat, Podium, End }

    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("loading", _ => ShowLoading()),
        new("raid", arguments => ShowRaid(arguments, arguments.Choice<Phase>("phase") ?? Phase.Fight)) { Seconds = 4 },
        .. Enum.GetValues<Phase>().Select(phase =>
            new Exhibit($"raid-{phase}".ToLowerInvariant(), arguments => ShowRaid(arguments, phase)) { Seconds = MomentOf(phase) }),
        new("crowded-raid", arguments => ShowRaid(arguments, Phase.Fight, CrowdedGate, Crowded()))
            { Seconds = 4, Aim = new FrameAim(17, OwnMilliseconds: 2) },
    ];

    static float MomentOf(Phase phase) => phase switch { Phase.Fight or Phase.Boss => 4, Phase.Leaving => 1, _ => 1.5f };

    static void ShowLoading()
    {
        LoadingScreen.Build().ShowInstantly(true);
        LoadingScreen.SafeSetProgress(0.6f, nameof(GameWing));
    }

    static void ShowRaid(Arguments arguments, Phase phase, string? gate = null, GameTables? data = null)
    {
        Studio.ChooseProfile(arguments);
        LocalRaids.BuildGame(data ?? Packaged.Tables);
        var loses = phase is Phase.Dead or Phase.Defeat;
        var raid = RaidOf(arguments, gate ?? (loses ? HardGate : phase is Phase.Boss or Phase.Fall ? BossGate : UsualGate));
        if (phase == Phase.Fall) raid = raid with { TeamLevel = raid.TeamLevel ?? WinningLevel };
        // The knight falls while his friends still fight.
        if (loses)
            raid = raid with { TeamLevel = raid.TeamLevel ?? 0, Career = arguments.Choice<CareerType>("career") ?? CareerType.Knight };

        var times = 0;
        var events = SingletonBVAPI.Events;
        var world = SingletonBVAPI.API.gameScheduler;
        var watcher = new Node(nameof(GameWing));
        watcher.MakePersistent();
        void Count(Phase begun) => times += begun == phase ? 1 : 0;
        watcher.Listen(events.preparationPhaseStarted, () => Count(Phase.Preparation));
        watcher.Listen(events.travelInWorldPhaseStarted, () => Count(Phase.Travel));
        watcher.Listen(events.combatPhaseStarted, () => Count(Phase.Fight));
        watcher.Listen(events.combatPhaseStarted,
            fight => times += phase == Phase.Boss && fight.GetCombatArea().IsBossCombatArea() ? 1 : 0);
        watcher.Listen(events.moveOutOfCombatPhaseStarted, () => Count(Phase.Leaving));
        watcher.Listen(events.characterDied,
            fallen => times += phase == Phase.Dead && fallen.characterID == world.playerCharacterID ? 1 : 0);
        watcher.Listen(events.characterDied, fallen => times += phase == Phase.Fall && fallen.isBoss ? 1 : 0);
        watcher.Listen(events.podiumDisplayed, () => Count(Phase.Podium));

        LocalRaids.Launch(raid);
        SkipUntil(
            () => phase is Phase.Defeat or Phase.End
                ? Find.First<Screen_EndRaid>() is not null
                : times >= (arguments.Number("wave") ?? 1),
            $"the phase {phase}");
    }

    /// <summary>The game with every wave filled up to six monsters.</summary>
    static GameTables Crowded()
    {
        const int Monsters = 6, Spacing = 130;
        var data = Packaged.Read();
        foreach (var (id, wave) in data.Catalogue.All<AreaMonstersPattern>().ToList())
        {
            var few = wave.combatCharacters!;
            var crowd = Enumerable.Range(0, Monsters)
                .Select(i => few[i % few.Length] with { position = new((2 * i - Monsters + 1) * Spacing / 2, 0, 200 + i % 2 * Spacing) });
            data.Catalogue.Remove(id);
            data.Catalogue.Put(id, new AreaMonstersPattern { combatCharacters = [.. crowd] });
        }
        return data;
    }

    internal static LocalRaid RaidOf(Arguments arguments, string gate) =>
        new(arguments.Choice<CareerType>("career") ?? CareerType.Wizard, arguments.Gate(gate))
        {
            Seed = arguments.Number("seed") ?? 1, TeamLevel = arguments.Number("level"), PlayedByAI = !arguments.Has("manual"),
        };

    internal static void SkipUntil(Func<bool> reached, string what)
    {
        for (; !reached(); Stepping.Skip())
            if (Time.Now > LongestRaidSeconds) throw new UsageException($"This game never came to {what}.");
    }
}
