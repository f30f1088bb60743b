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

    // Whatever the pose, no part gets further from the feet than this.
    internal override Bounds BoundsOf(Mesh mesh) => new Bounds(Vector3.Zero, Vector3.UnitY * Figure.Kind.Height).Grown(Figure.Kind.Height);
}
