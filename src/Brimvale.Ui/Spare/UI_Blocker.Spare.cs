namespace KYR;

public sealed partial class UI_Blocker
{
    static partial void BlockPointables(bool block) => PointerManager.Block(PointerManager.eBlockedBy.Blocker_UI, block);
}
