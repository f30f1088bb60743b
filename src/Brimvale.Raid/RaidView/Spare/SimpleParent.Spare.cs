namespace BV;

public partial class SimpleParent
{
    public void SetParent(SceneNode? newParent) => parent = newParent;
    public void SetPositionOffset(Vector3 offset) => positionOffset = offset;
    public void SetRotationOffset(Vector3 offset) => rotationOffset = offset;
}
