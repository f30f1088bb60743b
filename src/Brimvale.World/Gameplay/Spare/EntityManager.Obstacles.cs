/*
 * Finds which entities overlap a given one, either among a list passed in or among all that the
 * manager holds. Exclusions are checked before the overlap, and a null exclusion list excludes
 * nothing.
 */
using Entity = BV.Gameplay.IPhysicalPresenceEntity;

namespace BV.Gameplay;

// All that overlaps a body, of whatever kind.
public sealed partial class EntityManager
{
    public static bool EntitiesAreOverlapping(Entity entityA, Entity entityB) => entityA.GetPresence().OverlapsWith(entityB.GetPresence());

    public static List<Entity> EntityOverlapsWithAnyGivenObstacle(Entity entity, IEnumerable<Entity> givenObstacles,
        IEnumerable<Entity>? excludedObstacles) =>
        [.. givenObstacles.Where(other => excludedObstacles?.Contains(other) != true && EntitiesAreOverlapping(entity, other))];

    /// <summary>
    /// The entity itself is not set apart, so list it as excluded to keep it from being tested
    /// against itself.
    /// </summary>
    public List<Entity> EntityOverlapsAnyReferencedObstacle(Entity entity, IEnumerable<Entity>? excludedObstacles) =>
        EntityOverlapsWithAnyGivenObstacle(entity, entities, excludedObstacles);
}
