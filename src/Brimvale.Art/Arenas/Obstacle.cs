using Brimvale.Art.Arenas.Building;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>The room that a tall thing takes up.</summary>
public sealed class Obstacle(Bounds bounds)
{
    const float FightRadius = 8, Elbowroom = 3.5f, Margin = 0.4f, MostWidth = 4.5f;
    /// <summary>The cameras of camp and podium are lower, and arenas are built round their views.</summary>
    const float Overhead = 4;

    public Obstacle() : this(Bounds.Empty)
    {
    }

    /// <summary>Whether it hides a part of the fight's circle or a hero who leaves, or is so close that it would fill the view.</summary>
    public bool Blocks(Vector3 eye)
    {
        if (Camera.Main?.Follows is { } head && Hides(head, eye)) return true;
        if (eye.Y < Overhead && Camera.Main is not { Roams: true }) return false;
        if (bounds.DistanceSquared(eye) < Elbowroom * Elbowroom) return true;
        float distance = eye.Radius;
        if (distance <= FightRadius) return false;

        var ahead = -(eye with { Y = 0 }) / distance;
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        var offset = bounds.Center - eye;
        var half = bounds.Size / 2;
        float along = Vector3.Dot(offset, ahead), depth = Vector3.Dot(half, Vector3.Abs(ahead));
        if (along + depth < 0 || along > distance - FightRadius / 2) return false;
        float beside = MathF.Abs(Vector3.Dot(offset, aside)) - Vector3.Dot(half, Vector3.Abs(aside));
        return beside < FightRadius * along / distance && bounds.Max.Y > eye.Y * (1 - along / (distance - FightRadius));
    }

    /// <summary>Whether it hides somebody who leaves the fight. Gates, cliffs, landmarks and great trees are too wide, and stay.</summary>
    public bool Hides(Vector3 head, Vector3 eye) =>
        Math.Max(bounds.Size.X, bounds.Size.Z) < MostWidth && bounds.Grown(Margin).IsBetween(eye, head);

    internal void Include(MeshBuilder part)
    {
        foreach (var vertex in part.Vertices) bounds = bounds.Including(vertex.Position);
    }
}
