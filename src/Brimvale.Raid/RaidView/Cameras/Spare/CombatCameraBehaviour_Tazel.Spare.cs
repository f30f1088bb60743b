namespace BV;

public sealed partial class CombatCameraBehaviour_Tazel
{
    public void SetPlayerTransform(SceneNode? node) => playerTransform = node;

    public void HardApplyBehaviour() => Follow(1);
}
