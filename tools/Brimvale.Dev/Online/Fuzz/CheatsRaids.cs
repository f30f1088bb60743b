using System.Collections.Concurrent;
using Brimvale.Dev.Benches;

namespace Brimvale.Dev.Online;

/// <summary>A raid for each career: its <see cref="Cheat"/> on a perfect line, and two honest players who lag.</summary>
/// <param name="quitAfter">Null: they are played to their end.</param>
sealed class CheatsRaids(ServerProcess server, TimeSpan? quitAfter)
{
    const int Levels = 5;

    static readonly TimeSpan Lag = TimeSpan.FromSeconds(1.5), LongestRaid = TimeSpan.FromMinutes(10);
    static readonly RaidChoice Gate = Packaged.Gates[Levels];

    readonly ConcurrentQueue<string> errors = [], dropped = [];
    int honestCasts;

    public async Task Run(Aims aims)
    {
        var cheats = await Task.WhenAll(Career.AllTypes.Select(Play));
        var casts = cheats.Sum(cheat => cheat.CastsWithoutMana);
        var taps = cheats.Sum(cheat => cheat.SecondTaps);
        var gains = string.Join(
            ", ", cheats.SelectMany(cheat => cheat.Gains).CountBy(gain => gain).Select(gain => $"{gain.Key} ({gain.Value})"));
        aims.Report($"cheats, with {casts} casts without mana and {taps} second taps, gained {(gains is "" ? "nothing" : gains)}",
            "nothing",
            gains is "" && (quitAfter is not null || Math.Min(casts, taps) > 0));
        aims.Report($"beside them, {Lag.TotalSeconds} s late each way: {dropped.Count} of {honestCasts} casts dropped, "
            + $"{errors.Count} errors {string.Join("; ", dropped.Concat(errors).Take(3))}", "none", dropped.IsEmpty && errors.IsEmpty);
    }

    async Task<Cheat> Play(CareerType cheating)
    {
        var lag = TimeSpan.Zero;
        using var party = await Party.Enter(server.Url, server.Port, career => career == cheating ? null : (_, _) => lag);
        await Task.WhenAll(party.Members.Select(bot => bot.Grow(Levels, developerKey: null)));
        await party.StartGroup(Gate);
        var raids = party.Members.Select(bot => new BotRaid(bot) { GetsReady = false }).ToList();
        var crooked = raids[(int)cheating];
        var lastTick = TicksOf(quitAfter ?? LongestRaid);
        var cheat = new Cheat(crooked);
        var honest = raids.FindAll(raid => raid != crooked);
        var unanswered = honest.ConvertAll(WatchCasts);
        raids.ForEach(raid => raid.TickArrived += tick => { if (tick.currentTick == lastTick) raid.Quit(); });
        var playing = Task.WhenAll(raids.Select(raid => raid.Play(Gate)));

        // Not sooner: entering a raid takes four round trips, and the host waits ten seconds.
        await await Task.WhenAny(playing, Task.WhenAll(raids.Select(raid => raid.Started)));
        lag = Lag;
        foreach (var type in new[] { MyMsgType.PlayerReady, MyMsgType.StartGame, MyMsgType.Connect, MyMsgType.PlayerReady })
            crooked.Send(type, new IntMessage());
        await Task.Delay(Lag);
        if (crooked.Begun.IsCompleted) cheat.Gains.Add("an early start");
        honest.ForEach(raid => raid.Send(MyMsgType.PlayerReady, new IntMessage()));
        var outcomes = await playing.WaitAsync(2 * LongestRaid);

        if (outcomes.Any(outcome => outcome.Result == RaidResult.Unfinished && outcome.Ticks < lastTick))
            errors.Enqueue("A player was sent away.");
        foreach (var error in raids.SelectMany(raid => raid.Errors)) errors.Enqueue(error);
        // What was on its way when the raid ended is not dropped.
        var lastAnswered = Math.Min(outcomes[0].Ticks, lastTick) - TicksOf(3 * Lag);
        foreach (var (hero, casts) in honest.Select(raid => raid.Hero).Zip(unanswered))
            foreach (var cast in casts.Where(cast => cast.inputTick < lastAnswered))
                dropped.Enqueue(
                    $"{(CareerType)hero.characterRole}'s {(cast.characterDeckID == hero.combatDeck.DeckID ? "spell" : "potion")}, {cast}");
        return cheat;
    }

    List<CastingSpellInput> WatchCasts(BotRaid raid)
    {
        List<CastingSpellInput> unanswered = [];
        raid.Sent += message =>
        {
            if (message is not CastingSpellMessage { castingSpellInput: var cast }) return;
            unanswered.Add(cast);
            Interlocked.Increment(ref honestCasts);
        };
        raid.TickArrived += tick =>
        {
            // A potion that the fight has overtaken stays in its bottle, and rightly.
            var potions = raid.Hero.itemsDeck!.DeckID;
            var lately = tick.currentTick - TicksOf(3 * Lag);
            if (raid.World.phase == GameScheduler.Phase.Combat)
                unanswered.RemoveAll(cast => cast.characterDeckID == potions && cast.inputTick > lately);
            foreach (var cast in tick.castingSpellsInputs ?? [])
            {
                var at = unanswered.FindLastIndex(
                    sent => sent.characterDeckID == cast.characterDeckID && sent.spellIndex == cast.spellIndex);
                if (at >= 0) unanswered.RemoveAt(at);
            }
        };
        return unanswered;
    }

    static int TicksOf(TimeSpan time) => (int)(time.TotalSeconds * Packaged.Tables.Parameters.ticksPerSecond);
}
