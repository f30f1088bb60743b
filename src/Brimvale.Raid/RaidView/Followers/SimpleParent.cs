namespace BV;

/// <summary>Follows another node without being its child.</summary>
public partial class SimpleParent : Component
{
    public SceneNode? parent;
    public bool followParentPosition = true, followParentRotation, copyParentScale;
    /// <summary>(1, 0, 1) follows on the ground only.</summary>
    public Vector3 followFactor = Vector3.One;
    /// <summary>Turns with the parent if its rotation is followed.</summary>
    public Vector3 positionOffset;
    public Vector3 rotationOffset;

    public bool ForceFollowParent()
    {
        if (!parent.Exists()) return false;
        FollowParent(parent);
        return true;
    }

    protected virtual void FollowParent(SceneNode followed)
    {
        var turn = followParentRotation ? followed.Rotation : Quaternion.Identity;
        if (followParentPosition) Place.Position = followed.Position * followFactor + Vector3.Transform(positionOffset, turn);
        if (followParentRotation) Place.Rotation = turn * Rotations.Euler(rotationOffset);
        if (copyParentScale) Place.LocalScale = followed.WorldScale;
    }

    protected override void LateStep() => ForceFollowParent();
}
