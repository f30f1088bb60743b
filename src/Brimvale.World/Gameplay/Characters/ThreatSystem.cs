using KYR.Core;

namespace BV.Gameplay;

public interface IThreatTarget
{
    Character? GetCharacter();
    int GetThreat();
    int EvaluateTargetForCharacter(Character? character);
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

/// <summary>
/// Ranks the other team for one character. To reach the top, a challenger must exceed the top threat
/// times its own aggro fraction, so that the target does not flip between two close rivals.
/// </summary>
public sealed class ThreatSystem(Character owner, int aggroThreatPercentage) : IThreatSystemReader
{
    public sealed class Target(Character ranked) : IThreatTarget
    {
        internal int Threat = ranked.GetDefaultThreat();
        internal Rational SortValue = Rational.zero;

        public Character GetCharacter() => ranked;
        public int GetThreat() => Threat;
        public Rational GetAggroThreatPercentage() => ranked.GetAggroThreatPercentage();

        /// <summary>For an enemy the threat, for an ally the health that is missing, in thousandths.</summary>
        public int EvaluateTargetForCharacter(Character? character)
        {
            if (ranked.isDead || character is not { isDead: false }) return int.MinValue;
            return character.IsAlly(ranked) ? (1 - ranked.HealthShare).ToMilli() : Threat;
        }
    }

    private readonly List<Target> _targets = [];
    private Rational _aggro = new(aggroThreatPercentage, 100);
    private int _tauntEndTick;

    public Rational GetAggroThreatPercentage() => _aggro;
    public void SetAggroThreatPercentage(int percent) => _aggro = new Rational(percent, 100);

    public int GetNbTagets() => _targets.Count;
    public List<Target> GetThreatTargets() => [.. _targets];
    public bool IsTaunted(int currentTick) => currentTick < _tauntEndTick;
    public Target? GetTopTarget() => _targets.Count > 0 ? _targets[0] : null;
    public IThreatTarget? GetTopTargetForOwner() => GetTopTarget();
    public IThreatTarget? GetTarget(Character character) => Find(character);

    public IThreatTarget? FindHighestThreatTargetForOwner() => _targets
        .Where(target => target.EvaluateTargetForCharacter(owner) > int.MinValue)
        .MaxBy(target => target.EvaluateTargetForCharacter(owner));

    public int GetTargetIndex(Character character)
    {
        var index = _targets.Count - 1;
        while (index >= 0 && _targets[index].GetCharacter() != character) index--;
        return index;
    }

    public void AddCharacter(Character character)
    {
        if (Find(character) is null) _targets.Add(new Target(character));
    }

    public void RemoveCharacter(Character character)
    {
        if (Find(character) is { } target) _targets.Remove(target);
    }

    public void ClearAllTargets() => _targets.Clear();

    public void IncreaseCharacterThreat(Character character, int threat)
    {
        if (Find(character) is { } target) target.Threat += threat;
    }

    /// <summary>The taunter takes the top place and its threat, and holds the place until the given tick.</summary>
    public void ReceiveTauntFrom(Character character, int tauntEndTick)
    {
        var index = GetTargetIndex(character);
        if (index < 0) return;
        _targets[index].Threat = _targets[0].Threat;
        Swap(0, index);
        _tauntEndTick = tauntEndTick;
    }

    public void TickUpdate(int currentTick)
    {
        if (!IsTaunted(currentTick)) SortTargets();
    }

    private Target? Find(Character character) => GetTargetIndex(character) is >= 0 and var index ? _targets[index] : null;
    private void Swap(int a, int b) => (_targets[a], _targets[b]) = (_targets[b], _targets[a]);

    // No library sort will do: the top entry keeps the value with which it got there, and differences below 1 count as ties.
    private void SortTargets()
    {
        for (var i = 1; i < _targets.Count; i++)
            _targets[i].SortValue = _targets[i].Threat - _targets[0].Threat * _targets[i].GetAggroThreatPercentage();

        for (var bound = _targets.Count; bound > 1;)
        {
            var lastSwap = 0;
            for (var i = 1; i < bound; i++)
            {
                if (Rational.Floor(_targets[i - 1].SortValue - _targets[i].SortValue) >= 0) continue;
                Swap(i - 1, i);
                lastSwap = i;
            }
            bound = lastSwap;
        }
    }
}
