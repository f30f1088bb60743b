namespace BV;

/// <summary>Holds its node at a point of another node's space.</summary>
public sealed class ParentConstraint : Component
{
    public SceneNode? anchor;
    public Vector3 localPosition, localScale = Vector3.One;
    public bool useAnchorScale;

    /// <summary>Drops an anchor that the node already hangs below.</summary>
    public bool CheckParent()
    {
        if (anchor.Exists() && (Node == anchor || (Node.ActiveInTree && Node.IsInside(anchor)))) anchor = null;
        return anchor.Exists();
    }

    protected override void LateStep()
    {
        if (!anchor.Exists()) return;
        Place.Position = anchor.ToWorld(localPosition);
        Place.Rotation = anchor.Rotation;
        if (useAnchorScale) Place.LocalScale = anchor.LocalScale * localScale;
    }
}
