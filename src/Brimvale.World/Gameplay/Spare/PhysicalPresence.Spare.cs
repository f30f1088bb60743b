/*
 * Measures the gap to another circle by passing Gap both radii summed.
 */
namespace BV.Gameplay;

public partial record struct PhysicalPresence
{
    public readonly int DistanceBetweenCircles(PhysicalPresence other) => Gap(other, other.radius + radius);
}
