/*
 * Keeps a circular area in a combat area from its creation until DestroyAOE or the end of the
 * fight. Initialize fixes its identifier and presence, but the area is registered and announced
 * only when a subclass calls DeclareAOECreation. DestroyAOE runs the subclass hook, announces the
 * end and destroys the object, and OnDestroy takes it out of the EntityManager.
 */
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
    IAOEParams parameters = null!;
    PhysicalPresence presence;
    int entityID;
    bool isActive;

    public virtual void Initialize(IAOEParams aoeParams)
    {
        parameters = aoeParams;
        entityID = api.GetNextUniqueID();
        isActive = true;
        presence = new PhysicalPresence(aoeParams.GetLocalPosition(), Vector3i.zero, aoeParams.GetRadius(), 0);
        api.Events.combatPhaseEnded.AddListener(_ => DestroyAOE(), this);
    }

    public bool IsActive() => isActive && Allocated;
    public CombatArea GetParentCombatArea() => parameters.GetParentCombatArea();
    public ISpellData GetOriginSpell() => parameters.GetOriginSpell();
    public Vector3i GetLocalPosition() => presence.position;
    /// <summary>
    /// The stored position is relative to the combat area, so that area's gamePosition is added.
    /// </summary>
    public Vector3i GetWorldPosition() => GetParentCombatArea().gamePosition + presence.position;
    public int GetRadius() => presence.radius;

    public PhysicalPresence GetPresence() => presence;
    public int GetEntityID() => entityID;
    public EntityType GetEntityType() => EntityType.AOE;
    public EntityPhysicalInteractionType GetEntityPhysicalInteractionType() => parameters.GetEntityPhysicalInteractionType();
    public virtual int GetEntityPhysicalForce() => 0;
    /// <summary>
    /// False for null, for a dead character and for anything that is not a Character.
    /// </summary>
    public virtual bool CanInteractWith(IArenaEntity? other) => other is Character { isDead: false };

    public void DestroyAOE()
    {
        if (!IsActive()) return;
        // Cleared before the hook and the event, so a call to DestroyAOE from either returns at
        // once instead of ending the area twice.
        isActive = false;
        OnDestroyAOE();
        api.Events.aoeDestroyed.Invoke(this);
        Destroy();
    }

    /// <summary>
    /// Call it once the subclass has set its own fields, because listeners to aoeCreated receive
    /// the area immediately.
    /// </summary>
    protected void DeclareAOECreation()
    {
        api.gameScheduler.EntityManager.ReferenceEntity(this);
        api.Events.aoeCreated.Invoke(this);
    }

    protected virtual void OnDestroyAOE() { }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // An area that was never declared may come here too; removing an absent entry from the
        // list does nothing.
        api.gameScheduler.EntityManager.DereferenceEntity(this);
    }
}
