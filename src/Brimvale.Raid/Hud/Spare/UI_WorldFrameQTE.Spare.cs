/*
 * Lets callers read the active QTE list and test it for emptiness.
 */
namespace HUD;

public sealed partial class UI_WorldFrameQTE
{
    public IReadOnlyList<UI_QTEButton> GetActiveQTEList() => activeQTEList;
    public bool IsEmpty() => activeQTEList.Count == 0;
}
