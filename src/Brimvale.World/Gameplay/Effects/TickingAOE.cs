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
    readonly List<Character> inside = [];
    TickingAOEParams parameters = null!;
    int endTick;
    int nextActionTick;

    /// <summary>Milliseconds until the area ends.</summary>
    public int RemainingTime => (endTick - api.gameScheduler.CurrentTick).TickToMilli(api.gameParameters);

    public override void Initialize(IAOEParams aoeParams)
    {
        base.Initialize(aoeParams);
        if (aoeParams is not TickingAOEParams tickingParams)
        {
            DebugLogError("[Gameplay] TickingAOE was not given a TickingAOEParams.");
            // It lies there until the fight ends, and does nothing.
            parameters = new(GetParentCombatArea(), GetLocalPosition(), GetRadius(), duration: 0, GetOriginSpell());
            return;
        }
        var now = api.gameScheduler.CurrentTick;
        parameters = tickingParams;
        endTick = api.gameScheduler.TickAfter(parameters.duration);
        nextActionTick = now + parameters.tickAOEActionInterval - 1;
        api.Events.tickUpdate.AddListener(TickUpdate, this);
        DeclareAOECreation();
        TickUpdate(now);
    }

    public int GetDuration() => parameters.duration;
    public override int GetEntityPhysicalForce() => parameters.entityPhysicalForce;
    public override bool CanInteractWith(IArenaEntity? other) => base.CanInteractWith(other) && CharacterIsAffectedByAOE((Character)other!);
    public bool CharacterIsAffectedByAOE(Character character) => parameters.CharacterIsAffecteByAOEFunc?.Invoke(character, this) ?? true;

    protected override void OnDestroyAOE()
    {
        inside.ForEach(OnCharacterLeavesAOE);
        inside.Clear();
    }

    void TickUpdate(int currentTick)
    {
        if (currentTick >= endTick) DestroyAOE();
        if (!IsActive()) return;

        var acts = parameters.tickAOEActionInterval >= 1 && currentTick == nextActionTick;
        if (acts) nextActionTick += parameters.tickAOEActionInterval;

        // The area's own hit can end the fight, and with it the area.
        foreach (var character in api.gameScheduler.EntityManager.Characters)
            if (IsActive()) Visit(character, acts);
    }

    void Visit(Character character, bool acts)
    {
        if (!CanInteractWith(character) || character.DistanceTo(GetLocalPosition()) > GetRadius())
        {
            if (inside.Remove(character)) OnCharacterLeavesAOE(character);
            return;
        }
        if (!inside.Contains(character))
        {
            inside.Add(character);
            OnCharacterEntersAOE(character);
        }
        if (acts) PerformTickAOEAction(character);
    }

    void OnCharacterEntersAOE(Character character) => parameters.CharacterEntersAOEAction?.Invoke(character, this);
    void OnCharacterLeavesAOE(Character character) => parameters.CharacterLeavesAOEAction?.Invoke(character, this);
    void PerformTickAOEAction(Character character) => parameters.TickAOEAction?.Invoke(character, this);
}
