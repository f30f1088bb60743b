namespace BV.Gameplay;

public interface IThreatTarget
{
    Character? GetCharacter();
    int GetThreat();
    int EvaluateTargetForCharacter(Character? character);
}

/// <summary>
/// Ranks the other team for one character. To reach the top, a challenger must exceed the top threat
/// times its own aggro fraction, so that the target does not flip between two close rivals.
/// </summary>
public sealed partial class ThreatSystem(Character owner, int aggroThreatPercentage)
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

    readonly List<Target> targets = [];
    Rational aggro = new(aggroThreatPercentage, 100);
    int tauntEndTick;

    public Rational GetAggroThreatPercentage() => aggro;
    public void SetAggroThreatPercentage(int percent) => aggro = new Rational(percent, 100);

    public bool IsTaunted(int currentTick) => currentTick < tauntEndTick;
    public Target? GetTopTarget() => targets.Count > 0 ? targets[0] : null;
    public IThreatTarget? GetTopTargetForOwner() => GetTopTarget();

    public int GetTargetIndex(Character character)
    {
        var index = targets.Count - 1;
        while (index >= 0 && targets[index].GetCharacter() != character) index--;
        return index;
    }

    public void AddCharacter(Character character)
    {
        if (Find(character) is null) targets.Add(new Target(character));
    }

    public void RemoveCharacter(Character character)
    {
        if (Find(character) is { } target) targets.Remove(target);
    }

    public void ClearAllTargets() => targets.Clear();

    public void IncreaseCharacterThreat(Character character, int threat)
    {
        if (Find(character) is { } target) target.Threat += threat;
    }

    /// <summary>The taunter takes the top place and its threat, and holds the place until the given tick.</summary>
    public void ReceiveTauntFrom(Character character, int tauntEndTick)
    {
        var index = GetTargetIndex(character);
        if (index < 0) return;
        targets[index].Threat = targets[0].Threat;
        Swap(0, index);
        this.tauntEndTick = tauntEndTick;
    }

    public void TickUpdate(int currentTick)
    {
        if (!IsTaunted(currentTick)) SortTargets();
    }

    Target? Find(Character character) => GetTargetIndex(character) is >= 0 and var index ? targets[index] : null;
    void Swap(int a, int b) => (targets[a], targets[b]) = (targets[b], targets[a]);

    // No library sort will do: the top entry keeps the value with which it got there, and differences below 1 count as ties.
    void SortTargets()
    {
        for (var i = 1; i < targets.Count; i++)
            targets[i].SortValue = targets[i].Threat - targets[0].Threat * targets[i].GetAggroThreatPercentage();

        for (var bound = targets.Count; bound > 1;)
        {
            var lastSwap = 0;
            for (var i = 1; i < bound; i++)
            {
                if (Rational.Floor(targets[i - 1].SortValue - targets[i].SortValue) >= 0) continue;
                Swap(i - 1, i);
                lastSwap = i;
            }
            bound = lastSwap;
        }
    }
}
