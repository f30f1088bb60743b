/*
 * Runs operations as jobs and checks how they end, both against a server and offline. Do and Ask
 * build a context, hand it to the routine, push the pair on JobScheduler and return the context
 * through Finish, so a test reads IsSuccessful, IsFailed or Result from the very object the
 * routine worked on. Four of the tests begin with Launch, given the shared server or null for
 * offline play, and use the hero, the controller or the run only after it. The last test works on
 * a view and a store alone and launches nothing.
 */
using System.Collections;
using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using static BVModels.CareerType;
using static KYR.Online.OnlineJobFactory;

namespace Brimvale.Online.Tests;

/// <summary>Operations that no screen calls.</summary>
public sealed class SpareOperationTests(SharedServer server) : ProfileTest, IClassFixture<SharedServer>
{
    /// <summary>
    /// Passed to the cheat jobs that must succeed; the refused AddGlobalLevel differs from the
    /// accepted one only in giving another string here.
    /// </summary>
    static string? Key => NamedPlayer.DeveloperKey;

    [Fact]
    public void The_factorys_jobs_reach_the_server_and_fail_when_it_refuses()
    {
        Launch(server, NamedPlayer.Rich);
        // Level, deck and rank are read before any job runs, because the last assertion compares
        // the hero with these earlier values.
        var level = Hero.GlobalLevel;
        var deck = Hero.GetCareer(Knight)!.SpellsDeck;
        var gate = Packaged.Gates[0];
        var rank = Hero.SafeSpellCurrentRank(deck[0]);
        var looks = new CharacterBodyCusto { EyesColor = 3 };

        // The type argument is written out because the list mixes contexts with different result
        // types. The elements are evaluated in order, so each job is pushed before the next one is
        // made.
        Assert.All<JobContext>(
        [
            Do(job => AddGlobalLevel(1, job, Key)), Do(job => Cheat_SetCareerLevel(Wizard, 3, job, Key)),
            Do(job => AddGlobalXP(1, job, Key)), Do(job => AddCareerXP(Cook, 1, job, Key)), Do(job => ResetGenerators(job, Key)),
            Do(job => UpgradeSpellRank(job, deck[0])), Do(job => SaveCharacterCusto(job, looks)),
            Ask<GeneratorStateStoreDTO>(GetGeneratorsStatesSnapshot), Ask<ChestInstance>(job => GiveCheatChest(2, job, Key)),
            Ask<ChestInstance>(job => GiveRaidChest(Cook, 0, gate.RegionID, gate.CounterID, gate.GateIndex, job, Key)),
        ], job => Assert.True(job.IsSuccessful));
        // Each entry breaks something: a wrong key, spell -1, a spell added to the deck it was
        // taken from, a gender of 9. BenchmarkRaid fails even with the right key. These run after
        // the accepted jobs, so the checks below also show that a refusal leaves earlier results
        // standing.
        Assert.All<JobContext>(
        [
            Do(job => AddGlobalLevel(1, job, "a guess")), Do(job => UpgradeSpellRank(job, -1)),
            Do(job => AddSpellToDeck(Knight, $"{deck[0]}", job)), Do(job => ReplaceInDeck(Knight, $"{deck[0]}", 1, job)),
            Do(job => SaveCharacterCusto(job, new() { Gender = 9 })), Ask<BenchmarkResultsDTO>(job => BenchmarkRaid(job, Key)),
            Finish(() => Run.Online.Equipment.WearEquipment(1)),
        ], job => Assert.True(job.IsFailed));

        // The looks are loaded back after the refused save with Gender 9, so equality proves that
        // the first save was kept and the second changed nothing.
        Assert.Equivalent(looks, Ask<CharacterBodyCusto>(LoadCharacterCusto).Result);
        // The hero is compared after a new start. The Wizard must be at the 3 set by
        // Cheat_SetCareerLevel, and the spell exactly one rank higher, since only one of the two
        // upgrades was accepted. The global level need only have grown, as both a level and XP
        // were added.
        Run.Start();
        Assert.Equal((true, 3, rank + 1), (Hero.GlobalLevel > level, Hero.GetCareerRank(Wizard), Hero.SafeSpellCurrentRank(deck[0])));
    }

    [Fact]
    public void Offline_a_gate_gives_a_chest_that_opens_and_one_that_does_not_exist_fails()
    {
        Launch(server: null);
        var gate = Packaged.Gates[0];

        var won = Ask<ChestInstance>(job => OnlineServicesProxy.GiveRaidChest(job, Cook, 0, gate.RegionID, gate.CounterID, gate.GateIndex));
        var cheated = Ask<ChestInstance>(job => OnlineServicesProxy.GiveCheatChest(job, chestLevel: 0));

        // Result of each giving job is the input of the next one, so a chest must be not only
        // granted but also accepted by GetChestContent.
        Assert.All([won, cheated], chest => Assert.True(
            Ask<ChestContent>(job => OnlineServicesProxy.Instance.GetChestContent(job, chest.Result!)).IsSuccessful));
        // Only the gate index differs from the successful call above, so the failure comes from
        // 99.
        Assert.True(Ask<ChestInstance>(job => OnlineServicesProxy.GiveRaidChest(job, Cook, 0, gate.RegionID, gate.CounterID, 99)).IsFailed);
    }

