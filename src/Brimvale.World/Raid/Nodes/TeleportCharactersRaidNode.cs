/*
 * Runs the phase as one coroutine that the node steps itself, once at the start and then once in
 * every Tick. It turns the heroes, moves them one by one as their ticks fall due, waits a last
 * delay and ends the node.
 */
using System.Collections;

namespace BV.Gameplay;

public interface ITeleportCharactersPhase : IRaidNodeReader;

/// <summary>Delays are milliseconds; destinations are by role and relative to the combat area's centre.</summary>
public sealed class TeleportCharactersRaidNodeParams : IRaidNodeParams
{
    public int delayBeforeTeleport, durationBetweenEachCharacterTeleport, delayBeforeEndOfPhase;
    public Vector3i[] teleportLocalDestinations = [];

    public string GetRaidNodeTypeName() => nameof(TeleportCharactersRaidNode);
}

/// <summary>Between two waves the heroes are put back on their marks, one after another, facing the centre.</summary>
public sealed class TeleportCharactersRaidNode : RaidNode<TeleportCharactersRaidNodeParams>, ITeleportCharactersPhase
{
    IEnumerator? teleporting;

    public override void Tick() => teleporting?.MoveNext();

    protected override void OnStart()
    {
        teleporting = Teleport(api.gameScheduler.Heroes, myParams.teleportLocalDestinations);
        // The first step runs at once, so the phase is announced and the heroes turn in the
        // starting tick.
        teleporting.MoveNext();
    }

    protected override void OnEnding()
    {
        // Also stops a skipped phase: later Ticks find null and move nobody.
        teleporting = null;
        api.Events.teleportCharactersPhaseEnded.Invoke(this);
    }

    IEnumerator Teleport(Character[] heroes, Vector3i[] destinations)
    {
        api.Events.teleportCharactersPhaseStarted.Invoke(this);
        // Destinations are relative to the centre, so the negated one points back to it: from (3,
        // 0, 4) the hero looks along (-3, 0, -4).
        for (var i = 0; i < heroes.Length; i++) heroes[i].SetDirection(-destinations[i]);

        for (var i = 0; i < heroes.Length; i++)
        {
            // Each wait begins when the hero before has moved, so delays add up: 1000 and then 500
            // ms put three heroes down after about 1000, 1500 and 2000 ms.
            var due = TickAfter(i == 0 ? myParams.delayBeforeTeleport : myParams.durationBetweenEachCharacterTeleport);
            while (CurrentTick < due) yield return null;
            heroes[i].TeleportToLocalPosition(destinations[i], true);
            heroes[i].SetDirection(-destinations[i]);
        }

        var end = TickAfter(myParams.delayBeforeEndOfPhase);
        while (CurrentTick < end) yield return null;
        End();
    }
}
