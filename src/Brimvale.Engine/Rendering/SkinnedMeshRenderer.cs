using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace Brimvale.Engine.Rendering;

/// <summary>
/// One part of a figure, modelled in its skeleton's rest pose. Any number of parts share the bones, and each can be swapped.
/// </summary>
public sealed class SkinnedMeshRenderer(Figure figure, Model? model = null) : MeshRenderer(model)
{
    public const int ShapeCount = 32;

    readonly float[] weights = new float[ShapeCount], shownWeights = new float[ShapeCount];
    Mesh? original, morphed;

    public Figure Figure { get; } = figure;

    internal override Matrix4x4 Placement => Figure.Placement;
    internal override ReadOnlySpan<Vector4> Bones => Figure.Skin;

    /// <summary>0 to 100. A model that lacks the shape ignores it.</summary>
    public void SetShapeWeight(int index, float weight) => weights[index] = weight;

    public float GetShapeWeight(int index) => weights[index];

    /// <summary>Where the light mesh's corners are in the world just now, for whoever must know the figure's true outline.</summary>
    public void CopyCorners(List<Vector3> places)
    {
        if (Model is not { Light.Vertices: var vertices }) return;
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            uint binding = vertex.BindingOrLamplight;
            var rest = new Vector4(vertex.Position, 1);
            var place = Vector3.Lerp(Posed(binding & 255, rest), Posed(binding >> 8 & 255, rest), (binding >> 16 & 255) / 255f);
            places.Add(Vector3.Transform(place, Placement));
        }
    }

    /// <summary>The mesh with the shapes applied: this renderer's own copy, unless there is nothing to apply.</summary>
    internal override Mesh Shaped(Mesh mesh)
    {
        if (!mesh.HasShapes || !weights.ContainsAnyExcept(0)) return mesh;
        if (original == mesh && weights.SequenceEqual(shownWeights)) return morphed!;
        if (original != mesh)
        {
            original = mesh;
            morphed = new Mesh(mesh);
        }
        weights.CopyTo(shownWeights, 0);
        morphed!.Morph(mesh, weights);
        return morphed;
    }

    Vector3 Posed(uint bone, Vector4 rest)
    {
        var rows = Bones.Slice((int)bone * 3, 3);
        return new(Vector4.Dot(rest, rows[0]), Vector4.Dot(rest, rows[1]), Vector4.Dot(rest, rows[2]));
    }

    // Whatever the pose, no part gets further from the feet than this.
    internal override Bounds BoundsOf(Mesh mesh) => new Bounds(Vector3.Zero, Vector3.UnitY * Figure.Kind.Height).Grown(Figure.Kind.Height);
}
