using System.Diagnostics;

namespace Brimvale.Dev.Evening;

/// <summary>What somebody does who has never played, from the consent to the last look at the settings.</summary>
/// <param name="ears">null: nobody listens.</param>
public sealed class FirstEvening(PlayedGame game, HeardEvening? ears)
{
    const int MostRaids = 4;
    const string AnyPiece = "CommonPiece|RarePiece|EpicPiece|LegendaryPiece";

    static readonly TimeSpan LongestRaid = TimeSpan.FromMinutes(10), BetweenTaps = TimeSpan.FromMilliseconds(400);

    readonly Stopwatch watch = Stopwatch.StartNew();

    public void Play()
    {
        Do("consent", () => game.Tap("Accept"));
        Do("story and tutorial", Learn, "story", "raid-jungle|trail-jungle", "Go");
        Do("hero", () =>
        {
            game.Tap("Wizard", "Surprise", "Next");
            game.Await("button Back");
            game.Type("Rowan");
            game.Tap("Create");
        });
        Do("welcome and daily reward", () =>
        {
            game.Tap("Day 1");
            // Both look alike, and the first stays until the server has answered.
            game.Until(() => game.Ask("text DAILY REWARDS") != "", "the daily rewards");
            game.Tap("Day 1");
        }, "menu");
        Do("map and raid", () =>
        {
            for (var raids = 1; !Raid(); raids++)
                if (raids == MostRaids) throw game.Ended("The first gate is too hard.");
        }, "raid-jungle|trail-jungle", "Go", "victory|podium");
        Do("level-ups", () =>
        {
            Admire(until: "Ok");
            Admire(until: "Ok");
        }, "LevelUp");
        Do("chests", () =>
        {
            game.Tap("Chests");
            foreach (var chest in (string[])["Chest 1", "Chest 2"])
            {
                game.Tap(chest, "Open");
                Admire(until: "Continue");
            }
        }, AnyPiece, "Crystal");
        Do("equipment", () => game.Tap("BottomBar_Slot_Hero", "Crystal Crook", "Upgrade", "plus", "plus", "Level up", "close"), "LevelUp");
        Do("spell", () =>
        {
            game.Tap("Spells", "Fireball", "Upgrade");
            Admire(until: "Ok");
            game.Tap("close");
        }, "LevelUp");
        Do("shop", () =>
        {
            game.Tap("BottomBar_Slot_Shop", "On the House", "Free");
            Admire(until: "Continue");
            game.Tap("GOLD_STACK", "50");
        }, "Crystal");
        Do("settings", () => game.Tap("BottomBar_Slot_Home", "Settings", "Slider", "Friend requests", "close"));
    }

    /// <param name="sounds">What he must hear meanwhile.</param>
    void Do(string name, Action step, params string[] sounds)
    {
        ears?.Begin(name, sounds);
        step();
        Console.WriteLine($"{watch.Elapsed.TotalSeconds,5:0} s  {name}");
    }

    /// <summary>Until the lessons want nothing more, and the making of the hero begins.</summary>
    void Learn()
    {
        for (PlayedGame.Spot wanted; (wanted = game.Await("newcomer")).Name != "Next";) game.Tap(wanted);
    }

    /// <returns>False: it is lost.</returns>
    bool Raid()
    {
        game.Tap("Play", "Snack Thieves", "Go");
        for (var raid = Stopwatch.StartNew(); game.Look("button Next") is null; Thread.Sleep(BetweenTaps))
        {
            if (game.Look("raider") is { } wanted) game.TapInHaste(wanted);
            if (raid.Elapsed > LongestRaid) throw game.Ended("The raid does not end.");
        }
        var isWon = game.Ask("text Raid complete!") != "";
        game.Tap("Next");
        return isWon;
    }

    /// <summary>A reward screen goes on with taps anywhere, and ends with a button.</summary>
    void Admire(string until)
    {
        for (PlayedGame.Spot way; (way = game.Await($"button {until}|Room")).Name != until;) game.Tap(way);
        game.Tap(until);
    }
}
