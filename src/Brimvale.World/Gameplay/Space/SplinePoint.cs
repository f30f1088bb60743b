namespace BV.Gameplay;

/// <summary>A point of a path, in engine units. The delay (ms) and the speed (game units a second) are those of the way to it.</summary>
public record struct SplinePoint(MyVector3 position, MyVector3 tangent, MyVector3 orientation, int delayToReachPoint, int speedToPoint);

/// <summary>A <see cref="SplinePoint"/> whose position is in game units.</summary>
public record struct IntSplinePoint(Vector3i position, MyVector3 tangent, MyVector3 orientation, int delayToReachPoint, int speedToPoint);
