using System.Diagnostics;
using Brimvale.Client.Onboarding;
using Brimvale.Dev.Benches;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>
/// The real client in the hands of a monkey, while answers come late, the server is gone for a while, or takes the player's gold unseen
/// and so refuses what the client allows. In between, somebody who wants to get home must find a way, and a hard restart must
/// show what the server has.
/// </summary>
/// <param name="seed">Of its inputs. How soon answers come, and the server's luck, differ from run to run.</param>
public sealed class MonkeyTrial(int seed, TimeSpan duration)
{
    const int InputsInAMood = 250, MoodsInALife = 40, MostInputsToGetHome = 6000, LivesOfAnInstall = 3, ShownFaults = 12;

    static readonly NamedPlayer?[] Players = [NamedPlayer.Rich, null, NamedPlayer.ChestsFull, NamedPlayer.Armed, NamedPlayer.New];

    readonly Monkey monkey = new(seed);
    readonly Random dice = new(seed);
    readonly long began = Stopwatch.GetTimestamp();
    readonly List<string> faults = [];
    readonly HashSet<string> seen = [];
    int lives, comparisons;

    bool TimeIsUp => Stopwatch.GetElapsedTime(began) > duration;

    /// <summary>A short trial may end with the monkey pressing "Quit", and would have compared nothing.</summary>
    bool IsOver => TimeIsUp && (comparisons > 0 || faults is not []);

    public Task Run(Aims aims)
    {
        // First, for a run that breaks off.
        aims.Note($"seed {seed}");
        for (var player = seed % Players.Length; !IsOver; player = (player + 1) % Players.Length)
        {
            using var install = new MonkeyInstall(Players[player]);
            for (var life = 0; life < LivesOfAnInstall && !IsOver; life++)
            {
                lives++;
                using var game = install.Start();
                Live(install, game);
                NoteExceptions(install);
            }
        }
        aims.Note($"{monkey.Inputs} inputs in {lives} starts, compared {comparisons} times");
        aims.Report($"exceptions, screens without a way out, and profiles that differ: {faults.Count}", "none", faults is []);
        faults.Take(ShownFaults).ToList().ForEach(aims.Note);
        return Task.CompletedTask;
    }

    void Live(MonkeyInstall install, RunningGame game)
    {
        for (var mood = 0; mood < MoodsInALife && !TimeIsUp; mood++)
        {
            install.Line = dice.Next(20) switch { 0 => Line.Dead, 1 or 2 => Line.Late, _ => Line.Clear };
            if (RunningGame.IsInMenu && install.Line == Line.Clear)
            {
                switch (dice.Next(6))
                {
                    case 0: TakeGold(); break;
                    // It would seldom find the whole way there.
                    case 1 or 2: SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid); break;
                }
            }
            for (var i = 0; i < InputsInAMood; i++)
            {
                monkey.Act();
                NoteExceptions(install);
                if (FrameLoop.QuitRequested) return;
            }
        }
        install.Line = Line.Clear;
        if (!FindsHome(install)) return;

        GameLoader.HardRestartToPreLoad();
        game.UntilMenuIsNew();
        // What the player's page keeps for others leaves every two seconds.
        game.Pass(3);
        comparisons++;
        var differences = Holdings.OfClient().DifferencesTo(Stepping.Await(Holdings.OfServer));
        if (differences is not []) Fault("After a hard restart", string.Join("; ", differences));
    }

    static void TakeGold() => Stepping.Await(() => OnlineServices.AddSoftCurrency(-int.MaxValue, NamedPlayer.DeveloperKey));

    /// <summary>Through the tutorial, if he has not been there yet.</summary>
    bool FindsHome(MonkeyInstall install)
    {
        (int Width, int Height) usual = (720, 1280);
        Screen.Resize(usual.Width, usual.Height);
        var newcomer = new Node("Newcomer");
        newcomer.MakePersistent();
        newcomer.Attach<Newcomer>().Reads = 0.3f;
        for (var i = 0; i < MostInputsToGetHome; i++)
        {
            if (RunningGame.IsInMenu && PopupManager.Top is MainWindow && RunningGame.Hero is not null)
            {
                newcomer.Destroy();
                return true;
            }
            if (OnBoardingManager.Exists) Stepping.Pass(0.5f);
            else monkey.Act(sensibly: true);
            NoteExceptions(install);
            if (FrameLoop.QuitRequested) return false;
        }
        Fault("No way home", string.Join(" | ", Find.All<Label>().Where(label => label.ActiveInTree).Select(label => label.Text).Take(30)));
        return false;
    }

    void NoteExceptions(MonkeyInstall install)
    {
        while (install.Exceptions.TryDequeue(out var thrown)) Fault("Exception", thrown);
    }

    void Fault(string kind, string text)
    {
        // The same again may differ in its numbers, but not in where it comes from.
        var lines = text.Split('\n');
        if (!seen.Add($"{kind} {lines[0]} {lines.ElementAtOrDefault(1)}")) return;
        faults.Add($"{kind} at input {monkey.Inputs}: {text}\n    after {monkey.Deeds}");
    }
}
