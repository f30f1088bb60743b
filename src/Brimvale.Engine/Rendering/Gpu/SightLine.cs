using System.Numerics;
using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>
/// The wedge of air in which scenery would hide a camera's subject: nearer than the subject, and more than knee-high.
/// pixel.glsl dissolves what lies in it.
/// </summary>
/// <param name="Heading">Level, towards the subject.</param>
/// <param name="Floor">The height above which the wedge begins.</param>
readonly record struct SightLine(Vector3 Eye, Vector3 Heading, float Distance, float Floor)
{
    /// <summary>Half the wedge's width at the eye, and how it grows; as in pixel.glsl.</summary>
    const float HalfWidth = 2, Widening = 0.25f;
    /// <summary>What stands beside the subject, or is no taller than this, hides nothing.</summary>
    const float Beside = 1.5f, KneeHeight = 0.7f;

    public Vector4 AsUniform => new(Heading.X, Heading.Z, Distance, Floor);

    public static SightLine Of(Camera camera)
    {
        var (eye, forward) = (camera.Place.Position, camera.Place.Forward with { Y = 0 });
        if (camera.Subject is not { } subject || forward == Vector3.Zero) return default;
        var heading = Vector3.Normalize(forward);
        float distance = Vector3.Dot(subject - eye, heading) - Beside;
        return distance > 0 ? new(eye, heading, distance, subject.Y + KneeHeight) : default;
    }

    public bool Meets(in Bounds bounds)
    {
        var (center, half, side) = (bounds.Center - Eye, bounds.Size / 2, new Vector3(Heading.Z, 0, -Heading.X));
        float Furthest(Vector3 direction) => Vector3.Dot(center, direction) + Vector3.Dot(half, Vector3.Abs(direction));
        return Distance > 0 && Furthest(-Heading) > -Distance && bounds.Max.Y > Floor
            && Furthest(side + Heading * Widening) > -HalfWidth && Furthest(Heading * Widening - side) > -HalfWidth;
    }
}
