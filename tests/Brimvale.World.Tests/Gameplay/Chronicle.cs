/*
 * Turns the events of a skirmish into one line of text that a test can compare as a whole. The
 * constructor subscribes to the events, each listener adds a text with its tick to a shared list,
 * and ToString groups the list by tick. It has to be created before the events it should tell, and
 * its creation fixes which tick is 0.
 */
namespace Brimvale.World.Tests.Gameplay;

/// <summary>
/// Tells what happens in a skirmish, tick by tick from the next one on: "10: X Damage 200+DebuffStun/1000, K to (0,200); 11: done".
/// After a slash come a duration and an interval.
/// </summary>
sealed class Chronicle
{
    readonly List<(int Tick, string Text)> entries = [];

    public Chronicle(Skirmish skirmish)
    {
        var events = skirmish.Events;
        var start = skirmish.Raid.CurrentTick + 1;
        Note(events.projectileAttackHits,
            attack => $"{Name(attack.targetCharacter)} {string.Join('+', attack.attackHits.Select(Describe))}");
        // Only damage done to oneself is told here, as health really lost; other hits give null
        // and leave no entry.
        Note(events.characterTakesDamage, hit =>
            hit.fromCharacter == hit.toCharacter ? $"{Name(hit.toCharacter)} pays {hit.healthBeforeHit - hit.healthAfterHit}" : null);
        Note(events.characterLosesActiveSpell, lost => $"{Name(lost.character)} loses it");
        Note(events.characterTeleportation, move => $"{Name(move.character)} to {Describe(move.positionAfter)}");
        Note(events.aoeCreated, area => $"area at {Describe(area.GetLocalPosition())}");
        Note(events.QTECreated, marker => $"marker on {string.Concat(marker.entitiesOnWhichToSpawnQTE.Select(Name))}/{marker.duration} " +
            $"for {string.Concat(marker.charactersThatCanInteractWithQTE.Select(Name))}");
        Note(events.spellCasted, _ => "done");
        Note(events.spellCastCanceled, _ => "canceled");

        void Note<T>(CoreEvent<T> gameEvent, Func<T, string?> tell) => gameEvent.AddListener(payload =>
        {
            // An event raised between two ticks gets the number of the tick just run, so a tap
            // after tick 15 is told under 15.
            if (tell(payload) is { } text) entries.Add((skirmish.Raid.CurrentTick - start, text));
        }, this);
    }

    public override string ToString() =>
        string.Join(
            "; ", entries.GroupBy(entry => entry.Tick, entry => entry.Text).Select(tick => $"{tick.Key}: {string.Join(", ", tick)}"));

    static string Name(IArenaEntity? entity) => (entity as Character)?.characterName ?? "area";
    static string Describe(Vector3i point) => $"({point.x},{point.z})";

    static string Describe(AttackHit hit)
    {
        // DamageHealth becomes "Damage", while HealMana keeps its statistic.
        var kind = $"{hit.GetEffectType()}{hit.GetEffectStatistic()}{hit.spellEffectType.state}".Replace("None", "").Replace("Health", "");
        // The format sections drop zeros: 200 gives " 200", -20 gives " -20" and 0 nothing. An
        // interval without a duration would read like a duration.
        return $"{kind}{hit.attackValue: 0; -0;''}{hit.SafeGetEffectDuration():'/'0;;''}{hit.SafeGetEffectInterval():'/'0;;''}";
    }
}
