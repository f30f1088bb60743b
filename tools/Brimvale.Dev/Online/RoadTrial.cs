using System.Diagnostics;
using Brimvale.Client.Startup;
using Brimvale.Dev.Benches;
using KYR;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>
/// Whole games without a window go from the menu through a raid and back: one alone, then three, as strangers or as a group.
/// The host runs by their stepped frames.
/// </summary>
public sealed class RoadTrial(bool recordsAsMaps, bool asGroup)
{
    const int Level = 20, MostMillisecondsToStart = 300;

    /// <summary>False for a busy machine: the time to the start is only told.</summary>
    public bool IsTimed { get; init; } = true;

    public Task Run(Aims aims)
    {
        var layout = recordsAsMaps ? "maps" : "arrays";
        using var game = new RunningGame(() =>
        {
            LocalServer.Adjust = settings => settings with { MatchWait = 45, RecordsAsMaps = recordsAsMaps };
            Install.OpenMenuAs(Hero("Maerwen", CareerType.Knight));
        });
        List<OtherClient> others = [];
        Traveller.Begin(game);

        Travel("alone", paying: 1, () => Traveller.Search(game));
        var toStart = Traveller.Instance!.MillisecondsToStart;
        aims.Report($"{layout}, alone: from the search to the start in {toStart:F0} ms", $"under {MostMillisecondsToStart} ms",
            !IsTimed || toStart < MostMillisecondsToStart);

        others.AddRange(game.Join(Hero("Fennick", CareerType.Wizard)), game.Join(Hero("Pip", CareerType.Cook)));
        others.ForEach(other => other.Do(Traveller.Begin));
        if (asGroup) Travel("a group", paying: 1, () => StartGroup(game, others));
        else Travel("three strangers", paying: 3, () =>
        {
            Traveller.Search(game);
            others.ForEach(other => other.Do(Traveller.Search));
        });
        aims.Report($"{layout}: {game.Errors.Count} errors were logged {game.Errors.FirstOrDefault()}", "none", game.Errors is []);
        return Task.CompletedTask;

        void Travel(string who, int paying, Action setOut)
        {
            var before = Ask(Traveller.Profile);
            setOut();
            game.Until(() => Ask(static _ => Traveller.SeesResult).TrueForAll(sees => sees), atMostSeconds: 600);
            var worlds = Ask(Traveller.World);
            var promised = Ask(Traveller.Promise);
            game.Tap("Next");
            others.ForEach(other => other.Do("Next", static (other, caption) => other.Tap(caption)));
            game.Until(() => Ask(static _ => RunningGame.IsInMenu).TrueForAll(back => back));

            var world = worlds[0];
            aims.Report($"{layout}, {who}: {world.Players} player(s), {world.Result} after {world.Ticks} ticks and {world.Hashes} hashes",
                "all hashes equal", worlds.Distinct().Count() == 1 && world is { Agreed: true, Hashes: > 0 }
                    && world.Players == worlds.Count);
            var keys = Packaged.Of(Packaged.KeyGate).requiredKeys;
            var expected = before.Zip(promised).Select((one, place) =>
                (one.First.Xp + one.Second.Xp, one.First.CareerXp + one.Second.CareerXp,
                    Math.Min(one.First.Chests + 1, Inventory.chestSlots), one.First.Keys - (place < paying ? keys : 0)));
            aims.Report($"{layout}, {who}: the reloaded profiles hold the victory, and {paying} paid", "as the gate says",
                world.Result == nameof(RaidResult.Victory) && expected.SequenceEqual(Ask(Traveller.Profile)));
        }

        List<T> Ask<T>(Func<RunningGame, T> question) => [question(game), .. others.Select(other => other.Ask(question))];
    }

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    static void StartGroup(RunningGame game, List<OtherClient> others)
    {
        var leader = Online.GetUserId()!;
        var group = Stepping.Await(Online.RaidGroups.CreateRaidGroup).RaidGroupId;
        foreach (var other in others)
        {
            var id = other.Ask(static _ => Online.GetUserId()!);
            Stepping.Await(() => Online.Friends.InviteFriend(id));
            other.Ask(leader, static (_, id) => Stepping.Await(() => Online.Friends.AnswerFriendInvitation(id, accept: true)));
            game.Until(() => other.Ask(group, static (_, id) => Online.RaidGroups.RaidGroupExists(id)));
            other.Do(group, static (_, id) => Stepping.Await(() => Online.RaidGroups.JoinRaidGroup(id)));
        }
        Stepping.Await(() => Online.RaidGroups.SetRaidInfo(Packaged.KeyGate.AsRequest));
        Stepping.Await(Online.RaidGroups.StartRaidGroup);
    }

    static NamedPlayer Hero(string name, CareerType career) => new(name, career, bot => bot.Grow(Level, NamedPlayer.DeveloperKey));

    /// <summary>In each game: it lets the AI make the player's wishes, and takes notes.</summary>
    sealed class Traveller : Singleton<Traveller>
    {
        long searched;
        int hashes;

        public static bool SeesResult => Find.First<BV.UI.Screen_EndRaid>() is not null;

        public double MillisecondsToStart { get; private set; }

        static CoreEventHolder Events => SingletonBVAPI.Events;

        public static void Begin(RunningGame _) => new Node(nameof(Traveller)).Attach<Traveller>().Node.MakePersistent();

        public static void Search(RunningGame _) => Events.matchMakingRequested.Invoke(Packaged.KeyGate.AsRequest);

        public static (long Xp, long CareerXp, int Chests, int Keys) Profile(RunningGame _) => (
            RunningGame.Hero!.GlobalXP, RunningGame.Hero.GetCurrentCareerXP(), RunningGame.Hero.Inventory.GetNbChests(),
            Online.Generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey).Item1);

        /// <summary>By the game's own data, as its screens would show it.</summary>
        public static (int Xp, int CareerXp) Promise(RunningGame _)
        {
            var gate = RunningGame.World.startGameVariables.Gate(SingletonBVAPI.API.objectMapper);
            return (gate.rewardedGlobalXP, gate.rewardedJobXP);
        }

        public static (string Result, int Ticks, int Players, int Hashes, bool Agreed, string LastHash) World(RunningGame _)
        {
            var world = RunningGame.World;
            return ($"{RaidOutcome.Of(world).Result}", world.CurrentTick, world.Heroes.Count(hero => !hero.IsHeroAI()), Instance!.hashes,
                world.FirstDesynchronisedTick is null, world.HashCurrentState());
        }

        protected override void OnEnable()
        {
            this.Listen(Events.matchMakingStarted, () =>
            {
                searched = Stopwatch.GetTimestamp();
                hashes = 0;
            });
            this.Listen(Events.startGame, () => MillisecondsToStart = Stopwatch.GetElapsedTime(searched).TotalMilliseconds);
            this.Listen(Events.onServerTickReceived, tick => hashes += tick.serverHash is null ? 0 : 1);
            this.Listen(Events.gameInitialized, () => SingletonBVAPI.API.CreateObject<CharacterAI>()
                .Initialize(RunningGame.World.Heroes[RunningGame.World.playerCharacterID]));
            this.Listen(Events.characterAIWantsToChangeTarget, Events.playerWantsToChangeTarget.Invoke);
            this.Listen(Events.characterAIWantsToCastSpell, Events.playerWantsToCastSpell.Invoke);
            this.Listen(Events.characterAIWantsToInteractWithQTE, Events.playerWantsToInteractWithQTE.Invoke);
            this.Listen(Events.characterAIWantsToBeReadyInPreparation, Events.playerWantsToBeReadyInPreparation.Invoke);
        }
    }
}