    [Fact]
    public void The_older_equipment_controller_wears_offline_what_is_unlocked_and_not_worn_yet()
    {
        Launch(server: null);
        var equipment = new EquipmentController(Controller);
        Controller.StartRoutine(equipment.InitializeJob());
        // Initialisation is a routine that runs over time; the unlock query below needs a
        // controller that is ready.
        Run.Until(() => equipment.IsReady);
        // A Wizard piece that is still locked is needed, otherwise the first attempt to wear it
        // could not be refused. First throws if the catalogue has none.
        var piece = Tables.Catalogue.All<EquipmentData>().Select(entry => entry.Record)
            .First(piece => piece.careerType == Wizard && !equipment.IsEquipmentUnlocked(piece.EquipmentDataID));
        var sets = equipment.GetCareerEquipmentSetsState(Wizard);

        // A refusal is already visible on the returned job, whereas the success two lines below is
        // waited for with Finish.
        Assert.True(equipment.WearEquipment(piece).IsFailed);
        equipment.UnlockEquipment(new(piece.EquipmentDataID, 0));
        Assert.True(Finish(() => equipment.WearEquipment(piece)).Result);
        // The same call that just succeeded now fails, because the piece is already worn.
        Assert.True(equipment.WearEquipment(piece).IsFailed);

        Assert.Contains(piece.EquipmentDataID, equipment.GetWornEquipments(Wizard).Select(worn => worn!.EquipmentId));
        Assert.Equal((6, 6), (equipment.GetWornGPEquipments(Wizard).gpEquipments.Count, equipment.GetWornEquipmentInstances(Wizard).Count));
        Assert.All(sets.Values, Assert.NotEmpty);
    }

    [Fact]
    public void The_diagnostic_script_starts_the_layer_twice_and_makes_one_hero()
    {
        Launch(server);
        var script = Run.Online.Node.Attach<ProfileServiceTests>();

        script.TestDoubleAskingStartOnlineService();
        Run.Until(() => Logged("online service started") && Logged("online service 2 started"));
        ProfileServiceTests.DisplayProfile(Run.Await(() => script.CreateNewProfile("Maple", Cook)));
        // One hero exists by now, so this creation is expected to fail. Its outcome is not read
        // here; the evidence is the error looked for below.
        Run.Await(() => ProfileServiceTests.CheckTaskAndContinue(
            script.CreateNewProfile("Again", Cook), "Second hero", (_, _) => true, null!, () => Task.FromResult(true)));

        Assert.True(Logged("Character Maple retreived !") && Logged("New character received ! CareerType :Cook"));
        Assert.Contains(Run.Engine.Errors, error => error.Contains("fail to create new profile", StringComparison.Ordinal));

        bool Logged(string line) => Run.Engine.Logged(LogType.Log).Contains(line);
    }

    [Fact]
    public void A_view_forgets_its_counts_for_those_of_a_new_store()
    {
        var view = new AccumulatorsClientView();
        view.SetAccumulated(TokenGeneratorType.BossRaidKey, 3);
        Assert.Equal(3, view.GetAccumulated(TokenGeneratorType.BossRaidKey));
        var store = new GeneratorInstanceStore(1);
        // The store is still empty, so the 3 must drop to 0 instead of surviving the change of
        // store.
        view.Reset(store);
        Assert.Equal(0, view.GetAccumulated(TokenGeneratorType.BossRaidKey));
        store.AddInstance(new() { Accumulator = 5 }, new() { TokenGeneratorType = TokenGeneratorType.BossRaidKey });
        view.Reset(store);
        Assert.Equal(5, view.GetAccumulated(TokenGeneratorType.BossRaidKey));
    }

    /// <summary>
    /// Serves routines that yield no value. Func is contravariant in its parameter, so a routine
    /// that takes a plain JobContext fits where one taking JobContextWithResult is asked for.
    /// </summary>
    JobContextWithResult<object> Do(Func<JobContext, IEnumerator> routine) => Ask<object>(routine);

    JobContextWithResult<T> Ask<T>(Func<JobContextWithResult<T>, IEnumerator> routine) => Finish(() =>
    {
        // One context goes both to the routine and to the scheduler's job; with two, the caller
        // would look at an object the routine never filled.
        var job = new JobContextWithResult<T>();
        JobScheduler.Instance.PushSequentialJob(new(job, routine(job)));
        return job;
    });
}
