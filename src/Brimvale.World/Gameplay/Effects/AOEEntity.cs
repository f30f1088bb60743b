namespace BV.Gameplay;

public interface IAOEParams
{
    CombatArea GetParentCombatArea();
    Vector3i GetLocalPosition();
    int GetRadius();
    EntityPhysicalInteractionType GetEntityPhysicalInteractionType();
    ISpellData GetOriginSpell();
}

/// <summary>A circle that a spell leaves on the ground. None outlasts its fight.</summary>
public class AOEEntity : GPObject, IPhysicalPresenceEntity
{
    private IAOEParams _params = null!;
    private PhysicalPresence _presence;
    private int _entityID;
    private bool _isActive;

    public virtual void Initialize(IAOEParams aoeParams)
    {
        (_params, _entityID, _isActive) = (aoeParams, api.GetNextUniqueID(), true);
        _presence = new PhysicalPresence(aoeParams.GetLocalPosition(), Vector3i.zero, aoeParams.GetRadius(), 0);
        api.Events.combatPhaseEnded.AddListener(_ => DestroyAOE(), this);
    }

    public bool IsActive() => _isActive && Allocated;
    public CombatArea GetParentCombatArea() => _params.GetParentCombatArea();
    public ISpellData GetOriginSpell() => _params.GetOriginSpell();
    public Vector3i GetLocalPosition() => _presence.position;
    public Vector3i GetWorldPosition() => GetParentCombatArea().gamePosition + _presence.position;
    public int GetRadius() => _presence.radius;

    public PhysicalPresence GetPresence() => _presence;
    public int GetEntityID() => _entityID;
    public EntityType GetEntityType() => EntityType.AOE;
    public EntityPhysicalInteractionType GetEntityPhysicalInteractionType() => _params.GetEntityPhysicalInteractionType();
    public virtual int GetEntityPhysicalForce() => 0;
    public virtual bool CanInteractWith(IArenaEntity? other) => other is Character { isDead: false };

    public void DestroyAOE()
    {
        if (!IsActive()) return;
        _isActive = false;
        OnDestroyAOE();
        api.Events.aoeDestroyed.Invoke(this);
        Destroy();
    }

    protected void DeclareAOECreation()
    {
        api.gameScheduler.EntityManager.ReferenceEntity(this);
        api.Events.aoeCreated.Invoke(this);
    }

    protected virtual void OnDestroyAOE() { }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        api.gameScheduler.EntityManager?.DereferenceEntity(this);
    }
}
