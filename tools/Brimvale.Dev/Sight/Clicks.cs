/*
 * Measures the spells as a player gets them, by playing a raid. It writes game data in which the
 * hero's deck holds the given spells, starts a local server on that data, and lets a client join
 * the fight. Then it clicks the deck's buttons in turn, each once the hero has come to rest, and
 * CastReading.Watch makes a reading of what follows. From the first click on, the local Step makes
 * the frames, keeps them to real time and feeds the meter by which rest is judged.
 */
using System.Diagnostics;
using Brimvale.Client.Startup;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Dev.Online;
using Brimvale.Engine.Ui;
using Brimvale.Harness.Fights;
using HUD;
using KYR.Online;

namespace Brimvale.Dev.Sight;

/// <summary>A player clicks his hero's spells one after the other: in a whole game, over the real wire and in real time.</summary>
static class Clicks
{
    const int FramesAtRest = 15, LongestPause = 1800;
    /// <summary>Between two hits of a spell that lasts, in frames.</summary>
    const int LongestInterval = 75;
    const float SecondsToSettle = 3;
    const double Loss = 0.01;

    /// <summary>Longer than any fight, in milliseconds.</summary>
    const int Never = 1_000_000;

    static readonly TimeSpan OneWay = TimeSpan.FromMilliseconds(30), FrameTime = TimeSpan.FromSeconds(1) / CastReading.FramesEachSecond;

    /// <param name="isFar">The server is 60 ms away, and loses one datagram in a hundred; else it is the game's own.</param>
    public static List<CastReading> Watch(CareerType career, NewSpellScriptable[] spells, bool isFar)
    {
        using var scratch = new Scratch();
        WriteIdleGame(scratch.GameData, career, spells);
        Relay? relay = null;
        using var game = new RunningGame(() =>
        {
            var home = Platform.DataFolder = Install.NewHome();
            Install.ReadyOwnServer();
            var port = Stepping.Await(() => LocalServer.Start(scratch.GameData)).GamePort;
            // Null loses the datagram. The relay is made only when this runs, so it stays null for
            // a near server.
            if (isFar)
                BrimvaleClientBehaviour.Adjust = config => config.AddPlugin(
                    relay = new(port, (_, _) => Random.Shared.NextDouble() < Loss ? null : OneWay));
            Install.OpenMenuAs(new("Maerwen", career), home);
        });
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => RunningGame.IsFighting);
        game.Pass(SecondsToSettle);

        game.Run.FrameSeconds = (float)FrameTime.TotalSeconds;
        var deck = Find.First<UI_SpellDeck>()!;
        var hero = Player.Instance!.myCharacter!;
        var meter = new MotionMeter(Player.Instance.myCharacterBehaviour!);
        int lastHit = 0;
        var listener = new Node();
        listener.Listen(SingletonBVAPI.Events.characterTakesDamage, () => lastHit = meter.Frame);
        listener.Listen(SingletonBVAPI.Events.characterTakesHeal, () => lastHit = meter.Frame);
        meter.Read();
        // The list is filled at once, while relay and game still run. A spell's index is also its
        // button's, as WriteIdleGame fills the deck in the same order.
        var casts = spells.Index().Select(spell => Click(deck.ButtonOf(spell.Index)!, spell.Item.targetType)).ToList();
        relay?.Dispose();
        return casts;

        CastReading Click(RectNode button, CharacterBaseStats.TargetType side)
        {
            var target = RunningGame.World.CharacterList.First(other => other != hero && hero.IsOnSide(other, side));
            Player.Instance!.PlayerClickedOnCharacter(target);
            // One restless frame sets calm back to 0, but left runs on: after 1800 frames, 30
            // seconds, the next one throws.
            for (int calm = 0, left = LongestPause; calm < FramesAtRest; calm = IsIdle() ? calm + 1 : 0)
            {
                Step();
                if (left-- == 0) throw new TimeoutException("The hero neither comes to rest nor can cast.");
            }
            // The press gets a frame of its own; the reading's frames count from the release.
            Input.Feed.Press(button.ScreenRect.Center);
            Step();
            return CastReading.Watch(hero, () => Input.Feed.Release(button.ScreenRect.Center), Step);

            // Late hits of the last spell would count as effects of the next: after a hit in frame
            // 200, he is idle from 276 at the earliest.
            bool IsIdle() => hero.currentTarget == target && button.Get<UI_Spell>()!.SpellCanBeUsed()
                && meter.FirstMoveAfter(meter.Frame - 1) is null && meter.Frame > lastHit + LongestInterval;
        }

        void Step()
        {
            long start = Stopwatch.GetTimestamp();
            game.Run.Step();
            meter.Read();
            // A frame that took longer than its sixtieth of a second gets no sleep, and the lost
            // time is not made up.
            if (FrameTime - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } left) Thread.Sleep(left);
        }
    }

    /// <summary>A hero who knows all those spells from the start, and fights in which nobody does anything by himself.</summary>
    static void WriteIdleGame(string folder, CareerType career, NewSpellScriptable[] spells)
    {
        var tables = Packaged.Read();
        Rehearsal.Rewrite(tables.Catalogue, [Monsters.Snowman, Monsters.Penguin], lively: false);
        foreach (var (_, character) in tables.Catalogue.All<CharacterParameters>())
            character.AIAttackMinDelay = character.AIAttackMaxDelay = Never;
        int deck = tables.Parameters.profileInitializationData!.GetStartCombatDeckIDForCareer(career);
        var known = new SpellArray([.. spells.Select(spell => new GPSpellData(spell.spellID, 0))]);
        var catalogue = new ObjectMapper();
        // Only the career's start deck is exchanged, under its old id, so whatever refers to it
        // finds the new spells.
        foreach (var (id, entry) in tables.Catalogue) catalogue.Put(id, id == deck ? known : entry.GetObject()!);
        File.WriteAllText(Path.Combine(folder, GameDataReader.CatalogueFile),
            GameJson.Write(new ObjectMappers { [tables.Parameters.objectMapperVersion] = catalogue }));
    }
}
