using System.Collections.Immutable;
using Entity = BV.Gameplay.IPhysicalPresenceEntity;

namespace BV.Gameplay;

/// <summary>The bodies that take up room in the arena, characters and areas of effect, in the order in which they came.</summary>
public sealed class EntityManager : BVObject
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
    public List<Entity> GetAllEntitiesWithType(EntityType entityType) => entities.FindAll(entity => entity.GetEntityType() == entityType);

    public T CreateAOE<T>(IAOEParams aoeParams) where T : AOEEntity, new()
    {
        var area = api.CreateObject<T>();
        area.Initialize(aoeParams);
        return area;
    }

    public static bool EntitiesAreOverlapping(Entity entityA, Entity entityB) => entityA.GetPresence().OverlapsWith(entityB.GetPresence());

    public static List<Entity> EntityOverlapsWithAnyGivenObstacle(Entity entity, IEnumerable<Entity> givenObstacles,
        IEnumerable<Entity>? excludedObstacles) =>
        Overlapping(entity.GetPresence(), givenObstacles, excludedObstacles);

    public List<Entity> EntityOverlapsAnyReferencedObstacle(Entity entity, IEnumerable<Entity>? excludedObstacles) =>
        EntityOverlapsWithAnyGivenObstacle(entity, entities, excludedObstacles);

    public List<Entity> PresenceOverlapsAnyEntityWithFilter(PhysicalPresence presence, EntityPhysicalInteractionType filterInteractionType,
        IEnumerable<Entity>? excludedObstacles) =>
        Overlapping(presence, entities, excludedObstacles)
            .FindAll(entity => entity.GetEntityPhysicalInteractionType() == filterInteractionType);

    public List<Entity> PresenceInteractsWithAnyEntityWithFilter(Entity parentEntity, PhysicalPresence presence,
        EntityPhysicalInteractionType filterInteractionType, IEnumerable<Entity>? excludedObstacles) =>
        PresenceOverlapsAnyEntityWithFilter(presence, filterInteractionType, excludedObstacles)
            .FindAll(entity => Interact(parentEntity, entity));

    // PERF: the next two are asked in every tick and want only the first entry, so they make no list.
    internal Entity? FindObstacle(PhysicalPresence probe, Character walker, Character? target)
    {
        foreach (var entity in entities)
        {
            if (ReferenceEquals(entity, walker) || ReferenceEquals(entity, target)) continue;
            if (Touches(probe, entity, EntityPhysicalInteractionType.Blocking)) return entity;
        }
        return null;
    }

    internal Entity? FindAttractorOf(Character character)
    {
        var body = character.GetPresence();
        foreach (var entity in entities)
            if (Touches(body, entity, EntityPhysicalInteractionType.Attractor) && Interact(character, entity)) return entity;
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

    static bool Interact(Entity a, Entity b) => a.CanInteractWith(b) && b.CanInteractWith(a);

    static bool Touches(PhysicalPresence presence, Entity entity, EntityPhysicalInteractionType type) =>
        entity.GetEntityPhysicalInteractionType() == type && presence.OverlapsWith(entity.GetPresence());

    static List<Entity> Overlapping(PhysicalPresence presence, IEnumerable<Entity> entities, IEnumerable<Entity>? excluded) =>
        [.. entities.Where(entity => excluded?.Contains(entity) != true && presence.OverlapsWith(entity.GetPresence()))];
}
