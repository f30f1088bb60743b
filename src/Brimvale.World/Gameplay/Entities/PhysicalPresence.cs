using System.Globalization;

namespace BV.Gameplay;

public enum EntityType { Character, AOE }

public enum EntityPhysicalInteractionType { None, Blocking, Attractor, Repulsor }

public interface IArenaEntity
{
    /// <summary>Characters and areas are numbered by different counters, so one of each can have the same identifier.</summary>
    int GetEntityID();
    EntityType GetEntityType();
    EntityPhysicalInteractionType GetEntityPhysicalInteractionType();
    int GetEntityPhysicalForce();
    bool CanInteractWith(IArenaEntity? other);
}

public interface IPhysicalPresenceEntity : IArenaEntity
{
    PhysicalPresence GetPresence();
}

/// <summary>A body: an upright cylinder, in game units and local to its combat area.</summary>
public partial record struct PhysicalPresence(Vector3i position, Vector3i direction, int radius, int height)
{
    const int FarthestDistance = 1_000_000;

    /// <summary>The same answer in both directions; heights and directions play no part.</summary>
    public readonly bool OverlapsWith(PhysicalPresence other)
    {
        // A whole distance is below a radius exactly when its square is: this spares the root.
        var apart = position - other.position;
        var larger = Math.Max(0, Math.Max(radius, other.radius));
        if ((long)apart.x * apart.x + (long)apart.y * apart.y + (long)apart.z * apart.z < (long)larger * larger) return true;

        var onGround = CoreMath.Squared(apart.x) + CoreMath.Squared(apart.z);
        return onGround <= CoreMath.Squared(radius + other.radius) && onGround >= CoreMath.Squared(radius - other.radius);
    }

    public readonly int DistanceBewteenCenters(PhysicalPresence other) => Vector3i.IntDistance(position, other.position);
    public readonly int DistanceBetweenCenterAndCircle(PhysicalPresence other) => Gap(other, other.radius);

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"PhysicalPresence(position: {position}, direction: {direction}, radius: {radius}, height: {height})");

    readonly int Gap(PhysicalPresence other, int radii) => Math.Clamp(DistanceBewteenCenters(other) - radii, 0, FarthestDistance);
}
