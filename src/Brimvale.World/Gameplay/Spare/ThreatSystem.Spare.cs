/*
 * Gives read access to the threat list, and declares the interfaces through which it is read.
 */
namespace BV.Gameplay;

public sealed partial class ThreatSystem : IThreatSystemReader
{
    public int GetNbTagets() => targets.Count;

    /// <summary>
    /// Copies the list, so callers can sort or trim theirs without touching the system's own.
    /// </summary>
    public List<Target> GetThreatTargets() => [.. targets];
    public IThreatTarget? GetTarget(Character character) => Find(character);

    /// <summary>
    /// A rating of int.MinValue rules a target out; among equal ratings the first in the list wins.
    /// </summary>
    public IThreatTarget? FindHighestThreatTargetForOwner() => targets
        .Where(target => target.EvaluateTargetForCharacter(owner) > int.MinValue)
        .MaxBy(target => target.EvaluateTargetForCharacter(owner));
}

public interface IThreatSystem
{
    List<ThreatSystem.Target> GetThreatTargets();
    bool IsTaunted(int currentTick);
}

public interface IThreatSystemReader : IThreatSystem
{
    IThreatTarget? GetTarget(Character character);
    IThreatTarget? FindHighestThreatTargetForOwner();
    IThreatTarget? GetTopTargetForOwner();
    Rational GetAggroThreatPercentage();
}
