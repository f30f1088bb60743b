using static BV.Gameplay.CharacterBaseStats;

namespace BV.Gameplay;

public sealed partial class Character
{
    /// <summary>An ally in the shape of an entry of the threat table, so that both answer the question for the best target.</summary>
    public sealed class AllyCharacterTargetVazudu(Character? character) : IThreatTarget
    {
        internal static readonly AllyCharacterTargetVazudu Nobody = new(null);

        public Character? GetCharacter() => character;
        public int GetThreat() => 0;
        public int EvaluateTargetForCharacter(Character? character) => 0;
    }

    // PERF: the AI asks for the best target in every tick.
    readonly AllyCharacterTargetVazudu asAllyTarget;
    readonly List<Character> allyScratch = [];

    public Character() => asAllyTarget = new AllyCharacterTargetVazudu(this);

    /// <summary>May be nobody, the character itself or one who is dead.</summary>
    public Character? currentTarget { get; set; }

    public bool CanTarget(Character character) => character == this && IsTeamHero || IsOnSide(character, targetType);
    public bool CanAttackCharacter(Character character) => CanTarget(character) && CombatDeckCanBeUsedOnCharacter(character);

    public bool CombatDeckCanBeUsedOnCharacter(Character character)
    {
        for (var slot = 0; slot < combatDeck.DeckLength; slot++)
            if (combatDeck.GetSpell(slot) is { } spell && IsOnSide(character, spell.targetType)) return true;
        return false;
    }

    /// <summary>Starts the threat table anew, with those of the other team.</summary>
    public void GiveAvailableTargets(IEnumerable<Character> characters)
    {
        threats.ClearAllTargets();
        foreach (var character in characters.Where(IsEnemy)) threats.AddCharacter(character);
    }

    public IThreatTarget? GetBestTarget()
    {
        if (targetType == TargetType.Allies) return GetBestAllyTarget(allowSelf: IsTeamHero);
        if (targetType == TargetType.Both && characterRole == (int)CareerType.Cook)
        {
            var ally = GetBestAllyTarget(allowSelf: true);
            if (ally.GetCharacter()?.HealthShare <= rules.GetAllyHealthPercentageToTriggerTargetChange()) return ally;
        }
        return threats.GetTopTargetForOwner();
    }

    /// <summary>The ally that lacks the largest share of its health. The first one wins a tie; among the others, the last.</summary>
    public AllyCharacterTargetVazudu GetBestAllyTarget(bool allowSelf)
    {
        var allies = CollectAllies(allyScratch, allowSelf);
        if (allies.Count == 0) return AllyCharacterTargetVazudu.Nobody;
        var best = allies[0];
        for (var i = allies.Count - 1; i > 0; i--)
            if (1 - allies[i].HealthShare > 1 - best.HealthShare) best = allies[i];
        return best.asAllyTarget;
    }

    public void NotifyCurrentTargetChange()
    {
        var change = new CharacterTarget(this, currentTarget, 0);
        if (isPlayer) events.playerTargetAutoChanged.Invoke(change);
        if (currentTarget is not null) events.characterChangedTarget.Invoke(change);
    }

    public bool IsOnSide(Character character, TargetType side) =>
        side == TargetType.Both || IsAlly(character) == (side == TargetType.Allies);

    List<Character> CollectAllies(List<Character> allies, bool allowSelf)
    {
        allies.Clear();
        foreach (var character in entities.Characters)
            if (IsAlly(character) && !character.isDead && (allowSelf || character != this)) allies.Add(character);
        if (CanTarget(this)) allies.Add(this);
        return allies;
    }

    void OnCharacterChangedTarget(CharacterTarget characterTarget)
    {
        if (characterTarget.character != this) return;
        var wanted = characterTarget.targetCharacter;
        var former = currentTarget;
        ResetAutoAttackData();
        if (wanted is not { isDead: true } || former is not { isDead: false } && !InCombat)
        {
            currentTarget = wanted;
            return;
        }

        // The wish came too late; the others are told whom the character takes instead.
        if (former is not { isDead: false }) currentTarget = GetBestTarget()?.GetCharacter() ?? wanted;

        // With nobody better left the character would hear its own announcement and repeat it in every tick.
        if (currentTarget != wanted || former != wanted) ExecuteActionInLateTickUpdate(NotifyCurrentTargetChange);
    }

    void ProcessTaunt(AttackHit attackHit, Character? from, Character to)
    {
        if (from is not { isDead: false } || to != this || from == this) return;
        threats.ReceiveTauntFrom(from, scheduler.TickAfter(attackHit.SafeGetEffectDuration()));
        events.characterTakesTaunt.Invoke(new CharacterTauntData(from, to, attackHit));
    }
}
