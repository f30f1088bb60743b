using System.Collections.Immutable;
using Entity = BV.Gameplay.IPhysicalPresenceEntity;

namespace BV.Gameplay;

/// <summary>The bodies that take up room in the arena, characters and areas of effect, in the order in which they came.</summary>
public sealed partial class EntityManager : BVObject
{
    readonly List<Entity> entities = [];
    readonly List<Character> buried = [];

    /// <summary>
    /// The scheduler's characters in their order, without the monsters that fell in earlier fights: all whom a spell can reach.
    /// A snapshot, so that a hit which ends the fight does not disturb whoever walks it.
    /// </summary>
    public ImmutableArray<Character> Characters { get; private set; } = [];

    public void ReferenceEntity(Entity entity)
    {
        entities.Add(entity);
        if (entity is Character character) Characters = Characters.Add(character);
    }

    public void DereferenceEntity(Entity entity)
    {
        entities.Remove(entity);
        if (entity is Character character) Characters = Characters.Remove(character);
    }

    public Entity? GetEntityByID(int entityID) => entities.Find(entity => entity.GetEntityID() == entityID);

    public T CreateAOE<T>(IAOEParams aoeParams) where T : AOEEntity, new()
    {
        var area = api.CreateObject<T>();
        area.Initialize(aoeParams);
        return area;
    }

    // PERF: the next two are asked in every tick and want only the first entry, so they make no list.

    /// <returns>The first body of that kind in the way; null: none.</returns>
    public Entity? PresenceOverlapsAnyEntityWithFilter(PhysicalPresence presence, EntityPhysicalInteractionType filterInteractionType,
        params ReadOnlySpan<Entity?> excludedObstacles)
    {
        foreach (var entity in entities)
            if (Touches(presence, entity, filterInteractionType) && !excludedObstacles.Contains(entity)) return entity;
        return null;
    }

    /// <returns>The first body of that kind there which acts on the parent, and on which it acts; null: none.</returns>
    public Entity? PresenceInteractsWithAnyEntityWithFilter(Entity parentEntity, PhysicalPresence presence,
        EntityPhysicalInteractionType filterInteractionType)
    {
        foreach (var entity in entities)
        {
            if (!Touches(presence, entity, filterInteractionType)) continue;
            if (parentEntity.CanInteractWith(entity) && entity.CanInteractWith(parentEntity)) return entity;
        }
        return null;
    }

    /// <summary>
    /// Takes a character out of the arena. It no longer hears the end of the game, and is destroyed with this manager instead.
    /// </summary>
    internal void Bury(Character character)
    {
        DereferenceEntity(character);
        buried.Add(character);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        buried.ForEach(character => character.Destroy());
    }

    static bool Touches(PhysicalPresence presence, Entity entity, EntityPhysicalInteractionType type) =>
        entity.GetEntityPhysicalInteractionType() == type && presence.OverlapsWith(entity.GetPresence());
}
