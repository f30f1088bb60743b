namespace BV.Gameplay;

/// <summary>All that a ticking area does. Its duration is in milliseconds.</summary>
public sealed record TickingAOEParams(
    CombatArea parentCombatArea, Vector3i localPosition, int radius, int duration, ISpellData originSpell) : IAOEParams
{
    public EntityPhysicalInteractionType entityPhysicalInteractionType { get; init; }

    /// <summary>The speed at which an attractor pulls.</summary>
    public int entityPhysicalForce { get; init; }

    /// <summary>In ticks; below 1 the tick action never runs.</summary>
    public int tickAOEActionInterval { get; init; }

    public Action<Character, TickingAOE>? CharacterEntersAOEAction { get; init; }
    public Action<Character, TickingAOE>? CharacterLeavesAOEAction { get; init; }
    public Action<Character, TickingAOE>? TickAOEAction { get; init; }

    /// <summary>Without one, every living character is affected.</summary>
    public Func<Character, TickingAOE, bool>? CharacterIsAffecteByAOEFunc { get; init; }

    public CombatArea GetParentCombatArea() => parentCombatArea;
    public Vector3i GetLocalPosition() => localPosition;
    public int GetRadius() => radius;
    public EntityPhysicalInteractionType GetEntityPhysicalInteractionType() => entityPhysicalInteractionType;
    public ISpellData GetOriginSpell() => originSpell;
}

/// <summary>An area that notices who enters and leaves it, and acts on those inside at an interval. To die is to leave.</summary>
public sealed class TickingAOE : AOEEntity
{
    private readonly List<Character> _inside = [];
    private TickingAOEParams _params = null!;
    private int _endTick;
    private int _nextActionTick;

    /// <summary>Milliseconds until the area ends.</summary>
    public int RemainingTime => (_endTick - api.gameScheduler.CurrentTick).TickToMilli(api.gameParameters);

    public override void Initialize(IAOEParams aoeParams)
    {
        base.Initialize(aoeParams);
        if (aoeParams is not TickingAOEParams tickingParams)
        {
            DebugLogError("[Gameplay] TickingAOE was not given a TickingAOEParams.");
            return;
        }
        var now = api.gameScheduler.CurrentTick;
        _params = tickingParams;
        _endTick = api.gameScheduler.TickAfter(_params.duration);
        _nextActionTick = now + _params.tickAOEActionInterval - 1;
        api.Events.tickUpdate.AddListener(TickUpdate, this);
        DeclareAOECreation();
        TickUpdate(now);
    }

    public int GetDuration() => _params.duration;
    public override int GetEntityPhysicalForce() => _params.entityPhysicalForce;
    public override bool CanInteractWith(IArenaEntity? other) => base.CanInteractWith(other) && CharacterIsAffectedByAOE((Character)other!);
    public bool CharacterIsAffectedByAOE(Character character) => _params.CharacterIsAffecteByAOEFunc?.Invoke(character, this) ?? true;

    protected override void OnDestroyAOE()
    {
        foreach (var character in _inside) _params.CharacterLeavesAOEAction?.Invoke(character, this);
        _inside.Clear();
    }

    private void TickUpdate(int currentTick)
    {
        if (currentTick >= _endTick) DestroyAOE();
        if (!IsActive()) return;

        var acts = _params.tickAOEActionInterval >= 1 && currentTick == _nextActionTick;
        if (acts) _nextActionTick += _params.tickAOEActionInterval;

        // The area's own hit can end the fight, and with it the area.
        foreach (var character in api.gameScheduler.EntityManager.Characters)
            if (IsActive()) Visit(character, acts);
    }

    private void Visit(Character character, bool acts)
    {
        if (!CanInteractWith(character) || character.DistanceTo(GetLocalPosition()) > GetRadius())
        {
            if (_inside.Remove(character)) _params.CharacterLeavesAOEAction?.Invoke(character, this);
            return;
        }
        if (!_inside.Contains(character))
        {
            _inside.Add(character);
            _params.CharacterEntersAOEAction?.Invoke(character, this);
        }
        if (acts) _params.TickAOEAction?.Invoke(character, this);
    }
}
