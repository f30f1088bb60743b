namespace BV.UI;

public sealed partial class UI_TextHelper
{
    public void SpawnTextHelperAsChild(float initialPositionY) => Spawn(Node, initialPositionY);

    /// <summary>In the middle of the screen, where it outlasts its node.</summary>
    public void SpawnTextHelper(float initialPositionY) => Spawn(Node.Root, initialPositionY);
}
