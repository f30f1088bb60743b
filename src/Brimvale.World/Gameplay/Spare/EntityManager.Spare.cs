/*
 * Collects the entities of one type into a new list, empty when none match.
 */
using Entity = BV.Gameplay.IPhysicalPresenceEntity;

namespace BV.Gameplay;

public sealed partial class EntityManager
{
    public List<Entity> GetAllEntitiesWithType(EntityType entityType) => entities.FindAll(entity => entity.GetEntityType() == entityType);
}
